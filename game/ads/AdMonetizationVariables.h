#pragma once

#include "ads/AdMediationManager.h"

using QxPlugins::AdMediation::AdRequestInfo;
using QxPlugins::AdMediation::OnAdRequestResult;

// The places of the game where a video earns something.
struct AdMonetizationVariables {
    static constexpr auto RETRY = "Retry";
    static constexpr auto COIN_MULTIPLIER = "Coin_multiplier";
    static constexpr auto BOOST = "Boost";
    static constexpr auto FREE_COINS = "Free_Coins";
    static constexpr auto FREE_SPIN = "Free_Spin";
    static constexpr auto DAILY_CHALLENGE_REWARD_DOUBLE = "Daily_Challenge_Reward_Double";
    static constexpr auto SAFE_BOX_REWARD_DOUBLE = "Safe_Box_Reward_Double";
    static constexpr auto FREE_TOKENS_STORE = "Free_Tokens_Store";
    static constexpr auto SPEED_UP_MYSTERYBOX = "Speed_Up_MysteryBox";
    static constexpr auto DOUBLE_FREE_SPIN_REWARD = "Free_Spin_Doubler";
    static constexpr auto DOUBLE_FREE_COINS_REWARD = "Free_Coins_Doubler";
    static constexpr auto RESULT_SCREEN_REWARD_BANNER = "Result_Screen_Reward_Banner";
    static constexpr auto POPUP_GEMS = "Popup_Token";
    static constexpr auto POPUP_COINS = "Popup_Coins";
    static constexpr auto MISSION_SKIP = "Mission_Skip";
    static constexpr auto WELCOME_BACK = "Welcome_Back";
    static constexpr auto INSUFFICIENT_HEADSTART = "Insufficient_Headstart";
    static constexpr auto FREE_SKIN = "Free_Skin";
    static constexpr auto FREE_CYCLE = "Free_Cycle";

    static bool IsVideoAvailable(const std::string& placement);

    // The result may come before this returns, and after the popup that asked is gone: hold values, not popups.
    static void ShowVideoAd(const std::string& placement, const OnAdRequestResult& callback);
};
