#include "social/LeaderBoardPanel.h"

#include "base/Globals.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "social/FacebookSDKManager.h"
#include "social/NoLoginLeaderboardManager.h"
#include "social/SocialScreens.h"
#include "ui/GUIManager.h"
#include "ui/LeaderBoardProfile.h"

#include <algorithm>
#include <cmath>

COMPONENT(LeaderBoardPanel);

static LeaderBoardManager& boards() { return *LeaderBoardManager::instance; }

// Else it is the town's.
static bool isServerBoard() { return LeaderBoardManager::isThere() && LeaderBoardManager::knowsPlayer(); }

void LeaderBoardPanel::onCreate() { list->onDragFinished.add(this, &LeaderBoardPanel::stopAtRow); }

void LeaderBoardPanel::onEnable() {
    boards().onFetched.add(this, &LeaderBoardPanel::UpdateLeaderBoard);
    boards().GlobalListFetched = false;
    LeaderBoardManager::GetFacebookFriendsData();
    if (FacebookSDKManager::IsSessionValid())
        QxAnalyticsManager::SendEvent_RevoruMarvek("Leaderboards", "FB_Connect", {"Yes"});
    showTabs();
    select(Friends);
}

void LeaderBoardPanel::onDisable() {
    boards().onFetched.remove(this, &LeaderBoardPanel::UpdateLeaderBoard);
    boards().ResetFetching();
    draw({});
}

// --- Tabs ---

void LeaderBoardPanel::showTabs() {
    const bool hasTabs = LeaderBoardManager::isThere() && FacebookSDKManager::IsThere();
    tabs->setActive(hasTabs);
    const auto room = list->get<Anchor>();
    room->margins.w = hasTabs ? tabsHeight : 0;
    room->place();
    for (const auto& label : period) label->text = Globals::GetText(LeaderBoardManager::isDaily() ? "Daily" : "Weekly");
}

void LeaderBoardPanel::OnButton_Tab(int tab) {
    if (tab == Friends || LeaderBoardManager::knowsPlayer()) return select(Tab(tab));
    SocialScreens::instance->ShowFacebookPopUp();
}

void LeaderBoardPanel::select(Tab tab) {
    chosen = tab;
    for (std::size_t i = 0; i < lights.size(); ++i) lights[i]->setActive(i == std::size_t(tab));
    if (tab != Friends && !boards().GlobalListFetched) boards().GetFacebookData();
    draw({});
    UpdateLeaderBoard();
}

// --- What is known ---

// Whatever was fetched before is shown at once, and renewed when the answer is there.
void LeaderBoardPanel::UpdateLeaderBoard() {
    const Board now = board();
    if (now != shown) draw(now);
    wheel->setActive(isWaiting() && now.empty());
    words->text = isWaiting() ? "" : missing(now);
    const bool friends = FacebookSDKManager::IsSessionValid() && boards().hasFriends();
    invite->setActive(friends), cup->setActive(!friends);
}

bool LeaderBoardPanel::isWaiting() const {
    return chosen == Friends ? boards().fetchingFriendList : boards().fetchingGlobalList;
}

LeaderBoardPanel::Board LeaderBoardPanel::board() const {
    if (chosen == World) return boards().globalUserDataList;
    if (chosen == Period) return boards().weeklyUserDataList;
    return isServerBoard() ? boards().friendsInView() : NoLoginLeaderboardManager::Instance()->BotRank();
}

std::string LeaderBoardPanel::missing(const Board& board) const {
    if (board.size() > 1) return "";
    if (board.size() == 1) return Globals::GetText(chosen == Friends ? "UI_No_Friends_Yet" : "UI_Nobody_Yet");
    return Globals::GetText(app().online ? "UI_Board_Silent" : "No_Network_Connection");
}

void LeaderBoardPanel::draw(const Board& board) {
    shown = board;
    for (Object* row : list->content()->children()) row->destroy();
    step = int(board.size()) <= boards().fetchCount ? closeOffset : offset;
    float below = 0, player = 0;
    for (const FBUserData& one : board) {
        const Ref<Object> row = clone(profileObject, list->content());
        row->setLocalPosition({0, -below, 0});
        row->get<LeaderBoardProfile>()->InitializeProfile(one);
        row->get<LeaderBoardProfile>()->SetStyle(int(below / step));
        if (one.isPlayer) player = below;
        below += step;
        reportRow(int(below / step));
    }
    makeRoom(below);
    restartTask(lookForPlayer(player));
}

// The town is nobody's business.
void LeaderBoardPanel::reportRow(int row) const {
    if (!isServerBoard()) return;
    const std::string names[] = {"Friends", "Global", LeaderBoardManager::isDaily() ? "Daily" : "Weekly"};
    QxAnalyticsManager::SendEvent_RevoruMarvek("Leaderboards", names[chosen], {std::to_string(row)});
}

// --- Scrolling: no row stops half under the awning ---

// Below the last row there is as much room as it takes to stop there, too.
void LeaderBoardPanel::makeRoom(float rows) {
    constexpr float least = 20;
    const float way = list->margins.x + rows + least - list->size.y;
    lastStop = way <= 0 ? 0 : firstStop + std::ceil((way - firstStop) / step) * step;
    list->margins.y = least + step - rowHeight + std::max(lastStop - way, 0.f);
}

float LeaderBoardPanel::top() const { return list->size.y / 2 - list->margins.x - rowHeight / 2; }

float LeaderBoardPanel::stopNear(float way) const {
    if (way < firstStop / 2) return 0;
    return std::min(firstStop + std::round((way - firstStop) / step) * step, lastStop);
}

// From the best down to him.
Task LeaderBoardPanel::lookForPlayer(float below) {
    list->stop();
    list->setPosition({0, top()});
    co_await seconds(0.5);
    if (!list->isDragged()) list->springTo({0, top() + stopNear(below - list->size.y / 2), 0}, 4);
}

// Where the list would come to rest by itself, and from there to the next whole row.
void LeaderBoardPanel::stopAtRow() {
    constexpr float slowing = 2.5f;
    const float way = list->position().y - top(), speed = list->velocity.y, goal = stopNear(way + speed / slowing);
    const float strength = std::abs(speed) / std::max(std::abs(goal - way), 1.f);
    list->springTo({0, top() + goal, 0}, std::clamp(strength, 5.f, 16.f));
}
