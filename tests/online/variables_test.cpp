// What a server says about the game, and what the game does when it says nothing, or nonsense.
#include "core/work_time.h"
#include "plugins/core/Codec.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/Util.h"
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/SessionVariables.h"
#include "tests/OnlineGame.h"

// A start of the game: it asks the server, and waits until all is there that will come.
struct Start : OnlineGame {
    std::vector<std::string> events;

    explicit Start(const std::string& fault = "")
        : OnlineGame(R"({"gameVariableApiUrl": ")" + Server::url("/variables", fault) + "\"}") {
        GameVariableAPI::timeOutJSONReq = fault == "silent" ? 0.1 : 10;
        GameBalancingPlugin::OnGameBalancingInitializeComplete.add(host, [this] { events.push_back("complete"); });
        GameBalancingPlugin::OnFileDownloadComplete.add(host,
                                                        [this](const std::string& file) { events.push_back(file); });
        GameBalancingPlugin::OnAllRequiredFilesDownloadComplete.add(host, [this] { events.push_back("required"); });
        GameBalancingPlugin::Initialize(
            "English", false, [this] { events.push_back("callback"); }, false);
        play([&] { return events.size() >= 2; });
    }
    std::string value(const std::string& name) const { return GameBalancingPlugin::GetVariableValue(name); }
};

TEST(Variables, ComeFromTheServerFromTheLastReplyOrFromTheGame) {
    std::filesystem::remove_all(OnlineGame::folder);
    Server::set("variables", R"({"gameVariableVersion": 1.5, "gameVariables": {"ReviveTimer": 7, "Fast": true}})");
    for (const char* fault : {"silent", "garbage", "wrongkey", "cut", "reset", "error", "redirect"}) {
        SCOPED_TRACE(fault);
        EXPECT_EQ(Start(fault).value("ReviveTimer"), "5");   // as shipped
        EXPECT_FALSE(Util::IsFileExist(OnlineGame::folder / "plugins/voredarodez/GameVariable_JSON.bin"));
    }
    EXPECT_EQ(Start().value("ReviveTimer"), "7");
    EXPECT_EQ(Start().value("Fast"), "True");
    EXPECT_EQ(Start().value("fast"), "");
    EXPECT_NE(Server::log().find("gameVariableVersion=1.5&cohortId=0&"), std::string::npos);
    EXPECT_EQ(Start("garbage").value("ReviveTimer"), "7");   // as last heard

    static const struct {
        const char *reply, *timer;
    } cases[] = {
        {R"({"status": "error", "gameVariables": {"ReviveTimer": 8}})", "7"},
        {R"({"status": "OK", "gameVariableVersion": 2, "gameVariables": {}})", "7"},   // borrowed, and kept so
        {R"(["of", "another", "version"])", "7"},
        {R"({"gameVariableVersion": {"a": 1}, "gameVariables": 3, "files": {}, "newsFeeds": 1, "cohortId": "x"})", "7"},
        {R"({"gameVariableVersion": 3, "gameVariables": {"ReviveTimer": "9"}})", "9"},
    };
    for (const auto& test : cases) {
        Server::set("variables", test.reply);
        EXPECT_EQ(Start().value("ReviveTimer"), test.timer) << test.reply;
        EXPECT_EQ(Start("silent").value("ReviveTimer"), test.timer) << test.reply;
    }
}

TEST(Variables, StayAsTheyAreOnceThePlayerIsIn) {
    std::filesystem::remove_all(OnlineGame::folder);
    Server::set("variables", R"({"gameVariables": {"ReviveTimer": 7}})");
    {
        OnlineGame game(R"({"gameVariableApiUrl": ")" + Server::url("/variables") + "\"}");
        bool isAnswered = false;
        GameBalancingPlugin::Initialize(
            "English", false, [&] { isAnswered = true; }, false);
        SessionVariables::areKept = true;
        game.play([&] { return isAnswered; });
        EXPECT_EQ(GameBalancingPlugin::GetVariableValue("ReviveTimer"), "5");
    }
    EXPECT_EQ(Start("silent").value("ReviveTimer"), "7");
}

TEST(Variables, AReplyThatCantBeKeptIsAskedForAgain) {
    std::filesystem::remove_all(OnlineGame::folder);
    Server::set("variables", R"({"gameVariableVersion": 1.5, "gameVariables": {"ReviveTimer": 7}})");
    const auto keptVersion = [] {
        EXPECT_EQ(Start().value("ReviveTimer"), "7");
        return OnlineGame(), QxPlayerPref::GetFloat("local_game_variable_version", 0);
    };
    {
        const FullDisk disk(OnlineGame::folder / "plugins/voredarodez/GameVariable_JSON.bin");
        EXPECT_EQ(keptVersion(), 0);
    }
    EXPECT_EQ(keptVersion(), 1.5f);
}

TEST(Variables, TheShippedOnesAreThoseOfThePlainFile) {
    OnlineGame game;
    const std::string shipped = readFile("data/VelmoraGamesData/game_variable_api_files/game_variable_android.txt");
    EXPECT_EQ(decode(shipped, {.base64 = true, .aes = true}), readFile("data/game_variables.json"))
        << "run data/tools/pack.py";
}

static std::string listed(const std::string& name, const std::string& packing, const std::string& more,
                          const std::string& fault = "", const std::string& md5 = "1") {
    return R"({"name": ")" + name + R"(", "md5": ")" + md5 + R"(", "cdnUrl": ")" +
           Server::url("/files/" + name + "?packing=" + packing, fault) + "\"" + more + "}";
}
static void list(const std::vector<std::string>& files) {
    std::string all;
    for (const std::string& file : files) all += (all.empty() ? "" : ", ") + file;
    Server::set("variables", R"({"files": [)" + all + "]}");
}

TEST(DataFiles, AreDownloadedHoweverTheyArePacked) {
    std::filesystem::remove_all(OnlineGame::folder);
    const std::string both = R"(, "isEncrypted": "Yes", "isCompressed": "yes ")";
    list({listed("plain.txt", "", ""), listed("folder/text.txt", "aes,zlib,base64", both),
          listed("bytes.txt", "aes,zlib", both + R"(, "isContentInBytes": true)"),
          listed("mistaken.txt", "zlib,base64", R"(, "isCompressed": "yes", "isContentInBytes": 1)"),
          listed("first.txt", "aes,base64", R"(, "isEncrypted": "yes", "isRequiredOnLaunch": 1)"),
          listed("../outside.txt", "", R"(, "isRequiredOnLaunch": "1")")});
    const std::vector<std::string> names = {"plain.txt", "folder/text.txt", "bytes.txt", "mistaken.txt", "first.txt"};
    for (const std::string& name : names) Server::set(name, "this is " + name);
    {
        Start start;
        start.play([&] { return start.events.size() == 8; });
        const std::vector<std::string> order(start.events.begin(), start.events.begin() + 4);
        EXPECT_EQ(order, (std::vector<std::string>{"complete", "callback", "first.txt", "required"}));
    }
    Server::log();
    Start again;
    for (const std::string& name : names) EXPECT_EQ(GameBalancingPlugin::GetFileData(name), "this is " + name);
    EXPECT_TRUE(GameBalancingPlugin::IsAllFilesDownloaded());
    EXPECT_EQ(Server::log().find("/files/"), std::string::npos);   // they are there
    EXPECT_EQ(GameBalancingPlugin::GetAllFilesInfo().size() - GameBalancingPlugin::GetAllRequiredFilesInfo().size(),
              4u);
    std::size_t read = 0;
    for (const std::string& name : names)
        for (auto* readSoon : {+[](const std::string&file, GameBalancingPlugin::OnFileData then) {
                                   GameBalancingPlugin::GetFileData_Asynchronous(file, then);
                               },
                               &GameBalancingPlugin::GetFileData_Asynchronous_Bytes})
            readSoon(name, [&read, name](const std::string& data) { read += data == "this is " + name; });
    again.play([&] { return read == names.size() * 2; });

    for (const std::string md5 : {"1", "2"}) {   // has a new version come meanwhile?
        Server::set("variables", R"({"status": "Ok", "files": [)" +
                                     listed("first.txt", "", R"(, "isRequiredOnLaunch": 1)", "", md5) + "]}");
        std::optional<bool> isChanged;
        GameBalancingPlugin::IsAnyRequiredFileChangeOnServer([&](bool is) { isChanged = is; });
        again.play([&] { return isChanged.has_value(); });
        EXPECT_EQ(isChanged, md5 == "2");
    }
}

TEST(DataFiles, ABrokenOneLeavesTheShippedOneInPlaceAndIsAskedForAgain) {
    std::filesystem::remove_all(OnlineGame::folder);
    const std::string name = "ReviveConfigData.txt";
    Server::set(name, "{}");
    const std::string shipped = [] { return OnlineGame(), GameBalancingPlugin::GetFileData("ReviveConfigData.txt"); }();
    for (const char* fault : {"garbage", "wrongkey", "cut", "reset", "error", "redirect", "bomb"}) {
        SCOPED_TRACE(fault);
        list({listed(name, "aes,zlib,base64", R"(, "isEncrypted": "yes", "isCompressed": "yes")", fault)});
        Start start;
        start.play([&] { return QxPlayerPref::GetString(name + "_local_md5", "") == "0"; });
        EXPECT_EQ(GameBalancingPlugin::GetFileData(name), shipped);
    }
    list({listed(name, "", "")});
    {
        Start start;
        start.play([&] { return start.events.size() == 3; });
        EXPECT_EQ(GameBalancingPlugin::GetFileData(name), "{}");
    }
    list({listed(name, "", "", "silent", "2")});   // a new version: the old one goes at once
    Start start;
    EXPECT_EQ(GameBalancingPlugin::GetFileData(name), shipped);
}

// The document keeps its version while one of its files changes.
TEST(DataFiles, AChangedOneArrivesAndStays) {
    std::filesystem::remove_all(OnlineGame::folder);
    const auto file = [](const char* md5) { list({listed("news.txt", "", "", "", md5)}); };
    for (const char* md5 : {"1", "2"}) {
        file(md5);
        Server::set("news.txt", md5);
        Start start;
        start.play([&] { return start.events.size() == 3; });
    }
    Server::log();
    for (const char* fault : {"", "error", ""}) {   // and before each answer the stored document was read
        Start again(fault);
        EXPECT_EQ(GameBalancingPlugin::GetFileData("news.txt"), "2") << fault;
    }
    EXPECT_EQ(Server::log().find("/files/"), std::string::npos);
}

TEST(DataFiles, ALogInPageIsNone) {
    std::filesystem::remove_all(OnlineGame::folder);
    const std::string name = "ReviveConfigData.txt",
                      shipped = [&] { return OnlineGame(), GameBalancingPlugin::GetFileData(name); }();
    list({listed(name, "", "")});
    for (const char* page : {"<html>Welcome to the hotel</html>", "Please log in"}) {
        Server::set(name, page);
        Start start;
        start.play([&] { return QxPlayerPref::GetString(name + "_local_md5", "") == "0"; });
        EXPECT_EQ(GameBalancingPlugin::GetFileData(name), shipped);
    }
    const std::string remarked = "{}   // remarks are welcome, as in our own";
    Server::set(name, remarked);
    Start start;
    start.play([&] { return start.events.size() == 3; });
    EXPECT_EQ(GameBalancingPlugin::GetFileData(name), remarked);
}

TEST(DataFiles, AreNoPagesBecauseTheyAreMarkedUp) {
    std::filesystem::remove_all(OnlineGame::folder);
    const std::string missions = "<Missions><Mission/></Missions>";
    Server::set("GD_Missions.txt", missions);
    list({listed("GD_Missions.txt", "", "")});
    Start start;
    start.play([&] { return start.events.size() == 3; });
    EXPECT_EQ(GameBalancingPlugin::GetFileData("GD_Missions.txt"), missions);
}

TEST(DataFiles, OneThatCantBeHadHoldsBackNoOther) {
    std::filesystem::remove_all(OnlineGame::folder);
    Server::set("other.txt", "other");
    list({listed("first.txt", "", R"(, "isRequiredOnLaunch": "1")", "error"), listed("other.txt", "", "")});
    Start start;
    start.play([&] { return start.events.size() == 3; });
    EXPECT_EQ(start.events.back(), "other.txt");
}

TEST(DataFiles, HoldUpNoFrameNoOtherQuestionAndNotTheEndOfTheGame) {
    std::filesystem::remove_all(OnlineGame::folder);
    const auto listTen = [](const std::string& fault, const std::string& md5) {
        std::vector<std::string> files = {listed("large.txt", "aes,base64&megabytes=50", R"(, "isEncrypted": "yes")")};
        for (int i = 1; i < 10; ++i) {
            Server::set(std::to_string(i) + ".txt", std::string(100000, 'x'));
            files.push_back(listed(std::to_string(i) + ".txt", "", "", fault, md5));
        }
        list(files);
    };
    listTen("", "1");
    {
        Start start;
        start.play([&] { return start.events.size() == 12; });
        EXPECT_LT(start.longestFrame, frameThatWorksForOthers);   // unpacking the large file takes some hundred
    }

    listTen("silent", "2");
    auto start = std::make_unique<Start>();
    for (int i = 0; i < 10; ++i) start->world.step();
    EXPECT_EQ(Server::ask({.url = Server::url("/log"), .timeout = 5}).substr(0, 1), "[");
    const double end = workMs(CLOCK_MONOTONIC);
    start = nullptr;
    EXPECT_LT(workMs(CLOCK_MONOTONIC) - end, endThatWaitsForServers);
}

TEST(News, KeepPicturesAndMarksUntilTheyChange) {
    std::filesystem::remove_all(OnlineGame::folder);
    const auto publish = [](const std::string& news) { Server::set("variables", R"({"newsFeeds": [)" + news + "]}"); };
    const auto item = [](int id, int position, const std::string& version, const std::string& language = "hi") {
        return R"({"feedId": ")" + std::to_string(id) + R"(", "position": )" + std::to_string(position) +
               R"(, "feedVersion": )" + version + R"(, "feedName": "News)" + std::to_string(id) +
               R"(", "isNew": " YES", "language": ")" + language + R"(", "urlBanner": "a.PNG"})";
    };
    const auto list = [] { return *GameVariableAPI::jsonSchema->newsFeedList; };

    publish(item(12, 2, "1.5") + "," + item(7, 1, "1", "../../up"));
    {
        Start start;
        ASSERT_EQ(list().size(), 2u);
        EXPECT_EQ(list()[0]->id, 7);
        EXPECT_EQ(list()[0]->language, "en");   // never a way out of the folder
        EXPECT_TRUE(list()[1]->isNewsFeedNew);
        for (const auto& news : list()) {
            news->SetCanShowFlag(false);
            Util::WriteFile(news->newsFeedLocalDataFolder() + "banner.jpg", "picture");
            EXPECT_TRUE(news->IsBannerImageDownloaded());
        }
    }
    publish(item(12, 1, "2") + "," + item(7, 2, "1", "../../up") + "," + item(8, 3, "1"));
    {
        Start start;
        EXPECT_TRUE(list()[0]->canShow);   // a new version
        EXPECT_FALSE(list()[0]->IsBannerImageDownloaded());
        EXPECT_FALSE(list()[1]->canShow);
        EXPECT_TRUE(list()[1]->IsBannerImageDownloaded());
    }
    publish(item(1, 3, "1") + "," + item(2, 3, "1"));   // who is the third?
    Start start;
    EXPECT_FALSE(GameVariableAPI::jsonSchema->newsFeedList);
    std::optional<bool> isThere;
    start.host->startTask(GameVariableAPI::GetNewsFeedList([&](const auto&, bool is) { isThere = is; }, true));
    EXPECT_EQ(isThere, false);
}
