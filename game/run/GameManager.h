#pragma once

#include "base/FBUserData.h"
#include "base/FestivalsConfigData.h"
#include "base/PowerUpTypes.h"
#include "base/ReviveConfigData.h"

class AIBrain;
class AudioManager;
class CameraController;
class ChaseController;
class CoinGUICollection;
class DataManager;
class GUIManager;
class InfiniteObject;
class InfiniteObjectGenerator;
class InputController;
class MissionManager;
class ObstacleObject;
class PlayerController;
class PowerUpManager;
struct Contact;

enum class GameOverType { Wall, JumpObstacle, DuckObstacle, Pit, Quit };

// What a run leaves in the rules. The next one begins with these values.
struct RunState {
    int ReviveUsedCount = 0;     // paid with tokens
    int Revive_Used = 0;         // of any kind
    bool isReviveUsed = false;   // the offer waits while the player looks for tokens
    double lastCollisionTime = 0;
    bool pushed = false;   // in the current stumble window
    bool isBossFightActive = false;
    bool isOver = false;         // and booked
    bool isgamepaused = false;   // not the pause: the boosters' seconds are over, and the stock takes their place
    int bossFightCount = 0;
    float bossFightEntryDistance = 0;
};

// Leads a run, and is the hub that the rest of the game reads. Each theme of it has a source file of its own.
class GameManager : public Component, public RunState {
public:
    STATIC(Ref<GameManager>, instance);

    void onCreate() override;
    void onStart() override;
    void onFrame() override;
    void onAppFocus(bool focused) override;
    void onAppQuit() override;

    // --- Who else there is ---

    Ref<Object> character;
    Ref<PlayerController> playerController;
    Ref<InputController> inputController;
    Ref<CameraController> cameraController;
    Ref<ChaseController> chaseController;
    Ref<InfiniteObjectGenerator> infiniteObjectGenerator;
    Ref<AIBrain> enemy;
    Ref<PowerUpManager> powerUpManager;
    Ref<DataManager> dataManager;
    Ref<MissionManager> missionManager;
    Ref<GUIManager> guiManager;
    Ref<AudioManager> audioManager;
    Ref<CoinGUICollection> coinGUICollection;

    // --- The life of a run: GameManager.cpp ---

    FIELD(bool, godMode);                    // hits do nothing
    FIELD(bool, enableAllPowerUps);          // nothing has to be upgraded before it appears
    FIELD(bool, EnableChaseObject) = true;   // the chaser can be seen
    FIELD(Ref<Object>, chaseObject);         // the neighbour's template

    bool gameActive = false;        // the hero is in a live run
    bool shouldPlayerRun = false;   // he may move forward
    bool showTutorial = false;
    bool goBackinTutorial = false;       // the lesson sends the hero back after a hit
    STATIC(int, TotalGamesPlayed) = 0;   // in this process
    Event<> onPlayerSpawn;

    bool rideWaits() const { return gameActive || isReviveUsed; }   // while the player looks at other pages
    void startGame(bool fromRestart);                               // false: the menu's pose; true: rides at once
    MESSAGE(PlayGame)();                                            // the menu's Play button
    void Go(bool fromRestart);
    void StartGamePlay(bool fromRestart);
    void restartGame(bool start);
    void backToMainMenu(bool restart);
    void SpawnCharacter();
    void UpdateActiveCharacter();   // another rider or bike was chosen
    void showStore(bool show);
    void spawnChaseObject();
    int GetGameLevel() const { return settings().getInt("GameLevel", 1); }
    void IncrementGameLevel() { settings().set("GameLevel", GetGameLevel() + 1); }

    // --- Pause: GameManager.pause.cpp ---

    FIELD(Ref<Object>, countdown1);
    FIELD(Ref<Object>, countdown2);
    FIELD(Ref<Object>, countdown3);

    bool _gamePaused = false;     // what components read; written before the event
    bool gamePaused = false;      // written after it
    bool waits = false;           // until the player goes on; then a countdown may follow
    bool killInitiated = false;   // the player was asked whether to quit
    Event<bool> onPauseGame;

    void pauseGame(bool pause, bool showPauseMenu, bool showCountdown);
    bool fliesInPot() const;   // the festival's

    // --- Hits and the end of a run: GameManager.hits.cpp ---

    FIELD(float, minRightDistanceForStumble) = 0.4f;
    FIELD(float, minHeightForJumpStumble) = -0.35f;

    std::string obstacleName;   // what was hit last
    bool bDisableControlsAfterCollision = false;

    bool isProtected() const;   // neither hits nor water end his run
    void obstacleCollision(ObstacleObject* obstacle, Vector3 position);
    void gameOver(GameOverType gameOverType, bool waitForFrame, ObstacleObject* obstacle, bool showRevive);
    void gameOver_2(GameOverType gameOverType);
    void fallIntoWater(Vector3 middle);   // only how; whether the run ends, the caller decides
    void breakHoverBoard();               // it has taken the hit for him
    void rideThrough(ObstacleObject& obstacle);
    void pushAside(const ObstacleObject& obstacle);
    void ClearFrontObstacles();
    int PositionIndexToSlot(int PositionIndex);

    // --- Revive: GameManager.revive.cpp ---

    FIELD(float, revivePanelDelay) = 0.2f;
    FIELD(float, WaterDropDelay) = 1.2f;
    int ReviveTimer = 3;   // seconds

    bool isReviveActive = false;         // the offer is open
    bool m_watchingRetryVideo = false;   // only the video's result clears it
    double reviveShownTime = 0;
    int currReqTokens = 0;
    PowerUpDataManager::eRewardType currReward = PowerUpDataManager::eRewardType::NONE;
    ReviveConfigData reviveConfig;
    GameOverType Revive_GameoverType = GameOverType::Wall;
    bool Revive_WaitForFrame = false;
    Ref<ObstacleObject> Revive_obstacle;

    void ShowRevive(GameOverType gameOverType, bool waitForFrame, ObstacleObject* obstacle, bool showRevive);
    void ActivateRevive(bool _byrewardedvideo);
    void RemoveRevive(GameOverType gameOverType, bool waitForFrame, ObstacleObject* obstacle, bool showRevive);
    void ResetToRevive();
    void sRevivePanel_Show();
    void ClearReviveTimer();

    // --- Boards ---

    FBUserData opponent;                // the next one to overtake; without a score: none
    std::string m_userID, m_username;   // the player's own in the social network, once he is logged in

    // --- Coins and power-ups: GameManager.pickups.cpp ---

    FIELD(Ref<Object>, m_FlyClouds);   // around the hero while he flies
    FIELD(Ref<Object>, WeaponObject);

    bool isCoinMagnetActivated = false;
    bool portalCoinEntry = false;   // coins are collected in flight

    bool coinsFly() const;               // also while he falls: what he has touched still reaches him
    int coinCollected();                 // touched: its value
    void coinCollected(int coinValue);   // arrived at the counter
    void activatePowerUp(PowerUpTypes powerUpType, bool activate);

    // --- Festivals: GameManager.pickups.cpp ---

    FIELD(Ref<Object>, flyingJets);
    FestivalsConfigData festivalsConfig;
    Festival activeFestival = Festival::None;

    int maktiCollected();
    void setMaktiCollected(int count);
    int modakCollected();
    void setModakCollected(int count);

private:
    // The life of a run
    void LoadQalitySettings();
    void readRemoteValues();
    void findOthers();
    Task showMainMenu();
    Task GoAhead(bool fromRestart);
    void ride();
    void quitPausedRun();
    bool anotherRider = false;   // was chosen for the next ride

    // Pause
    bool roars() const;
    void applyPause(bool pause);
    void showDigit(int number);   // of the countdown; 0: none
    Task resumeCountdown(bool pause);
    Task openPauseMenu();
    void pauseWithoutFocus();
    TaskRef pausing;

    // Hits
    bool isStaggering() const;   // from the last hit: the next one is a crash
    Contact contactWith(const ObstacleObject& obstacle, Vector3 hero) const;
    void breakShield();
    void showBreak();
    Ref<InfiniteObject> pieceBelowHero() const;
    template<class Thing> std::vector<Thing*> thingsAhead() const;
    void clearQueue(ObstacleObject& first);
    void clearLaneBeside();
    void takeCoinsAround();
    void stumble();
    void crashInto(ObstacleObject& obstacle);
    void fallFrom(ObstacleObject& obstacle);
    void bookRun();

    // Revive
    Task offerRevive(double time);
    void stepRevive();
    double fallTime = 0;

    // Coins and power-ups
    void startPowerUp(PowerUpTypes powerUpType);
    double coinPitchEnd = 0;
};
