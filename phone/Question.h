// What the phone asks the player, above everything that the game shows.
#pragma once

#include "phone/Phone.h"
#include "widgets/widgets.h"

#include <functional>

class Question : public Component {
public:
    using Answered = std::function<void(int button)>;

    // Buttons without a word are left out; the others keep their numbers. phone.json may answer instead of the player,
    // and does so where nobody can see the question.
    static void ask(const std::string& text, const std::array<std::string, 3>& buttons, Answered answered);
    static void cancelAll();   // nobody gets an answer

    FIELD(Ref<Label>, words);
    FIELD(std::vector<Ref<Object>>, buttons);
    MESSAGE(OnAnswer)(int button);

private:
    Answered answered_;
};
