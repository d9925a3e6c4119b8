#pragma once

#include "ads/QxMoreGameManger.h"
#include "widgets/widgets.h"

namespace QxMoreGames {

// The carousel: one game at a time, in the colours that its maker has chosen.
class MoreGameScreen : public Component {
public:
    FIELD(Ref<CenterOnChild>, cards);
    FIELD(Ref<Object>, card);   // a template
    FIELD(Ref<Object>, dots);
    FIELD(Ref<Object>, dot);
    FIELD(std::vector<Ref<Object>>, arrows);
    FIELD(Ref<Object>, closeButton);
    FIELD(Color, usual);   // of buttons for which the maker has chosen no colour
    FIELD(Color, usualDot);

    void onCreate() override;
    void onEnable() override;
    MESSAGE(OnButton_Open)(int index);
    MESSAGE(ScrollToNext)(int way);
    MESSAGE(OnButton_Back)();

private:
    void OnCenter(Object* child);
    void fillCard(const Object& one, const StructGameInfo& game) const;
    int centered = 0;
};

// The list, with coins for whoever looks in.
class MoreGameScreenNew : public Component {
public:
    FIELD(Ref<Object>, rows);
    FIELD(Ref<Object>, row);   // a template
    FIELD(Ref<Object>, gift);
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
