// Small components that layouts may put beside their widgets.
#pragma once

#include "stage/animator.h"
#include "stage/model.h"
#include "ui/Buttons.h"
#include "widgets/widgets.h"

// One of several buttons that send the same message.
class PanelInputButton_me : public PanelInputButton {
public:
    FIELD(int, buttonId);

private:
    MessageValue argument() const override { return buttonId; }
};

// Grows something else while it is pressed.
class PanelInputButtonScale : public PanelInputButton {
public:
    FIELD(Ref<Object>, scaleTarget);
    FIELD(float, scaleTime) = 0.1f;
    FIELD(Vector3, scale) = {1.1f, 1.1f, 1.1f};
    FIELD(bool, dragCancel) = false;   // a finger that moves lets go of it

    void onCreate() override;
    MESSAGE(OnPress)(bool press);
    MESSAGE(OnDrag)(Vector2 delta);

private:
    bool scaleActive = false;
    Vector3 scaleInit;
};

// Colours models while they are pressed, and lets them rest from their movement.
class PanelInputColorChange : public Component {
public:
    FIELD(std::vector<Ref<Model>>, inputTarget);
    FIELD(Ref<Animator>, animator);
    FIELD(float, colorDuration) = 0.1f;
    FIELD(Color, startColor);
    FIELD(Color, endColor);

    void onEnable() override;
    MESSAGE(OnPress)(bool press);

private:
    Task blend(Color from, Color to);
    void paint(const Color& color);
};

// Spreads a row of buttons over the whole width.
class GridPanelWidget : public Component {
public:
    FIELD(float, OffetX) = 15;   // between them, on a square screen
    FIELD(Ref<Grid>, GridObject);
    FIELD(std::vector<Ref<Sprite>>, bgButtons);
    void onStart() override;
};

// Keeps its size whatever else moves it.
class RetainScale : public Component {
public:
    FIELD(Vector3, scaleToRetain) = {1, 1, 1};
    void onLateFrame() override { object->setLocalScale(scaleToRetain); }
};

// Keeps its place.
class LockRect : public Component {
public:
    FIELD(Vector3, place) = {100, -300, 0};
    void onLateFrame() override { object->setLocalPosition(place); }
};

// Lets the list around it pass by slowly, from its beginning each time.
class AutoScroll : public Component {
public:
    void onEnable() override { OnClick(); }
    MESSAGE(OnClick)();
};

// The balance, counted up from `PrevCoins` each time it is shown.
class TotalCoinsAnim : public Component {
public:
    FIELD(float, textBaseScoreIncreaseAnimationSpeed) = 2000;   // ten times as many a second
    FIELD(float, PrevCoins);

    void onEnable() override { shown = PrevCoins; }
    void onFrame() override;

private:
    float shown = 0;
};

// Hides another object whenever its own is shown.
class HideBuyNaansScreen : public Component {
public:
    FIELD(Ref<Object>, hideBuyNaansScreen);
    void onEnable() override { hideBuyNaansScreen->setActive(false); }
};
