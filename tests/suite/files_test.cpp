// Files, what is stored in them, and the threads that read them.
#include "picture/picture.h"
#include "plugins/core/Codec.h"
#include "plugins/core/CryptoUtil.h"
#include "plugins/core/ObjectStorage.h"
#include "plugins/core/QxMainThreadHelper.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Util.h"
#include "plugins/core/Workers.h"
#include "tests/SuiteTest.h"

namespace fs = std::filesystem;

class SuiteFiles : public SuiteTest {};

TEST_F(SuiteFiles, AreReplacedAsAWhole) {
    const std::string file = folder + "/a/b/text.txt";
    EXPECT_FALSE(Util::IsFileExist(file));
    // The folders a and b don't exist yet and are made on the way.
    EXPECT_TRUE(Util::WriteFile(file, "a long first text", false));
    // The last argument chooses between replacing and appending. The second text is shorter than
    // the first, so a tail left over from the first would show in what is read below.
    EXPECT_TRUE(Util::WriteFile(file, "short", false));
    EXPECT_TRUE(Util::WriteFile(file, "er", true));
    EXPECT_EQ(Util::ReadFile(file), "shorter");
    EXPECT_FALSE(Util::WriteFile(file, ""));
    EXPECT_FALSE(Util::WriteFile(folder + "/a/b", "in the place of a folder", false));
    // The search goes through all subfolders and must find the one file, so writing may leave no
    // temporary file behind.
    EXPECT_EQ(Util::SearchFileAtPath(folder, "*", true), std::vector{file});
}

TEST_F(SuiteFiles, FoldersAreEmptiedAndCopied) {
    for (const char* name : {"/d/a", "/d/b.meta", "/d/s/c", "/d/s/e.meta"}) Util::WriteFile(folder + name, "x", false);
    // The ending to leave out counts for the top folder alone: b.meta stays behind, but e.meta in
    // the subfolder is copied.
    Util::CopyDirectory(folder + "/d", folder + "/copy", true, ".meta");
    EXPECT_FALSE(Util::IsFileExist(folder + "/copy/b.meta"));
    EXPECT_TRUE(Util::IsFileExist(folder + "/copy/s/e.meta"));
    // Without the second argument the files go, in subfolders too, but the folders themselves
    // stay.
    Util::DeleteDirectory(folder + "/copy");
    EXPECT_TRUE(Util::IsDirectoryExist(folder + "/copy/s"));
    EXPECT_FALSE(Util::IsFileExist(folder + "/copy/s/c"));
    EXPECT_EQ(Util::SearchDirectoriesAtPath(folder, "s", true).size(), 2u);
    EXPECT_TRUE(Util::DeleteFolderContent(folder + "/copy"));   // only empty folders are left
    // False doesn't mean that nothing was done: the file a is gone afterwards all the same.
    EXPECT_FALSE(Util::DeleteFolderContent(folder + "/d"));
    EXPECT_FALSE(Util::IsFileExist(folder + "/d/a"));
    // The question mark stands for exactly one character, so this reaches d but not copy, and the
    // files still left below d go with it.
    Util::DeleteDirectoriesRegex(folder, "?", false);
    EXPECT_EQ(Util::SearchFileAtPath(folder, "*", true).size(), 0u);
    // With true the subfolders go as well, but the named folder remains, empty.
    EXPECT_TRUE(Util::DeleteDirectory(folder + "/d", true));
    EXPECT_TRUE(fs::is_empty(folder + "/d"));
    EXPECT_FALSE(Util::DeleteDirectory(folder + "/none", true));
}

TEST_F(SuiteFiles, PackedOnesAreFoundByPath) {
    const std::string path = "VelmoraGamesData/game_variable_api_files/cdn_files/ReviveConfigData";
    EXPECT_FALSE(Util::ReadFileFromResourceFolder(path + ".txt").empty());
    // The ending plays no part in finding a packed file, so callers may ask with a different one.
    EXPECT_EQ(Util::ReadFileFromResourceFolder(path + ".any"), Util::ReadFileFromResourceFolder(path + ".txt"));
    // Absolute paths and steps upwards are refused with an empty text, even where they begin
    // inside the permitted folder.
    for (const char* refused : {"../game/main.cpp", "/etc/passwd.txt", "VelmoraGamesData/../../README.md", "", "."})
        EXPECT_EQ(Util::ReadFileFromResourceFolder(refused), "") << refused;
}

TEST_F(SuiteFiles, ReadByAThreadComeInALaterFrame) {
    Util::WriteFile(folder + "/text", "hello", false);
    // Both begin with a text that no file holds, so an empty answer can be told from no answer
    // yet.
    std::string found = "nothing yet", missing = found;
    // For a missing file the callback runs with an empty text before the call returns; for one
    // that exists it has to wait. Callers must cope with both orders.
    Util::ReadFile_Asynchronous(folder + "/none", [&](const std::string& text) { missing = text; });
    EXPECT_EQ(missing, "");
    Util::ReadFile_Asynchronous(folder + "/text", [&](const std::string& text) { found = text; });
    EXPECT_EQ(found, "nothing yet");
    world->quit();   // waits for the thread, and lets it hand over
    EXPECT_EQ(found, "hello");
}

TEST_F(SuiteFiles, QueueGoesOnAfterAFailure) {
    std::string done;
    world.reset();
    // With no game there is no queue: the action is dropped and not kept for the next game, as
    // "ac" below shows.
    QxMainThreadHelper::ExecuteActionOnMainThread([&] { done += "between two games"; });
    start();
    QxMainThreadHelper::CreateInstance();
    QxMainThreadHelper::ExecuteActionOnMainThread([&] {
        done += "a";
        // An action queued by a running action waits for the next step, so one that keeps queueing
        // itself can't hold up a frame.
        QxMainThreadHelper::ExecuteActionOnMainThread([&] { done += "d"; });
    });
    // The exception must end this action alone. The next one still runs in the same step, and the
    // failure is counted as one error.
    QxMainThreadHelper::ExecuteActionOnMainThread([&] { throw std::runtime_error("an action fails"); });
    QxMainThreadHelper::ExecuteActionOnMainThread([&] { done += "c"; });
    world->step();
    EXPECT_EQ(done, "ac");
    world->step();
    EXPECT_EQ(done, "acd");
    EXPECT_EQ(world->errors(), 1);
}

TEST_F(SuiteFiles, ThreadsEndWithTheGame) {
    // Both begin as the opposite of what is expected, so the checks can't pass unless the thread
    // has run to its end.
    bool slept = true, ended = false;
    // pause gives false when it is cut short by the end of the game. The thread writes to locals
    // of this test, so the world must wait for it before they go out of scope.
    workers::start([&] { slept = workers::pause(60), ended = true; });
    // An exception that leaves a std::thread ends the whole process, so workers has to catch it.
    workers::start([] { throw std::runtime_error("is told, and harms nobody"); });
    world.reset();
    EXPECT_TRUE(ended);
    EXPECT_FALSE(slept);
}

TEST_F(SuiteFiles, LogLines) {
    QxPluginsLogs::Log("the gate is closed");
    NativeLogs::Initialize();
    QxPluginsLogs::DebugLogEnabled(true);
    // Without arguments the text isn't taken as a format, and its braces reach the file as they
    // are.
    QxPluginsLogs::Log("a {0} b");
    QxPluginsLogs::Log("x {0} {1}", Value(), 5);
    QxPluginsLogs::Log("");
    // Neither the empty text nor a format whose index has no argument leaves a line: below, the
    // exception follows directly on "x Null 5".
    QxPluginsLogs::Log("{1}", 5);
    QxPluginsLogs::LogImportant("never in the file");
    QxPluginsLogs::LogException(std::runtime_error("why"));
    QxPluginsLogs::SaveServerResponse("prices", "old");
    // A second answer under the same name replaces the first, so Debug_Data holds one file.
    QxPluginsLogs::SaveServerResponse("prices", "new");
    world->step();
    const std::string data = QxPluginHost::GetQxPluginsDataFolderPath();
    // The English names of the weekdays all end in "day", so the pattern fits whenever the test
    // runs.
    const auto files = Util::SearchFileAtPath(data + "/LogFiles", "Log_*day_*_*_*.txt", false);
    ASSERT_EQ(files.size(), 1u);
    const std::string text = Util::ReadFile(files[0]);
    // The first line takes 19 characters with its line end, and the beginning of the second takes
    // 13, which makes 32.
    EXPECT_EQ(text.substr(0, 32), "Qx_Logger: a {0} b\nQx_Logger: x ");
    EXPECT_NE(text.find("x Null 5\nQx_Logger: Exception:why\n"), text.npos);
    EXPECT_EQ(text.find("never"), text.npos);
    EXPECT_EQ(Util::SearchFileAtPath(data + "/Debug_Data", "*", false).size(), 1u);

    // The switch is static, so it is turned back for the tests that follow.
    QxPluginsLogs::DebugLogEnabled(false);
    QxPluginsLogs::Destroy();
    EXPECT_FALSE(Util::IsFileExist(files[0]));
}

TEST_F(SuiteFiles, LogLinesOfTheLastMomentCount) {
    NativeLogs::Initialize();
    QxPluginsLogs::LogImportant("while it runs");
    world->quit();
    QxPluginsLogs::LogImportant("as it ends");
    const std::string text = Util::ReadFile(folder + "/phone/log.txt");
    EXPECT_LT(text.find("while it runs"), text.find("as it ends"));
    // A text that isn't found gives npos, the greatest number there is, and would pass the
    // comparison above; this rules it out.
    EXPECT_NE(text.find("as it ends"), text.npos);
}

TEST_F(SuiteFiles, AreEncipheredInPlace) {
    const std::string file = folder + "/secret";
    Util::WriteFile(file, "250 coins", false);
    EXPECT_FALSE(CryptoUtil::DecryptFile(file));   // it isn't enciphered
    // A failure must leave the file as it was, or a second attempt would destroy the content.
    EXPECT_EQ(Util::ReadFile(file), "250 coins");
    EXPECT_TRUE(CryptoUtil::EncryptFile(file));
    // This reads the text without changing the file, so DecryptFile still finds it enciphered
    // afterwards.
    EXPECT_EQ(CryptoUtil::DecryptDataFromFile(file, ""), "250 coins");
    EXPECT_TRUE(CryptoUtil::DecryptFile(file));
    EXPECT_EQ(Util::ReadFile(file), "250 coins");
    EXPECT_FALSE(CryptoUtil::EncryptFile(folder + "/none"));
}

TEST_F(SuiteFiles, HoldPictures) {
    const picture::Image red{2, 1, {255, 0, 0, 255, 255, 0, 0, 255}};
    for (const char* name : {"/a/b.png", "/a/b.jpg"}) {
        // The ending of the name chooses the format, and the missing folder is made.
        Util::SaveTextureInLocalStorage(red, folder + name);
        const picture::Image found = Util::LoadTextureFromFile(folder + name);
        ASSERT_EQ(found.width, 2) << name;
        // JPEG doesn't keep colours exactly, so 255 may come back a little lower.
        EXPECT_GT(found.rgba[0], 240);
    }
    // A PNG begins with one byte that isn't text, followed by these three letters.
    EXPECT_EQ(Util::ReadFile(folder + "/a/b.png").substr(1, 3), "PNG");
    EXPECT_NE(Util::ReadFile(folder + "/a/b.jpg").substr(1, 3), "PNG");
    EXPECT_EQ(Util::LoadTextureFromFile(folder + "/none").width, 0);
    // Builds one part of a PNG: the size of the data with the highest byte first, four letters for
    // the kind, the data, and four bytes in the checksum's place. Swapping the bytes presumes a
    // machine that stores the lowest byte first.
    const auto chunk = [](std::string kind, const std::string& data) {
        const std::uint32_t size = __builtin_bswap32(std::uint32_t(data.size()));
        return std::string(reinterpret_cast<const char*>(&size), 4) + kind + data + "sums";
    };
    // These zeros and the '\4' added below make the number 4 in four bytes. Such a picture needs
    // 68 bytes, four rows of 16 and a filter byte each, so the header gives no hint of the mass
    // behind it.
    const std::string four(3, '\0');   // 4 x 4, and behind it 200 MB
    Util::WriteFile(folder + "/bomb.png",
                    "\x89PNG\r\n\x1a\n" + chunk("IHDR", four + '\4' + four + '\4' + std::string("\x8\x6\0\0\0", 5)) +
                        chunk("IDAT", compress(std::string(200 << 20, '\0'))) + chunk("IEND", ""));
    EXPECT_EQ(Util::LoadTextureFromFile(folder + "/bomb.png").rgba.size(), 0u);
    int width = 0;
    Util::LoadImageFromFilePath(folder + "/a/b.png", [&](const picture::Image& image) { width = image.width; });
    world->quit();
    EXPECT_EQ(width, 2);
}

TEST(ObjectStorage, ThereAndBack) {
    const Value inner(
        Value::Record{{"name", "Bell"}, {"empty", Value::Record{}}, {"list", Value::List{1, "two", 3.0}}});
    // The same 5 appears as int and as long because both kinds must survive, and 300 characters
    // are more than a length of one byte can count.
    const Value::Record kinds{{"int", 5},     {"long", std::int64_t(5)},       {"float", 1.5f}, {"double", 1.5},
                              {"flag", true}, {"text", std::string(300, 'x')}, {"none", {}},    {"record", inner}};
    for (const Value& value : {Value(kinds), Value(Value::Record{}), Value(Value::List{1, 2}), Value("text")})
        EXPECT_EQ(readObject(writeObject(value)), value);
}
