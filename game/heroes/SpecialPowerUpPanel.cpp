#include "heroes/SpecialPowerUpPanel.h"

#include "app/run.h"
#include "base/Globals.h"
#include "base/Goods.h"
#include "base/Utility.h"
#include "heroes/CharacterManager.h"
#include "heroes/Shelf.h"
#include "ui/AudioManager.h"
#include "ui/Buttons.h"
#include "ui/CountUp.h"
#include "ui/GUIClickEventReceiver.h"
#include "ui/Reward.h"

#include <algorithm>

COMPONENT(SelectableCard);
COMPONENT(SpecialPowerUpPanel);

static const ClickActions actions{
    {ClickType::UpgradeSpecialPowerUp, [](auto&) { SpecialPowerUpPanel::instance->UpgradeCurrentItem(); }},
};

void SelectableCard::show(const Selectable& what, bool inView) {
    paint(*object, inView ? "Gold" : "card");
    image->sprite = what.picture;
    cost->setActive(!what.owned && !what.comingSoon && !what.inUse);
    currency->sprite = spriteOf(what.price.currency);
    amount->text = std::to_string(what.price.amount);
    used->setActive(what.inUse);
}

// --- Tabs and cards ---

void SpecialPowerUpPanel::onCreate() {
    instance = this;
    CharacterManager::instance->onNewLook.add(this, &SpecialPowerUpPanel::onNewLook);
}

void SpecialPowerUpPanel::onNewLook() {
    if (object->isActiveInScene()) UpdatePanelDetails();
}

void SpecialPowerUpPanel::onEnable() {
    const int last = inView;
    EnablePanel(activePanel);
    if (last >= 0) OnButton_Card(last);
    startTask(followNetwork());
}

// With it come and go the videos that lend things.
Task SpecialPowerUpPanel::followNetwork() {
    for (;; UpdatePanelDetails()) co_await until([was = app().online.load()] { return app().online != was; });
}

void SpecialPowerUpPanel::onFrame() {
    if (!lent->isActive()) return;
    const std::int64_t left = selectable(activePanel, inView).lentFor;
    lent->child("Left")->get<Label>()->text = Utility::FormattedTime(left);
    if (left == 0) UpdatePanelDetails();
}

void SpecialPowerUpPanel::EnablePanel(SelectableType panel) {
    activePanel = panel;
    inView = inUse(panel);
    celebration->setActive(false);
    for (std::size_t i = 0; i < tabs.size(); ++i) showTab(*tabs[i], i == std::size_t(panel));
    fillGrid(*shelf->content(), card, countOf(panel));
    shelf->margins = Vector2(std::max((shelf->size.x - roomOf(*shelf->content()).size().x) / 2, 12.f));
    for (const auto& arrow : arrows) arrow->setActive(countOf(panel) > 1);
    UpdatePanelDetails();
    callLater(0, [this] { shelf->setPosition(placeOfRow()); });   // at once, when the row has begun
}

void SpecialPowerUpPanel::OnButton_Card(int index) {
    inView = index;
    UpdatePanelDetails();
}

void SpecialPowerUpPanel::OnButton_Step(int way) {
    const int count = countOf(activePanel);
    OnButton_Card((inView + way + count) % count);
}

void SpecialPowerUpPanel::UpdatePanelDetails() {
    const Selectable what = selectable(activePanel, inView);
    showCards();
    showInView(what);
    showButtons(what);
}

void SpecialPowerUpPanel::showCards() {
    const auto& cards = shelf->content()->children();
    const int count = countOf(activePanel);
    for (int i = 0; i < count; ++i)
        cards[std::size_t(i)]->get<SelectableCard>()->show(selectable(activePanel, i), i == inView);
    shelf->springTo({placeOfRow(), 0});
}

// The row rests so that the card in view is seen, and no gap opens at its ends.
Vector2 SpecialPowerUpPanel::placeOfRow() const {
    const Object& row = *shelf->content();
    const float width = row.get<Grid>()->cellWidth * float(countOf(activePanel));   // also while a card is pressed
    const float free = std::max(width - shelf->size.x, 0.f) / 2;
    return {clamp(-row.child(std::size_t(inView))->localPosition().x, -free, free), 0};
}

// --- The one in view ---

void SpecialPowerUpPanel::showInView(const Selectable& what) {
    figure->models = what.models;
    figure->get<RiderView>()->face(what.levels > 0 ? 245 : 200);   // things look best from the side
    const CharacterType rider = activePanel == SelectableType::characters
                                    ? CharacterType(inView)
                                    : CharacterManager::instance->CurrentSelChar();
    BG->sprite = "home_" + CharacterManager::pictureName(rider);
    displayName->text = what.name;
    description->text = what.description;

    badges->setActive(!what.owned && !what.comingSoon && what.badgesNeeded > 0);
    if (badges->isActive()) badge->sprite = Reward{Reward::Type::CAP, 1, rider}.picture();
    progress->value = what.badgesNeeded > 0 ? float(what.badges) / float(what.badgesNeeded) : 0.f;
    progressLabel->text = std::to_string(what.badges) + "/" + std::to_string(what.badgesNeeded);

    const std::string brings = Globals::GetText(good(what.brings).name);
    perk->setActive(!brings.empty());
    powerupImage->sprite = good(what.brings).picture;
    powerupDesc->text = Globals::GetText("INCREASE FREQUENCY OF", brings);

    levels->setActive(what.levels > 0);
    const auto& marks = levels->child("Marks")->children();
    for (std::size_t i = 0; i < marks.size(); ++i) {
        marks[i]->setActive(int(i) < what.levels);
        marks[i]->get<Sprite>()->sprite = int(i) < what.level ? "pip_on" : "pip_off";
    }
    duration->text = Globals::GetText("UI_Seconds", std::to_string(int(what.duration)));
    if (what.nextDuration > what.duration)
        duration->text += " + " + std::to_string(int(what.nextDuration) - int(what.duration));
}

void SpecialPowerUpPanel::showButtons(const Selectable& what) {
    const bool upgradable = what.owned && what.level < what.levels;
    selectButton->setActive(what.usable() && !what.inUse);
    chosenMark->setActive(what.inUse);
    comingSoonPatch->setActive(!what.owned && what.comingSoon);
    buyButton->setActive(!what.owned && !what.comingSoon && (what.lentFor == 0 || what.inUse));
    buyButton->get<PriceTag>()->show(what.price);
    freeSkinViaAdButton->setActive(!what.videos.empty());
    freeSkinViaAdButton->child("Text")->get<Label>()->text = what.videos;
    freeSkinViaAdButton->child("Trial")->get<Label>()->text = what.trial;
    lent->setActive(what.lentFor > 0);
    upgradeButton->setActive(upgradable);
    upgradeButton->get<PriceTag>()->show(what.nextLevel);
}

// --- Buying and choosing ---

// While another finger rests on the glass, no power-up is chosen or unlocked.
static bool isByMistake(SelectableType tab) { return tab >= SelectableType::hoverBoard && fingers().size() > 1; }

void SpecialPowerUpPanel::SelectCurrentItem() {
    if (isByMistake(activePanel)) return;
    if (!selectable(activePanel, inView).usable()) return;
    choose(activePanel, inView);
    UpdatePanelDetails();
}

void SpecialPowerUpPanel::BuyCurrentItem() {
    if (isByMistake(activePanel)) return;
    if (unlock(activePanel, inView)) celebrate();
    UpdatePanelDetails();
}

void SpecialPowerUpPanel::OnButton_Watch() { watchFor(activePanel, inView); }

void SpecialPowerUpPanel::UpgradeCurrentItem() {
    if (upgrade(activePanel, inView)) AudioManager::instance->playSoundEffect(SoundEffects::PowerUpSoundEffect);
    UpdatePanelDetails();
}

void SpecialPowerUpPanel::celebrate() {
    celebration->setActive(false);
    celebration->setActive(true);
    AudioManager::instance->playSoundEffect(SoundEffects::LevelUp);
    figure->get<RiderView>()->play("Cheer", 3);
}
