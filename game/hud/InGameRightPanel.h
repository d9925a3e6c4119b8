#pragma once

#include "base/PowerUpTypes.h"
#include "widgets/widgets.h"

using namespace engine;

// The buttons with which the player uses his power-ups during a ride. When they are there: GUIManager.run.cpp.
class InGameRightPanel : public Component {
public:
    STATIC(Ref<InGameRightPanel>, instance);

    FIELD(Ref<Object>, hoverBoardButton);
    FIELD(Ref<Object>, shieldbtn);
    FIELD(Ref<Object>, magnetbtn);
    FIELD(Ref<Object>, speedboostbtn);
    FIELD(Ref<Object>, doublecoinbtn);
    FIELD(Ref<Label>, shieldcount);
    FIELD(Ref<Label>, magnetcount);
    FIELD(Ref<Label>, speedboostcount);
    FIELD(Ref<Label>, doublecoincount);
    FIELD(Ref<Label>, hoverBoardCount);
    FIELD(Ref<Label>, headStartCount);   // these three are GUIManager's to write
    FIELD(Ref<Label>, megaHeadStartCount);
    FIELD(Ref<Label>, scoreBoostCount);
    FIELD(Ref<Grid>, m_grid);
    FIELD(Ref<Grid>, singleUsePowerGrid);
    FIELD(Ref<Sprite>, HoverBoard_FillTex);
    FIELD(std::vector<Ref<Object>>, blinkBG);
    FIELD(std::vector<Ref<TouchArea>>, headstartCollider);

    float depletionTimer = 0;   // shares of the board's ride and of its rest that have passed
    float refillTimer = 0;

    void onCreate() override { instance = this; }
    void onEnable() override;
    void onFrame() override;

    void enablePowerUps();
    void DisableAll();
    void comeBackAfter(float time) { startTask(comeBack(time)); }   // unless something else hides them
    void AnimateHoverBoardFill();
    void ForceDisableHoverBoard();
    void InteractPowerUpButton(Object* ob, bool active);
    void ActivateHoverBoard();
    void startBooster(SpecialPowerUpTypes flight);   // a flight, or double points without one
    void ResetTimers() { depletionTimer = refillTimer = 0; }

    MESSAGE(OnButton_Shield)();
    MESSAGE(OnButton_Magnet)();
    MESSAGE(OnButton_Speed)();
    MESSAGE(OnButton_DoubleCoin)();
    MESSAGE(OnButton_Hoverboard)() { ActivateHoverBoard(); }
    MESSAGE(OnButton_Headstart)();
    MESSAGE(OnButton_MegaHeadstart)();
    MESSAGE(OnButton_ScoreBooster)();

private:
    void use(PowerUpTypes type);
    bool takeBooster(int count, bool headStart, bool megaHeadStart, bool scoreBooster);
    Task comeBack(float time);
    Task HoverBoardFillUpdate();
};
