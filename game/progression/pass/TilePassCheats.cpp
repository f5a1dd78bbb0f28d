/*
 * Adds test commands for the season pass that give fuel or a ticket, begin or end a season, bring
 * back the guide or switch the look. They all change the shared TilePassModel directly.
 */
#include "game/framework/Cheats.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/progression/pass/TilePassModel.h"

namespace {

TilePassModel& Pass()
{
    return TilePassModel::Instance();
}

void BeginSeason()
{
    // Takes the end of the period that is running now, with its first menus marked as seen.
    Pass().SetEndTime(ActivityScheduleHelper::GetTilePassNowActivePeriodEndTime(DateTime::Now()));
    Pass().SetShowedStartMenu(true);
    Pass().SetShowedGuide(true);
}

// Ended as many whole seasons ago as keep its look.
void EndSeason()
{
    // Two periods, because seasons go by turns and a single one would land on the other. An end up
    // to one period ahead falls at least one period back.
    Pass().SetEndTime(Pass().EndTime().AddDays(-2 * ActivityScheduleHelper::TilePassPeriodDays));
}

} // namespace

CHEATS(Resource, {{.order = 140,
                   .name = "OilDrums",
                   .label = "添加油桶 {0}",
                   .pressWith = [](int drums) { Pass().SetTotalTargetNum(Pass().TotalTargetNum() + drums); },
                   .number = {.usual = [] { return 10; }}}})
CHEATS(Activity, {{300, "PassBegins", "开始通行证赛季", BeginSeason},
                  {301, "PassEnds", "结束通行证赛季", EndSeason},
                  {302, "PassTicket", "获得黄金票", [] { Pass().SetIsVIP(true); }},
                  {304, "PassGuide", "重新显示黄金票引导", [] { Pass().SetShowedGuide(false); }},
                  {303, "PassByAir", "切换通行证外观", [] {
                       Pass().Store(Pass().Data.tilePassSettledPeriodCount, Pass().TilePassSettledPeriodCount() + 1);
                   }}})
