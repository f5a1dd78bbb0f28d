#include "game/level/screen/LevelExit.h"

#include "game/ads/AdsComponent.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/level/lost/LevelLoss.h"
#include "game/ui/GameUIComponent.h"

void LevelExit::AfterAd(const Action& leave)
{
    GameManager::Ads().ShowInterstitialAd(leave);
}

void LevelExit::ThroughLavaDungeon(const Action& leave)
{
    GameManager::UI().ShowUIForm("LavaDungeonMenu", nullptr, leave, leave);
}

void LevelExit::EndLavaDungeon()
{
    LevelLoss::Record();
    LavaDungeonFail();
    ThroughLavaDungeon([] {
        Analytics::Record("Level_Home", {{"Level", GameManager::PlayerData().NowLevel()}});
        AfterAd(ProcedureUtil::ProcedureFailQuitToMap);
    });
}

void LevelExit::EndCalendarChallenge()
{
    CalendarChallengeFail();
    AfterAd(ProcedureUtil::ProcedureGameToMap);
}
