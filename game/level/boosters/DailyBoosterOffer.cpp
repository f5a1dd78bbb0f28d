/*
 * Checks after each move whether the rack is nearly full, and then loads the advertisement offer
 * below the root of the boosters; a win or a loss withdraws it.
 */
#include "game/level/boosters/DailyBoosterOffer.h"

#include "game/framework/Constant.h"
#include "game/level/boosters/DailyBoosters.h"
#include "game/level/boosters/DaliyWatchAdsPrefab.h"

LEVEL_PART(55, DailyBoosterOffer)

void DailyBoosterOffer::OnMoved(TotalItemData)
{
    if (offer || !IsDue())
        return;
    panel.InstantiateAsync("DaliyWatchAdsPrefab", panel.SkillRoot.Get(), WhileAlive(this, [this](SceneObject& made) {
                               offer = made.Get<DaliyWatchAdsPrefab>();
                               Get<DailyBoosters>().MakeWay(*offer);
                               offer->Offer();
                           }));
}

bool DailyBoosterOffer::IsDue() const
{
    constexpr int FreeSlots = 2; // or fewer
    // With 7 cells, a count of 5 is enough, as 5 + 2 reaches 7; a count of 4 is not.
    return !Data().IsCalendarChallenge && !Data().IsWatchDaliyAds && panel.IsPlaying() &&
           Data().LevelNum >= Constant::GameConfig::UnlockDailyWatchAdsLevel &&
           PlinketBarUtil::CountChooseTotal(Run().Rack(), true) + FreeSlots >= Run().TileCellNum();
}

void DailyBoosterOffer::Withdraw()
{
    // The level may end before an offer was made.
    if (offer)
        offer->Withdraw();
}
