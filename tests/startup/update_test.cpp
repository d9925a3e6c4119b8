// A newer game: who is told of it, what the two buttons do, and that nobody waits for a server.
#include "plugins/online/GameBalancingPlugin.h"
#include "plugins/online/QxGameUpdateManager.h"
#include "plugins/online/QxImageUtil.h"
#include "startup/QxPermissionPlugin.h"
#include "tests/OnlineGame.h"
#include "widgets/widgets.h"

using namespace QxPlugins;

namespace {

// A start of the game behind the maker's name. Nobody was asked for his age yet.
struct Start : OnlineGame {
    std::vector<std::string> pages;   // that the phone was told to open
    bool isAnswered = false;

    explicit Start(const std::string& server) : OnlineGame(R"({"gameVariableApiUrl": ")" + server + "\"}") {
        world.app.onOpenAddress.add(host, [this](const std::string& page) { pages.push_back(page); });
        GameBalancingPlugin::OnGameBalancingInitializeComplete.add(host, [this] { isAnswered = true; });
        QxPermissionPlugin::startServices();
        world.loadScene("QualityCheck");
        wait();
    }
    void wait(int frames = 20) {
        while (frames-- > 0) step();
    }
    void tap(const char* button) {
        EXPECT_TRUE(interface.perform(std::string("tap ") + button)) << button;
        wait();
    }
    void back() { interface.back(), wait(); }
    bool offers() const { return !words().empty(); }
    std::string words() const {
        const Object* words = world.find("Check/Update/Card/Text");
        return words ? words->get<Label>()->text : "";
    }
    bool isOver() const { return world.sceneName() == "LegalPermissions"; }
};

void publish(const std::string& config) {
    static int version = 10;
    Server::set("variables", R"({"gameVariableVersion": )" + std::to_string(++version) +
                                 R"(, "gameVariables": {"forceUpdateConfig": ")" + config + "\"}}");
    Start start(Server::url("/variables"));
    start.play([&] { return start.isAnswered; });   // it counts from the next start
}

TEST(Update, IsOfferedUntilItIsSkippedAndLeadsToTheStore) {
    std::filesystem::remove_all(OnlineGame::folder);
    for (const char* fault : {"", "silent", "garbage"})
        EXPECT_TRUE(Start(*fault ? Server::url("/variables", fault) : "").isOver()) << fault;

    const std::string newer =
        R"(\"IsSDKEnable\": true, \"NewVersion\": \"9\", \"AppStoreUrlAndroid\": \"https://store\")";
    publish("{" + newer + "}");
    for (int day = 0; day < 2; ++day) {   // skipped, it comes again
        Start start(Server::url("/variables", "silent"));
        EXPECT_TRUE(start.words().starts_with("There is a newer"));
        start.tap("Buttons/Update");
        EXPECT_EQ(start.pages, std::vector<std::string>{"https://store"});
        EXPECT_TRUE(start.offers());
        day == 0 ? start.tap("Skip") : start.back();
        EXPECT_TRUE(start.isOver());
    }
    publish("{" + newer + R"(, \"IsForceUpdate\": true})");
    Start start(Server::url("/variables", "silent"));
    EXPECT_TRUE(start.words().find("too old") != std::string::npos);
    EXPECT_FALSE(start.world.find("Skip"));
    start.tap("Buttons/Update");
    start.back();
    start.wait(100);
    EXPECT_EQ(start.pages.size(), 1u);
    EXPECT_TRUE(start.offers());
}

TEST(Update, ThatIsWithdrawnKeepsNobodyOut) {
    std::filesystem::remove_all(OnlineGame::folder);
    publish(
        R"({\"IsSDKEnable\": true, \"NewVersion\": \"9\", \"AppStoreUrlAndroid\": \"https://store\", \"IsForceUpdate\": true})");
    Server::set("variables", R"({"gameVariables": {"forceUpdateConfig": "{}"}})");
    Start start(Server::url("/variables", "slow"));
    EXPECT_TRUE(start.offers());
    start.play([&] { return start.isOver(); });
}

TEST(Update, MayBringTextsAndPicturesFirst) {
    std::filesystem::remove_all(OnlineGame::folder);
    Server::set("texts.csv", "Key,English\nhello,\"Hi, you\"\n");
    Server::set("new.png", pictureOf(4));
    static constexpr struct {
        const char *texts, *picture;
        bool offers;
    } cases[] = {{"error", "", false},   // there are none yet
                 {"", "error", false},
                 {"", "", true},
                 {"error", "", true}};   // those of the last time are kept
    for (const auto& [texts, picture, offers] : cases) {
        OnlineGame game;
        const std::string address = Server::url("/files/new.png");
        game.world.addFile("data/force_update_data.json",
                           R"({"IsSDKEnable": true, "NewVersion": "9", "AppStoreUrlAndroid": "https://store",)"
                           R"("LocalizationFileUrl": ")" +
                               Server::url("/files/texts.csv", texts) + R"(", "Images": {"new": ")" +
                               Server::url("/files/new.png", picture) + "\"}}");
        std::optional<GameUpdateConfigData> answer;
        QxGameUpdateManager::CheckForGameUpdate([&](const GameUpdateConfigData& data) { answer = data; });
        game.play([&] { return answer.has_value(); });
        EXPECT_EQ(answer->IsVersionChanged, offers) << texts << " " << picture;
        if (!offers) continue;
        EXPECT_EQ(answer->GetLocalizedValueForKey("hello", ""), "Hi, you");
        EXPECT_EQ(answer->GetLocalizedValueForKey("bye", "Bye"), "Bye");
        EXPECT_EQ(answer->GetImage().width, 4);
    }
}

TEST(Update, TextsThatFoundNoRoomComeAgain) {
    std::filesystem::remove_all(OnlineGame::folder);
    const auto check = [](const std::string& words, bool isFull = false) {
        Server::set("texts.csv", "Key,English\nhello," + words + "\n");
        OnlineGame game("{}", {.settingsFile = OnlineGame::folder / "settings.json"});
        game.world.addFile("data/force_update_data.json",
                           R"({"LocalizationFileUrl": ")" + Server::url("/files/texts.csv") + "\"}");
        std::optional<FullDisk> disk;
        if (isFull) disk.emplace(Util::CombinePersistancePath("ForceUpdateData/LocalizationFile.txt"));
        std::optional<GameUpdateConfigData> answer;
        QxGameUpdateManager::CheckForGameUpdate([&](const GameUpdateConfigData& data) { answer = data; });
        game.play([&] { return answer.has_value(); });
        return answer->GetLocalizedValueForKey("hello", "");
    };
    EXPECT_EQ(check("Hi"), "Hi");
    check("Hello", true);
    EXPECT_EQ(check("Hello"), "Hello");
}

}   // namespace
