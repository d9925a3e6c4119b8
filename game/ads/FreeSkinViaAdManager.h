#pragma once

#include "heroes/CharacterManager.h"

#include <optional>
#include <variant>

// Lends riders and bicycles: for a few videos one may ride with them for a day. They can be bought all the while.
class FreeSkinViaAdManager : public Component {
public:
    STATIC(Ref<FreeSkinViaAdManager>, instance);

    using Skin = std::variant<CharacterType, BikeType>;

    FIELD(Ref<Object>, SkinChangeParticle);   // a cloud, behind which he changes

    void onCreate() override;
    void onStart() override;
    void onFrame() override;   // takes back whose time is up, but never during a ride

    bool isOffered(Skin skin) const;                     // for videos; not while it is lent
    std::string DisplayWatchedAd(Skin skin) const;       // "1/3": seen and needed
    std::string TimerTextDisplay(Skin skin) const;       // "Try it for 24 hours"
    std::int64_t FreeSkinUnlockTimer(Skin skin) const;   // seconds that it is still lent; 0: it isn't
    bool endsSoon() const;                               // too soon to set off with whom is chosen
    void AdWatched(Skin skin);                           // shows the next video for it
    void end(Skin skin);                                 // it belongs to the player now

    std::optional<Skin> firstOffered() const;   // a rider, else a bicycle
    void ShowFreeSkinViaAdPopUpOnce();          // tells players of it, a few times in all
    bool FreeSkinHandle = true;                 // the next message that he has read leads to that

    struct SkinData {
        FIELD(int, AdValue) = 3;
        FIELD(float, Timer) = 24;   // hours
        FIELD(int, WatchedAdCount);
        FIELD(bool, Status);   // it is lent
        FIELD(std::int64_t, EndTime);
    };

private:
    const SkinData* entry(Skin skin) const;   // null: the file has none
    SkinData& record(Skin skin) { return const_cast<SkinData&>(*entry(skin)); }
    void IncrementWatchAdCount(Skin skin);
    void save(Skin skin);

    std::vector<SkinData> riders, bikes;
    int popShowCount = 0;
};
