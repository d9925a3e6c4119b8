#pragma once

#include "plugins/core/EnumUtils.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Util.h"

#include "core/field.h"

#include <algorithm>

// JSON texts and files to records with fields, lists, maps or a Value, and back. Whatever fails gives none.
// Others write them: members that a record lacks are passed over, and "5" is a number, too.
struct QxJsonHelper {
    enum Defaults { Written, LeftOut };   // members that still have their default

    template<class T> static std::string Serialize(const T& obj, Defaults defaults = Written) {
        return engine::toJson(obj, defaults == Written);
    }
    static std::string Serialize(Value obj) {   // members without a value are left out, and none at all is no text
        obj.removeIf([](const Value::Member& one) { return one.value.isNone(); });
        return obj.isNone() ? "" : engine::toJson(obj);
    }
    template<class T> static bool SerializeToFile(const T& obj, const std::string& filePath) {
        return Util::WriteFile(filePath, engine::toJson(obj), false);
    }

    template<class T>
    static std::optional<T> Deserialize(const std::string& jsonData, const std::string& name = "text") {
        T value = T();   // braces would lose the defaults of its fields
        const bool isRead = !jsonData.empty() && engine::readJson(jsonData, name, engine::kindFor<T>(), &value, true);
        return isRead ? std::optional(std::move(value)) : std::nullopt;
    }
    template<class T> static std::optional<T> DeserializeFromFile(const std::string& filePath) {
        return Deserialize<T>(Util::ReadAllBytes(filePath), filePath);
    }

    // A list of names and numbers. What the enum doesn't know is passed over.
    template<class E>
    static std::optional<std::vector<E>> DeserializeEnum(const std::string& jsonData, bool isDulicateAllowed) {
        const auto list = Deserialize<std::vector<Value>>(jsonData);
        if (!list) return {};
        std::vector<E> values;
        for (const Value& one : *list) {
            const auto value = EnumUtils::ParseEnum<E>(one.text());
            if (!value || engine::nameOf(*value).empty()) continue;
            if (isDulicateAllowed || std::ranges::find(values, *value) == values.end()) values.push_back(*value);
        }
        return values;
    }
};
