/*
 * Adds test commands that begin a week-long winter, add hammers or build the town, all through the
 * model's own methods.
 */
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/framework/Cheats.h"
#include "game/rewards/RewardManager.h"

namespace {

// At any level, and on any day of the year.
void BeginWinter()
{
    constexpr int Winter = 2026, Days = 7;
    ChristmasSmallTownModel::Now().Begin(Winter, DateTime::Now().AddDays(Days));
}

void BuildAll()
{
    ChristmasSmallTownModel& town = ChristmasSmallTownModel::Now();
    ChristmasSmallTownModel::AddHammer(1000);
    // Goes on with each building until it is finished or too dear for the hammers left.
    for (int building = 0; building < ChristmasSmallTownModel::Buildings; ++building)
        while (town.Build(building))
            RewardManager::Instance().AddNeedGetReward(town.TakeGift());
    // One stage can earn several gifts, but the loop above takes at most one per stage; the rest
    // are taken here.
    while (town.IsGiftEarned())
        RewardManager::Instance().AddNeedGetReward(town.TakeGift());
}

CHEATS(Merge, {{60, "Hammers", "添加1000圣诞装修锤子", [] { ChristmasSmallTownModel::AddHammer(1000); }}})
CHEATS(Activity, {{180, "Town", "开始圣诞小镇", BeginWinter}, {181, "TownBuilt", "建完圣诞小镇", BuildAll}})

} // namespace
