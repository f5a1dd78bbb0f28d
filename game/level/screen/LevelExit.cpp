/*
 * Ends a level that is left early and sends the player on to the map. Both ways out stop the level
 * first, then book the loss, and pass the final step along as a callback for the menu or
 * advertisement in between.
 */
#include "game/level/screen/LevelExit.h"

#include "game/ads/AdsComponent.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/screen/LevelEnding.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/ui/GameUIComponent.h"

void LevelExit::GiveUpLevel()
{
    // On the map there is no current level, and nothing to give up.
    if (PlinketPanel* level = PlinketPanel::Current())
        level->GetPart<LevelEnding>().GiveUp();
}

void LevelExit::AfterAd(const Action& leave)
{
    GameManager::Ads().ShowInterstitialAd(leave);
}

void LevelExit::ThroughLavaDungeon(const Action& leave)
{
    // The level is looked up when the menu calls back, since it may have gone by then.
    const auto endLevel = [](UIForm&) { // it is not seen again
        if (PlinketPanel* level = PlinketPanel::Current())
            GameManager::UI().HideUIForm(level);
    };
    GameManager::UI().ShowUIForm("LavaDungeonMenu", endLevel, leave, leave);
}

void LevelExit::EndLavaDungeon()
{
    GiveUpLevel();
    LevelLoss::Record();
    LavaDungeonFail();
    ThroughLavaDungeon([] {
        Analytics::Record("Level_Home", {{"Level", GameManager::PlayerData().NowLevel()}});
        AfterAd(ProcedureUtil::ProcedureFailQuitToMap);
    });
}

void LevelExit::EndCalendarChallenge()
{
    GiveUpLevel();
    LevelModel::Instance().RecordContinueWinOrFail(false, false); // no level of the streak
    CalendarChallengeFail();
    AfterAd(ProcedureUtil::ProcedureGameToMap);
}
