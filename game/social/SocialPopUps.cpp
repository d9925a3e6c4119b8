#include "social/SocialPopUps.h"

#include "base/Globals.h"
#include "social/LoginReward.h"
#include "social/SocialScreens.h"

COMPONENT(FaceBookLogingGift);
COMPONENT(LoginGift);
COMPONENT(ErrorPopUpShare);

void LoginGift::onEnable() {
    const auto gift = LoginReward::gift();
    const auto write = [](const Ref<Label>& label, const std::string& number) {
        if (label) label->text = "x" + number;
    };
    if (!gift) return object->setActive(false);
    write(CoinsCurrentCoins, std::to_string(gift->GetPrice_Int(CurrencyPricingTool::Coins)));
    write(Revive_btn_CurrentPremiumCoins, std::to_string(gift->GetPrice_Int(CurrencyPricingTool::Gems)));
    write(ScoreBooster_freeTokensLabel, gift->Extra_1());
}

void FaceBookLogingGift::OnButton_Ok() {
    const auto then = accepted;
    ClosePopup();
    if (then) then();
}

void ErrorPopUpShare::OnButton_Yes() {
    const SocialNetwork::Post again = post;
    ClosePopup();
    SocialScreens::instance->share(again);
}
