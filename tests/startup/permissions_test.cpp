// What the phone asks at the start, whom, and where the pages of the law lead.
#include "plugins/core/AndroidPermissionUtil.h"
#include "plugins/core/QxPluginsManager.h"
#include "social/NativeManager.h"
#include "startup/MarshMallowManager.h"
#include "tests/PhoneTest.h"
#include "ui/GUIClickEventReceiver.h"

namespace {

constexpr const char *storage = AndroidPermissionUtil::PERMISSION_WRITE_EXTERNAL_STORAGE,
                     *camera = AndroidPermissionUtil::PERMISSION_CAMERA;

class StartPermissions : public PhoneTest {
protected:
    void SetUp() override {
        PhoneTest::SetUp();
        world->app.onOpenAddress.add(&Phone::current(), [this](const std::string& page) { pages.push_back(page); });
        world->app.onQuit.add(&Phone::current(), [this] { hasLeft = true; });
        QxPluginsManager::Initialize();
    }
    bool isAsked() const { return world->find("System/Question(Clone)") != nullptr; }
    void click(ClickType type) {
        auto* button = makeObject("Button")->add<GUIClickEventReceiver>();
        button->clickType = type;
        button->OnClick();
    }
    void deploy(const std::string& entries) { world->addFile("data/deployment.json", "{" + entries + "}"); }

    std::vector<std::string> pages;
    bool hasLeft = false;
};

}   // namespace

TEST_F(StartPermissions, TheGateOpensWithTheRightToStore) {
    Phone::current().remember(storage, "not asked");
    world->loadScene("StoragePermission");
    wait(40);
    tap("Yes"), tap("Third");   // never
    tap("Yes"), tap("First");   // in the phone's settings he thinks better of it
    EXPECT_NE(world->sceneName(), "StoragePermission");
    world->loadScene("StoragePermission");   // the next time it stands open
    wait(40);
    EXPECT_NE(world->sceneName(), "StoragePermission");
    Phone::current().remember(storage, "refused");
    click(ClickType::Marshmallow_Yes);
    wait();
    EXPECT_TRUE(isAsked());   // the phone's settings are open
    EXPECT_FALSE(hasLeft);
    click(ClickType::Marshmallow_No);
    EXPECT_TRUE(hasLeft);
}

TEST_F(StartPermissions, TheGateAsksAgainWhoeverHasTakenTheRightBack) {
    settings().set("ExternalGranted", 1);   // at an earlier start
    Phone::current().remember(storage, "never");
    world->loadScene("StoragePermission");
    wait(40);
    tap("Yes");
    for (int visit = 0; visit < 3; ++visit) {
        wait();
        EXPECT_TRUE(findObject("Popup/Question", Hidden::Include)->isActive()) << visit;
        tap("Yes"), tap("Second");   // in the phone's settings he changes nothing
    }
}

TEST_F(StartPermissions, AreAskedOfGrownUpsWhereThePartnerRuns) {
    static constexpr struct {
        const char* partner;
        float age;
        bool asks;
    } cases[] = {{"QUENTA", 30, true}, {"QUENTA", 12, false}, {"IRONSOURCE", 30, false}};
    for (const auto& [partner, age, asks] : cases) {
        SetUp();
        world->addFile("data/VelmoraGamesData/game_variable_api_files/cdn_files/qx_ad_mediation_config.txt",
                       R"({"enabledAdSdk": [")" + std::string(partner) + "\"]}");
        settings().set("EULA_ACCEPTED", 1), settings().set("Age_Gate_User_Age", age);
        Phone::current().remember(camera, "not asked");
        world->loadScene("QualityCheck");
        wait();
        EXPECT_EQ(isAsked(), asks) << partner << age;
        EXPECT_EQ(world->sceneName() == "QualityCheck", asks);
        if (asks) tap("Second");
        EXPECT_NE(world->sceneName(), "QualityCheck");
    }
}

TEST_F(StartPermissions, APictureIsSharedOnceThePlayerAgrees) {
    std::filesystem::create_directories(folder);
    Util::WriteFile(folder + "/Scrshot.png", "a picture", false);
    for (const char* answer : {"Second", "First"}) {
        NativeManager::ShareImage(folder + "/Scrshot.png", "Pellwin", "Pellwin", "Beat me!");
        tap(answer);
        EXPECT_EQ(Util::ReadAllBytes(folder + "/phone/shared/Scrshot.png").empty(), answer == std::string("Second"));
    }
    EXPECT_NE(notes("shared/posts.txt").find("Pellwin: Beat me!"), std::string::npos);
}

TEST_F(StartPermissions, LinksLeadToTheMakersPages) {
    deploy(R"("licencePage": "a", "termsPage": "b", "privacyPage": "c", "partnerPrivacyPage": "d")");
    for (const ClickType link : {ClickType::OnClick_EulaHyperlink, ClickType::OnClick_TermsHyperlink,
                                 ClickType::OnClick_PrivacyHyperlink, ClickType::OnClickQuentaPrivacyPolicy})
        click(link);
    EXPECT_EQ(pages, (std::vector<std::string>{"a", "b", "c", "d"}));

    const auto openPrivacy = [&] {
        settings().set("Age_Gate_User_Age", 30.f);
        world->loadScene("LegalPermissions");
        wait(20);
        tap("3");
        return world->find("Privacy/Paper/Text");
    };
    const Label& page = *openPrivacy()->get<Label>();
    const Box box = page.box();
    for (float y = box.high.y; y > box.low.y; y -= 20) {   // all the way down, along the beginning of the lines
        const Vector2 at = interface.toDots(Vector2(page.object->toWorld({40, y, 0})));
        interface.touches.tap(at);
        wait();
    }
    EXPECT_EQ(std::set(pages.begin() + 4, pages.end()), (std::set<std::string>{"c", "d"}));

    SetUp();
    deploy(R"("licencePage": "", "termsPage": "", "privacyPage": "", "partnerPrivacyPage": "")");
    EXPECT_EQ(openPrivacy()->get<Label>()->text.find("[url"), std::string::npos);
}
