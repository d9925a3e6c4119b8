#include "world/SceneObject.h"

#include "run/GameManager.h"
#include "stage/model.h"

#include <algorithm>

COMPONENT(SceneObject);

void SceneObject::onCreate() {
    InfiniteObject::onCreate();
    objectType = ObjectType::Scene;
}

void SceneObject::activate() {
    InfiniteObject::activate();
    for (Model* model : object->getAllInChildren<Model>()) model->setEnabled(true);   // the menu's yard hides some
    const auto show = [](const Decorations& decorations, std::initializer_list<Festival> days) {
        const bool isDay = std::find(days.begin(), days.end(), GameManager::instance->activeFestival) != days.end();
        for (const auto& decoration : decorations) decoration->setActive(isDay);
    };
    show(flags, {Festival::IndependenceDay, Festival::RepublicDay});
    show(birthdayDecorations, {Festival::IndependenceDay});
    show(janmashtamiDecorations, {Festival::Janmasthami});
    show(holiDecorations, {Festival::Holi});
    show(ganeshaDecorations, {Festival::Ganesha});
}
