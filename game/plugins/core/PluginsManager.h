#pragma once

#include "plugins/core/Util.h"
#include "plugins/online/GameVariableAPI.h"

#include "engine.h"

// The root of the service suite. It carries the suite's tasks and hears the phone, and through it the game reads
// whatever a server may replace.
class PluginsManager : public Component {
public:
    STATIC(Ref<PluginsManager>, _instance);
    STATIC(bool, hasInitilized) = false;
    STATIC(std::string, gameId);
    STATIC(bool, isBuildVersionChanged) = false;   // since the last start; true for the first one
    STATIC(bool, IsApplicationQuit) = false;

    STATIC(Event<bool>, OnApplicationPaused);   // also, with true, when the game ends
    STATIC(Event<>, onBuildVersionChanged);
    STATIC(Event<const std::string&>, onDeepLinkActivated);   // an address that opens the game
    STATIC(Event<const std::string&>, onGPGSUserInfoFetched);

    // Remote values, by their exact names; an empty text when there is none.
    static std::string GetVariableValue(const std::string& variableName);
    template<class T> static T GetVariableValue(const std::string& variableName, T otherwise) {
        return Util::ConvertStringTo(GetVariableValue(variableName), otherwise);
    }
    // Remote data files: the one that a server sent last, else the one that is packed with the game.
    static std::string GetFileData(const std::string& fileName, bool isLocalFileEncrypted = false);

    // What came with pictures: the news, and the inbox's rewards.
    static void GetNewsFeedList(GameVariableAPI::OnNewsFeedDownload callBack, bool shouldLoadImagesInMemory);
    static void DestroyNewsFeedListImages();
    static void DestroyRewardListImages();

    static std::string GetGameId();
    static bool CheckIfBuildVersionChanged();
    static void DeleteQxPluginsData();   // what servers sent; it is fetched afresh

    void onCreate() override;
    void onAppPause(bool paused) override;
    void onAppQuit() override;
    void onDestroy() override;
    MESSAGE(onDeepLinkActivated_Internal)(const std::string& url);
    MESSAGE(OnAndroidNativeDialogClicked)(const std::string& data);
    MESSAGE(OnGPGSUserInfoFetched)(const std::string& data);
};
