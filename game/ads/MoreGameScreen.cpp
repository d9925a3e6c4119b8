#include "ads/MoreGameScreen.h"

#include "base/Globals.h"
#include "base/Utility.h"
#include "stage/stage.h"
#include "ui/LeadsBack.h"
#include "ui/fillGrid.h"

namespace QxMoreGames {

COMPONENT(MoreGameScreen);
COMPONENT(MoreGameScreenNew);

namespace {

QxMoreGameManger& manager() { return *QxMoreGameManger::instance; }

void showPicture(const Object& card, const picture::Image& image) {
    const auto picture = card.child("Picture")->get<Picture>();
    picture->setEnabled(!image.rgba.empty());
    if (Stage* stage = Stage::current(); stage && picture->isEnabled()) picture->setTexture(stage->texture(image));
}

Color orElse(Color wanted, Color usual) { return wanted == StructGameInfo::unset ? usual : wanted; }

// With a sign that can be seen on it.
void paint(const Object& button, Color ground) {
    constexpr Color white, ink{0.23f, 0.24f, 0.48f};
    const float brightness = ground.r * 0.3f + ground.g * 0.6f + ground.b * 0.1f;
    button.child("Ground")->get<Sprite>()->color = ground;
    button.child("Icon")->get<Sprite>()->color = brightness > 0.6f ? ink : white;
}

}   // namespace

void MoreGameScreen::onCreate() { cards->onCentered.add(this, &MoreGameScreen::OnCenter); }

void MoreGameScreen::onEnable() {
    const auto& games = manager().GameInfoList;
    if (games.empty()) return;
    const int count = int(games.size());
    fillGrid(*cards->object, card, count);
    fillGrid(*dots, dot, count > 1 ? count : 0);
    for (const auto& arrow : arrows) arrow->setActive(count > 1);
    for (int i = 0; i < count; ++i) fillCard(*cards->object->child(std::size_t(i)), games[std::size_t(i)]);
    if (count == 0) return;
    callLater(0, [this] {   // when the list has begun
        Object* first = cards->object->child(std::size_t(manager().CurrentSelMoreGameIndex));
        cards->object->getInParents<ScrollView>()->setPosition({-first->localPosition().x, 0});
        cards->centered = {};
        cards->center(first);
    });
}

void MoreGameScreen::fillCard(const Object& one, const StructGameInfo& game) const {
    showPicture(one, game.GetBannerImage());
    one.child("Ad")->setActive(game.m_bShowAd);
    const Object& open = *one.child("Open");
    open.get<Button>()->number = int(one.siblingIndex());
    open.child("Ground")->get<Sprite>()->color = orElse(game.m_DownloadBtnColor, usual);
    Label& words = *open.child("Text")->get<Label>();
    words.text = game.m_DownloadBtnTxt.empty() ? Globals::GetText("UI_Play") : game.m_DownloadBtnTxt;
    words.color = orElse(game.m_DownloadBtnTxtColor, Color());
}

void MoreGameScreen::OnCenter(Object* child) {
    centered = int(child->siblingIndex());
    const StructGameInfo& game = manager().GameInfoList.at(std::size_t(centered));
    for (const auto& arrow : arrows) paint(*arrow, orElse(game.m_ArrowColor, usual));
    paint(*closeButton, orElse(game.m_CloseBtnColor, usual));
    for (const Object* each : dots->children())
        each->get<Sprite>()->color = int(each->siblingIndex()) == centered
                                         ? orElse(game.m_DotSelectedColor, usual)
                                         : orElse(game.m_DotUnSelectedColor, usualDot);
}

// Past the last comes the first again.
void MoreGameScreen::ScrollToNext(int way) {
    const int count = int(manager().GameInfoList.size());
    cards->center(cards->object->child(std::size_t((centered + way + count) % count)));
    manager().SetMoreGameShown(centered);
}

void MoreGameScreen::OnButton_Open(int index) { manager().GameInfoList.at(std::size_t(index)).open(); }
void MoreGameScreen::OnButton_Back() { LeadsBack::back(); }

// The first game only names the gift.
void MoreGameScreenNew::onEnable() {
    const auto& games = manager().GameInfoList_new;
    if (games.empty()) return;
    gift->setActive(games.front().m_NewMoreGames);
    rewardValue->text = "+" + std::to_string(games.front().m_RewardValue);
    fillGrid(*rows, row, int(games.size()));
    for (std::size_t i = 0; i < games.size(); ++i) {
        const Object& one = *rows->child(i);
        rows->child(i)->setActive(i > 0 && games[i].m_NewMoreGames);
        one.child("Name")->get<Label>()->text = games[i].m_GameName;
        one.child("Get")->setActive(!games[i].isInstalled());
        showPicture(one, games[i].GetIconImage());
    }
    rows->get<Grid>()->reposition();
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
