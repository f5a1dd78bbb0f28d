#pragma once

#include "engine/core/Question.h"
#include "game/level/model/boosters/PropPrices.h"
#include "game/level/screen/PlinketPanel.h"

// A booster that the player has none of may be had for an advertisement: when that is offered, and what follows.
class BoosterAds : public LevelPart {
public:
    using LevelPart::LevelPart;

    static inline Question<bool()> IsCleanerBotActive{[] { return false; }}; // it helps already
    static inline Question<bool()> IsLostChallenge{[] { return false; }};    // today's was played before, and lost

    void OnInit() override;
    void OnStart() override { GameStartEarlyProcess(); } // where no tiles fall, the level begins sooner
    void OnRelease() override;

    PropAdState Resolve(const TotalItemData& type, PropAdState shownBefore) const;
    void Ask(const TotalItemData& type);

private:
    bool BuildAdContextAllowed() const;
    void Earned(const TotalItemData& type);
    void RewardAdLoadCompleteEvent(bool isReady);
    void GameStartEarlyProcess();
    bool IsMenuDue() const;

    int curLevelPropAdTimes = 0;
    bool isMenuRegistered = false;
};
