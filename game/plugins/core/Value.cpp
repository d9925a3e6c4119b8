#include "plugins/core/Value.h"

#include "core/field.h"
#include "core/json.h"
#include "core/letters.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace {

constexpr int deepest = 100;   // lists within lists; more comes only from somebody who means harm

// Few digits, and no exponent for the numbers of everyday life.
template<class Number> std::string textOf(Number number) {
    if (!std::isfinite(number)) return std::isnan(number) ? "NaN" : number > 0 ? "Infinity" : "-Infinity";
    const double size = std::abs(double(number));
    const bool everyday = size == 0 || (size >= 1e-5 && size < (sizeof(Number) == 4 ? 1e7 : 1e15));
    char text[64];
    const auto end = std::to_chars(text, text + sizeof text, number,
                                   everyday ? std::chars_format::fixed : std::chars_format::scientific);
    std::string result(text, end.ptr);
    if (const auto exponent = result.find('e'); exponent != result.npos) result[exponent] = 'E';
    return result;
}

template<class Whole> std::optional<Whole> rounded(double number) {
    const double nearest = std::nearbyint(number);
    if (!(nearest >= -std::ldexp(1., 8 * sizeof(Whole) - 1) && nearest < std::ldexp(1., 8 * sizeof(Whole) - 1)))
        return {};
    return Whole(nearest);
}

template<class Whole> std::optional<Whole> wholeOf(const Value& value) {
    if (const auto* number = value.as<std::int32_t>()) return *number;
    if (const auto* number = value.as<std::int64_t>())
        return std::in_range<Whole>(*number) ? std::optional(Whole(*number)) : std::nullopt;
    if (const auto* number = value.as<float>()) return rounded<Whole>(*number);
    if (const auto* number = value.as<double>()) return rounded<Whole>(*number);
    if (const auto* flag = value.as<bool>()) return Whole(*flag);
    if (const auto* text = value.as<std::string>()) return parseNumber<Whole>(*text);
    return {};
}

Value fromJsonValue(const Json& json, int depth) {
    switch (json.type()) {
        case Json::value_t::boolean: return json.get<bool>();
        case Json::value_t::number_integer: return json.get<std::int64_t>();
        case Json::value_t::number_unsigned:
            if (const auto number = json.get<std::uint64_t>(); std::in_range<std::int64_t>(number))
                return std::int64_t(number);
            return json.get<double>();
        case Json::value_t::number_float: return json.get<double>();
        case Json::value_t::string: return json.get<std::string>();
        default: break;
    }
    if (depth == deepest || !json.is_structured()) return {};
    if (json.is_array()) {
        Value::List list;
        for (const Json& item : json) list.push_back(fromJsonValue(item, depth + 1));
        return list;
    }
    Value::Record record;
    for (const auto& [key, item] : json.items()) record.push_back({key, fromJsonValue(item, depth + 1)});
    return record;
}

}   // namespace

Value::Value(List list) : value_(std::move(list)) {}
Value::Value(Record record) : value_(std::move(record)) {}

bool Value::operator==(const Value& other) const { return value_ == other.value_; }

std::string Value::text() const {
    if (const auto* text = as<std::string>()) return *text;
    if (const auto* flag = as<bool>()) return *flag ? "True" : "False";
    if (const auto* number = as<std::int32_t>()) return std::to_string(*number);
    if (const auto* number = as<std::int64_t>()) return std::to_string(*number);
    if (const auto* number = as<float>()) return textOf(*number);
    if (const auto* number = as<double>()) return textOf(*number);
    return isNone() ? "" : toJson(*this);
}

std::optional<std::int32_t> Value::toInt() const { return wholeOf<std::int32_t>(*this); }
std::optional<std::int64_t> Value::toLong() const { return wholeOf<std::int64_t>(*this); }

std::optional<double> Value::toDouble() const {
    if (const auto* number = as<std::int32_t>()) return *number;
    if (const auto* number = as<std::int64_t>()) return double(*number);
    if (const auto* number = as<float>()) return *number;
    if (const auto* number = as<double>()) return *number;
    if (const auto* flag = as<bool>()) return *flag;
    if (const auto* text = as<std::string>()) return parseNumber<double>(*text);
    return {};
}

std::optional<bool> Value::toBool() const {
    if (const auto* flag = as<bool>()) return *flag;
    const auto* text = as<std::string>();
    if (!text) {
        const auto number = toDouble();
        return number ? std::optional(*number != 0) : std::nullopt;
    }
    const std::string word = inSmallLetters(std::string(trimmed(*text)));
    return word == "true" ? std::optional(true) : word == "false" ? std::optional(false) : std::nullopt;
}

const Value* Value::find(std::string_view key) const {
    const Record* record = as<Record>();
    if (!record) return nullptr;
    const auto found = std::find_if(record->begin(), record->end(), [&](const Member& one) { return one.key == key; });
    return found == record->end() ? nullptr : &found->value;
}

void Value::set(std::string_view key, Value value) {
    if (!as<Record>()) value_ = Record{};
    if (Value* old = find(key))
        *old = std::move(value);
    else
        as<Record>()->push_back({std::string(key), std::move(value)});
}

bool Value::remove(std::string_view key) {
    return removeIf([&](const Member& one) { return one.key == key; }) > 0;
}

void Value::readFrom(const DataIn& in) { *this = fromJsonValue(*static_cast<const Json*>(in.raw()), 0); }

void Value::writeTo(DataOut& out) const {
    if (const List* list = as<List>()) {
        out.open('[');
        for (const Value& item : *list) item.writeTo(out);
        out.close(']');
    } else if (const Record* record = as<Record>()) {
        out.open('{');
        for (const Member& member : *record) {
            out.key(member.key);
            member.value.writeTo(out);
        }
        out.close('}');
    } else if (isNone()) {
        out.none();
    } else if (const auto* flag = as<bool>()) {
        out.write(*flag);
    } else if (const auto* number = as<float>()) {
        out.write(*number);
    } else if (const auto* number = as<double>()) {
        out.write(*number);
    } else if (const auto* text = as<std::string>()) {
        out.write(std::string_view(*text));
    } else {
        out.write(*toLong());
    }
}

// Texts.

std::string_view trimmed(std::string_view text) {
    constexpr std::string_view space = " \t\n\v\f\r";
    const auto first = text.find_first_not_of(space);
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(space) - first + 1);
}

template<class Number> std::optional<Number> parseNumber(std::string_view text) {
    text = trimmed(text);
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    Number number{};
    const auto [end, fault] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (fault != std::errc() || end != text.data() + text.size()) return {};
    if constexpr (std::floating_point<Number>)
        if (!std::isfinite(number)) return {};
    return number;
}
template std::optional<std::int32_t> parseNumber(std::string_view);
template std::optional<std::int64_t> parseNumber(std::string_view);
template std::optional<double> parseNumber(std::string_view);

std::optional<std::string> format(std::string_view pattern, const std::vector<Value>& values) {
    std::string text;
    for (std::size_t i = 0; i < pattern.size(); ++i) {
        const char letter = pattern[i];
        if (letter != '{' && letter != '}') {
            text += letter;
        } else if (i + 1 < pattern.size() && pattern[i + 1] == letter) {
            text += letter, ++i;
        } else {
            const auto end = pattern.find('}', i);
            const auto index = letter == '}' || end == pattern.npos
                                   ? std::nullopt
                                   : parseNumber<std::int32_t>(pattern.substr(i + 1, end - i - 1));
            if (!index || *index < 0 || std::size_t(*index) >= values.size()) return {};
            const Value& value = values[std::size_t(*index)];
            text += value.isNone() ? "Null" : value.text(), i = end;
        }
    }
    return text;
}
