// The gift for a first log-in to the social network. The price table says what it holds.
#pragma once

struct LoginReward {
    static bool IsFBClaimed();
    static void claim();   // once, whoever asks
};
