#include "phone/Question.h"

#include "app/options.h"

COMPONENT(Question);

bool Question::isAnswered(const std::string& text, const Buttons& buttons, const Answered& answered) {
    Phone& phone = Phone::current();
    const std::string rule = phone.facts.getText(option("headless") ? "answers without a window" : "answers", "ask");
    if (rule == "ask" && findObject("System")) return false;
    const std::size_t choice = rule == "never" ? 2 : rule == "no" ? 1 : 0;
    const int button = buttons[choice].empty() ? 0 : int(choice);
    phone.log("question: " + text + " - " + buttons[std::size_t(button)]);
    phone.callLater(0, [answered, button] { answered(button); });
    return true;
}

Ref<Question> Question::ask(const std::string& text, const Buttons& buttons, Answered answered,
                            const std::string& picture) {
    if (isAnswered(text, buttons, answered)) return nullptr;
    const Ref<Question> question = clone(templateNamed("widgets/Question"), findObject("System"))->get<Question>();
    question->words->text = text;
    question->picture->sprite = picture;
    question->picture->object->setActive(!picture.empty());
    question->answered_ = std::move(answered);
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        question->buttons[i]->child("Text")->get<Label>()->text = buttons[i];
        question->buttons[i]->setActive(!buttons[i].empty());
    }
    return question;
}

void Question::OnAnswer(int button) {
    const Answered answered = std::exchange(answered_, nullptr);
    close();
    if (answered) answered(button);   // it may ask the next question
}

void Question::OnClick() { OnAnswer(buttons[1]->isActive() ? 1 : 0); }
