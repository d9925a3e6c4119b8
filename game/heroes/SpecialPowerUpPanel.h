#pragma once

#include "heroes/RiderView.h"
#include "heroes/Selectable.h"

// One thing of a tab, small.
class SelectableCard : public Component {
public:
    FIELD(Ref<Sprite>, image);
    FIELD(Ref<Object>, cost);
    FIELD(Ref<Sprite>, currency);
    FIELD(Ref<Label>, amount);
    FIELD(Ref<Object>, used);   // a tick

    void show(const Selectable& what, bool inView);
};

// The garage: riders, bicycles, boards and rockets, a tab for each kind. One stands large above the cards, with
// all that can be said of it; below are the buttons that buy, choose and improve it.
class SpecialPowerUpPanel : public Component {
public:
    STATIC(Ref<SpecialPowerUpPanel>, instance);

    FIELD(std::vector<Ref<Object>>, tabs);   // by SelectableType
    FIELD(Ref<ScrollView>, shelf);
    FIELD(Ref<Object>, card);   // a template

    FIELD(Ref<ModelView>, figure);
    FIELD(Ref<Sprite>, BG);   // where the rider in view is at home
    FIELD(Ref<Label>, displayName);
    FIELD(Ref<Label>, description);
    FIELD(Ref<Object>, badges);
    FIELD(Ref<Sprite>, badge);
    FIELD(Ref<ProgressBar>, progress);
    FIELD(Ref<Label>, progressLabel);
    FIELD(Ref<Object>, perk);
    FIELD(Ref<Sprite>, powerupImage);
    FIELD(Ref<Label>, powerupDesc);
    FIELD(Ref<Object>, levels);
    FIELD(Ref<Label>, duration);
    FIELD(std::vector<Ref<Object>>, arrows);

    FIELD(Ref<Object>, selectButton);
    FIELD(Ref<Object>, buyButton);
    FIELD(Ref<Object>, upgradeButton);
    FIELD(Ref<Object>, freeSkinViaAdButton);   // has it lent for videos
    FIELD(Ref<Object>, lent);                  // for how long it still is
    FIELD(Ref<Object>, chosenMark);
    FIELD(Ref<Object>, comingSoonPatch);
    FIELD(Ref<Object>, celebration);

    SelectableType activePanel = SelectableType::characters;   // stays when the player leaves
    int inView = -1;   // stays while the player looks into the store; -1: whatever is in use

    void onCreate() override;
    void onEnable() override;
    void onFrame() override;

    void EnablePanel(SelectableType panel);
    void UpdatePanelDetails();

    MESSAGE(OnButton_Tab)(int tab) { EnablePanel(SelectableType(tab)); }
    MESSAGE(OnButton_Card)(int index);
    MESSAGE(OnButton_Step)(int way);   // to the next or the one before
    MESSAGE(OnScroll)(float way) {
        if (std::abs(way) >= 100) OnButton_Step(way > 0 ? 1 : -1);   // the small steps of a touchpad are too many
    }
    MESSAGE(SelectCurrentItem)();
    MESSAGE(BuyCurrentItem)();
    MESSAGE(UpgradeCurrentItem)();
    MESSAGE(OnButton_Watch)();

private:
    void onNewLook();
    Task followNetwork();
    void showCards();
    Vector2 placeOfRow() const;
    void showInView(const Selectable& what);
    void showButtons(const Selectable& what);
    void celebrate();
};
