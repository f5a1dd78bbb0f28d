#include "game/framework/saves/LevelFirstWinUtil.h"

#include "game/framework/IPlayerSettings.h"
#include "game/framework/saves/PlayerPrefsPro.h"

int LevelFirstWinUtil::GetFailTime(int level)
{
    return level < 1 ? 0 : PlayerPrefsPro::GetInt(Key(level));
}

void LevelFirstWinUtil::RecordFail(int level)
{
    if (IsCalendarPlaying())
        return;
    if (ResetContinuousWinObjective)
        ResetContinuousWinObjective();
    if (level < 1)
        level = IPlayerSettings::Exists() ? IPlayerSettings::Get().NowLevel() : 0;
    if (level >= 1)
        PlayerPrefsPro::SetInt(Key(level), GetFailTime(level) + 1);
}
