// Names for the numbers of which a level is made.
#pragma once

#include "world/InfiniteObjectManager.h"

// The place of the one with that name, or else of the first that has it in its name; -1: there is none.
int placeOf(const std::vector<std::string>& names, const std::string& name);

template<class Things> int placeOf(const Things& things, const std::string& name) {
    std::vector<std::string> names;
    for (const auto& thing : things) names.push_back(thing.name);
    return placeOf(names, name);
}

// The game's templates of one kind, in the order in which a level counts them.
class Organiser {
public:
    InfiniteObjectManager::Templates cacheList;

    explicit Organiser(const InfiniteObjectManager& track) : track(track) {}
    ObjectType OrganiserType() const { return _organiserType; }
    void setOrganiserType(ObjectType type);
    int find(const std::string& name) const;   // as placeOf

    template<class T> static T DeepCopy(const T& other) { return other; }   // records hold no references

private:
    const InfiniteObjectManager& track;
    ObjectType _organiserType = ObjectType::Last;
};
