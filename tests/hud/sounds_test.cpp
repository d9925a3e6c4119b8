// What is heard of a ride, and what the player has switched off.
#include "../hits/game.h"
#include "ui/AudioManager.h"
#include "ui/GUIManager.h"
#include "ui/PopupManager.h"
#include "ui/SettingsEventReceiver.h"

#include <algorithm>

TEST(Sounds, CrashesAndButtonsAreHeardAndNothingThatWasOffComesBack) {
    Ride ride;
    AudioManager& audio = *AudioManager::instance;
    const auto hears = [&](SoundEffects effect) {
        const Sound& clip = audio.effects.at(std::string(nameOf(effect))).front();
        return std::ranges::any_of(audio.soundEffectsAudio,
                                   [&](const auto& player) { return player->isPlaying() && player->sound == clip; });
    };
    audio.PauseMusic();
    for (int coin = 0; coin < 5; ++coin) audio.playSoundEffect(SoundEffects::NanCollected);
    audio.playSoundEffect(SoundEffects::TruckCrash);
    EXPECT_TRUE(hears(SoundEffects::TruckCrash));
    EXPECT_TRUE(hears(SoundEffects::NanCollected));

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
