// The phone's Java side: static methods, called by the names of their class and their own.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <stdexcept>
#include <string>
#include <utility>
#include <variant>
#include <vector>

namespace phone {

struct Context {};   // the running app, the first argument of most methods
using Texts = std::vector<std::string>;
using Numbers = std::vector<int>;
using Value = std::variant<std::monostate, bool, int, std::int64_t, std::string, Texts, Numbers, Context>;
using Values = std::vector<Value>;   // bytes travel as a text

// Throws when no method of that name takes these arguments, and passes on what a method throws.
Value call(const std::string& className, const std::string& method, const Values& arguments);

// One method of a class: any function whose parameters are kinds of Value.
class Method {
public:
    template<class Function> Method(std::string name, Function function)
        : name(std::move(name)), run_(wrap(std::function(function))) {}

    const std::string name;
    std::optional<Value> operator()(const Values& arguments) const { return run_(arguments); }   // none: they don't fit

private:
    using Run = std::function<std::optional<Value>(const Values&)>;

    template<class Result, class... Parameters> static Run wrap(std::function<Result(Parameters...)> function) {
        return [function = std::move(function)](const Values& arguments) {
            return apply(function, arguments, std::index_sequence_for<Parameters...>{});
        };
    }

    template<class Result, class... Parameters, std::size_t... index>
    static std::optional<Value> apply(const std::function<Result(Parameters...)>& function, const Values& arguments,
                                      std::index_sequence<index...>) {
        const bool fits = arguments.size() == sizeof...(index) &&
                          (std::holds_alternative<std::decay_t<Parameters>>(arguments[index]) && ...);
        if (!fits) return std::nullopt;
        if constexpr (std::is_void_v<Result>)
            return function(std::get<std::decay_t<Parameters>>(arguments[index])...), Value();
        else
            return function(std::get<std::decay_t<Parameters>>(arguments[index])...);
    }

    Run run_;
};

// Adds methods to a class. Stands once in the source file of their theme.
struct JavaClass {
    JavaClass(const std::string& name, std::vector<Method> methods);
};

}   // namespace phone
