// Enums and texts. An enum whose values have descriptions says them in a function beside it:
//
//     std::string_view descriptionOf(RewardError error);
#pragma once

#include "core/enums.h"
#include "plugins/core/Value.h"

struct EnumUtils {
    template<class E> static std::string GetDescription(E enumValue) {
        const std::string_view description = descriptionOf(enumValue);
        return std::string(description.empty() ? "None" : description);
    }

    template<class E> static E FromDescription(std::string_view description) {   // the enum's 0 when none has it
        for (const auto& [name, value] : engine::enumNames<E>().all())
            if (descriptionOf(E(value)) == description) return E(value);
        return {};
    }

    // A name, a number, or several with commas between them, which are combined.
    template<class E> static std::optional<E> ParseEnum(std::string_view value) {
        if (value.empty()) return {};
        int all = 0;
        for (std::size_t comma = 0; comma != value.npos;) {
            comma = value.find(',');
            const std::string_view name = trimmed(value.substr(0, comma));
            value.remove_prefix(comma == value.npos ? 0 : comma + 1);
            const auto number = parseNumber<std::int32_t>(name);
            int one = number.value_or(0);
            if (!number && !engine::enumNames<E>().find(name, one)) return {};
            all |= one;
        }
        return E(all);
    }
};
