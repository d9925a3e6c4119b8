// A game on a phone of its own, with nothing but the phone's layer on the screen.
#pragma once

#include "phone/Phone.h"
#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/Util.h"
#include "tests/SuiteTest.h"
#include "widgets/interface.h"

class PhoneTest : public SuiteTest {
protected:
    void SetUp() override { start(); }
    void start() {
        SuiteTest::start();
        world->addScene("Test", R"([{"template": "screens/System"}])");
        world->loadScene("Test");
        DeviceInfoAndroid::Initialize();
    }
    void wait(int frames = 3) {
        for (; frames > 0; --frames) interface.step(1.f / 60), world->step();
    }
    void tap(const std::string& button) {
        wait();
        EXPECT_TRUE(interface.perform("tap " + button)) << button;
        wait(30);
    }
    std::string notes(const char* file) { return Util::ReadFile(folder + "/phone/" + file); }

    Interface interface { "assets" };
};
