#pragma once

#include "engine.h"

using namespace engine;

// Fixed texts in both languages, English first.
class PopupTexts : public Component {
public:
    STATIC(Ref<PopupTexts>, instance);

    FIELD(std::string, Store_Offline_Eng);
    FIELD(std::string, Store_Offline_Arb);
    FIELD(std::string, Store_Select_Eng);
    FIELD(std::string, Store_Select_Arb);
    FIELD(std::string, Store_Selected_Eng);
    FIELD(std::string, Store_Selected_Arb);
    FIELD(std::string, MissionCompleted_Eng);
    FIELD(std::string, MissionCompleted_Arb);
    FIELD(std::string, InvalidNumber_Eng);
    FIELD(std::string, InvalidNumber_Arb);
    FIELD(std::string, Level_Eng);
    FIELD(std::string, Level_Arb);
    FIELD(std::string, LowScore_Eng);
    FIELD(std::string, LowScore_Arb);
    FIELD(std::string, MidScore_Eng);
    FIELD(std::string, MidScore_Arb);
    FIELD(std::string, HighScore_Eng);
    FIELD(std::string, HighScore_Arb);
    FIELD(std::string, ProcessText_Eng);
    FIELD(std::string, ProcessText_Arb);
    FIELD(std::string, EnterHere_Eng);
    FIELD(std::string, EnterHere_Arb);
    FIELD(std::string, ValidNumber_Eng);
    FIELD(std::string, ValidNumber_Arb);
    FIELD(std::string, LapCompleteText_Eng);
    FIELD(std::string, LapCompleteText_Arb);
    FIELD(std::string, Finished_Eng);
    FIELD(std::string, Finished_Arb);
    FIELD(std::string, youhave_Eng);
    FIELD(std::string, youhave_Arb);
    FIELD(std::string, NoVideo_Eng);
    FIELD(std::string, NoVideo_Arb);

    void onCreate() override { instance = this; }

    std::string Store_Offline() const { return chosen(Store_Offline_Eng, Store_Offline_Arb); }
    std::string Store_Select() const { return chosen(Store_Select_Eng, Store_Select_Arb); }
    std::string Store_Selected() const { return chosen(Store_Selected_Eng, Store_Selected_Arb); }
    std::string MissionCompleted() const { return chosen(MissionCompleted_Eng, MissionCompleted_Arb); }
    std::string InvalidNumber() const { return chosen(InvalidNumber_Eng, InvalidNumber_Arb); }
    std::string LevelNum() const { return chosen(Level_Eng, Level_Arb); }
    std::string LowScore() const { return chosen(LowScore_Eng, LowScore_Arb); }
    std::string MidScore() const { return chosen(MidScore_Eng, MidScore_Arb); }
    std::string HighScore() const { return chosen(HighScore_Eng, HighScore_Arb); }
    std::string ProcessText() const { return chosen(ProcessText_Eng, ProcessText_Arb); }
    std::string EnterHere() const { return chosen(EnterHere_Eng, EnterHere_Arb); }
    std::string ValidNumber() const { return chosen(ValidNumber_Eng, ValidNumber_Arb); }
    std::string LapCompleteNotificationText() const { return chosen(LapCompleteText_Eng, LapCompleteText_Arb); }
    std::string FinishedText() const { return chosen(Finished_Eng, Finished_Arb); }
    std::string YouhaveText() const { return chosen(youhave_Eng, youhave_Arb); }
    std::string NoVideoAvailable() const { return chosen(NoVideo_Eng, NoVideo_Arb); }

private:
    static const std::string& chosen(const std::string& english, const std::string& second);
};
