#include "ui/PopupManager.h"

#include "ui/GUIManager.h"
#include "ui/TooEarly.h"

#include <algorithm>

COMPONENT(PopUpBase);
COMPONENT(PopupManager);

void PopUpBase::ClosePopup(bool) {
    if (shownFor == 0) TooEarly::guard();   // what it has covered wants to be seen
    PopupManager::GetInstance()->DeactivatePopup(this);
}

// By itself, also while the run is paused.
void PopUpBase::onShown() {
    if (shownFor <= 0) return TooEarly::guard();   // he may still press for what it covers
    if (wasRead) return ClosePopup();              // before it gave way to another
    restartTask(closeInTime());
}

Task PopUpBase::closeInTime() {
    const float enough = std::min(1.5f, shownFor);
    co_await realSeconds(enough);
    wasRead = true;
    co_await realSeconds(shownFor - enough);
    ClosePopup();
}

void PopupManager::onCreate() {
    if (_instance) return object->destroy();   // a scene that is shown again brings another one
    _instance = this;
    keepAcrossScenes(object);
}

std::string PopupManager::ActivePopupTag() const { return PopupActive() ? currentActivePopup->callbackTag : ""; }

Ref<PopUpBase> PopupManager::create(Popup popup, const std::string& tag) {
    const Ref<Object> original = templateNamed("popups/PopUp-" + std::string(nameOf(popup)));
    original->setActive(false);   // hidden until its turn comes
    const Ref<PopUpBase> created = clone(original, findObject("Popups"))->get<PopUpBase>();
    created->callbackTag = tag;
    created->creationOrder = ++count;
    forceOrderbyPriority = created->forceOrderbyPriority;
    popupQueue.push_back(created);
    ActivateNextPopup();
    return created;
}

// A notice, while a prize is shown.
static bool waits(const Ref<PopUpBase>& popup) {
    return popup->shownFor > 0 && GUIManager::instance && GUIManager::instance->isPrizeShown();
}

void PopupManager::onFrame() {
    if (PopupActive() && waits(currentActivePopup))
        std::exchange(currentActivePopup, nullptr)->object->setActive(false);
    if (!PopupActive()) ActivateNextPopup();
}

void PopupManager::ActivateNextPopup() {
    std::erase(popupQueue, nullptr);   // some may have gone with their scene
    if (popupQueue.empty() || (PopupActive() && !forceOrderbyPriority)) return;
    if (std::exchange(forceOrderbyPriority, false)) sort();
    const auto next = std::ranges::find_if_not(popupQueue, waits);
    currentActivePopup = next == popupQueue.end() ? nullptr : *next;
    if (currentActivePopup) currentActivePopup->object->setActive(true);
    if (currentActivePopup) currentActivePopup->onShown();   // some close themselves at once
}

// The shown popup gives way to an equal, and begins anew if it stays.
void PopupManager::sort() {
    if (PopupActive()) currentActivePopup->object->setActive(false);
    std::ranges::stable_sort(popupQueue, std::greater(), [&](const Ref<PopUpBase>& popup) {
        return popup->priorityOrder - (popup == currentActivePopup ? 1 : 0);
    });
}

void PopupManager::DeactivatePopup(PopUpBase* popup) {
    if (popup == currentActivePopup) return DeactivatePopup();
    if (std::erase(popupQueue, popup) > 0) popup->object->destroyNow();
}

// The shown one last, so that no other appears for it.
void PopupManager::closeNotices() {
    for (const Ref<PopUpBase>& popup : std::vector(popupQueue.rbegin(), popupQueue.rend()))
        if (popup && popup->shownFor > 0) popup->ClosePopup();
}

void PopupManager::DeactivatePopup() {
    const Ref<PopUpBase> closed = std::exchange(currentActivePopup, nullptr);
    if (closed) {
        std::erase(popupQueue, closed);
        closed->object->destroyNow();
    }
    ActivateNextPopup();
}
