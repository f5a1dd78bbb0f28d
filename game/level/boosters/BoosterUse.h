#pragma once

#include "engine/core/Delegate.h"
#include "game/framework/PerGame.h"
#include "game/level/boosters/Booster.h"
#include "game/level/screen/PlinketPanel.h"

// What follows when a booster is pressed: is it open, can it help, who pays; then it works at once, and the show
// begins.
class BoosterUse : public LevelPart {
public:
    using LevelPart::LevelPart;

    static inline PerGame<Event<TotalItemData>> OnSkillUsed; // paid for and at work

    void HandleSkillEvent(const TotalItemData& type) { Use(type, Payment::Player); }
    void UsePropByAdReward(const TotalItemData& type) { Use(type, Payment::Advertisement); }
    // These two count for nothing either.
    void UseGift(const TotalItemData& type) { Use(type, Payment::Gift); } // is kept when it can do nothing now
    void UseForNothing(const TotalItemData& type) { Use(type, Payment::Nobody); }
    void OfferFreeUse(const TotalItemData& type) { skillFree = type; } // the next press

private:
    enum class Payment { Player, Advertisement, Gift, Nobody };
    void Use(const TotalItemData& type, Payment payment);
    void TellLocked(const Booster& booster);
    bool CanWork(const TotalItemData& type) const;
    static LevelEvents Work(LevelRun& run, const TotalItemData& type);

    bool TryConsumeSkillUse(const Booster& booster, Payment payment);
    bool Buy(const TotalItemData& type);
    void RecordUse(const TotalItemData& type) const;

    TotalItemData skillFree;
};
