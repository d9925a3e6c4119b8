#include "world/SceneObject.h"

COMPONENT(SceneObject);

void SceneObject::onCreate() {
    InfiniteObject::onCreate();
    objectType = ObjectType::Scene;
}

void SceneObject::onEnable() {
    for (Decorations* group :
         {&flags, &birthdayDecorations, &janmashtamiDecorations, &holiDecorations, &ganeshaDecorations})
        for (const auto& decoration : *group) decoration->setActive(false);
}
