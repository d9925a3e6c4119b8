// What the phone asks the player, above everything that the game shows.
#pragma once

#include "phone/Phone.h"
#include "widgets/widgets.h"

#include <functional>

class Question : public Component {
public:
    using Answered = std::function<void(int button)>;

    using Buttons = std::array<std::string, 3>;   // those without a word are left out; the others keep their numbers

    // phone.json may answer instead of the player, and does so where nobody can see the question: then there is none to
    // close.
    static Ref<Question> ask(const std::string& text, const Buttons& buttons, Answered answered,
                             const std::string& picture = "");
    static bool isAnswered(const std::string& text, const Buttons& buttons,
                           const Answered& answered);   // by phone.json
    void close() { object->destroyNow(); }              // nobody gets an answer

    FIELD(Ref<Sprite>, picture);
    FIELD(Ref<Label>, words);
    FIELD(std::vector<Ref<Object>>, buttons);
    MESSAGE(OnAnswer)(int button);
    MESSAGE(OnClick)();   // the back key

private:
    Answered answered_;
};
