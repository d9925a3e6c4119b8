#pragma once

#include "base/PowerUpTypes.h"
#include "ui/Purchase.h"

enum class CharacterType { NONE = -1, POLICE, ARMY, NAVY, AIRFORCE, MAX };
enum class BikeType { NONE = -1, Bike1, Bike2, Bike3, Bike4, Bike5, Bike6, MAX };

enum class UnlockingMethod { NONE = 0, GrindCurrency = 2, PremiumCurrency = 3 };   // coins, tokens

// What it takes to win a rider.
struct Character {
    FIELD(CharacterType, type);
    FIELD(int, ReqCharToken);   // tokens from the road; 0: everybody has him
    FIELD(UnlockingMethod, unlockBy);
    FIELD(int, UnlockAmount);
    FIELD(int, Weightage);   // how often the road offers his token
    FIELD(bool, comingSoon);
    FIELD(PowerUpTypes, LinkedPowerup) = PowerUpTypes::None;   // comes more often while he rides
    FIELD(int, PowerupFrequency);
};

struct Bike {
    FIELD(std::string, displayName);
    FIELD(BikeType, type);
    FIELD(UnlockingMethod, unlockBy);
    FIELD(int, UnlockAmount);
    FIELD(bool, comingSoon);
    FIELD(PowerUpTypes, LinkedPowerup) = PowerUpTypes::None;   // comes more often, beside the rider's own
    FIELD(int, PowerupFrequency);                              // at least once in each round
};

struct CharacterInfoData {
    FIELD(int, CharTokenValueInGold);
    FIELD(std::vector<Character>, CharacterInfoList);
    FIELD(std::vector<Bike>, BikeInfoList);
};

// Which riders and bikes there are, which the player owns, and which he has chosen.
class CharacterManager : public Component {
public:
    STATIC(Ref<CharacterManager>, instance);

    FIELD(std::vector<Ref<Object>>, characters);   // templates, by CharacterType

    CharacterInfoData CharacterInfo;
    Event<> onNewLook;   // another rider, bicycle or costume: whoever shows him looks again

    void onCreate() override;

    CharacterType CurrentSelChar() const;
    void setCurrentSelChar(CharacterType character);   // he stands on the road at once
    BikeType CurrentSelBike() const;
    void setCurrentSelBike(BikeType bike);
    Ref<Object> GetSelectedCharacter();
    std::string face() const { return "face_" + pictureName(CurrentSelChar()); }   // the sprite of who is chosen

    const Character& GetCharacterData(CharacterType type) const;
    bool IsCharacterUnlocked(CharacterType type) const;
    void SetCharacterUnlocked(CharacterType type);
    void SetCharacterLocked(CharacterType type);   // the end of a free trial
    bool IsAllCharacterUnlocked() const;           // no badge is of use any more
    int GetUnlockedCharacterCount() const;
    int GetCharacterUnlockAmount(CharacterType type) const;   // less for each badge that was found
    Price GetPrice(CharacterType type) const;
    bool BuyCharacter(CharacterType type);
    int CollectedTokens(CharacterType type) const;
    void SetCharCollectedTokens(CharacterType type, int count);   // that many more
    CharacterType GetNextCharacterToken() const;                  // whose the road offers next
    static std::string GetCharacterName(CharacterType type);
    static std::string pictureName(CharacterType type);   // "army": his model, "face_army": his sprite

    const Bike& GetBikeData(BikeType type) const;
    bool IsBikeUnlocked(BikeType type) const;
    void SetBikeUnlocked(BikeType type);
    void SetBikeLocked(BikeType type);
    int GetUnlockedBikeCount() const;
    int GetBikeUnlockAmount(BikeType type) const { return GetBikeData(type).UnlockAmount; }
    bool BuyBike(BikeType type);
    static std::string GetBikeName(BikeType type);
};

Money currencyOf(UnlockingMethod method);
