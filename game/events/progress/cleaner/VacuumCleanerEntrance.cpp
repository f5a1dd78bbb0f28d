/*
 * The robot's button on the map: it shows his progress and the time left, opens his menu, and lets
 * newly won progress fly in.
 */
#include "game/events/progress/cleaner/VacuumCleanerEntrance.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/progress/cleaner/VacuumCleanerModel.h"
#include "game/ui/GameUIComponent.h"

FORM(VacuumCleanerEntrance)
MAP_ENTRANCE(
    VacuumCleanerEntrance, 70, .side = MapEntrance::Left,
    .isOpen = [] { return VacuumCleanerModel::IsInSight() && VacuumCleanerModel::Now().IsOn(); })

void VacuumCleanerEntrance::Refresh()
{
    const VacuumCleanerModel& robot = VacuumCleanerModel::Now();
    // Progress that has yet to fly in is held back: with 5 in all and 1 of it new, the button
    // shows 4. The look follows this number too, so he does not seem awake before the last piece
    // is counted.
    const int seen = robot.Data.curProgress - robot.Data.levelCollectNum;
    ApplyLook(*this, !VacuumCleanerModel::IsUnlocked()  ? "locked"
                     : seen >= VacuumCleanerModel::Full ? "awake"
                                                        : "asleep");
    progressText->SetText(std::to_string(seen) + "/" + std::to_string(VacuumCleanerModel::Full));
    CountDownTo(robot.EndTime(), MapEntrance::BringAll);
}

void VacuumCleanerEntrance::OnButtonClick()
{
    GameManager::UI().ShowUIForm("VacuumCleanerMenu");
}

void VacuumCleanerEntrance::FlyReward()
{
    VacuumCleanerModel& robot = VacuumCleanerModel::Now();
    FlyIn("Vacuum", robot, robot.Data.levelCollectNum);
}
