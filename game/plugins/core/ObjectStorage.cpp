/*
 * Turns the bytes of a stored object graph back into one Value, or into none when they are
 * damaged. A Reader first takes the records in file order into a flat table of objects, found by
 * id, and then builds the root by following references from object to object. Damage is thrown as
 * Damaged where it is noticed and caught in readObject, so a half-read graph never gets out. A
 * limit on depth and one on the number of items hold for both steps.
 */
#include "plugins/core/ObjectStorage.h"

#include "plugins/core/ObjectRecords.h"

#include <cstring>
#include <deque>
#include <stdexcept>
#include <unordered_map>

namespace {

using namespace objectRecords;

struct Damaged : std::runtime_error {
    Damaged() : std::runtime_error("damaged object storage") {}
};

// First all records are taken in, then the root is put together, for they may refer to later ones.

constexpr int deepest = 64;
constexpr std::size_t mostItems = 4'000'000;   // a few bytes can ask for endless lists

// At most one of the fields is set. An id other than 0 is looked up first, then an object from 0
// on counts, else the value itself; a default Item is thus a null.
struct Item {
    Value value;
    int object = -1;   // or one of the objects read so far
    int id = 0;        // or one that may come later
};

struct Type {
    Kind kind = Kind::Object;
    Primitive primitive{};
};

// Names and types run in parallel, one of each per member. A class stored without types keeps the
// default Kind::Object, so its members are read as whole records.
struct ClassInfo {
    std::vector<std::string> names;
    std::vector<Type> types;
};

struct StoredObject {
    const ClassInfo* members = nullptr;   // none: a list, or the text of its only item
    std::vector<Item> items;
    bool isText = false;
};

class Reader {
public:
    explicit Reader(std::string_view bytes) : rest_(bytes) {}

    Value read() {
        if (take<std::uint8_t>() != Header) throw Damaged();
        const int root = take<std::int32_t>();
        skip(12);   // the headers' id and the version
        while (const auto item = record()) {
        }
        // Building may copy one stored object many times, so it gets a count of its own.
        items_ = 0;
        return build({.id = root}, 0);
    }

private:
    // The bytes are copied because a number may start at an address that isn't aligned for its
    // type.
    template<class Number> Number take() {
        Number number;
        std::memcpy(&number, skip(sizeof number).data(), sizeof number);
        return number;
    }

    std::string_view skip(std::size_t count) {
        if (rest_.size() < count) throw Damaged();
        const std::string_view bytes = rest_.substr(0, count);
        rest_.remove_prefix(count);
        return bytes;
    }

    // The length comes in groups of seven bits, lowest first, and 128 marks that another follows:
    // the bytes 172 and 2 give 44 + (2 << 7) = 300. A fifth byte that still has the mark is
    // damage.
    std::string text() {
        std::size_t length = 0;
        for (int shift = 0;; shift += 7) {
            const auto part = take<std::uint8_t>();
            length |= std::size_t(part & 127) << shift;
            if (part < 128) return std::string(skip(length));
            if (shift == 28) throw Damaged();
        }
    }

    // The sum over the whole reading is limited, not just the single length: after a list of
    // 2,500,000 items a second one of that size throws, before any of it is read.
    std::size_t count(std::int64_t wanted) {
        if (wanted < 0 || (items_ += std::size_t(wanted)) > mostItems) throw Damaged();
        return std::size_t(wanted);
    }

    // Small integers widen to 32 bits and UInt32 to 64, where 4,294,967,295 still fits. The type
    // comes straight from the bytes, so an unknown one leaves the switch and is damage.
    Value primitive(Primitive type) {
        switch (type) {
            case Primitive::Boolean: return take<std::uint8_t>() != 0;
            case Primitive::Byte: return std::int32_t(take<std::uint8_t>());
            case Primitive::SByte: return std::int32_t(take<std::int8_t>());
            case Primitive::Int16: return std::int32_t(take<std::int16_t>());
            case Primitive::UInt16: return std::int32_t(take<std::uint16_t>());
            case Primitive::Int32: return take<std::int32_t>();
            case Primitive::UInt32: return std::int64_t(take<std::uint32_t>());
            case Primitive::Int64:
            case Primitive::UInt64:
            case Primitive::TimeSpan:
            case Primitive::DateTime: return take<std::int64_t>();
            case Primitive::Single: return take<float>();
            case Primitive::Double: return take<double>();
            case Primitive::Decimal:
            case Primitive::String: return text();
            case Primitive::Null: return {};
            case Primitive::Char: return letter();
        }
        throw Damaged();
    }

    Value letter() {   // in UTF-8
        const auto first = static_cast<unsigned char>(rest_.empty() ? 0 : rest_[0]);
        return skip(first < 0x80 ? 1 : first < 0xe0 ? 2 : 3);
    }

    void typeDetails(Type& type) {
        if (type.kind == Kind::Primitive || type.kind == Kind::PrimitiveArray) type.primitive = take<Primitive>();
        if (type.kind == Kind::SystemClass || type.kind == Kind::Class) text();
        if (type.kind == Kind::Class) skip(4);   // its library
        if (type.kind > Kind::PrimitiveArray) throw Damaged();
    }

    // Called before an object's contents are read, so that records inside it can already borrow
    // its class. An id that comes again leads to the newer object from then on.
    int add(int id, const ClassInfo* members = nullptr) {
        objects_.push_back({.members = members});
        return known_[id] = int(objects_.size()) - 1;
    }

    // None at the end.
    std::optional<Item> record() {
        auto kind = take<std::uint8_t>();
        for (; kind == Library; kind = take<std::uint8_t>()) skip(4), text();
        switch (kind) {
            case End: return {};
            case ObjectString: return string();
            case PrimitiveTyped: return Item{.value = primitive(take<Primitive>())};
            case Reference: return Item{.id = take<std::int32_t>()};
            case Null: return Item{};
            // One record stands for several neighbours: with 3, more() returns the first null and
            // leaves 2, which member() hands out before it reads further bytes.
            case NullMultiple256: nulls_ = count(take<std::uint8_t>()); return more();
            case NullMultiple: nulls_ = count(take<std::int32_t>()); return more();
            case ArrayOfPrimitives:
            case ArrayOfObjects:
            case ArrayOfStrings: return simpleArray(kind);
            case BinaryArray: return array();
            default: return object(kind);
        }
    }

    Item more() {   // of a row of nulls
        if (nulls_ == 0) throw Damaged();
        --nulls_;
        return {};
    }

    Item string() {
        const int object = add(take<std::int32_t>());
        objects_[std::size_t(object)].isText = true;
        objects_[std::size_t(object)].items.push_back({.value = text()});
        return {.object = object};
    }

    Item simpleArray(std::uint8_t kind) {
        const int object = add(take<std::int32_t>());
        const std::size_t length = count(take<std::int32_t>());
        Type type;
        if (kind == ArrayOfPrimitives) type = {Kind::Primitive, take<Primitive>()};
        return fill(object, length, [&](std::size_t) { return type; });
    }

    // Two dimensions become one flat list, 3 and 4 giving 12 items. The product is counted again
    // at the end: 2,000 and 3,000 pass singly but make 6,000,000, which is refused.
    Item array() {
        const int object = add(take<std::int32_t>());
        const auto shape = take<std::uint8_t>();
        const std::size_t rank = count(take<std::int32_t>());
        if (shape > 5 || rank > 2) throw Damaged();
        std::size_t length = 1;
        for (std::size_t i = 0; i < rank; ++i) length *= count(take<std::int32_t>());
        if (shape > 2) skip(4 * rank);   // where its indices begin
        Type type{.kind = take<Kind>()};
        typeDetails(type);
        return fill(object, count(std::int64_t(length)), [&](std::size_t) { return type; });
    }

    Item object(std::uint8_t kind) {
        if (kind == Header || kind > ClassWithMembersAndTypes) throw Damaged();
        const int id = take<std::int32_t>();
        const ClassInfo* members = nullptr;
        // Such an object names an earlier one by id instead of repeating names and types. Lists
        // and texts have no members, so naming one of them is damage.
        if (kind == ClassWithId) {
            const auto other = known_.find(take<std::int32_t>());
            if (other != known_.end()) members = objects_[std::size_t(other->second)].members;
            if (!members) throw Damaged();
        } else {
            members = &classInfo(kind);
        }
        const int object = add(id, members);
        return fill(object, count(std::int64_t(members->names.size())),
                    [&](std::size_t i) { return members->types[i]; });
    }

    const ClassInfo& classInfo(std::uint8_t kind) {
        text();
        ClassInfo info;
        info.names.resize(count(take<std::int32_t>()));
        for (std::string& name : info.names) name = text();
        info.types.resize(info.names.size());
        if (kind == SystemClassWithMembersAndTypes || kind == ClassWithMembersAndTypes) {
            // All kinds stand first and their details follow in the same order, hence two loops.
            for (Type& type : info.types) type.kind = take<Kind>();
            for (Type& type : info.types) typeDetails(type);
        }
        if (kind == ClassWithMembers || kind == ClassWithMembersAndTypes) skip(4);   // its library
        return classes_.emplace_back(std::move(info));
    }

    // Items gather in a local vector and objects_ is indexed only afterwards: reading a member may
    // add objects and move the whole vector, so a reference taken before the loop would dangle.
    template<class TypeOf> Item fill(int object, std::size_t length, TypeOf typeOf) {
        if (++depth_ > deepest) throw Damaged();
        std::vector<Item> items;
        for (std::size_t i = 0; i < length; ++i) items.push_back(member(typeOf(i)));
        objects_[std::size_t(object)].items = std::move(items);
        --depth_;
        return {.object = object};
    }

    // Pending nulls go first, as they take no bytes. A primitive is its bare value here, with no
    // record kind before it; the rest are full records, and an end record among them is damage.
    Item member(const Type& type) {
        if (nulls_ > 0) return more();
        if (type.kind == Kind::Primitive) return {.value = primitive(type.primitive)};
        const auto item = record();
        if (!item) throw Damaged();
        return *item;
    }

    // Gives a full copy of what the item leads to, so an object referred to twice is built twice.
    Value build(const Item& item, int depth) {
        int index = item.object;
        if (item.id != 0) {
            const auto found = known_.find(item.id);
            if (found == known_.end()) throw Damaged();
            index = found->second;
        }
        if (index < 0) return item.value;
        const StoredObject& object = objects_[std::size_t(index)];
        // One object may stand in many places.
        const std::size_t size =
            object.isText ? object.items[0].value.as<std::string>()->size() / 16 : object.items.size();
        // Each visit is paid for, a text of 1,600 bytes with 101, so lists that repeat one another
        // can't grow without end.
        count(std::int64_t(size) + 1);
        if (object.isText) return object.items[0].value;
        // This also ends a circle of objects that hold each other. A filled dictionary takes three
        // levels: itself, its list of pairs and the pair.
        if (depth == deepest) throw Damaged();
        if (!object.members) {
            Value::List list;
            for (const Item& one : object.items) list.push_back(build(one, depth + 1));
            return list;
        }
        Value::Record record;
        for (std::size_t i = 0; i < object.items.size(); ++i)
            record.push_back({object.members->names[i], build(object.items[i], depth + 1)});
        return plain(std::move(record));
    }

    // What a dictionary holds stands in a list of pairs, which an empty one lacks.
    static Value plain(Value stored) {
        // Having both members is what marks a dictionary; other values pass unchanged.
        if (!stored.find("HashSize") || !stored.find("Comparer")) return stored;
        Value::Record record;
        const Value* pairs = stored.find("KeyValuePairs");
        if (const auto* list = pairs ? pairs->as<Value::List>() : nullptr)
            for (const Value& pair : *list) {
                const Value *key = pair.find("key"), *value = pair.find("value");
                if (!key || !key->as<std::string>() || !value) throw Damaged();
                record.push_back({*key->as<std::string>(), *value});
            }
        return record;
    }

    std::string_view rest_;
    // StoredObject keeps pointers to these, and a deque doesn't move its elements when it grows at
    // the end.
    std::deque<ClassInfo> classes_;
    std::vector<StoredObject> objects_;
    std::unordered_map<int, int> known_;   // by their ids
    std::size_t items_ = 0, nulls_ = 0;
    int depth_ = 0;
};

}   // namespace

std::optional<Value> readObject(std::string_view bytes) {
    try {
        return Reader(bytes).read();
    } catch (const Damaged&) {
        return {};
    }
}

bool readRecord(std::string_view bytes, Value& to) {
    auto object = readObject(bytes);
    if (!object || !object->as<Value::Record>()) return false;
    to = std::move(*object);
    return true;
}
