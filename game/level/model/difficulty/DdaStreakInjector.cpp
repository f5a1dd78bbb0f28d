/*
 * Changes the number of kinds in a level before it is dealt, and settles the books afterwards.
 * ApplyTier collects the player's state, and Apply then makes the level easier, adds streak kinds
 * or leaves it as it is. An easier level gets no streak kinds. FinalizeAfterDeal must follow the
 * deal, because the tier set before it is merely what was asked for.
 */
#include "game/level/model/difficulty/DdaStreakInjector.h"

#include "game/data/models/LevelModel.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/framework/Analytics.h"
#include "game/framework/Log.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/level/model/rules/deal/PlinketDeal.h"
#include "game/level/model/rules/difficulty/DdaStreakConstants.h"

#include <algorithm>

namespace {

// The first level of the day is an easy one.
int WarmUp(const DdaStreakInjector::EaseContext& ease)
{
    constexpr int ReduceAmount = 2;
    if (ease.DayPlayCount != 0)
        return 0;
    // Counting the easy deal at once means that entering again the same day finds a count above 0
    // and gets no second reduction.
    ease.IncrementDayPlayCount();
    return ReduceAmount;
}

int RelieveStuck(const DdaStreakInjector::EaseContext& ease)
{
    // With 5 tries and a TryCount of 3 the level loses up to 2 kinds, and one more for each
    // further try. Needs a LevelItem, which Apply checks.
    return std::max(0, ease.EnterCount - ease.LevelItem->TryCount);
}

} // namespace

DdaStreakInjector::StreakContext DdaStreakInjector::StreakContext::Default()
{
    return {LevelFirstWinUtil::IsCalendarPlaying(),   LevelModel::Instance().IsCoinPatternLevel(),
            RemoteConfig::Bool("Dda_Enabled", false), PlayerBehaviorModel::Instance().Data.DdaData.DdaTier,
            DdaStreakConstants::MaxExtraTier(),       DdaStreakConstants::MaxTotalTypes()};
}

DdaStreakInjector::EaseContext DdaStreakInjector::EaseContext::Default(int level)
{
    PlayerBehaviorModel& behavior = PlayerBehaviorModel::Instance();
    const PlayerLevelData& today = behavior.Data.LevelData;
    // The easy deals are added to the levels played, so the day's first one counts as soon as it
    // is dealt. The callback may outlive this function, as it refers to the model's own instance
    // and not to a local copy.
    return {today.GameToMapCountByDay + today.EasyDealsByDay, LevelModel::Instance().Data.RecordEnterGameCount,
            DTLevelID::Get().GetLevelData(level), [&behavior] {
                ++behavior.Data.LevelData.EasyDealsByDay;
                behavior.SaveToLocal();
            }};
}

void DdaStreakInjector::ApplyTier(PlinketPanelData& data)
{
    ApplyTier(data, StreakContext::Default(), EaseContext::Default(data.RealLevel));
}

void DdaStreakInjector::ApplyTier(PlinketPanelData& data, const StreakContext& streak, const EaseContext& ease)
{
    // Taken before Apply, which overwrites the number of kinds.
    const int before = data.RealLevelData.TotalItemNum;
    const ActionKind action = Apply(data, streak, ease);
    *LastDiagnostics = {data.RealLevel, before, before, data.RealLevelData.TotalItemNum, data.AppliedDdaTier, action};
}

DdaStreakInjector::ActionKind DdaStreakInjector::Apply(PlinketPanelData& data, const StreakContext& streak,
                                                       const EaseContext& ease)
{
    Plinket_LevelData& level = data.RealLevelData;
    const int kinds = level.TotalItemNum;
    if (streak.IsCalendarChallenge || streak.IsCoinPattern)
        return ActionKind::Skip;
    // A level without kinds could not be dealt sensibly, so it gets one and is left out of easing
    // and streak.
    if (kinds < 1) {
        Log::Warning("[DdaStreak] level={0} TotalItemNum={1} raw={2} abnormal. Safety floor applied.", data.RealLevel,
                     kinds, kinds);
        Analytics::Record("DDA_Streak_AbnormalConfig");
        level.TotalItemNum = 1;
        return ActionKind::Skip;
    }
    // The first rule that yields an amount wins, so a stuck player's first level of the day loses
    // 2 kinds and not both amounts together. This comes before the DdaEnabled check, so easing
    // works with the streak switched off.
    if (ease.LevelItem)
        for (auto produce : {WarmUp, RelieveStuck})
            if (const int amount = produce(ease); amount > 0) {
                PlinketUtil::ApplyTypeReduce(level, amount, ease.LevelItem->TypeCountMin);
                return ActionKind::EaseApplied;
            }
    if (!streak.DdaEnabled)
        return ActionKind::Skip;
    // The saved tier may lie above a limit that was lowered since: 5 with a limit of 3 gives 3.
    const int tier = std::min(streak.DdaTier, streak.MaxExtraTier);
    if (tier < 1)
        return ActionKind::NoOp;
    level.TotalItemNum = DdaStreakConstants::ComputeFinalTypeCount(kinds, tier, streak.MaxTotalTypes);
    data.AppliedDdaTier = tier;
    // The count without the streak is kept, so that it can be worked out afresh if fewer kinds
    // fit.
    data.DdaBaseTypeCount = kinds;
    return ActionKind::ApplyTier;
}

void DdaStreakInjector::FinalizeAfterDeal(PlinketPanelData& data, int actualRoadblockTypes)
{
    // If 3 were asked for on a base of 10 and 2 found a place, the tier becomes 2 and the count is
    // worked out again from 10, not from the raised number. Both copies of the level get it, so
    // they agree.
    if (actualRoadblockTypes != data.AppliedDdaTier) {
        data.AppliedDdaTier = actualRoadblockTypes;
        const int kinds = DdaStreakConstants::ComputeFinalTypeCount(data.DdaBaseTypeCount, actualRoadblockTypes);
        data.RealLevelData.TotalItemNum = data.PlinketData.TotalItemNum = kinds;
        *LastDiagnostics = {data.RealLevel,        data.DdaBaseTypeCount,
                            data.DdaBaseTypeCount, kinds,
                            actualRoadblockTypes,  actualRoadblockTypes > 0 ? ActionKind::ApplyTier : ActionKind::NoOp};
    }
    // Recorded after the correction, so the tier reported is the one on the board.
    if (data.AppliedDdaTier > 0) {
        Analytics::Record("DDA_Streak_Active");
        Analytics::Record("DDA_Streak_Tier" + std::to_string(data.AppliedDdaTier));
    }
}
