/*
 * Registers the cheats of the league: winning levels, changing the league, ending the term and
 * opening its popups. Those that change something go through the current PersonRankModel, so the
 * screens get their state from the same place as in play. The popups are opened by name, except
 * the guide, which needs its form at hand to call it.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/events/competitions/league/PersonRankSync.h"
#include "game/events/competitions/league/PersonRankWelcomeMenu.h"
#include "game/framework/Cheats.h"
#include "game/tools/cheats/OverrideSwitches.h"
#include "game/ui/GameUIComponent.h"

namespace {

void Win(int levels)
{
    GameManager::PlayerData().SetRecordSetPlayerName(); // nobody asks
    PersonRankModel& league = PersonRankModel::Now();
    league.Set(league.Data.HasShownWelcome, true);
    // Every win goes through GameWin one by one, and the sync follows once for all of them.
    for (int i = 0; i < levels; ++i)
        league.GameWin();
    PersonRankSync::SyncData();
}

void MoveUp(int league)
{
    PersonRankModel::Now().Abandon();
    // The number is cast unchecked; the bounds of the LeagueLevel entry below keep it between
    // Bronze and Supreme.
    PersonRankModel::Now().Set(PersonRankModel::Now().Data.RankLevel, static_cast<PersonRankLevel>(league));
}

// The player's term is over at once.
void End()
{
    PersonRankModel& league = PersonRankModel::Now();
    // If term 40 is running, the record then says 39, a term already past. In any other state
    // nothing happens.
    if (league.TaskState() == PersonRankState::Playing)
        league.Set(league.Data.RankTerm, PersonRankTerm::At(DateTime::Now()).number - 1);
}

void ShowGuide()
{
    GameManager::UI().ShowUIForm<PersonRankWelcomeMenu>([](UIForm& form) {
        PersonRankModel& league = PersonRankModel::Now();
        // Set back just before the call, so that a guide already seen counts as unseen.
        league.Set(league.Data.HasShownPersonRankGuide, false);
        static_cast<PersonRankWelcomeMenu&>(form).ShowPersonRankGuide();
    });
}

Action Open(const char* form)
{
    // Only the pointer is kept, so the name must outlive the action, as the literals below do.
    return [form] { GameManager::UI().ShowUIForm(form); };
}

CHEATS(Activity, {ForceOn(20, "LeagueAfterWins", "PersonRank_WinPanel_Show", "展示个人赛结算面板")})
CHEATS(Resource, {{.order = 82,
                   .name = "League",
                   .label = "联赛连胜 {0} 关",
                   .pressWith = Win,
                   .number = {.usual = [] { return 5; }}},
                  {.order = 83,
                   .name = "LeagueLevel",
                   .label = "联赛等级 {0}",
                   .pressWith = MoveUp,
                   .number = {.usual = [] { return 1; },
                              .lowest = static_cast<int>(PersonRankLevel::Bronze),
                              .highest = static_cast<int>(PersonRankLevel::Supreme)}},
                  {84, "LeagueEnd", "League: the term ends", End},
                  {85, "LeagueResults", "League: results in a popup", Open("PersonRankFinishedMenu")},
                  {86, "LeagueBonus", "League: bonus at stake", Open("PersonRankLoseComboMenu")},
                  {87, "LeagueRules", "League: rules of the scoreboard", Open("LeaderBoardRules")},
                  {88, "LeagueGuide", "League: guide to the rules", ShowGuide}})

} // namespace
