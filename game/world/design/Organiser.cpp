#include "world/design/Organiser.h"

#include <algorithm>

int placeOf(const std::vector<std::string>& names, const std::string& name) {
    auto found = std::ranges::find(names, name);
    if (found == names.end())
        found = std::ranges::find_if(names, [&](const std::string& one) { return one.find(name) != one.npos; });
    return found == names.end() ? -1 : int(found - names.begin());
}

void Organiser::setOrganiserType(ObjectType type) {
    if (type == _organiserType) return;
    cacheList = track.templatesOf(type);
    _organiserType = type;
}

int Organiser::find(const std::string& name) const {
    std::vector<std::string> names;
    for (const auto& one : cacheList) names.push_back(one->object->name());
    return placeOf(names, name);
}
