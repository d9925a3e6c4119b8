// A value of mixed kind: what the suite's stores, files and servers hold. Its conversions are the same everywhere.
#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace engine {
class DataIn;
class DataOut;
}   // namespace engine

class Value {
public:
    struct Member;
    using List = std::vector<Value>;
    using Record = std::vector<Member>;   // in the order in which they came

    Value();   // none
    Value(std::string text);
    Value(std::string_view text);
    Value(const char* text);
    Value(const std::optional<std::string>& text);
    Value(bool value);
    Value(float value);
    Value(double value);
    template<std::integral Number> Value(Number value);
    Value(List list);
    Value(Record record);

    bool isNone() const { return value_.index() == 0; }
    template<class T> const T* as() const { return std::get_if<T>(&value_); }   // null when it is of another kind
    template<class T> T* as() { return std::get_if<T>(&value_); }

    // "True", "12", "0.5"; a list or record as JSON.
    std::string text() const;

    // None when the value can't be one: a text that is no number, a number that doesn't fit.
    std::optional<std::int32_t> toInt() const;   // to the nearest, halves to the even one
    std::optional<std::int64_t> toLong() const;
    std::optional<double> toDouble() const;
    std::optional<bool> toBool() const;
    template<class T> std::optional<T> to() const;   // any of them, or a text

    // Of a record.
    const Value* find(std::string_view key) const;   // null when there is none
    Value* find(std::string_view key) { return const_cast<Value*>(std::as_const(*this).find(key)); }
    void set(std::string_view key, Value value);
    bool remove(std::string_view key);
    template<class Condition> int removeIf(Condition condition);   // of a member; how many went

    void readFrom(const engine::DataIn& in);   // so that fromJson and toJson know it
    void writeTo(engine::DataOut& out) const;

    bool operator==(const Value& other) const;

private:
    std::variant<std::monostate, bool, std::int32_t, std::int64_t, float, double, std::string, List, Record> value_;
};

struct Value::Member {
    std::string key;
    Value value;
    bool operator==(const Member&) const = default;
};

// Only here a record's members are known.
inline Value::Value() = default;
inline Value::Value(std::string text) : value_(std::move(text)) {}
inline Value::Value(std::string_view text) : value_(std::string(text)) {}
inline Value::Value(const char* text) {
    if (text) value_ = std::string(text);
}
inline Value::Value(const std::optional<std::string>& text) {
    if (text) value_ = *text;
}
inline Value::Value(bool value) : value_(value) {}
inline Value::Value(float value) : value_(value) {}
inline Value::Value(double value) : value_(value) {}
template<std::integral Number> Value::Value(Number value) {
    if constexpr (sizeof(Number) < 4 || std::same_as<Number, std::int32_t>)
        value_ = std::int32_t(value);
    else
        value_ = std::int64_t(value);
}

template<class Condition> int Value::removeIf(Condition condition) {
    Record* record = as<Record>();
    return record ? int(std::erase_if(*record, condition)) : 0;
}

template<class T> std::optional<T> Value::to() const {
    if constexpr (std::same_as<T, std::string>)
        return isNone() ? std::nullopt : std::optional(text());
    else if constexpr (std::same_as<T, bool>)
        return toBool();
    else if constexpr (std::floating_point<T>)
        return toDouble();
    else if constexpr (sizeof(T) == 8)
        return toLong();
    else
        return toInt();
}

// What a store answers for a value that it holds, or for none. Two kinds are never made from others.
template<class T> T storedAs(const Value& value, const T& defValue) {
    if constexpr (std::same_as<T, std::int64_t> || std::same_as<T, float>)
        return value.as<T>() ? *value.as<T>() : defValue;
    else
        return value.to<T>().value_or(defValue);
}

// Decimal, with a sign and white space around it if need be; always with a point, whatever the machine's language.
template<class Number> std::optional<Number> parseNumber(std::string_view text);   // std::int32_t, std::int64_t, double

std::string_view trimmed(std::string_view text);

// "{0} of {1}" with the values in their places. None when one is missing or a brace is alone; "{{" is a brace.
std::optional<std::string> format(std::string_view pattern, const std::vector<Value>& values);
