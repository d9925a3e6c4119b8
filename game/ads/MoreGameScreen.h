#pragma once

#include "ads/QxMoreGameManger.h"
#include "widgets/widgets.h"

namespace QxMoreGames {

// The carousel: one game at a time, in its own colours.
class MoreGameScreen : public Component {
public:
    FIELD(Ref<CenterOnChild>, cards);
    FIELD(Ref<Object>, card);   // a template
    FIELD(Ref<Object>, dots);
    FIELD(Ref<Object>, dot);
    FIELD(std::vector<Ref<Sprite>>, arrows);
    FIELD(Ref<Sprite>, closeButton);

    void onCreate() override;
    void onEnable() override;
    MESSAGE(OnButton_Open)(int index);
    MESSAGE(ScrollToNext)(int way);
    MESSAGE(OnButton_Back)();

private:
    void OnCenter(Object* child);
    int centered = 0;
};

// The list, with coins for whoever looks in.
class MoreGameScreenNew : public Component {
public:
    FIELD(Ref<Object>, rows);
    FIELD(Ref<Object>, row);   // a template
    FIELD(Ref<Object>, rewardButton);
    FIELD(Ref<Label>, rewardValue);
    FIELD(Ref<Label>, timerText);

    void onEnable() override;
    void onFrame() override;
    void onAppFocus(bool focused) override;   // a game may have been installed meanwhile
    MESSAGE(OnButton_Open)(int index);
    MESSAGE(OnRewardButton)();
    MESSAGE(OnButton_Back)();
};

}   // namespace QxMoreGames
