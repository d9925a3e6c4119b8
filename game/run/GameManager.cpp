// The life of a run: menu, start, retry, and back to the menu.
#include "run/GameManager.h"

#include "ads/FreePowerUpPopUp.h"
#include "app/options.h"
#include "base/Balances.h"
#include "base/DataManager.h"
#include "base/FirebaseAnalyticsManager.h"
#include "base/Globals.h"
#include "boss/AIBrain.h"
#include "heroes/CharacterManager.h"
#include "heroes/Costume.h"
#include "hud/CoinGUICollection.h"
#include "intro/NarrativeManager.h"
#include "missions/MissionManager.h"
#include "plugins/core/QxAnalyticsManager.h"
#include "plugins/online/PricingPlugin.h"
#include "run/CameraController.h"
#include "run/ChaseController.h"
#include "run/InputController.h"
#include "run/PlayerController.h"
#include "run/PowerUpManager.h"
#include "run/TestPowers.h"
#include "run/TestRider.h"
#include "stage/stage.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "ui/TooEarly.h"
#include "world/InfiniteObjectGenerator.h"
#include "world/InfiniteObjectManager.h"
#include "world/LevelDesignHelper.h"

COMPONENT(GameManager);

void GameManager::onCreate() {
    instance = this;
    app().keepScreenOn = true;
    if (option("safe")) godMode = true;
    LoadQalitySettings();
    readRemoteValues();
    PricingPlugin::RefreshPricingItems([] { Balances::arePricesNew = true; }, 20);
    if (option("rider")) object->add<TestRider>();
    if (option("power")) object->add<TestPowers>();
}

// Little memory gets a simpler picture than the start has chosen.
void GameManager::LoadQalitySettings() {
    const int memory = app().memoryMegabytes;
    if (Stage* stage = Stage::current(); stage && memory <= 1500) stage->setQuality(memory <= 1000 ? 7 : 6);
}

void GameManager::readRemoteValues() {
    reviveConfig.ReadDataFromPlugin();
    festivalsConfig.ReadDataFromPlugin();
    activeFestival = festivalsConfig.data.festival;
    if (flyingJets)
        flyingJets->setActive(activeFestival == Festival::IndependenceDay || activeFestival == Festival::RepublicDay);
    ReviveTimer = std::max(Globals::RemoteNumber("ReviveTimer", ReviveTimer), 1);
}

void GameManager::onStart() {
    findOthers();
    Costume::takeOffUnpaid();   // tried on when the game was closed
    SpawnCharacter();
    spawnChaseObject();
}

void GameManager::findOthers() {
    inputController = InputController::instance;
    cameraController = CameraController::instance;
    infiniteObjectGenerator = InfiniteObjectGenerator::instance;
    powerUpManager = PowerUpManager::instance;
    dataManager = DataManager::instance;
    missionManager = MissionManager::instance;
    guiManager = GUIManager::instance;
    audioManager = AudioManager::instance;
    coinGUICollection = CoinGUICollection::instance;
}

void GameManager::SpawnCharacter() {
    if (character) character->destroy();
    CharacterManager& riders = *CharacterManager::instance;
    const Character& rider = riders.GetCharacterData(riders.CurrentSelChar());
    const Bike& bike = riders.GetBikeData(riders.CurrentSelBike());
    InfiniteObjectManager::instance->SetPowerupFrequency(rider.LinkedPowerup, rider.PowerupFrequency);
    if (bike.LinkedPowerup != PowerUpTypes::None)
        InfiniteObjectManager::instance->AddPowerupFrequency(bike.LinkedPowerup, std::max(bike.PowerupFrequency, 1));
    character = clone(riders.GetSelectedCharacter());
    isCoinMagnetActivated = false;
    playerController = character->get<PlayerController>();
    playerController->init();
    playerController->EnableDisablePlayer(false);
    playerController->setEnabled(true);
    playerController->SwitchBike(int(riders.CurrentSelBike()));
    cameraController->SetReferences(playerController);
    onPlayerSpawn();
}

// A ride that waits goes on with whom it has begun.
void GameManager::UpdateActiveCharacter() {
    if (!(anotherRider = rideWaits())) SpawnCharacter();
}

void GameManager::showStore(bool show) {
    if (!show) SpawnCharacter();
    for (Object* part : character->children()) part->setActive(!show);
}

void GameManager::spawnChaseObject() {
    if (!chaseObject) return;
    chaseController = clone(chaseObject)->get<ChaseController>();
    if (EnableChaseObject) return;
    for (Object* part : chaseController->object->children()) part->setActive(false);
}

void GameManager::startGame(bool fromRestart) {
    playerController->DeActivatePlayerBlink(0);
    bDisableControlsAfterCollision = _gamePaused = gamePaused = waits = false;
    playerController->reset();
    playerController->ResetFly();
    playerController->startGame();
    if (fromRestart) return Go(true);
    isCoinMagnetActivated = shouldPlayerRun = false;
    playerController->SetStartUpPositionAndRotation();
    restartTask(showMainMenu());
}

// The hero himself is hidden here: a figure stands in his place.
Task GameManager::showMainMenu() {
    const std::string* place = option("at");
    const bool ridesAtOnce =
        !guiManager->panel(GUIState::MainMenu) || (place && *place != "menu" && TotalGamesPlayed == 0);
    if (!ridesAtOnce)
        NarrativeManager::instance->InitializeNarrative(), TooEarly::guard(0.4f);   // until the menu is there
    co_await nextFrame();
    co_await seconds(0.3);
    if (ridesAtOnce) co_return PlayGame();
    guiManager->showGUI(GUIState::MainMenu);
}

void GameManager::PlayGame() {
    guiManager->GameStarted = true;
    gamePaused = isgamepaused = false;
    playerController->ResetFly();
    QxAnalyticsManager::SendEvent_RevoruMarvek("Main_Menu", "Play");
    Go(false);
}

// Every run begins here, also a retry.
void GameManager::Go(bool fromRestart) {
    ++TotalGamesPlayed;
    ++dataManager->RunNumber;
    missionManager->ResetExactlyGoals();
    if (showTutorial && !LevelDesignHelper::instance->hasLesson()) dataManager->setTutorialState(showTutorial = false);
    QxAnalyticsManager::SendEvent_RevoruMarvek("Run_Start", std::to_string(dataManager->GetProgressionLevel() + 1),
                                               {"", "", "", "", "", std::to_string(TotalGamesPlayed)});
    FirebaseAnalyticsManager::SendAnalyticsEvent_Run_Start();
    Costume::takeOffUnpaid();   // what he has only tried on stays at home
    if (!fromRestart && NarrativeManager::instance->isShown()) return NarrativeManager::instance->PlayNarrativeExit();
    cameraController->SetState(CameraStates::LevelBasedFollower);
    cameraController->SetCamPositionForPeep();
    StartGamePlay(fromRestart);
}

void GameManager::StartGamePlay(bool fromRestart) { restartTask(GoAhead(fromRestart)); }

Task GameManager::GoAhead(bool fromRestart) {
    ride();
    if (!fromRestart) co_await seconds(0.75);
    if (!gamePaused) guiManager->showGUI(GUIState::InGame);   // else he has looked away

    co_await until([&] { return !showTutorial; });
    co_await seconds(1.5);
    co_await until([&] { return !gamePaused; });
    if (gameActive && guiManager->guiState == GUIState::InGame && !FreePowerUpPopUp::offer())
        guiManager->ShowStartupPowerUp();
}

// From here on he obeys.
void GameManager::ride() {
    character->setActive(true);
    playerController->EnableDisablePlayer(true);
    playerController->Run();
    if (chaseController) {
        chaseController->object->setPosition(playerController->object->toWorld(chaseController->hiddenDistance));
        chaseController->startGame();
        chaseController->ApplyRunAnimation();
    }
    enemy->StartRun();
    shouldPlayerRun = gameActive = true;
    cameraController->startGame(true);
    inputController->startGame();
    showDigit(0);
}

// Subscribers first hear that the pause is over.
void GameManager::quitPausedRun() {
    if (!gamePaused) return;
    stopTask<&GameManager::resumeCountdown>();
    onPauseGame(_gamePaused = gamePaused = false);
    gameOver(GameOverType::Quit, false, nullptr, false);
}

// The scene is never loaded again: what a run has left behind is put back, in this order.
void GameManager::restartGame(bool start) {
    static_cast<RunState&>(*this) = {};
    quitPausedRun();
    stopTask<&GameManager::offerRevive>();
    guiManager->ToggleRevivePanel(false);
    if (std::exchange(anotherRider, false)) SpawnCharacter();
    if (coinGUICollection) coinGUICollection->gameOver();
    dataManager->reset();
    infiniteObjectGenerator->reset();
    powerUpManager->reset();
    cameraController->reset();
    enemy->ResetAI();
    audioManager->ResetTriggerZone();
    audioManager->takeTurns();
    if (chaseController) chaseController->reset();
    character->setActive(true);
    playerController->EnableDisablePlayer(start);

    showTutorial = dataManager->getTutorialState() && !InfiniteObjectGenerator::beginsAtBoss();
    infiniteObjectGenerator->showStartupObjects();
    if (chaseController) chaseController->Snooze();
    startGame(start);
    infiniteObjectGenerator->spawnObjectRun();
}

void GameManager::backToMainMenu(bool) {
    cameraController->gameActive = false;
    restartGame(false);
    gameActive = false;
    guiManager->open(nullptr);   // else a page that has lost its numbers would be seen until the menu is there
}
