// The kinds of records and values in object storage, by their numbers there.
#pragma once

#include <cstdint>

namespace objectRecords {

// Gives names to the numbers that mark records, member kinds and primitive types. The values
// follow from the order, from Header as 0 to ArrayOfStrings as 17, so a name added or moved in
// between would shift those after it and misread stored data.
enum Record : std::uint8_t {
    Header,
    ClassWithId,
    SystemClassWithMembers,
    ClassWithMembers,
    SystemClassWithMembersAndTypes,
    ClassWithMembersAndTypes,
    ObjectString,
    BinaryArray,
    PrimitiveTyped,
    Reference,
    Null,
    End,
    Library,
    NullMultiple256,
    NullMultiple,
    ArrayOfPrimitives,
    ArrayOfObjects,
    ArrayOfStrings,
};

enum class Kind : std::uint8_t {
    Primitive,
    String,
    Object,
    SystemClass,
    Class,
    ObjectArray,
    StringArray,
    PrimitiveArray
};

enum class Primitive : std::uint8_t {
    Boolean = 1,
    Byte,
    Char,
    // 4 is skipped, so counting starts anew here and String ends at 18.
    Decimal = 5,
    Double,
    Int16,
    Int32,
    Int64,
    SByte,
    Single,
    TimeSpan,
    DateTime,
    UInt16,
    UInt32,
    UInt64,
    Null,
    String,
};

}   // namespace objectRecords
