#include "startup/Splash.h"

#include "app/run.h"
#include "social/GPGSManager.h"
#include "startup/BGImageManager.h"
#include "startup/QxPermissionPlugin.h"

COMPONENT(LoadMainSceneFromSplash);

static constexpr int mainScene = 4;   // in game.json

void LoadMainSceneFromSplash::onCreate() { GPGSManager::Init(); }
void LoadMainSceneFromSplash::onStart() { startTask(LoadNextScene()); }

Task LoadMainSceneFromSplash::LoadNextScene() {
    const double end = gameTime() + time;
    co_await until([&] { return gameTime() >= end || !fingers().empty(); });
    BGImageManager::HideAndDestroyImage();
    if (QxPermissionPlugin::game)
        QxPermissionPlugin::game->activate = true;
    else
        loadScene(mainScene);
}
