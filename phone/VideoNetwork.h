// An advertising network, as its kit looks to a game. Its videos are short films of Pellwin.
#pragma once

#include "phone/Java.h"
#include "phone/Phone.h"
#include "widgets/widgets.h"

#include <functional>

namespace phone {

class VideoNetwork {
public:
    enum class End { Watched, Closed, Failed };

    // phone.json says under its name what happens: "play", or at once "watched", "closed", "failed" or "none".
    explicit VideoNetwork(std::string name) : name_(std::move(name)) {}

    void start(const Texts& keys, const std::string& segment);   // the keys are between the two of them
    bool hasVideo() const { return rule() != "none"; }
    void load(std::function<void(bool loaded)> then);   // takes some seconds
    void play(std::function<void(End)> then);           // comes after the game has the focus again

private:
    std::string rule() const { return Phone::current().facts.getText(name_, "play"); }
    std::string name_;
};

// One of several films, with a ring that counts its seconds and a cross that ends it early.
class Film : public Component {
public:
    FIELD(std::vector<Ref<Object>>, films);
    FIELD(Ref<Sprite>, ring);
    FIELD(Ref<Label>, left);
    FIELD(float, length) = 5;

    void onCreate() override;
    bool step(float seconds);   // false: it is over
    MESSAGE(OnButton_Close)() { closed = true; }
    bool closed = false;   // by the player

private:
    float time = 0;
};

}   // namespace phone
