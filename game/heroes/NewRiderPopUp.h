#pragma once

#include "heroes/CharacterManager.h"
#include "heroes/RiderView.h"
#include "ui/PopupManager.h"

// The greatest prize of many rides: the last badge has brought a rider. Who it is, how he looks, and off with him.
class NewRiderPopUp : public PopUpBase {
public:
    FIELD(Ref<ModelView>, figure);
    FIELD(Ref<Sprite>, home);
    FIELD(Ref<Label>, riderName);
    FIELD(Ref<Label>, about);

    static void expect(CharacterType rider);   // he was won: the popup comes when nothing else has the screen
    static bool isExpected();

    void onCreate() override;
    void onEnable() override;   // again when a notice comes
    MESSAGE(OnButton_Ride)();

private:
    CharacterType rider = CharacterType::NONE;
};
