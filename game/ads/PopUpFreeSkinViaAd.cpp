#include "ads/PopUpFreeSkinViaAd.h"

#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "heroes/HeroScreens.h"

COMPONENT(PopUpFreeSkinViaAd);

void PopUpFreeSkinViaAd::onEnable() {
    const auto offered = FreeSkinViaAdManager::instance->firstOffered();
    if (!offered) return ClosePopup();
    skin = *offered;
    const auto* rider = std::get_if<CharacterType>(&skin);
    const auto* bike = std::get_if<BikeType>(&skin);
    picture->sprite =
        rider ? "face_" + CharacterManager::pictureName(*rider) : "bike_" + std::to_string(int(*bike) + 1);
    freeSkinText->text = Globals::GetText(
        "FREESKIN", rider ? CharacterManager::GetCharacterName(*rider) : CharacterManager::GetBikeName(*bike));
    videos->text = FreeSkinViaAdManager::instance->DisplayWatchedAd(skin);
}

void PopUpFreeSkinViaAd::GoBtn() {
    std::visit([](auto one) { HeroScreens::instance->openGarage(one); }, skin);
    FirebaseAnalyticsManager::SendAnalyticEvent_HomeTap(A_HomeTap::Me);
    ClosePopup();
}
