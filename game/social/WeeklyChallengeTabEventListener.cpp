#include "social/WeeklyChallengeTabEventListener.h"

#include "base/Globals.h"
#include "social/SocialManager.h"
#include "ui/LeaderBoardProfile.h"

COMPONENT(WeeklyChallengeTabEventListener);

void WeeklyChallengeTabEventListener::onEnable() {
    SocialManager::instance->isWeeklyChallengeParsingDone = false;
    SetPlayersTab();
}

// One answer fills both lists. It is asked for again after a failure, and nobody waits for it once the page is closed.
void WeeklyChallengeTabEventListener::select(bool winners) {
    winners_ = winners;
    PlayersTab->setActive(!winners), WinnersTab->setActive(winners);
    if (SocialManager::instance->isWeeklyChallengeParsingDone)
        show();
    else if (!loading->isActive())
        startTask(load());
}

Task WeeklyChallengeTabEventListener::load() {
    clear();
    loading->setActive(true);
    co_await SocialManager::instance->GetWeeklyChallengeData();
    show();
}

void WeeklyChallengeTabEventListener::show() {
    clear();
    const SocialManager& challenge = *SocialManager::instance;
    const auto& people = winners_ ? challenge.data.LastWeeksWinner : challenge.data.Players;
    for (const FBUserData& one : people) addRow(one);
    list->reset();
    instead->object->setActive(people.empty());
    const char* why = !challenge.isWeeklyChallengeParsingDone ? "UI_Board_Silent"
                      : winners_                              ? "UI_Challenge_No_Winners"
                                                              : "UI_Nobody_Yet";
    instead->text = Globals::GetText(why);
}

void WeeklyChallengeTabEventListener::addRow(const FBUserData& one) {
    const Ref<Object> row = clone(winners_ ? winnerRow : playerRow, list->content());
    row->setLocalPosition({0, -offset * float(row->siblingIndex()), 0});
    row->get<LeaderBoardProfile>()->InitializeProfile(one);
    if (const auto week = row->child("Week")) week->get<Label>()->text = one.week;
}

void WeeklyChallengeTabEventListener::clear() {
    loading->setActive(false);
    instead->object->setActive(false);
    const std::vector<Object*> rows = list->content()->children();
    for (Object* row : rows) row->destroyNow();
}
