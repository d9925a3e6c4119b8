/*
 * Turns a Value into binary records that readObject can take in again. Writer works through a
 * queue that starts with the root: each entry is written under its id, and the lists and records
 * it holds join the end of the queue with fresh ids. References to them therefore point forward.
 * Records become dictionaries with text keys, lists become arrays of objects. The bytes are moved
 * out at the end, so a Writer serves for one object.
 */
#include "plugins/core/ObjectStorage.h"
#include "plugins/core/ObjectRecords.h"

#include <deque>

namespace {

using namespace objectRecords;

// A list or record stands behind the one that holds it, which only refers to it.

const std::string library = ", mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089]";
// Globals of one file are set from top to bottom, so library has to stay above the names that use
// it.
const std::string textAndObject = "`2[[System.String" + library + ",[System.Object" + library + "]";
const std::string dictionaryType = "System.Collections.Generic.Dictionary" + textAndObject;
const std::string pairType = "System.Collections.Generic.KeyValuePair" + textAndObject;
const std::string comparerType = "System.Collections.Generic.GenericEqualityComparer`1[[System.String" + library + "]";

class Writer {
public:
    // The queue holds pointers into object, which must stay as it is until this returns.
    std::string write(const Value& object) {
        // The first number after Header is the root's id, 1, which is why next_ starts at 2.
        put(Header, std::int32_t(1), std::int32_t(-1), std::int32_t(1), std::int32_t(0));
        waiting_.push_back({1, &object});
        for (; !waiting_.empty(); waiting_.pop_front()) {
            const auto [id, value] = waiting_.front();
            if (const auto* record = value->as<Value::Record>())
                dictionary(id, *record);
            else if (const auto* list = value->as<Value::List>())
                array(id, *list);
            else
                put(ObjectString, id), text(value->text());
        }
        put(End);
        return std::move(bytes_);
    }

private:
    // Each argument goes out with the size of its own type, so the casts at the calls decide the
    // layout: a plain 4 takes four bytes, std::uint8_t(4) one.
    template<class... Numbers> void put(const Numbers&... numbers) {
        (bytes_.append(reinterpret_cast<const char*>(&numbers), sizeof numbers), ...);
    }

    void text(std::string_view text) {
        // 300 goes out as 172 and 2: first 300 | 128 cut to a byte, then 300 >> 7.
        std::size_t length = text.size();
        for (; length > 127; length >>= 7) put(std::uint8_t(length | 128));
        put(std::uint8_t(length));
        bytes_ += text;
    }

    void dictionary(std::int32_t id, const Value::Record& record) {
        put(SystemClassWithMembersAndTypes, id), text(dictionaryType);
        put(std::int32_t(record.empty() ? 3 : 4));
        for (const char* name : {"Version", "Comparer", "HashSize"}) text(name);
        if (!record.empty()) text("KeyValuePairs");
        put(Kind::Primitive, Kind::SystemClass, Kind::Primitive);
        if (!record.empty()) put(Kind::SystemClass);
        put(Primitive::Int32), text(comparerType), put(Primitive::Int32);
        if (!record.empty()) text(pairType + "[]");
        // Both ids are taken before anything is written under them, as the references come first.
        // For a filled root record comparer becomes 2 and pairs 3; later dictionaries use 2 again.
        const std::int32_t comparer = comparer_ ? comparer_ : next_++, pairs = record.empty() ? 0 : next_++;
        put(std::int32_t(record.size()), Reference, comparer, std::int32_t(record.size()));
        if (pairs) put(Reference, pairs);
        // exchange returns the old id, which is 0 only for the first dictionary, so the comparer
        // is written once.
        if (!std::exchange(comparer_, comparer))
            put(SystemClassWithMembersAndTypes, comparer), text(comparerType), put(std::int32_t(0));
        if (!pairs) return;
        put(BinaryArray, pairs, std::uint8_t(0), std::int32_t(1), std::int32_t(record.size()), Kind::SystemClass);
        text(pairType);
        for (const Value::Member& member : record) pair(member);
    }

    void pair(const Value::Member& member) {
        const std::int32_t id = -next_++;   // as it isn't shared
        // The first pair spells out the class and later ones point to its id. In a root record
        // whose values are texts, that is -4, its key and value take 5 and 6, and the second pair
        // is -7.
        if (firstPair_) {
            put(ClassWithId, id, firstPair_);
        } else {
            put(SystemClassWithMembersAndTypes, firstPair_ = id), text(pairType);
            put(std::int32_t(2)), text("key"), text("value"), put(Kind::String, Kind::Object);
        }
        item(member.key), item(member.value);
    }

    void array(std::int32_t id, const Value::List& list) {
        put(ArrayOfObjects, id, std::int32_t(list.size()));
        for (const Value& value : list) item(value);
    }

    // Simple values are written on the spot. A list or record leaves a reference and is queued
    // under the same id, so deep nesting doesn't deepen the calls.
    void item(const Value& value) {
        if (const auto* flag = value.as<bool>())
            put(PrimitiveTyped, Primitive::Boolean, *flag);
        else if (const auto* number = value.as<std::int32_t>())
            put(PrimitiveTyped, Primitive::Int32, *number);
        else if (const auto* number = value.as<std::int64_t>())
            put(PrimitiveTyped, Primitive::Int64, *number);
        else if (const auto* number = value.as<float>())
            put(PrimitiveTyped, Primitive::Single, *number);
        else if (const auto* number = value.as<double>())
            put(PrimitiveTyped, Primitive::Double, *number);
        else if (const auto* text = value.as<std::string>())
            put(ObjectString, next_++), this->text(*text);
        else if (value.isNone())
            put(Null);
        else
            put(Reference, next_), waiting_.push_back({next_++, &value});
    }

    struct Waiting {
        std::int32_t id;
        const Value* value;
    };

    std::string bytes_;
    std::deque<Waiting> waiting_;
    std::int32_t next_ = 2, comparer_ = 0, firstPair_ = 0;
};

}   // namespace

std::string writeObject(const Value& object) { return Writer().write(object); }
