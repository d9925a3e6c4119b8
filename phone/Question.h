// What the phone asks the player, above everything that the game shows.
#pragma once

#include "phone/Phone.h"
#include "widgets/widgets.h"

#include <functional>

class Question : public Component {
public:
    using Answered = std::function<void(int button)>;

    // Buttons without a word are left out; the others keep their numbers. phone.json may answer instead of the player,
    // and does so where nobody can see the question: then there is none to close.
    static Ref<Question> ask(const std::string& text, const std::array<std::string, 3>& buttons, Answered answered);
    void close() { object->destroyNow(); }   // nobody gets an answer

    FIELD(Ref<Label>, words);
    FIELD(std::vector<Ref<Object>>, buttons);
    MESSAGE(OnAnswer)(int button);
    MESSAGE(OnClick)();   // the back key

private:
    Answered answered_;
};
