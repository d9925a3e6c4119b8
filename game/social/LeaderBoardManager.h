#pragma once

#include "base/FBUserData.h"
#include "engine.h"

#include <map>
#include <optional>

using namespace engine;

class Value;

enum class LeaderBoardType { Daily, Weekly, Global, Friends };

// Takes the player's best score to the maker's server, and brings back the boards of his friends, of the world, and of
// the week or day. Without a server nothing is asked, and the phone's account says how good his friends are.
class LeaderBoardManager : public Component {
public:
    using Board = std::vector<FBUserData>;   // best first; the player last while he has no rank

    STATIC(Ref<LeaderBoardManager>, instance);
    STATIC(Board, FacebookFriendDataList);          // all of them
    Board globalUserDataList, weeklyUserDataList;   // the second one may be that of the day
    FIELD(int, fetchCount) = 10;                    // rows of a board
    FIELD(double, patience) = 8;                    // seconds for an answer
    FIELD(double, patienceForPictures) = 4;

    void onCreate() override;

    // --- What is asked: LeaderBoardManager.cpp ---

    Event<> onFetched;   // an answer came, or none will
    bool fetchingFriendList = false, fetchingGlobalList = false;
    bool GlobalListFetched = false;   // since the screen was opened

    static bool isThere();                    // a server
    static bool knowsPlayer();                // he is logged in, and the network has said who he is
    static void GetFacebookFriendsData();     // sends his best score on the way
    void GetFacebookData();                   // the world and the week
    void ResetFetching();                     // nobody waits for these any more
    Task ProfilePic_Download(Board& board);   // ends soon, whatever comes
    bool hasFriends() const { return !m_friendlist.empty(); }

    // --- What the answers say: LeaderBoardManager.boards.cpp ---

    static bool isDaily();                               // the day counts, not the week
    Board friendsInView() const;                         // some of the friends
    static const FBUserData* GetNextFriend(int score);   // the weakest who is ahead of it; null: none
    std::optional<Board> ParseResponse_JSON(const Value& reply,
                                            LeaderBoardType type) const;   // none: it makes no sense

private:
    Task fetchFriends();
    Task askNetwork();
    Task askServer();
    Task SetFacebookData(bool& isSent);
    Task fetchBoards();
    Task take(const Value& reply, LeaderBoardType type, Board& shown);
    static bool isPlayerNameless(const Value& reply);
    void HandleGraphrequest(const std::string& reply);
    void showFriends(Board friends);
    static void raisePlayer();
    void forgetPlayer();

    std::string m_friendlist;                                                       // their ids: "2001,2002"
    std::map<std::string, std::shared_ptr<const picture::TextureStore>> pictures;   // by their addresses
};
