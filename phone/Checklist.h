// A list that the phone shows in front of the game: friends to tick, or what the player has reached.
#pragma once

#include "phone/Question.h"

class Checklist : public Component {
public:
    struct Row {
        std::string picture, words;
        bool ticked = false;
    };
    using Rows = std::vector<Row>;
    using Answered = std::function<void(int button, const Rows& rows)>;

    static void show(const std::string& title, const Rows& rows, const Question::Buttons& buttons, Answered answered);
    // The player ticks some; the first button waits for that. phone.json means all of them.
    static void choose(const std::string& title, Rows rows, const Question::Buttons& buttons, Answered answered);

    FIELD(Ref<Label>, title);
    FIELD(Ref<Object>, rows);
    FIELD(Ref<Object>, row);   // a template
    FIELD(float, rowHeight) = 132;
    FIELD(std::vector<Ref<Object>>, buttons);

    MESSAGE(OnTick)(Ref<Object> row);
    MESSAGE(OnAnswer)(int button);
    MESSAGE(OnClick)() { OnAnswer(1); }   // the back key

private:
    static Ref<Checklist> open(const std::string& title, const Rows& rows, const Question::Buttons& buttons);
    void fill();
    void waitForTick();

    Rows shown_;
    bool chooses_ = false;
    Answered answered_;
};
