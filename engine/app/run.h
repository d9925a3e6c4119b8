// The program around a game: window, touches, clock, sound, options. A game is components, files and
//
//     int main(int count, char** words) { return engine::run(count, words, "Main"); }
//
#pragma once

#include "app/options.h"
#include "widgets/touch.h"

#include <functional>

namespace picture {
struct Image;
}

namespace engine {

struct Game {
    std::string scene;                         // the first one
    std::string title = "Game";                // also names the folder of its saved data
    std::string files = ".";                   // holds scenes/
    std::string assets = "assets";             // models/, sounds/, pictures/; fonts.json and sprites/ for widgets
    std::string icon = {};                     // of the window: a picture of the assets
    std::vector<Option> options = {};          // its own; code asks for them with option("rider")
    std::function<std::string()> begin = {};   // once, before the first scene; says which one that is
    std::function<void()> check = {};          // joins --check: logs what else is wrong, and has all files to look at
    std::function<bool(const std::string& kind, const std::string& name)> show = {};   // its own kinds of --show
};

int run(int count, char** words, const Game& game);
inline int run(int count, char** words, const std::string& scene) { return run(count, words, Game{.scene = scene}); }

const std::vector<Finger>& fingers();   // in this frame; dots of the window, y upward
picture::Image takePicture();           // of the game as it is now, to keep or to share; empty without a screen

// Something else comes to the front, a video or another app: the game is paused and loses the focus.
// `what` is called instead of each frame, with its seconds, until it says false.
void comeToFront(std::function<bool(double seconds)> what);

}   // namespace engine
