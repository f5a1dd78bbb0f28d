/*
 * Decides which screen the player gets for the present phase of the event, and closes the farm's
 * screens once a new weekend has replaced the one they were opened in. The second part remembers
 * the day and the end of the weekend between calls, for each game.
 */
#include "game/events/farm/FarmSudokuForms.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/PerGame.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/ui/GameUIComponent.h"

namespace {

PerGame<DateTime> day;        // that was looked at last
PerGame<DateTime> weekendEnd; // as it was then

} // namespace

void FarmSudokuForms::Enter()
{
    Analytics::Record("Viravova_Entrance_Click", {{"main_level", GameManager::PlayerData().NowLevel()},
                                                  {"props_count", FarmSudokuTaskManager::Wheat()}});
    using enum FarmSudokuTaskManager::Phase;
    switch (FarmSudokuTaskManager::CurrentPhase()) {
    case Hidden:
        // There is no screen to open any more, so the entrances are brought up to date instead.
        return MapEntrance::BringAll();
    case Preview:
        return GameManager::UI().ShowUIForm("FarmSudokuUnlockPanel", nullptr, nullptr,
                                            FarmSudokuTaskManager::EndTime());
    case Invitation:
        return GameManager::UI().ShowUIForm("FarmSudokuStartPanel");
    case Playing:
    case WheatLeft:
        return GameManager::UI().ShowUIForm("FarmSudokuMenu");
    case Over:
        return GameManager::UI().ShowUIForm(LastWord());
    }
}

std::string FarmSudokuForms::LastWord()
{
    // The menu comes first while a stage is still pending, as its prize is collected there.
    return FarmSudokuTaskManager::PendingStage() ? "FarmSudokuMenu" : "FarmSudokuEndPanel";
}

bool FarmSudokuForms::CloseStaleFarmUiAfterCycleSettle()
{
    const DateTime today = DateTime::Today();
    // The day is stored at once, so the rest runs on the first call of a day only.
    if (std::exchange(*day, today) == today)
        return false;
    const DateTime end = FarmSudokuTaskManager::EndTime();
    const DateTime before = std::exchange(*weekendEnd, end);
    // The first call has nothing to compare with and just stores the end. If a later day finds the
    // same end, the weekend goes on; a different end means that the screens are stale.
    if (before == DateTime::Min || before == end)
        return false;
    for (const char* form : {"FarmSudokuMenu", "FarmSudokuStartPanel", "FarmSudokuLastChancePanel",
                             "FarmSudokuStageRewardMenu", "FarmSudokuPlayLevelPanel"})
        if (GameManager::UI().IsShown(form))
            GameManager::UI().HideUIForm(form);
    MapEntrance::BringAll();
    return true;
}
