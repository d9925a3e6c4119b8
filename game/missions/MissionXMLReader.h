#pragma once

// The catalogues of missions and levels.
struct MissionXMLReader {
    static void ReadMissionXML();   // in the player's language; a server may send another one
    static void ReadLevelUpXML();
};
