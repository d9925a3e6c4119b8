#include "phone/Java.h"

#include <map>

namespace phone {

static std::map<std::string, std::vector<Method>>& classes() {
    static std::map<std::string, std::vector<Method>> all;
    return all;
}

JavaClass::JavaClass(const std::string& name, std::vector<Method> methods) {
    for (Method& method : methods) classes()[name].push_back(std::move(method));
}

Value call(const std::string& className, const std::string& name, const Values& arguments) {
    if (const auto found = classes().find(className); found != classes().end())
        for (const Method& method : found->second)
            if (method.name == name)
                if (const auto result = method(arguments)) return *result;
    throw std::runtime_error("no method " + className + "." + name + " takes such arguments");
}

}   // namespace phone
