// What the game learns from its phone, and what the player is asked there.
#include "plugins/core/AndroidNativeManager.h"
#include "plugins/core/AndroidPermissionUtil.h"
#include "plugins/core/AndroidUtil.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "plugins/core/QxLocationManager.h"
#include "plugins/core/QxPluginsManager.h"
#include "plugins/core/QxProgressBar.h"
#include "tests/PhoneTest.h"
#include "widgets/widgets.h"

// Exercises the game's phone-facing classes against a simulated phone. A test plants facts with
// Phone::current().remember, calls a plugin class, presses buttons by name with tap, and checks
// the returned value, the callback or the file that was written. Answers from dialogs arrive
// through callbacks, so some checks have to wait for frames to pass first. start() begins the game
// again, which separates what is kept from what is asked anew.
constexpr const char* camera = AndroidPermissionUtil::PERMISSION_CAMERA;

TEST_F(PhoneTest, StaysTheSameFromDayToDay) {
    const std::string id = DeviceInfoManager::GetDeviceUniqueIdentifier();
    EXPECT_EQ(id.size(), 16u);
    EXPECT_EQ(DeviceInfoManager::GetPlatform(), Plateform::Android);
    EXPECT_GT(DeviceInfoManager::GetMillsecondsSinceBoot(), 0);
    // The model changes before the restart, so the id must come out equal even though another fact
    // about the phone is different.
    Phone::current().remember("model", "Old Brick");
    start();
    EXPECT_EQ(DeviceInfoManager::GetDeviceUniqueIdentifier(), id);
    EXPECT_EQ(DeviceInfoManager::GetDeviceModel(), "Old Brick");

    // An id of 60 characters is told whole, while one of 61 comes back as 59, so a shortened id is
    // shorter than the longest whole one. Starting before the id is planted puts each length to a
    // freshly started game.
    for (const auto& [length, told] : {std::pair{60, 60}, {61, 59}}) {
        start();
        Phone::current().remember("android id", std::string(std::size_t(length), 'a'));
        EXPECT_EQ(DeviceInfoManager::GetDeviceUniqueIdentifier().size(), std::size_t(told));
    }
}

TEST_F(PhoneTest, MayFailToAnswer) {
    // Every call to the phone now throws, so each getter below has to catch the error and give its
    // own default: a text, -1, an empty path or false.
    AndroidNativeManager::_instance = [](const std::string&, const std::string&, const phone::Values&) -> phone::Value {
        throw std::runtime_error("broken");
    };
    EXPECT_EQ(DeviceInfoManager::GetBuildVersion(), "0.0.0");
    EXPECT_EQ(DeviceInfoManager::GetApplicationName(), "null");
    EXPECT_EQ(DeviceInfoManager::GetDeviceAPILevel(), -1);
    EXPECT_EQ(AndroidNativeManager::GetAppDataDir(), "");
    EXPECT_FALSE(AndroidPermissionUtil::IsPermissionGranted(camera));
    // The working function must be put back before the next checks, which tell a kept default from
    // one that was given for a single call.
    AndroidNativeManager::_instance = phone::call;
    EXPECT_EQ(DeviceInfoManager::GetBuildVersion(), "0.0.0");   // kept, the others are asked for again
    EXPECT_EQ(DeviceInfoManager::GetApplicationName(), "Pellwin Junior");
    EXPECT_EQ(DeviceInfoManager::GetDeviceAPILevel(), 33);
    // phone::call itself lets the error out; turning it into a default is the work of the getters
    // above.
    EXPECT_THROW(phone::call("com.velmoragames.plugins.utilities.Util", "showToast", {}), std::runtime_error);
}

TEST_F(PhoneTest, AsksInADialog) {
    DialogButton clicked = DialogButton::NONE;
    QxPluginsManager::Initialize();
    // Buttons follow the order of the texts passed in: Yes, No, Later. Each round expects another
    // answer than the one before, so a value left in clicked from the last round can't pass.
    for (const auto& [button, answer] : {std::pair{"First", DialogButton::POSITIVE},
                                         {"Second", DialogButton::NEGATIVE},
                                         {"Third", DialogButton::NEUTRAL}}) {
        AndroidUtil::ShowNativeDialog("Tea?", "Yes", "No", "Later", [&](DialogButton button) { clicked = button; });
        // The first button found among the children must be the one labelled Yes, and it is looked
        // up before the tap, while the question is still open.
        const Ref<Object> word = findObject("System/Question(Clone)")->getInChildren<Button>()->object->child("Text");
        EXPECT_TRUE(word->isActive());
        EXPECT_EQ(word->get<Label>()->text, "Yes");
        tap(button);
        EXPECT_EQ(clicked, answer);
    }
    // Going back counts as No when there is such a button. With an empty text for it, the same
    // step gives the positive answer.
    for (const auto& [no, answer] : {std::pair{"No", DialogButton::NEGATIVE}, {"", DialogButton::POSITIVE}}) {
        AndroidUtil::ShowNativeDialog("Tea?", "Yes", no, "", [&](DialogButton button) { clicked = button; });
        // The question needs frames to appear before going back can reach it, and more frames to
        // deliver the answer.
        wait();
        interface.back();
        wait();
        EXPECT_EQ(clicked, answer);
    }
    // A text that isn't recognised gives NONE, and this spelling is one of those.
    EXPECT_EQ(AndroidUtil::ParseStringToDialogButton("Positive"), DialogButton::NONE);
}

TEST_F(PhoneTest, ExplainsAPermissionUntilTheAnswerIsClear) {
    struct Listener : Referable {
        std::vector<PermissionData> answers;
        void hear(const PermissionData& answer) { answers.push_back(answer); }
    } listener;
    AndroidPermissionUtil::OnPermissionRequestCallback.add(&listener, &Listener::hear);
    // Resets the permission, asks for it, presses the buttons in order and returns the newest
    // answer heard. If the taps don't finish the request, that is the answer to an earlier one, so
    // the first call has to finish.
    const auto ask = [&](std::initializer_list<const char*> taps) {
        Phone::current().remember(camera, "not asked");
        AndroidPermissionUtil::RequestPermissionForAndroid(camera, "It reads codes.", "Next", "Leave", "");
        for (const char* button : taps) tap(button);
        return listener.answers.back();
    };
    // Allowed at the first question, so no explanation is shown and one tap is enough.
    EXPECT_FALSE(ask({"First"}).canShowRationalDialog);   // allowed
    EXPECT_TRUE(AndroidPermissionUtil::IsPermissionGranted(camera));
    // The taps go to three dialogs in turn: the phone's question, the explanation with Next and
    // Leave, and the phone's question again.
    EXPECT_TRUE(ask({"Second", "First", "First"}).isRationalAsked);   // not now, next, allowed
    EXPECT_TRUE(AndroidPermissionUtil::IsPermissionGranted(camera));
    EXPECT_FALSE(ask({"Second", "First", "Third"}).canShowRationalDialog);   // not now, next, never
    EXPECT_FALSE(AndroidPermissionUtil::CanAskForPermission(camera));
    EXPECT_TRUE(ask({"Second", "Second"}).isExitClicked);                     // not now, leave
    EXPECT_FALSE(ask({"Second", "First", "Second"}).canShowRationalDialog);   // a second "not now" is for good
    EXPECT_EQ(listener.answers.size(), 5u);
    // An empty text is no answer: the count stays at five, one for each finished request above.
    AndroidPermissionUtil::InvokePermissioRequestCallback("");
    EXPECT_EQ(listener.answers.size(), 5u);
    EXPECT_FALSE(AndroidPermissionUtil::instance);
    // The only tap refuses the phone's question, which leaves the explanation open and the request
    // unanswered. Its return value is therefore ignored.
    ask({"Second"});   // not now, and the reason is taken back
    AndroidPermissionUtil::CancelOpenedDialog();
    wait();
    EXPECT_FALSE(findObject("System/Question(Clone)"));
    // Taking the explanation back tells the listener nothing, so the count is still five.
    EXPECT_EQ(listener.answers.size(), 5u);
}

TEST_F(PhoneTest, LeadsToItsSettings) {
    std::vector<bool> granted;
    // With this state the phone won't put its question again, so the way to the permission leads
    // through the settings.
    Phone::current().remember(camera, "never");
    AndroidPermissionUtil::RequestSelectiveAndroidPermission(
        "It reads codes.", "Switch it on in the settings.", camera, [&](const std::vector<PermissionData>& answers) {
            // Asks the phone at the moment of the answer, so the test sees the state the settings
            // left behind. The list needs at least one entry, or at(0) throws.
            granted.push_back(AndroidPermissionUtil::IsPermissionGranted(answers.at(0).name));
        });
    tap("First");
    EXPECT_TRUE(granted.empty());   // the settings are open
    // The same button name now belongs to the settings, where it allows the permission. Only then
    // does the callback run, and only once.
    tap("First");
    EXPECT_EQ(granted, std::vector{true});
}

TEST_F(PhoneTest, AsksForOptionalPermissionsOnce) {
    int granted = 0;
    // A false answer adds 100, so the sums 1, 2 and 3 prove both the number of calls and that each
    // one was true.
    AndroidPermissionUtil::onAllRequiredPermissionGrantedCallback = [&](bool all) { granted += all ? 1 : 100; };
    AndroidPermissionUtil::AskOnlyOptionalPermissions();   // none is open
    wait();
    EXPECT_EQ(granted, 1);
    Phone::current().remember(camera, "not asked");
    AndroidPermissionUtil::AskOnlyOptionalPermissions({camera});
    // The player refuses for good, yet the callback still gets true, because an optional
    // permission doesn't hold up the required ones.
    tap("Third");
    EXPECT_EQ(granted, 2);
    AndroidPermissionUtil::AskOnlyOptionalPermissions({camera});
    // No tap or wait comes before this check: the second request puts no question and answers
    // within the call.
    EXPECT_EQ(granted, 3);
}

TEST_F(PhoneTest, KnowsItsPlaceWhenItIsAllowedTo) {
    std::vector<std::pair<bool, bool>> answers;
    const auto ask = [&] {
        QxLocationManager::AskForLocationPermissionAndService(
            "For the weather.", [&](bool service, bool permission) { answers.emplace_back(service, permission); });
    };
    // Nothing is tapped here, so the first answer has to come without a dialog, with both values
    // false.
    ask();
    wait();
    Phone::current().remember(AndroidPermissionUtil::PERMISSION_FINE_LOCATION, "not asked");
    Phone::current().remember("location", R"({"latitude": -33.9, "longitude": 18.4, "locality": "Pellwin"})");
    ask();
    tap("First");
    EXPECT_EQ(answers, (std::vector<std::pair<bool, bool>>{{false, false}, {true, true}}));
    EXPECT_EQ(QxLocationManager::GetUserLocation().locality, "Pellwin");
    // The position is read from the phone at each call, so a new one shows without asking for the
    // permission again.
    Phone::current().remember("location", R"({"latitude": -34.6, "longitude": -58.4, "locality": "Southwell"})");
    EXPECT_EQ(QxLocationManager::GetUserLocation().locality, "Southwell");
    Phone::current().remember("location", R"({"latitude": 0, "longitude": 0})");   // it has no idea
    // Zero for both coordinates counts as no position, and the last known one stays.
    EXPECT_EQ(QxLocationManager::GetUserLocation().locality, "Southwell");
}

TEST_F(PhoneTest, ShowsThatItIsBusy) {
    QxProgressBar_Circle::ShowProgressBar(ProgressBarPosition::LEFT_TOP, 0, {}, 10, 20);
    EXPECT_TRUE(findObject("System/LoadingWheel(Clone)"));
    EXPECT_TRUE(QxProgressBar_Circle::IsProgressBarActive);
    QxProgressBar_Circle::HideProgressBar();
    // There is no wait before the lookups, so the wheel must appear and vanish within the calls
    // themselves.
    EXPECT_FALSE(findObject("System/LoadingWheel(Clone)"));
}

TEST_F(PhoneTest, TellsWhichLinkHasOpenedTheGame) {
    struct Listener : Referable {
        std::string link;
        void hear(const std::string& url) { link = url; }
    } listener;
    PluginsManager::onDeepLinkActivated.add(&listener, &Listener::hear);
    // Both the listener and the link have to be in place before Initialize; the link is then
    // delivered during the wait.
    Phone::current().remember("started by link", "pellwin://offer");
    QxPluginsManager::Initialize();
    wait();
    EXPECT_EQ(listener.link, "pellwin://offer");
}

TEST_F(PhoneTest, NotesWhatWouldBeSent) {
    QxAnalyticsManager::SendEvent_RevoruMarvek("Setting", "About");
    QxAnalyticsManager::SendEvent_RevoruMarvek("Facebook_Login", "a;b\nc", {"d;"});
    QxAnalyticsManager::SendEvent_RevoruMarvek("Store", "PileOfCoins", Flow::Sink, 30, Money::Tokens, 12);
    // An event's line has 25 separators however many fields are filled, and none stands for all of
    // them.
    const std::string text = notes("events.txt"), none(25, ';');
    EXPECT_NE(text.find("Setting About" + none + "\n"), text.npos) << text;
    // Separators inside values would shift the columns, so a semicolon becomes a comma and a line
    // break a space. The extra value takes the first column: one separator before it and 24 after
    // it make 25.
    EXPECT_NE(text.find("Facebook_Login a,b c;d," + none.substr(1) + "\n"), text.npos) << text;
    // The flow stands behind ten separators and 15 follow, again 25. After them come the currency,
    // the amount of 30 and the balance of 12.
    EXPECT_NE(text.find("Store PileOfCoins;;;;;;;;;;Sink" + none.substr(10) + " currency 3: 30, now 12"), text.npos)
        << text;
}

TEST_F(PhoneTest, KeepsSharedFilesInTheirFolder) {
    const auto write = [](const char* name) {
        return phone::call(AndroidNativeManager::CLASS_UTIL, "writeFileInExternalStorage", {name, "text"});
    };
    write("notes/today.txt");
    EXPECT_TRUE(std::filesystem::exists(AndroidNativeManager::GetExternalStoragePath() + "/notes/today.txt"));
    // The last name starts inside the folder and leaves it by its second step up, so looking at
    // the beginning of a path is not enough.
    for (const char* name : {"../outside.txt", "/tmp/outside.txt", "notes/../../outside.txt"})
        EXPECT_THROW(write(name), std::runtime_error);
}
