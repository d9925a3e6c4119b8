#include "social/LeaderBoardManager.h"

#include "plugins/core/QxJsonHelper.h"
#include "social/FacebookSDKManager.h"

#include <algorithm>

namespace {

struct Friend {
    FIELD(std::string, id);
    FIELD(std::string, name);
    FIELD(int, score);
};
struct Friends {
    FIELD(std::vector<Friend>, data);
};

constexpr const char* faces[] = {"face_police", "face_navy", "face_army", "face_airforce"};

}   // namespace

void LeaderBoardManager::GetFacebookFriendsData() {
    FacebookSDKManager::GraphAPI("/me/friends", [](const FacebookSDKManager::Result& result) {
        if (result.isGood()) HandleGraphrequest(result.text);
    });
}

void LeaderBoardManager::HandleGraphrequest(const std::string& reply) {
    const auto friends = QxJsonHelper::Deserialize<Friends>(reply, "friends");
    if (!friends) return;
    FacebookFriendDataList.clear();
    for (const Friend& one : friends->data) {
        const char* face = faces[FacebookFriendDataList.size() % std::size(faces)];
        FacebookFriendDataList.push_back({.id = one.id, .name = one.name, .score = one.score, .sprite = face});
    }
    std::ranges::stable_sort(FacebookFriendDataList, std::greater(), &FBUserData::score);
}

const FBUserData* LeaderBoardManager::GetNextFriend(int score) {
    const auto& friends = FacebookFriendDataList;
    const auto behind = std::ranges::find_if(friends, [&](const FBUserData& one) { return one.score <= score; });
    return behind == friends.begin() ? nullptr : &*std::prev(behind);
}
