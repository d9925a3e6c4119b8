#pragma once

// Ways around one of the current missions.
struct MissionSkip {
    static bool isForVideo(int slot);   // one of them is, while there is a video
    static void buy(int slot);
    static void watchVideo(int slot);
};
