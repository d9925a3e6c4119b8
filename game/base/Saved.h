// One value of the saved game. It reads and writes like a plain member; the store keeps it in memory.
//
//     Saved<int> playCount{"PlayCount"};
//     ++playCount;
#pragma once

#include "engine.h"
#include "plugins/core/Value.h"

#include <algorithm>
#include <limits>

// A full purse stays full.
inline int boundedSum(int one, int other) {
    using Whole = std::numeric_limits<int>;
    return int(std::clamp<std::int64_t>(std::int64_t(one) + other, Whole::min(), Whole::max()));
}
inline float boundedSum(float one, float other) { return one + other; }

// How a value is stored when not as what it is.
enum class As { Itself, Text };   // for a number, a text that is none counts as absent

template<class T, As as = As::Itself> class Saved {
public:
    using Type = T;
    explicit Saved(std::string key, T fallback = {}) : key(std::move(key)), fallback(std::move(fallback)) {}
    Saved(const Saved&) = delete;

    bool isStored() const { return settings().has(key); }
    operator T() const { return get(); }
    T get() const {
        if constexpr (std::is_same_v<T, std::string>)
            return settings().getText(key, fallback);
        else if constexpr (std::is_same_v<T, float>)
            return settings().getFloat(key, fallback);
        else if constexpr (as == As::Text && std::is_same_v<T, bool>)
            return settings().getText(key, fallback ? "1" : "0") != "0";
        else if constexpr (as == As::Text)
            return T(parseNumber<std::int32_t>(settings().getText(key)).value_or(int(fallback)));
        else
            return T(settings().getInt(key, fallback));
    }

    Saved& operator=(const T& value) {
        if constexpr (as == As::Text)
            settings().set(key, std::to_string(int(value)));
        else if constexpr (std::is_same_v<T, bool>)
            settings().set(key, int(value));
        else
            settings().set(key, value);
        return *this;
    }
    Saved& operator=(const Saved& other) { return *this = other.get(); }
    Saved& operator+=(T more) { return *this = boundedSum(get(), more); }
    Saved& operator-=(T less) { return *this += -less; }
    Saved& operator++() { return *this += 1; }
    T operator++(int) {
        const T before = get();
        *this = before + 1;
        return before;
    }

    const std::string key;
    const T fallback;
};

using SavedCount = Saved<int, As::Text>;   // a whole number kept as its decimal text
using SavedMark = Saved<bool, As::Text>;   // "1" or "0"; any other text counts as set

// A saved value with the names by which the game reads and writes it.
#define SAVED(Kind, name, key, fallback, read, write) \
    Kind name{key, fallback};                         \
    Kind::Type read() const { return name; }          \
    void write(const Kind::Type& value) { name = value; }

// A booster that is owned in a number; to use one is to add -1.
#define STOCK(name, key, read, add)   \
    SavedCount name{key};             \
    int read() const { return name; } \
    void add(int addition) { name += addition; }
