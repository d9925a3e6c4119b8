// Loads all that the game's files hold and names each fault. Nothing of it comes to life.
#include "app/program.h"
#include "core/json.h"
#include "picture/model.h"
#include "stage/animation.h"
#include "stage/model.h"
#include "widgets/controls.h"
#include "widgets/label.h"

#include <cstdio>
#include <fstream>

namespace engine {

namespace {

void checkParts(const Object& object, const std::filesystem::path& assets, const Interface& interface) {
    const auto checkSprite = [&](const Component& user, const std::string& name) {
        if (!name.empty() && !interface.sprites.has(name))
            logProblem(user.object->path() + ": there is no sprite " + name);
    };
    for (const Sprite* sprite : object.getAllInChildren<Sprite>(Hidden::Include)) checkSprite(*sprite, sprite->sprite);
    for (const Content* content : object.getAllInChildren<Content>(Hidden::Include))
        checkSprite(*content, content->icon);
    for (const Label* label : object.getAllInChildren<Label>(Hidden::Include))
        if (!interface.fonts.has(label->font)) logProblem(label->object->path() + ": there is no font " + label->font);
    for (const Model* model : object.getAllInChildren<Model>(Hidden::Include)) {
        for (const std::string& file : {model->file.empty() ? "" : "models/" + model->file, model->material.texture})
            if (!file.empty() && !std::filesystem::exists(assets / file))
                logProblem(model->object->path() + ": there is no file " + file);
        if (!model->part.empty() && model->body() && model->body()->part(model->part) < 0)
            logProblem(model->object->path() + ": " + model->file + " has no part " + model->part);
    }
    for (Animation* animation : object.getAllInChildren<Animation>(Hidden::Include)) {
        animation->check();
        if (animation->object->get<Animation>() != animation)
            logProblem(animation->object->path() + ": only the first of its animations is seen");
    }
}

// All objects of a scene, also those that stand in files of their own.
Json objectsOf(const std::filesystem::path& file, const std::filesystem::path& scenes) {
    std::ifstream in(file);
    const std::string text(std::istreambuf_iterator<char>(in), {});
    Json found = Json::array(), all = Json::array();
    parseJson(text, file.string(), found);
    for (const Json& one : found) {
        const Json more =
            one.is_string() ? objectsOf(scenes / (one.get<std::string>() + ".json"), scenes) : Json::array({one});
        all.insert(all.end(), more.begin(), more.end());
    }
    return all;
}

}   // namespace

int Program::check() {
    std::error_code none;
    int count = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(files / "scenes", none)) {
        if (file.path().extension() != ".json" || file.path().filename() == "game.json") continue;
        ++count;
        const std::string name = file.path().lexically_relative(files / "scenes/templates").replace_extension();
        const bool isScene = file.path().parent_path() == files / "scenes";
        if (name.starts_with("..") && !isScene) continue;   // a part of one
        if (isScene) world_->addTemplate(name, Json{{"children", objectsOf(file.path(), files / "scenes")}}.dump());
        if (const Object* object = world_->templateNamed(name)) checkParts(*object, assets, *interface_);
    }
    if (game_.check) game_.check();
    std::printf("%d files, %zu faults\n", count, world_->reports().size());
    return !world_->reports().empty();
}

}   // namespace engine
