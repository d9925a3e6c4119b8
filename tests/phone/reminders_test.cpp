// Notifications that call the player back, and what is reported of him.
#include "base/FirebaseAnalyticsManager.h"
#include "plugins/core/Codec.h"
#include "plugins/core/QxPluginsCPPManager.h"
#include "plugins/core/QxPluginsManager.h"
#include "plugins/online/QxPushNotification.h"
#include "tests/PhoneTest.h"
#include "ui/LocalPushNotification.h"

#include <algorithm>
#include <thread>

// Plans reminders, delivers pushes and sends reports, then reads the text files that the simulated
// phone writes to see what came of them. startWith prepares game variables for tests that depend
// on them, and the listener gathers the data of opened notifications. Reminders go through the one
// LocalPushNotification instance, while pausing and resuming the world stands for the player
// leaving and coming back.
class Reminders : public PhoneTest {
protected:
    struct Listener : Referable {
        std::string opened;
        void hear(const QxPushNotification::Payloads& payloads) {
            // Data is appended, so a push delivered twice would show as its text doubled.
            for (const auto& payload : payloads) opened += payload.pushData;
        }
    } listener;

    // A start after which these game variables are known from the last one.
    void startWith(const std::string& variables) {
        start();
        // The variables are pasted in as they are, so they must be a complete JSON object
        // themselves.
        const std::string document = R"({"gameVariableVersion": 1, "gameVariables": )" + variables + "}";
        // Written in the encoded form the game reads, and before Initialize, which would otherwise
        // start without these variables.
        Util::WriteFile(Util::CombinePersistancePath("GameVariable_JSON.bin"),
                        *encode(document, {.base64 = true, .aes = true}), false);
        QxPluginsManager::Initialize();
    }
    // Searches the raw text, so a part of a message is enough: "Ride" finds both "Ride!" and "Ride
    // again!".
    bool isPlanned(const std::string& text) { return notes("notifications.json").find(text) != std::string::npos; }
};

TEST_F(Reminders, ArePlannedAndTakenBack) {
    LocalPushNotification& reminders = *LocalPushNotification::Instance();
    reminders.ScheduleLocalNoti_Message("Ride!", "data", 1, 60'000);
    // The same number as the line before, so this reminder replaces the first one instead of
    // joining it.
    reminders.ScheduleLocalNoti_Message("Ride again!", "data", 1, 60'000);
    // A delay of zero plans nothing.
    reminders.ScheduleLocalNoti_Message("Never", "data", 2, 0);
    EXPECT_FALSE(isPlanned("Ride!"));
    EXPECT_TRUE(isPlanned("Ride again!"));
    EXPECT_TRUE(isPlanned(R"("channelName": "VelmoraGames")"));
    EXPECT_FALSE(isPlanned("Never"));
    reminders.CancelNotification(1);
    EXPECT_FALSE(isPlanned("Ride"));

    // None of these entries is a usable reminder: a bare number, one without a due time, and one
    // whose time is a word. Planning must get past them and still add its own.
    Util::WriteFile(folder + "/phone/notifications.json", R"([5, {"pnid": "x"}, {"dueMilliseconds": "soon"}])", false);
    reminders.ScheduleLocalNoti_Message("Ride!", "data", 3, 60'000);
    EXPECT_TRUE(isPlanned("Ride!"));
}

TEST_F(Reminders, AreClearedAndHeardWhenThePlayerIsBack) {
    QxPluginsManager::Initialize();
    QxPushNotification::onNotificationOpened.add(&listener, &Listener::hear);
    LocalPushNotification::Instance()->ScheduleLocalNoti_Message("Over", "", 1, 1);
    LocalPushNotification::Instance()->ScheduleLocalNoti_Message("Later", "", 2, 60'000);
    // Real time has to pass the first reminder's due time of one millisecond; the second is a
    // minute away.
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
    world->setPaused(true);
    // Being due doesn't remove an entry. That happens when the player returns, and only to those
    // whose time has passed.
    EXPECT_TRUE(isPlanned("Over"));
    Util::WriteFile(folder + "/phone/push.json", R"([{"pushData": "gift"}])", false);
    world->setPaused(false);
    EXPECT_FALSE(isPlanned("Over"));
    EXPECT_TRUE(isPlanned("Later"));
    // Coming back again must not deliver the same push a second time, or opened would be
    // "giftgift".
    world->setPaused(false);
    EXPECT_EQ(listener.opened, "gift");   // once
}

TEST_F(Reminders, WaitAsLongAsTheServerSays) {
    static const struct {
        const char* variables;
        // The wait is 180 when localpushDC is absent or can't be read as a number; the text "600"
        // is read as 600.
        std::int64_t seconds;
    } cases[] = {{R"({"Fast": true})", 180}, {R"({"localpushDC": "600"})", 600}, {R"({"localpushDC": "soon"})", 180}};
    for (const auto& test : cases) {
        startWith(test.variables);
        EXPECT_EQ(LocalPushNotification::Instance()->DailyChallenge_1WordPnsTime, test.seconds) << test.variables;
    }
}

TEST_F(Reminders, KnowTheQuietHours) {
    // The value is escaped twice. Reading the JSON leaves {\"from\": 22}, still with its
    // backslashes, and these have to be gone before the phone gets it.
    startWith(R"({"qx_night_push_config_data": "{\\\"from\\\": 22}"})");
    QxPushNotification::RegisterForPushNotification();
    EXPECT_EQ(Phone::current().facts.getText("quiet hours"), R"({"from": 22})");
    EXPECT_TRUE(QxPushNotification::IsPushNotificationEnabled());
}

TEST_F(Reminders, AndReportsKeepTheirForm) {
    // The age is cut, not rounded: 12.9 is reported as 12. A negative age goes through as it is.
    FirebaseAnalyticsManager::SendAnalyticEvent_User_Age(12.9f, true);
    FirebaseAnalyticsManager::SendAnalyticEvent_User_Age(-1, true);
    // The stage None is reported as an empty text, while others carry their number in front, as in
    // 2_Skid.
    FirebaseAnalyticsManager::SendAnalyticEvent_FTUE(A_TutorialStage::None);
    FirebaseAnalyticsManager::SendAnalyticEvent_FTUE(A_TutorialStage::Skid);
    FirebaseAnalyticsManager::SendAnalyticEvent("");
    // The parameter without a value is left out of the report, and the other stays.
    FirebaseAnalyticsManager::SendAnalyticEvent("Ride", {{"Hit", Value()}, {"Far", 5}});
    FirebaseAnalyticsManager::SetUserProperty("town", "Pellwin");
    const std::string text = notes("analytics.txt");
    for (const char* line :
         {R"(User_Age {"Age":"12","is_minor":"True"})", R"(User_Age {"Age":"-1","is_minor":"True"})",
          R"(FTUE {"FTUETap":""})", R"(FTUE {"FTUETap":"2_Skid"})", R"(Ride {"Far":5})", "user property town Pellwin"})
        EXPECT_NE(text.find(line), text.npos) << line << " in " << text;
    // Seven calls make six lines, because the event with an empty name is not written.
    EXPECT_EQ(std::ranges::count(text, '\n'), 6);
}

TEST_F(Reminders, AndTheLibraryHearsItsUserFirst) {
    QxPluginsManager::Initialize();
    QxPluginsCPPManager::SetPBUserId("marvek");
    // An empty id must not replace the one already known.
    QxPluginsCPPManager::SetPBUserId("");
    // Drops the lines of the first start, so the user found below was announced by the second
    // start from what had been kept.
    std::filesystem::remove(folder + "/phone/events.txt");
    start();
    QxPluginsManager::Initialize();
    QxPluginsCPPManager::InitializeQxAnalytics();
    const std::string text = notes("events.txt");
    EXPECT_LT(text.find("user marvek"), text.find("ready, game pellwin_junior_android")) << text;
}
