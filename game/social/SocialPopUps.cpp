#include "social/SocialPopUps.h"

#include "plugins/online/PricingPlugin.h"
#include "run/Globals.h"
#include "social/SocialScreens.h"

COMPONENT(FaceBookLogingGift);
COMPONENT(LoginGiftCoins);
COMPONENT(ErrorPopUpShare);

void FaceBookLogingGift::onEnable() {
    const auto gift = PricingPlugin::GetItem("FB_REWARD");
    if (!gift) return ClosePopup();
    CoinsCurrentCoins->text = "x" + std::to_string(gift->GetPrice_Int(CurrencyPricingTool::Coins));
    Revive_btn_CurrentPremiumCoins->text = "x" + std::to_string(gift->GetPrice_Int(CurrencyPricingTool::Gems));
    ScoreBooster_freeTokensLabel->text = "x" + gift->Extra_1();
}

void FaceBookLogingGift::OnButton_Ok() {
    const auto then = accepted;
    ClosePopup();
    then();
}

void LoginGiftCoins::onEnable() {
    const auto gift = PricingPlugin::GetItem("FB_REWARD");
    coins->text = gift ? "+" + std::to_string(gift->GetPrice_Int(CurrencyPricingTool::Coins)) : "";
}

void ErrorPopUpShare::OnButton_Yes() {
    const SocialNetwork::Post again = post;
    ClosePopup();
    SocialScreens::instance->share(again);
}
