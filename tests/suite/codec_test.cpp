// Texts on their way: packed, enciphered, converted.
#include "plugins/core/Codec.h"
#include "plugins/core/CryptoUtil.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/QxJsonHelper.h"

#include "core/world.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Codec, Base64) {
    // Lengths from zero to four bytes run through each way the padding can fall: one byte left
    // over ends in "==", two in "=", and three fill a group without padding.
    for (const std::string text : {"", "a", "ab", "abc", "abcd", "\xff\xfe\x00z"})
        EXPECT_EQ(fromBase64(toBase64(text)), text);
    // Spaces and line ends are skipped wherever they stand, so this is read as "aGV5", the three
    // bytes of "hey".
    EXPECT_EQ(fromBase64(" aG V5\r\n"), "hey");
    // A refusal covers lengths that aren't a multiple of four, padding at the front, in the middle
    // or before more data, and characters outside the alphabet. "a===" has the right length, but a
    // single character holds six bits, too few for one byte.
    for (const char* damaged : {"a", "ab", "abc", "ab=c", "=abc", "abcd=", "a===", "ab==abcd", "aG!5", "äöü="})
        EXPECT_FALSE(fromBase64(damaged)) << damaged;
}

TEST(Codec, PackedTexts) {
    const std::string text = "Marvek rides. Marvek jumps. Marvek slides.", packed = compress(text);
    EXPECT_LT(packed.size(), text.size());
    EXPECT_EQ(decompress(packed), text);
    // The second argument is the largest size the caller accepts. The text has 42 characters, so a
    // limit of 41 has to give nullopt and not the first 41 characters.
    EXPECT_EQ(decompress(packed, text.size() - 1), std::nullopt);
    // A zlib stream ends in a checksum of four bytes. With three of them cut off the text itself
    // could still be unpacked, yet the result must be nullopt because its end can't be confirmed.
    EXPECT_EQ(decompress(packed.substr(0, packed.size() - 3)), std::nullopt);
    EXPECT_EQ(decompress("no zlib data"), std::nullopt);
    EXPECT_EQ(decompress(""), std::nullopt);
    // 20 MiB of zeros pack into very little, so the size of the packed data says nothing about
    // what comes out. The limit of 1 MiB has to hold against the unpacked size.
    const std::string bomb = compress(std::string(20 << 20, '\0'));
    EXPECT_EQ(decompress(bomb, 1 << 20), std::nullopt);

    // An empty text gives nullopt here, so the result may be dereferenced without a check, as in
    // the next line, just for a text known not to be empty.
    EXPECT_EQ(Util::CompressToString(""), std::nullopt);
    EXPECT_EQ(Util::DecompressToString(*Util::CompressToString("Grüße")), "Grüße");
}

TEST(Codec, EveryWayThereAndBack) {
    World world;
    const std::string text = "{\"coins\": 250}";
    for (int ways = 0; ways < 8; ++ways) {
        // The three lowest bits of the counter switch the three steps, so 0 to 7 meets each
        // combination once: 5 is binary 101 and sets the first and third. Decoding needs the same
        // flags as encoding, since they are handed over separately.
        const Coded how{bool(ways & 1), bool(ways & 2), bool(ways & 4)};
        const auto sent = encode(text, how);
        ASSERT_TRUE(sent);
        EXPECT_EQ(decode(*sent, how), text) << ways;
    }
}

TEST(CryptoUtil, KnownCipherText) {   // the published example of AES in this mode
    const std::string key = *fromBase64("K34VFiiu0qar9xWICc9PPA=="), vector = *fromBase64("AAECAwQFBgcICQoLDA0ODw==");
    const std::string plain = *fromBase64("a8G+4i5An5bpPX4Rc5MXKg==");
    // The plain text fills exactly one block of 16 bytes, so padding with zeros adds nothing and
    // the result can be compared with the published block. PKCS7 would append a whole second
    // block.
    const auto cipher = CryptoUtil::EncryptBytes(plain, key, vector, PaddingMode::Zeros);
    EXPECT_EQ(toBase64(*cipher), "dkmrrIEZskbO6Y6bEukZfQ==");
    EXPECT_EQ(CryptoUtil::DecryptBytes(*cipher, key, vector, PaddingMode::Zeros), plain);
}

TEST(CryptoUtil, Texts) {
    World world;
    // Empty text isn't symmetrical: enciphering passes it through as empty, while deciphering it
    // counts as a failure.
    EXPECT_EQ(CryptoUtil::EncryptData(""), "");
    EXPECT_EQ(CryptoUtil::DecryptData(""), std::nullopt);
    // Two spaces aren't taken for an empty text. They end up in one block of 16 bytes, which
    // Base64 writes as 24 characters.
    EXPECT_EQ(CryptoUtil::EncryptData("  ")->size(), 24u);
    // The spaces and the line end around the text are lost on the round trip, and a line end
    // behind the Base64 does no harm.
    EXPECT_EQ(CryptoUtil::DecryptData(*CryptoUtil::EncryptData(" Bell \n") + "\n"), "Bell");
    EXPECT_EQ(CryptoUtil::DecryptData("no Base64"), std::nullopt);
    // This is sound Base64, but it holds 17 bytes, and cipher text has to be a multiple of 16.
    EXPECT_EQ(CryptoUtil::DecryptData(toBase64("of no such length")), std::nullopt);
    // The key has 11 bytes, while AES takes 16, 24 or 32; the answer is nullopt and not an
    // exception.
    EXPECT_EQ(CryptoUtil::DecryptData("", "a short key", CryptoUtil::IV(), PaddingMode::PKCS7), std::nullopt);
    // The length is given because a plain literal would end at its zero byte. Zeros used as
    // padding look the same as zeros of the text, so deciphering drops the inner one too and "ab"
    // is left.
    const auto zeros =
        CryptoUtil::EncryptData(std::string("a\0b", 3), CryptoUtil::KEY(), CryptoUtil::IV(), PaddingMode::Zeros);
    EXPECT_EQ(CryptoUtil::DecryptData(*zeros, CryptoUtil::KEY(), CryptoUtil::IV(), PaddingMode::Zeros), "ab");
}

TEST(Value, Conversions) {
    // One value with the results expected of its four conversions; nullopt means that the
    // conversion refuses, not that it yields zero.
    struct Case {
        Value value;
        std::string text;
        std::optional<int> whole;
        std::optional<double> number;
        std::optional<bool> flag;
    };
    constexpr auto none = std::nullopt;
    // The list's type is spelled out because it can't be deduced from nested braces.
    for (const Case& is : std::initializer_list<Case>{
             {2.5, "2.5", 2, 2.5, true},
             {3.5f, "3.5", 4, 3.5, true},
             {true, "True", 1, 1., true},
             {0, "0", 0, 0., false},
             {" 42 ", " 42 ", 42, 42., none},
             {"+7", "+7", 7, 7., none},
             {"4x", "4x", none, none, none},
             {"FALSE", "FALSE", none, none, false},
             {"0.1", "0.1", none, 0.1, none},
             {Value(), "", none, none, none},
             {std::int64_t(3) << 40, "3298534883328", none, 3298534883328., true},
             {1e300, "1E+300", none, 1e300, true},
             {0.1f, "0.1", 0, double(0.1f), true},
             {100000.0, "100000", 100000, 100000., true},
         }) {
        EXPECT_EQ(is.value.text(), is.text);
        // Halves go to the even neighbour, 2.5 to 2 and 3.5 to 4. A fraction held as a number is
        // rounded, but the text "0.1" is refused, and so is 3 << 40, which is beyond an int.
        EXPECT_EQ(is.value.toInt(), is.whole) << is.text;
        EXPECT_EQ(is.value.toDouble(), is.number) << is.text;
        // Numbers count as true unless they are zero, even 0.1f, whose whole number is 0. Texts go
        // by the word in either case, so " 42 " has no truth value although it converts to a
        // number.
        EXPECT_EQ(is.value.toBool(), is.flag) << is.text;
    }
}

TEST(Value, Formatted) {
    // Doubled braces stand for one brace, so "{{{0}}}" becomes a brace, the 3 and a brace. An
    // empty Value is written as Null here, while its text() is empty.
    EXPECT_EQ(format("{0} of {1}, {{{0}}}", {3, Value()}), "3 of Null, {3}");
    // With one argument, 0 is the sole valid index. A wrong index or a brace without its partner
    // spoils the whole text, and nothing is returned in part.
    for (const char* wrong : {"{1}", "{", "}", "{x}", "{-1}", "{0"})
        EXPECT_EQ(format(wrong, {3}), std::nullopt) << wrong;
}

// The gap before Snow leaves 2, 3 and 5 without a name, which the tests below need for unknown and
// combined values.
enum class Weather { Sun, Rain, Snow = 4 };
static std::string_view descriptionOf(Weather weather) { return weather == Weather::Rain ? "Take a hat" : ""; }

TEST(Enums, AndTexts) {
    EXPECT_EQ(EnumUtils::GetDescription(Weather::Rain), "Take a hat");
    EXPECT_EQ(EnumUtils::GetDescription(Weather::Snow), "None");
    EXPECT_EQ(EnumUtils::FromDescription<Weather>("Take a hat"), Weather::Rain);
    // Descriptions are compared with their case. Without a match the answer is Sun, the value
    // zero, so a caller can't tell a failure from a real Sun.
    EXPECT_EQ(EnumUtils::FromDescription<Weather>("take a hat"), Weather::Sun);
    EXPECT_EQ(EnumUtils::ParseEnum<Weather>(" Snow "), Weather::Snow);
    // Names and numbers may be mixed in a list, and their values are combined: Rain is 1, and with
    // 4 that makes 5, though no member has this value.
    EXPECT_EQ(EnumUtils::ParseEnum<Weather>("Rain, 4"), Weather(5));
    for (const char* wrong : {"", " ", "snow", "Rain,", "Hail"})
        EXPECT_FALSE(EnumUtils::ParseEnum<Weather>(wrong)) << wrong;

    World world;
    // Members may come as numbers or names. The 9 belongs to no member and is left out without
    // spoiling the rest; the flag decides whether the second 4 is kept.
    const auto read = [](bool twice) { return QxJsonHelper::DeserializeEnum<Weather>(R"([4,"Rain",4,9])", twice); };
    EXPECT_EQ(read(true), (std::vector{Weather::Snow, Weather::Rain, Weather::Snow}));
    EXPECT_EQ(read(false), (std::vector{Weather::Snow, Weather::Rain}));
    EXPECT_FALSE(QxJsonHelper::DeserializeEnum<Weather>("[4", true));
}

TEST(Util, PhonesThatTheGameNames) {
    // Answers each question about the device with the same text, and lets the test change the
    // platform while the name stays.
    struct Phone : DeviceInfoEditor {
        std::string text(DeviceFact) override { return "Slate 4,1"; }
        Plateform GetPlatform() const override { return platform; }
        Plateform platform = Plateform::IOS;
    };
    World world;
    const std::string folder = "data/VelmoraGamesData/qx_plugins_config_info/";
    world.addFile(folder + "blocked_ios_devices.json", R"(["Brick", "Slate 4"])");
    // A list that can't be read counts as one without this phone, so isLowEndDevice answers false
    // below and doesn't throw.
    world.addFile(folder + "low_end_ios_devices.json", "{damaged");
    const auto phone = std::make_shared<Phone>();
    DeviceInfoManager::_instance = phone;
    // The list says "Slate 4" and the phone calls itself "Slate 4,1", so an entry needn't be the
    // full name.
    EXPECT_TRUE(Util::isDeviceUnsupported());
    EXPECT_FALSE(Util::isLowEndDevice());
    phone->platform = Plateform::Android;
    EXPECT_FALSE(Util::isDeviceUnsupported());
}

TEST(Util, Times) {
    EXPECT_EQ(Util::GetMillisFromServerTime("Sun, 06 Nov 1994 08:49:37 GMT"), 784111777000);
    // The weekday has to fit the date, the zone has to be there, and a minus sign isn't taken as
    // part of a number. Failures give 0, which is also the time of the start of 1970.
    for (const char* wrong :
         {"", "Mon, 06 Nov 1994 08:49:37 GMT", "Sun, 06 Nov 1994 08:49:37", "Sun, 06 Nov 1994 25:49:37 GMT",
          "Sun, 06 Now 1994 08:49:37 GMT", "Sun, 06 Nov 1994 08:-1:37 GMT"})
        EXPECT_EQ(Util::GetMillisFromServerTime(wrong), 0) << wrong;
    // A tick is 100 nanoseconds, 10000 to the millisecond, and the rest is cut off: 1234.5678
    // becomes 1234. Half a millisecond before zero gives 0, not -1.
    EXPECT_EQ(Util::GetMilliSeconds(DateTime(DateTime::duration(12345678))), 1234);
    EXPECT_EQ(Util::GetMilliSeconds(DateTime(DateTime::duration(-5000))), 0);
    // Midnight of 29 February 2000, a leap year although it ends a century. Months count from 1,
    // hence 229.
    const Calendar leapDay = Util::GetCalendar(Util::GetDateFromMillis("951782400000"));
    EXPECT_EQ(leapDay.weekdayName(), "Tuesday");
    EXPECT_EQ(leapDay.month * 100 + leapDay.day, 229);
    EXPECT_EQ(Util::GetMilliSeconds(Util::GetDateFromMillis("abc")), 0);
}

TEST(Util, JsonMembers) {
    const Value json(Value::Record{{"half", 2.5}, {"flag", true}, {"none", Value()}, {"empty", ""}, {"word", "yes"}});
    EXPECT_EQ(Util::GetIntFromJson(json, "half", 9), 2);
    EXPECT_EQ(Util::GetIntFromJson(json, "nowhere", 9), 9);
    // The default is for a member that is missing; one that is there but isn't a number throws. A
    // long is stricter than an int, which takes 2.5 as 2.
    EXPECT_THROW(Util::GetIntFromJson(json, "word", 9), std::exception);
    EXPECT_THROW(Util::GetLongFromJson(json, "half", 9), std::exception);
    EXPECT_EQ(Util::GetStringFromJson(json, "flag", "?"), "True");
    EXPECT_EQ(Util::GetStringFromJson(json, "empty", "?"), "?");
    EXPECT_TRUE(Util::GetBoolFromJson(json, "word", true));
    EXPECT_FALSE(Util::GetBoolFromJson(json, "none", false));
    // A member that holds an empty Value is treated as if it weren't there.
    EXPECT_EQ(Util::GetValueFromDictonary(json, "none"), std::nullopt);
    // Characters outside ASCII become a question mark before hashing, so different texts can share
    // one hash.
    EXPECT_EQ(Util::GenerateMD5FromString("ä"), Util::GenerateMD5FromString("?"));
    EXPECT_EQ(Util::GenerateMD5FromString("abc"), "900150983cd24fb0d6963f7d28e17f72");
}
