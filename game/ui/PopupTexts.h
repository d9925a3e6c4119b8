#pragma once

#include "engine.h"

#include <map>

using namespace engine;

// Fixed texts in both languages, from data/PopupTexts.json.
class PopupTexts : public Component {
public:
    STATIC(Ref<PopupTexts>, instance);

    void onCreate() override;

    std::string Store_Offline() const { return text("Store_Offline"); }
    std::string Store_Select() const { return text("Store_Select"); }
    std::string Store_Selected() const { return text("Store_Selected"); }
    std::string MissionCompleted() const { return text("MissionCompleted"); }
    std::string InvalidNumber() const { return text("InvalidNumber"); }
    std::string LevelNum() const { return text("Level"); }
    std::string LowScore() const { return text("LowScore"); }
    std::string MidScore() const { return text("MidScore"); }
    std::string HighScore() const { return text("HighScore"); }
    std::string ProcessText() const { return text("ProcessText"); }
    std::string EnterHere() const { return text("EnterHere"); }
    std::string ValidNumber() const { return text("ValidNumber"); }
    std::string LapCompleteNotificationText() const { return text("LapCompleteText"); }
    std::string FinishedText() const { return text("Finished"); }
    std::string YouhaveText() const { return text("youhave"); }
    std::string NoVideoAvailable() const { return text("NoVideo"); }

private:
    std::string text(const std::string& name) const;
    std::map<std::string, std::string> texts;
};
