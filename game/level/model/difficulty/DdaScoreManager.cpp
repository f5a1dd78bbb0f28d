/*
 * Keeps the player's score and derives a level from 1 to 4 from it. One call applies an event to
 * the score, passes it on to the streak, reports a change of level and saves the score and streak
 * together.
 */
#include "game/level/model/difficulty/DdaScoreManager.h"

#include "game/data/models/PlayerBehaviorModel.h"
#include "game/framework/Analytics.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/level/model/difficulty/DdaStreakManager.h"
#include "game/level/model/rules/difficulty/DdaStreakConstants.h"

#include <algorithm>

int DdaScoreManager::GetDelta(DdaScoreEvent event)
{
    switch (event) {
    case DdaScoreEvent::Win:
        return DeltaWin;
    case DdaScoreEvent::Fail:
        return DeltaFail;
    case DdaScoreEvent::Quit:
        return DeltaQuit;
    case DdaScoreEvent::UseProp:
        return DeltaUseProp;
    case DdaScoreEvent::UseContinue:
        return DeltaUseContinue;
    }
    return 0;
}

void DdaScoreManager::AddScore(DdaModelData& data, DdaScoreEvent event)
{
    // The limits swallow what goes beyond them: a win at 95 gives 100, a loss at 10 gives 0.
    data.Score = std::clamp(data.Score + GetDelta(event), ScoreMin, ScoreMax);
}

int DdaScoreManager::GetPlayerLevelByScore(int score)
{
    return score < 50 ? 1 : score < 75 ? 2 : score < 90 ? 3 : 4;
}

std::optional<int> DdaScoreManager::TryGetLevelTransition(int oldScore, int newScore)
{
    // From 45 a win leads to 55, which is level 2 instead of 1, so 2 is returned. Falling to a
    // lower level counts as a change too.
    const int level = GetPlayerLevelByScore(newScore);
    return level == GetPlayerLevelByScore(oldScore) ? std::nullopt : std::optional(level);
}

void DdaScoreManager::AddDdaScoreAndTrackLevelChange(DdaScoreEvent event, bool isCoinPattern)
{
    PlayerBehaviorModel& model = PlayerBehaviorModel::Instance();
    DdaModelData& data = model.Data.DdaData;
    const int before = data.Score;
    AddScore(data, event);
    // Challenges and coin pattern levels leave the streak alone, though the score above has
    // already changed.
    if (RemoteConfig::Bool("Dda_Enabled", false) && !LevelFirstWinUtil::IsCalendarPlaying() && !isCoinPattern)
        DdaStreakManager::ProcessSettlement(data, event, DdaStreakConstants::TierStep(),
                                            DdaStreakConstants::MaxExtraTier());
    if (const std::optional<int> level = TryGetLevelTransition(before, data.Score))
        Analytics::Record("DDA_Level_" + std::to_string(*level));
    model.SaveToLocal();
}
