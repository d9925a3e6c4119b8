// One thing alone, for those who make it.
#include "app/program.h"
#include "picture/model.h"
#include "sound/sound.h"
#include "stage/camera.h"
#include "stage/clip_player.h"
#include "stage/emitter.h"
#include "stage/model.h"

#include <algorithm>
#include <cstdio>
#include <utility>

namespace engine {

namespace {

// Turns what is shown: by itself, or with the finger. It stands still first, since much only flies apart; then its
// clips follow one another. A tap shows the next one, which then stays.
class Turntable : public Component {
public:
    FIELD(Ref<ClipPlayer>, player);
    FIELD(bool, stays) = false;

    void onFrame() override {
        if (!stays && (left_ -= frameTime()) <= 0) next();
        if (frameCount() % 90 == 1)   // effects that are over begin again
            for (Emitter* emitter : object->getAllInChildren<Emitter>())
                if (!emitter->isPlaying()) emitter->play();
        bool held = false;
        for (const Finger& finger : fingers()) {
            held = true;
            way_ += std::abs(finger.delta.x);
            object->turn(up, -finger.delta.x * 0.5f);
            if (finger.phase == TouchPhase::Ended && way_ < 4) next(), stays = true;
            if (finger.phase == TouchPhase::Ended) way_ = 0;
        }
        if (!held) object->turn(up, 20 * frameTime());
    }

private:
    void next() {
        const picture::Model* body = player ? player->get<Model>()->body() : nullptr;
        if (!body || body->clips.empty()) return;
        left_ = 2;
        const std::size_t number = clip_++ % (body->clips.size() + 1);
        if (number == body->clips.size()) return player->sample(body->clips[0].name, 0);   // whole again
        const picture::Clip& clip = body->clips[number];
        left_ = std::max(clip.length(), left_);
        (*player)[clip.name].wrap = Wrap::Loop;
        player->play(clip.name, 0.2f);
        logNote(clip.name);
    }

    std::size_t clip_ = 0;
    float way_ = 0, left_ = 2;
};
COMPONENT(Turntable);

// "marvek" is models/cast/marvek.glb. Empty when there is none.
std::string findFile(const std::filesystem::path& folder, const std::string& name) {
    std::error_code none;
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder, none))
        if (file.path().stem() == name || file.path().lexically_relative(folder) == name)
            return file.path().lexically_relative(folder);
    return "";
}

bool thereIsNo(const std::string& what) { return std::fprintf(stderr, "there is no %s\n", what.c_str()), false; }

void placeCamera(Vector3 middle, float size) {
    Object* eye = makeObject("Camera");
    auto* camera = eye->add<Camera>();
    camera->view = 45, camera->nearest = size * 0.02f;
    eye->setPosition(middle + Vector3(0, size * 0.25f, -size * 1.35f));
    eye->setRotation(lookRotation(middle - eye->position()));
    eye->add<Listener>();
    auto* daylight = makeObject("Daylight")->add<Daylight>();
    daylight->hazeStart = 1000;
    daylight->zenith = {0.16f, 0.28f, 0.36f};   // calm, so that all colours show
    daylight->middle = {0.3f, 0.44f, 0.5f};
    daylight->horizon = {0.42f, 0.52f, 0.54f};
}

}   // namespace

// What is shown follows its files while they are edited.
void Program::followFiles() {
    if (steps_ % 20 != 0) return;
    auto last = std::filesystem::file_time_type::min();
    std::error_code none;
    for (const auto& file : std::filesystem::recursive_directory_iterator(files / "scenes/templates", none))
        last = std::max(last, file.last_write_time(none));
    if (std::exchange(changed_, last) != last && steps_ > 0) show(*option("show"));
}

bool Program::show(const std::string& what) {
    const std::size_t space = what.find(' ');
    const std::string kind = what.substr(0, space), name = what.substr(space + 1);
    world_->addScene("Show", "[]");
    world_->loadScene("Show");
    world_->forgetTemplates();
    Object* shown = makeObject("Shown");
    if (kind == "model" || kind == "clip") {
        const std::size_t colon = name.find(':');
        const std::string file = findFile(assets / "models", name.substr(0, colon));
        if (file.empty()) return thereIsNo(what);
        Object* thing = makeObject("Thing");
        auto* model = thing->add<Model>();
        model->file = file;
        model->material.look = Look::Actor;
        auto* player = thing->add<ClipPlayer>();
        const Bounds bounds = model->bounds();
        shown->setPosition(bounds.center());   // much has its origin at one end
        thing->setParent(shown);
        shown->setAngles({0, 150, 0});
        auto* turntable = shown->add<Turntable>();
        turntable->player = player, turntable->stays = kind == "clip";
        const Vector3 size = bounds.size();   // what is long has to turn in an upright picture
        placeCamera(bounds.center(), std::max({1.6f * std::hypot(size.x, size.z), size.y, 0.1f}));
        if (kind == "clip" && colon != name.npos) {
            const std::string clip = name.substr(colon + 1);
            (*player)[clip].wrap = Wrap::Loop;
            player->play(clip);
        }
    } else if (kind == "effect") {
        Object* original = world_->templateNamed(name);
        if (!original) return false;
        clone(original)->setParent(shown);
        shown->add<Turntable>();
        placeCamera({0, 0.5f, 0}, 2.8f);
    } else if (kind == "sound") {
        placeCamera(zero, 1);
        auto* source = shown->add<SoundSource>();
        source->sound = Sound(name);
        if (findFile(assets / "sounds", name).empty()) return thereIsNo(what);
        source->play();
        std::printf("%s: %.2f s\n", name.c_str(), double(source->sound.length()));
    } else if (kind == "layout") {
        shown->add<ScreenRoot>();
        Object* original = world_->templateNamed(name);
        if (!original) return false;
        clone(original)->setParent(shown);
    } else {
        return (game_.show && game_.show(kind, name)) || thereIsNo(what);
    }
    return true;
}

}   // namespace engine
