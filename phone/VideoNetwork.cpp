#include "phone/VideoNetwork.h"

#include "app/run.h"

#include <algorithm>
#include <cmath>

namespace phone {

COMPONENT(Film);

void VideoNetwork::start(const Texts&, const std::string& segment) {
    Phone::current().log(name_ + " starts: " + segment);
}

void VideoNetwork::load(std::function<void(bool)> then) {
    const float time = Phone::current().facts.getFloat("a video loads for", 2);
    Phone::current().callLater(time, [then, loaded = hasVideo()] { then(loaded); });
}

// Where nobody can see it, it counts as watched.
void VideoNetwork::play(std::function<void(End)> then) {
    const Ref<Object> screen = findObject("System");
    const std::string rule = this->rule();
    const auto answer = [then](End end) { Phone::current().callLater(0, [then, end] { then(end); }); };
    if (rule == "closed") return answer(End::Closed);
    if (rule == "failed" || rule == "none") return answer(End::Failed);
    if (rule == "watched" || !screen || app().graphicsChip.empty()) return answer(End::Watched);
    const Ref<Film> film = clone(templateNamed("screens/Film"), screen)->get<Film>();
    comeToFront([film, answer](double seconds) {
        if (film && film->step(float(seconds))) return true;
        answer(film && film->closed ? End::Closed : End::Watched);
        if (film) film->object->destroyNow();
        return false;
    });
}

// The next one comes each time.
void Film::onCreate() {
    Settings& facts = Phone::current().facts;
    const int next = facts.getInt("next film") % int(films.size());
    facts.set("next film", next + 1);
    for (std::size_t i = 0; i < films.size(); ++i) films[i]->setActive(int(i) == next);
}

bool Film::step(float seconds) {
    time += seconds;
    ring->fillAmount = 1 - std::min(time / length, 1.f);
    left->text = std::to_string(int(std::ceil(std::max(length - time, 0.f))));
    return time < length && !closed;
}

}   // namespace phone
