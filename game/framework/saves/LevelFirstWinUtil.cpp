/*
 * Keeps the number of losses of each level in PlayerPrefsPro, where RecordFail adds one to what
 * GetFailTime reads.
 */
#include "game/framework/saves/LevelFirstWinUtil.h"

#include "game/framework/PlayerSettings.h"
#include "game/framework/saves/PlayerPrefsPro.h"

int LevelFirstWinUtil::GetFailTime(int level)
{
    return level < 1 ? 0 : PlayerPrefsPro::GetInt(Key(level));
}

void LevelFirstWinUtil::RecordFail(int level)
{
    if (IsCalendarPlaying())
        return;
    // Happens even if no valid level is found below.
    ResetContinuousWinObjective();
    if (level < 1)
        level = PlayerSettings::NowLevel();
    if (level >= 1)
        PlayerPrefsPro::SetInt(Key(level), GetFailTime(level) + 1);
}
