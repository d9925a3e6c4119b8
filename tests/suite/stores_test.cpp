// What the suite remembers, whatever happens to its files.
#include "plugins/core/PluginsCloudPref.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPref.h"
#include "plugins/core/Util.h"
#include "tests/SuiteTest.h"

#include <thread>

class Stores : public SuiteTest {};

TEST_F(Stores, KeepKindsAcrossAStart) {
    EXPECT_FALSE(QxPlayerPref::HasKey("int"));
    QxPlayerPref::SetInt("int", 5);
    QxPlayerPref::SetLong("long", 5);
    QxPlayerPref::SetFloat("float", 1.5f);
    QxPlayerPref::SetString("text", "12");
    QxPlayerPref::PutValue("none", Value());
    // An empty key isn't stored, as the last check shows.
    QxPlayerPref::SetInt("", 3);
    start();
    EXPECT_FALSE(QxPlayerPref::HasKey("int"));   // not before the store has been used
    EXPECT_EQ(QxPlayerPref::GetInt("int", 0), 5);
    // A long isn't made from a stored int, so the default comes back, while asking for a text
    // converts it.
    EXPECT_EQ(QxPlayerPref::GetLong("int", -1), -1);
    EXPECT_EQ(QxPlayerPref::GetString("int", ""), "5");
    EXPECT_EQ(QxPlayerPref::GetLong("long", -1), 5);
    // Asked as an int, the stored 1.5 is rounded to the even 2.
    EXPECT_EQ(QxPlayerPref::GetInt("float", 0), 2);
    EXPECT_EQ(QxPlayerPref::GetDouble("float", 0), 1.5);
    EXPECT_EQ(QxPlayerPref::GetInt("text", 0), 12);
    // "12" converts to a number but not to a truth value, so the default decides.
    EXPECT_TRUE(QxPlayerPref::GetBool("text", true));
    EXPECT_EQ(QxPlayerPref::GetString("none", "nothing"), "nothing");
    EXPECT_FALSE(QxPlayerPref::HasKey(""));
}

TEST_F(Stores, ForgetWhatIsDeleted) {
    for (const char* key : {"1_isNew", "2_isNew", "3_isnew", "coins"}) QxPlayerPref::SetBool(key, true);
    QxPlayerPref::DeleteAllKeyIfContains("_isNew");
    QxPlayerPref::DeleteKey("coins");
    start();
    // Keys aren't known before the store is loaded, so without this line the two checks for
    // missing keys would pass even if nothing had been deleted.
    QxPlayerPref::CreateInstance();
    EXPECT_FALSE(QxPlayerPref::HasKey("1_isNew"));
    EXPECT_FALSE(QxPlayerPref::HasKey("coins"));
    // The part to look for is compared with its case.
    EXPECT_TRUE(QxPlayerPref::HasKey("3_isnew"));
}

TEST_F(Stores, SetDamagedFilesAside) {
    const std::string file = Util::CombinePersistancePath("QxPlayerPref.bin");
    Util::WriteFile(file, "damaged", false);
    // A file that can't be read is renamed, not overwritten, and the store begins empty.
    EXPECT_EQ(QxPlayerPref::GetInt("int", 7), 7);
    EXPECT_EQ(Util::ReadFile(file + ".damaged"), "damaged");
    QxPlayerPref::SetInt("int", 8);
    start();
    // Saving 9 moves the file with 8 to the backup. After the next damage the 8 is therefore what
    // can still be found, and the 9 is lost.
    QxPlayerPref::SetInt("int", 9);
    Util::WriteFile(file, "damaged again", false);
    start();
    EXPECT_EQ(QxPlayerPref::GetInt("int", 7), 8);   // the last good one
    // The copy from the first damage is kept and not replaced by the second.
    EXPECT_EQ(Util::ReadFile(file + ".damaged"), "damaged");
}

TEST_F(Stores, SaveAgainWhatCouldntBeSaved) {
    QxPlayerPref::SetInt("int", 1);
    const std::string obstacle = Util::CombinePersistancePath("QxPlayerPref.bin.new");
    // A folder stands where the new file is to be written, and since it isn't empty it can't
    // simply be removed or replaced, so saving fails.
    std::filesystem::create_directories(obstacle + "/full");   // the disk is
    QxPlayerPref::SetInt("int", 2);
    std::filesystem::remove_all(obstacle);
    // The value is already 2 in memory, but not on disk. Skipping a save because nothing has
    // changed is right only after a save that worked.
    QxPlayerPref::SetInt("int", 2);
    start();
    EXPECT_EQ(QxPlayerPref::GetInt("int", 0), 2);
}

TEST_F(Stores, TakeValuesFromAllThreads) {
    std::vector<std::thread> threads;
    for (int i = 0; i < 4; ++i)
        threads.emplace_back([i] {
            // Each thread has its own 25 keys, so none overwrites another's: key 60 comes from i =
            // 2 and j = 10, and 60 % 25 is 10 again below.
            for (int j = 0; j < 25; ++j) QxPlayerPref::SetInt(std::to_string(25 * i + j), j);
        });
    for (std::thread& thread : threads) thread.join();
    // Reading after a new start checks what reached the file, not just what was in memory.
    start();
    for (int i = 0; i < 100; ++i) EXPECT_EQ(QxPlayerPref::GetInt(std::to_string(i), -1), i % 25);
}

// A store as an earlier edition wrote it: texts that repeat are only referred to.
TEST_F(Stores, ReadThoseOfEarlierEditions) {
    // The length goes in front as a single byte, which is enough for the short texts here.
    const auto text = [](std::string text) { return char(text.size()) + text; };
    const auto number = [](int value) { return std::string(reinterpret_cast<const char*>(&value), 4); };
    // Escapes such as '\11' are octal, so that one is 9. "1.2" gets the number 6 where it first
    // stands, and the entry for "last" ends in '\11' and number(6), which refers back to it. A
    // reader that skips such references would lose the second value.
    const std::string bytes = '\0' + number(1) + number(-1) + number(1) + number(0) +                                 //
                              '\4' + number(1) + text("Dictionary") + number(4) +                                     //
                              text("Version") + text("Comparer") + text("HashSize") + text("KeyValuePairs") +         //
                              std::string("\0\3\0\3", 4) + '\10' + text("Comparer") + '\10' + text("Pair[]") +        //
                              number(9) + '\11' + number(2) + number(3) + '\11' + number(3) +                         //
                              '\4' + number(2) + text("Comparer") + number(0) +                                       //
                              '\7' + number(3) + '\0' + number(1) + number(2) + '\3' + text("Pair") +                 //
                              '\4' + number(-4) + text("Pair") + number(2) + text("key") + text("value") + "\1\2" +   //
                              '\6' + number(5) + text("version") + '\6' + number(6) + text("1.2") +                   //
                              '\1' + number(-7) + number(-4) + '\6' + number(8) + text("last") + '\11' + number(6) +
                              '\v';   //
    Util::WriteFile(Util::CombinePersistancePath("QxPlayerPref.bin"), bytes, false);
    EXPECT_EQ(QxPlayerPref::GetString("version", ""), "1.2");
    EXPECT_EQ(QxPlayerPref::GetString("last", ""), "1.2");
}

TEST_F(Stores, InJsonFiles) {
    const std::string file = folder + "/images.json";
    QxPref images(file);
    // Opening a store makes no file; the first value set does.
    EXPECT_FALSE(Util::IsFileExist(file));
    images.SetInt("int", 5);
    images.SetFloat("float", 0.5f);
    images.SetString("a", "x");
    EXPECT_EQ(images.GetFloat("float", 0), 0.5f);
    EXPECT_EQ(Util::ReadFile(file), R"({"int":5,"float":0.5,"a":"x"})");
    QxPref again(file);
    EXPECT_EQ(again.GetInt("int", 0), 5);
    EXPECT_EQ(again.GetLong("int", 0), 5);
    // JSON doesn't keep the kind of a number. The 5 is read back for an int and a long, but 0.5 is
    // no longer held as a float, so the default comes back, while the text is still available.
    EXPECT_EQ(again.GetFloat("float", 9), 9);
    EXPECT_EQ(again.GetString("float", ""), "0.5");
    // This changes memory alone: another store opened on the same file still finds the key until
    // Save is called.
    again.DeleteKeyWithoutSave("a");
    EXPECT_TRUE(QxPref(file).HasKey("a"));
    again.Save();
    EXPECT_FALSE(QxPref(file).HasKey("a"));
}

TEST_F(Stores, ForTheCloud) {
    // A value set before Initialize is dropped, not kept for later.
    PluginsCloudPref::SetStringInCloud("1_isNew", "yes");   // too early
    PluginsCloudPref::Initialize();
    EXPECT_EQ(PluginsCloudPref::GetStringFromCloud("1_isNew"), "");
    for (const char* key : {"1_isNew", "12_isNew", "1_else"}) PluginsCloudPref::SetStringInCloud(key, "here");
    // Asked with the part before "_isNew", so id 1 takes away "1_isNew" but neither "12_isNew" nor
    // "1_else". It has to be set before the merge that uses it.
    PluginsCloudPref::IsRewardExpired = [](const std::string& id) { return id == "1"; };
    PluginsCloudPref::MergerLocalAndCloudPrefData(Value::Record{{"12_isNew", "there"}, {"2_isNew", "there"}});
    EXPECT_EQ(PluginsCloudPref::GetStringFromCloud("12_isNew"), "here");   // on a tie
    EXPECT_EQ(PluginsCloudPref::GetStringFromCloud("2_isNew"), "there");
    EXPECT_EQ(PluginsCloudPref::GetStringFromCloud("1_isNew"), "");
    EXPECT_EQ(PluginsCloudPref::GetStringFromCloud("1_else"), "here");
    PluginsCloudPref::DeleteAll();
    PluginsCloudPref::SetStringInCloud("new", "yes");
    // Reads the store again from what was saved, so both the deletion and the value set after it
    // must have been written.
    PluginsCloudPref::Initialize();
    EXPECT_EQ(PluginsCloudPref::GetStringFromCloud("1_else"), "");
    EXPECT_EQ(PluginsCloudPref::GetStringFromCloud("new"), "yes");
}
