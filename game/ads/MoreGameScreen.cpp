#include "ads/MoreGameScreen.h"

#include "base/Utility.h"
#include "plugins/online/QxImageUtil.h"
#include "stage/stage.h"
#include "ui/LeadsBack.h"

namespace QxMoreGames {

COMPONENT(MoreGameScreen);
COMPONENT(MoreGameScreenNew);

namespace {

QxMoreGameManger& manager() { return *QxMoreGameManger::instance; }

void showPicture(Object& card, const picture::Image& image) {
    if (Stage* stage = Stage::current(); stage && !image.rgba.empty())
        card.child("Picture")->get<Picture>()->setTexture(stage->texture(image));
}

// As many as are needed, made from one template.
void fill(Object& parent, const Ref<Object>& part, std::size_t count) {
    while (parent.children().size() < count) clone(part, &parent);
    for (std::size_t i = 0; i < parent.children().size(); ++i) parent.children()[i]->setActive(i < count);
}

}   // namespace

void MoreGameScreen::onCreate() { cards->onCentered.add(this, &MoreGameScreen::OnCenter); }

void MoreGameScreen::onEnable() {
    const auto& games = manager().GameInfoList;
    fill(*cards->object, card, games.size());
    fill(*dots, dot, games.size() > 1 ? games.size() : 0);
    for (const auto& arrow : arrows) arrow->object->setActive(games.size() > 1);
    for (std::size_t i = 0; i < games.size(); ++i) {
        Object& one = *cards->object->children()[i];
        showPicture(one, games[i].feed.GetBannerImage());
        Object& button = *one.child("Open");
        button.get<Button>()->number = int(i);
        button.get<Sprite>()->color = games[i].m_DownloadBtnColor;
        Label& words = *button.child("Text")->get<Label>();
        words.text = games[i].m_DownloadBtnTxt, words.color = games[i].m_DownloadBtnTxtColor;
    }
    if (!games.empty()) cards->center(cards->object->children()[std::size_t(manager().CurrentSelMoreGameIndex)]);
}

void MoreGameScreen::OnCenter(Object* child) {
    const auto& all = cards->object->children();
    centered = int(std::find(all.begin(), all.end(), child) - all.begin());
    const StructGameInfo& game = manager().GameInfoList.at(std::size_t(centered));
    for (const auto& arrow : arrows) arrow->color = game.m_ArrowColor;
    closeButton->color = game.m_CloseBtnColor;
    for (std::size_t i = 0; i < dots->children().size(); ++i)
        dots->children()[i]->get<Sprite>()->color =
            int(i) == centered ? game.m_DotSelectedColor : game.m_DotUnSelectedColor;
}

// Past the last comes the first again.
void MoreGameScreen::ScrollToNext(int way) {
    const int count = int(manager().GameInfoList.size());
    cards->center(cards->object->children()[std::size_t((centered + way + count) % count)]);
    manager().SetMoreGameShown(centered);
}

void MoreGameScreen::OnButton_Open(int index) { manager().GameInfoList.at(std::size_t(index)).open(); }
void MoreGameScreen::OnButton_Back() { LeadsBack::back(); }

// The list's first game only names the reward.
void MoreGameScreenNew::onEnable() {
    const auto& games = manager().GameInfoList_new;
    if (games.empty()) return;
    rewardValue->text = "+" + std::to_string(games.front().m_RewardValue);
    fill(*rows, row, games.size() - 1);
    for (std::size_t i = 1; i < games.size(); ++i) {
        Object& one = *rows->children()[i - 1];
        one.get<Button>()->number = int(i);
        one.child("Name")->get<Label>()->text = games[i].m_GameName;
        one.child("Get")->setActive(!games[i].isInstalled());
        showPicture(one, QxImageUtil::GetImageFromUrl(games[i].m_IconImageName));
    }
}

void MoreGameScreenNew::onAppFocus(bool focused) {
    if (focused && object->isActiveInScene()) onEnable();
}

void MoreGameScreenNew::onFrame() {
    const bool due = manager().CanGiveReward();
    rewardButton->setActive(due);
    timerText->object->setActive(!due);
    if (!due) timerText->text = Utility::FormattedTime(manager().secondsToReward());
}

void MoreGameScreenNew::OnRewardButton() { manager().GiveReward(); }
void MoreGameScreenNew::OnButton_Open(int index) { manager().GameInfoList_new.at(std::size_t(index)).open(); }
void MoreGameScreenNew::OnButton_Back() { LeadsBack::back(); }

}   // namespace QxMoreGames
