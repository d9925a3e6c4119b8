#pragma once

#include "engine.h"

#include <typeinfo>

using namespace engine;

// Each names a template: Revive is made from popups/PopUp-Revive.
enum class Popup {
    CharacterTokenNotification,
    DailyChallengeNotification,
    Eula,
    FacebookLoginGift,
    FreePowerUp,
    FreeSkinViaAd,
    FullyUpgrade,
    HeadStart,
    InsufficientCurrency,
    LevelUp,
    MainMenu,
    MissionInfo,
    MissionNotification,
    MysteryBoxReward,
    MysteryBoxTimer,
    NewRider,
    WelcomeBack,
    PleaseWait,
    PromotionalOffer,
    QuitGame,
    RateusPanel,
    Revive,
    Share,
    SkipFTUE
};

// What all popups share.
class PopUpBase : public Component {
public:
    // Nearly all are equal, and the newest takes the screen. Only a template that wants it otherwise says so.
    FIELD(float, priorityOrder) = 10;
    FIELD(bool, forceOrderbyPriority) = true;   // false: it waits until none is shown

    FIELD(float, shownFor);   // seconds; 0: until somebody closes it

    std::string callbackTag;   // by which others recognise the shown popup
    int creationOrder = 0;

    void ClosePopup(bool isImmediate = false);
    void onShown();
    MESSAGE(OnButton_ClosePopupBase)() { ClosePopup(); }

private:
    Task closeInTime();
    bool wasRead = false;
};

// Shows one popup at a time; the others wait hidden in the queue.
class PopupManager : public Component {
public:
    STATIC(Ref<PopupManager>, _instance);
    static Ref<PopupManager> GetInstance() { return _instance; }

    bool PopupActive() const { return currentActivePopup; }
    bool isEmpty() const { return popupQueue.empty(); }   // none is shown, and none waits
    std::string ActivePopupTag() const;                   // empty while none is shown
    // What goes by itself leaves the screen free.
    bool blocks() const { return PopupActive() && currentActivePopup->shownFor == 0; }

    // Keep what it returns only until the popup closes, and only as a Ref. Null: it had nothing to show, and has
    // closed.
    template<class T> Ref<T> ActivatePopUp(Popup popup, const std::string& tag = "") {
        const Ref<PopUpBase> created = create(popup, tag);
        return created ? created->template get<T>() : nullptr;
    }
    template<class T> void ClosePopup() {
        for (const Ref<PopUpBase>& popup : std::vector(popupQueue))
            if (is<T>(popup)) popup->ClosePopup(true);
    }
    template<class T> Ref<T> GetPopup() const {
        for (const Ref<PopUpBase>& popup : popupQueue)
            if (is<T>(popup)) return popup->template get<T>();
        return nullptr;
    }
    template<class T> bool GetPopupActive() const { return is<T>(currentActivePopup); }

    void DeactivatePopup(PopUpBase* popup);
    void DeactivatePopup();   // the shown one
    void closeNotices();      // all that would go by themselves

    void onCreate() override;
    void onFrame() override;   // notices wait while a prize is shown

private:
    // Of exactly this class, not of one made from it.
    template<class T> static bool is(const Ref<PopUpBase>& popup) { return popup && typeid(*popup.get()) == typeid(T); }

    Ref<PopUpBase> create(Popup popup, const std::string& tag);
    void ActivateNextPopup();
    void sort();

    std::vector<Ref<PopUpBase>> popupQueue;
    bool forceOrderbyPriority = false;
    Ref<PopUpBase> currentActivePopup;
    int count = 0;
};
