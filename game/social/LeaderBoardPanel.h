#pragma once

#include "social/LeaderBoardManager.h"
#include "widgets/widgets.h"

// The board of the town, opened where the player stands. Whoever has an account gets tabs for his friends, the world,
// and the week or day.
class LeaderBoardPanel : public Component {
public:
    enum Tab { Friends, World, Period };

    FIELD(Ref<ScrollView>, list);
    FIELD(Ref<Object>, profileObject);   // a row
    FIELD(float, rowHeight) = 124;
    FIELD(float, offset) = 144;        // from one row to the next
    FIELD(float, closeOffset) = 132;   // with which a server's board fits above the tabs
    FIELD(float, firstStop) = 56;      // scrolled so far, the rows begin right below the awning
    FIELD(Ref<Object>, wheel);         // until something can be shown
    FIELD(Ref<Label>, words);          // in place of rows
    FIELD(Ref<Object>, invite);        // friends, in place of the cup, once somebody is logged in
    FIELD(Ref<Object>, cup);
    FIELD(Ref<Object>, tabs);
    FIELD(std::vector<Ref<Object>>, lights);   // of the chosen tab
    FIELD(std::vector<Ref<Label>>, period);    // "This week" or "Today"
    FIELD(float, tabsHeight) = 178;

    void onCreate() override;
    void onEnable() override;
    void onDisable() override;
    MESSAGE(OnButton_Tab)(int tab);

private:
    using Board = LeaderBoardManager::Board;

    void showTabs();
    void select(Tab tab);
    void UpdateLeaderBoard();
    bool isWaiting() const;
    Board board() const;
    std::string missing(const Board& board) const;
    void draw(const Board& board);
    void reportRow(int row) const;

    void makeRoom(float rows);
    float top() const;   // where the list begins
    float stopNear(float way) const;
    Task lookForPlayer(float below);
    void stopAtRow();

    Tab chosen = Friends;
    Board shown;
    float step = 0, lastStop = 0;
};
