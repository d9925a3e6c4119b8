// When pictures are due, and which moment of the game each one shows.
#pragma once

namespace engine {

// The game takes 60 steps a second. A monitor that shows 60 pictures gets one for each step; any other gets pictures
// from between the last two steps, so that everything moves as evenly there.
class Pace {
public:
    struct Picture {
        int steps = 0;     // to be taken before it
        float share = 1;   // of the way from the last step but one to the last; 0: no picture is due yet
        double wait = 0;   // seconds until one is
    };

    void setMonitor(int picturesASecond);   // 0: not known
    bool isBetween() const { return period_ > 0; }
    double usual() const;        // seconds from one picture to the next
    Picture next(double now);    // seconds
    void rest() { last_ = 0; }   // the time until the next call doesn't count

private:
    Picture whole(double passed);
    Picture between(double passed);

    double period_ = 0;   // seconds from picture to picture; 0: one for each step
    double last_ = 0;
    double ahead_ = 0;   // steps that the game is ahead of the clock; between pictures: of what is shown
    double drift_ = 0;   // seconds by which the pictures are behind the clock
};

// Whether pictures come late again and again, as in a large window without a graphics card. Then the game's own picture
// should be drawn smaller; after a while it tries the full size again, each time later.
class Relief {
public:
    void see(double now, double passed, double usual);   // seconds; what this picture took, and may take
    bool isNeeded() const { return needed_; }

private:
    bool needed_ = false;
    int late_ = 0;
    double until_ = 0, length_ = 10;
};

}   // namespace engine
