#include "game/events/progress/cleaner/VacuumCleanerEntrance.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/progress/cleaner/VacuumCleanerModel.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

FORM(VacuumCleanerEntrance)
MAP_ENTRANCE(
    VacuumCleanerEntrance, 70, .side = MapEntrance::Left,
    .isOpen = [] { return VacuumCleanerModel::IsInSight() && VacuumCleanerModel::Now().IsOn(); })

void VacuumCleanerEntrance::Refresh()
{
    const VacuumCleanerModel& robot = VacuumCleanerModel::Now();
    const int seen = robot.Data.curProgress - robot.Data.levelCollectNum;
    ApplyLook(*this, !VacuumCleanerModel::IsUnlocked()  ? "locked"
                     : seen >= VacuumCleanerModel::Full ? "awake"
                                                        : "asleep");
    progressText->SetText(std::to_string(seen) + "/" + std::to_string(VacuumCleanerModel::Full));
    CountDownTo(robot.EndTime(), [] {
        VacuumCleanerModel::Now().GameLose(); // also before the player is told
        MapEntrance::BringAll();
    });
}

void VacuumCleanerEntrance::OnButtonClick()
{
    GameManager::UI().ShowUIForm("VacuumCleanerMenu");
}

void VacuumCleanerEntrance::FlyReward()
{
    FlyIn({.picture = "Vacuum",
           .count = VacuumCleanerModel::Now().Data.levelCollectNum,
           .taken = [] { VacuumCleanerModel::Now().Set(VacuumCleanerModel::Now().Data.levelCollectNum, 0); },
           .arrived = WhileAlive(this, [this] { Arrive(); })});
}

// With the tenth win he wakes, before anything else happens on the map.
void VacuumCleanerEntrance::Arrive()
{
    constexpr const char* Awake = "VacuumCleanerUnlock";
    constexpr int Next = 2000;
    Refresh();
    if (!VacuumCleanerModel::Now().IsActive())
        return;
    Analytics::Record("Win10_Start");
    GameManager::Process().Register(Awake, Next, [] {
        SoundExtension::PlayAudio("SFX_Ten_Times_Success_Robot_On");
        GameManager::Process().ShowUIForm(Awake, Awake);
    });
}
