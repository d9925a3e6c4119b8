#include "store/VideoItem.h"

#include "ui/VideoOffer.h"

COMPONENT(VideoItem);

bool VideoItem::isOffered() const { return videoMoney(placement).amount > 0 && hasVideo(placement); }

void VideoItem::show() {
    const VideoMoney money = videoMoney(placement);
    object->setActive(isOffered());
    picture->sprite = money.tokens ? "shop_revive" : "coins_pile";
    amount->text = "+" + std::to_string(money.amount);
}

void VideoItem::OnButton_Watch() { offerVideo(placement); }
