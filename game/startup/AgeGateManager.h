#pragma once

// How old the player says he is, and from which age on he counts as grown up.
struct AgeGateManager {
    static float Age();   // -1: not asked yet
    static void setAge(float age);
    static float LegalAge();
    static bool IsMinor();   // also whoever was not asked

    static void assumeAdult();   // for this start, where nobody asks
};
