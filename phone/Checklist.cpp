#include "phone/Checklist.h"

#include <algorithm>

COMPONENT(Checklist);

Ref<Checklist> Checklist::open(const std::string& title, const Rows& rows, const Question::Buttons& buttons) {
    const Ref<Checklist> list = clone(templateNamed("widgets/Checklist"), findObject("System"))->get<Checklist>();
    list->title->text = title;
    for (std::size_t i = 0; i < list->buttons.size(); ++i) {
        list->buttons[i]->setActive(!buttons[i].empty());
        list->buttons[i]->child("Text")->get<Label>()->text = buttons[i];
    }
    list->shown_ = rows;
    list->fill();
    return list;
}

void Checklist::fill() {
    for (const Row& one : shown_) {
        const Ref<Object> line = clone(row, rows);
        line->setLocalPosition({0, -rowHeight * float(line->siblingIndex()), 0});
        line->child("Picture")->get<Sprite>()->sprite = one.picture;
        line->child("Text")->get<Label>()->text = one.words;
        line->child("Tick")->setActive(one.ticked);
    }
}

void Checklist::show(const std::string& title, const Rows& rows, const Question::Buttons& buttons, Answered answered) {
    if (Question::isAnswered(title, buttons, [=](int button) { answered(button, rows); })) return;
    open(title, rows, buttons)->answered_ = std::move(answered);
}

void Checklist::choose(const std::string& title, Rows rows, const Question::Buttons& buttons, Answered answered) {
    Rows all = rows;
    for (Row& one : all) one.ticked = true;
    if (Question::isAnswered(title, buttons, [=](int button) { answered(button, all); })) return;
    const Ref<Checklist> list = open(title, rows, buttons);
    list->answered_ = std::move(answered);
    list->chooses_ = true;
    list->waitForTick();
}

void Checklist::OnTick(Ref<Object> line) {
    if (!chooses_) return;
    Row& one = shown_[line->siblingIndex()];
    one.ticked = !one.ticked;
    line->child("Tick")->setActive(one.ticked);
    waitForTick();
}

void Checklist::waitForTick() { buttons[0]->get<Button>()->setEnabled(std::ranges::any_of(shown_, &Row::ticked)); }

void Checklist::OnAnswer(int button) {
    const Answered answered = std::exchange(answered_, nullptr);
    const Rows chosen = shown_;
    object->destroyNow();
    if (answered) answered(button, chosen);
}
