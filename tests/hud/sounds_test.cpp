// What is heard of a ride, and what the player has switched off.
#include "tests/Ride.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "ui/PopupManager.h"
#include "ui/SettingsEventReceiver.h"

#include <algorithm>

TEST(Sounds, CrashesAndButtonsAreHeardAndNothingThatWasOffComesBack) {
    Ride ride;
    AudioManager& audio = *AudioManager::instance;
    const auto hears = [&](SoundEffects effect) {
        const AudioManager::Clips& clips = audio.effects.at(std::string(nameOf(effect)));
        return std::ranges::any_of(audio.soundEffectsAudio, [&](const auto& player) {
            return player->isPlaying() && std::ranges::find(clips, player->sound) != clips.end();
        });
    };
    audio.PauseMusic();
    for (int turn = 0; turn < 20; ++turn) audio.playSoundEffect(SoundEffects::BikeLoopSFX);   // all players have one
    audio.playSoundEffect(SoundEffects::TruckCrash);
    EXPECT_TRUE(hears(SoundEffects::TruckCrash));
    EXPECT_TRUE(hears(SoundEffects::BikeLoopSFX));

    using enum SoundEffects;
    for (const SoundEffects lesser : {StrafeSfx, JumpSfx, SlideSound, DizzySfx}) {
        audio.PauseMusic();
        for (const SoundEffects before : {Jump_Sound, Stumble, CheckPointSFX, lesser}) audio.playSoundEffect(before);
        audio.playSoundEffect(TruckCrash);
        EXPECT_TRUE(hears(TruckCrash) && hears(Stumble)) << nameOf(lesser);
    }

    audio.PauseMusic();
    GUIManager::instance->message("NoVideoAvail");
    const auto step = [&] { ride.interface.step(World::frameLength), ride.world.step(); };
    step();
    ASSERT_TRUE(ride.interface.perform("tap Ok"));
    step(), step();
    EXPECT_FALSE(PopupManager::GetInstance()->PopupActive());
    EXPECT_EQ(audio.soundEffectsAudio[0]->sound, audio.effects.at("ButtonPress").front());

    audio.playloopableSoundEffects(true, SoundEffects::Rocket_Expulsion);
    audio.playBackgroundMusic(false, audio.backgroundMusic_InGame, 1);
    audio.onAppPause(true);
    EXPECT_FALSE(audio.soundEffectsLoopAudio->isPlaying());
    audio.onAppPause(false);
    EXPECT_TRUE(audio.soundEffectsLoopAudio->isPlaying());
    EXPECT_FALSE(audio.backgroundAudio->isPlaying());

    GUIManager::instance->panel(GUIState::Settings)->get<SettingsEventReceiver>()->SetSFXSelection(false);
    EXPECT_FALSE(audio.soundEffectsLoopAudio->isPlaying());
}

TEST(Sounds, TheMusicBreaksOffWithHisRideAndIsSilentWhenItIsOff) {
    Ride ride;
    GameManager& game = *GameManager::instance;
    AudioManager& audio = *AudioManager::instance;
    const Sound first = audio.backgroundMusic_InGame;
    const auto heard = [&] { return audio.backgroundAudio->isPlaying() ? audio.backgroundAudio->sound.name() : ""; };
    EXPECT_EQ(heard(), first.name());

    game.gameOver(GameOverType::Wall, true, nullptr, true);
    ride.wait(0.1);
    EXPECT_EQ(heard(), "");
    ride.wait(4);
    ASSERT_TRUE(game.isReviveActive);
    EXPECT_EQ(heard(), audio.Pause.name());
    game.ActivateRevive(true);
    ride.wait(0.1);
    EXPECT_EQ(heard(), first.name());

    for (const bool on : {true, false}) {
        DataManager::instance->setMusicState(on);
        game.gameOver(GameOverType::Wall, true, nullptr, true);
        ride.wait(0.1);
        game.gameOver_2(GameOverType::Wall);
        ride.wait(0.1);
        EXPECT_EQ(heard(), on ? audio.backgroundMusic_Menu.name() : "");
        game.restartGame(true);
        ride.wait(0.1);
        EXPECT_EQ(heard(), on ? audio.backgroundMusic_InGame.name() : "");
        EXPECT_NE(heard(), first.name());   // the other piece
    }
}

// Each interruption comes while the flight's music still fades.
TEST(Sounds, EachMomentHasItsMusicWhateverCameBefore) {
    Ride ride;
    GameManager& game = *GameManager::instance;
    AudioManager& audio = *AudioManager::instance;
    auto& settings = *GUIManager::instance->panel(GUIState::Settings)->get<SettingsEventReceiver>();
    const auto hears = [&](const Sound& music) {
        ride.wait(0.1);
        return audio.backgroundAudio->isPlaying() && audio.backgroundAudio->sound == music &&
               audio.backgroundAudio->volume > 0;
    };
    const auto land = [&] {
        game.activatePowerUp(PowerUpTypes::Matki, true);
        EXPECT_TRUE(hears(audio.tobrinFlightMode));
        while (game.fliesInPot()) ride.wait(0.1);
        ride.wait(1);
        EXPECT_TRUE(audio.fading);
    };

    land();
    game.pauseGame(true, true, false);
    EXPECT_TRUE(hears(audio.Pause));
    settings.SetMusicSelection(false);
    EXPECT_FALSE(hears(audio.Pause));
    settings.SetMusicSelection(true);
    EXPECT_TRUE(hears(audio.Pause));
    game.pauseGame(false, true, false);
    EXPECT_TRUE(hears(audio.backgroundMusic_InGame));

    while (ride.powerUps->activePowerUp != PowerUpTypes::None) ride.wait(0.1);
    land();
    game.gameOver(GameOverType::Wall, true, nullptr, true);
    while (!game.isReviveActive) ride.wait(0.1);
    EXPECT_TRUE(hears(audio.Pause));
    game.ActivateRevive(true);
    EXPECT_TRUE(hears(audio.backgroundMusic_InGame));

    const Sound first = audio.backgroundMusic_InGame;
    game.isBossFightActive = true;
    EXPECT_TRUE(hears(audio.bossFightBG));
    game.isBossFightActive = false;
    audio.takeTurns();
    EXPECT_NE(audio.backgroundMusic_InGame, first);
    EXPECT_TRUE(hears(audio.backgroundMusic_InGame));

    audio.triggerZoneActive = true;   // a festival's drums
    audio.backgroundAudio->volume = 0;
    game.gameOver(GameOverType::Wall, true, nullptr, true);
    ride.wait(0.1);
    EXPECT_TRUE(audio.triggerZoneAudio->mute);
    game.gameOver_2(GameOverType::Wall);
    EXPECT_TRUE(hears(audio.backgroundMusic_Menu));
}

TEST(Sounds, APowerUpEndsSilentlyWhileHeLies) {
    Ride ride;
    const auto& players = AudioManager::instance->soundEffectsAudio;
    for (const bool lies : {false, true}) {
        ride.game->activatePowerUp(PowerUpTypes::CoinMagnet, true);
        if (lies) ride.game->gameOver(GameOverType::Wall, true, nullptr, true);
        AudioManager::instance->PauseMusic();
        ride.powerUps->deactivatePowerUp();
        EXPECT_NE(std::ranges::any_of(players, [](const auto& player) { return player->isPlaying(); }), lies);
    }
}

TEST(Sounds, OneClipIsHeardOnceInAFrameAndAnotherTakeNextTime) {
    Ride ride;
    AudioManager& audio = *AudioManager::instance;
    ride.wait(1);
    audio.PauseMusic();
    for (int twice = 0; twice < 2; ++twice) audio.playSoundEffect(SoundEffects::SpeedBoost);
    EXPECT_EQ(std::ranges::count_if(audio.soundEffectsAudio, &SoundSource::isPlaying, &Ref<SoundSource>::get), 1);
    Sound last;
    for (int laugh = 0; laugh < 20; ++laugh) {
        audio.PauseMusic();
        audio.playSoundEffect(SoundEffects::Grodok_Taunt);
        EXPECT_NE(std::exchange(last, audio.soundEffectsAudio[0]->sound), audio.soundEffectsAudio[0]->sound);
    }
}
