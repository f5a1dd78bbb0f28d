#include "game/events/progress/cleaner/CleanerInLevels.h"

#include "engine/assets/PreparedLayouts.h"
#include "engine/scene/Layout.h"
#include "game/events/progress/cleaner/CleanerChoice.h"
#include "game/events/progress/cleaner/VacuumCleanerModel.h"
#include "game/framework/sound/SoundExtension.h"

#include <algorithm>

LEVEL_PART(220, CleanerInLevels)

void CleanerInLevels::OnInit()
{
    if (!Data().IsCalendarChallenge && VacuumCleanerModel::Now().IsActive())
        PrepareLayouts({"GameVacuumCleaner", "AbsorbPropAnim"}, [] {});
}

void CleanerInLevels::OnStart()
{
    if (Data().IsCalendarChallenge || !VacuumCleanerModel::Now().IsActive())
        return;
    view = Instantiate("GameVacuumCleaner", &*panel.gameVacuumCleaner).GetBelow<GameVacuumCleaner>();
    view->Show(0);
    view->Button().OnInit(WhileAlive(this, [this] { Work(); }));
}

void CleanerInLevels::OnCleared(const Clearing& clearing)
{
    constexpr int Clear = 3;
    if (!view || charge >= GameVacuumCleaner::Full)
        return;
    charge = std::min(GameVacuumCleaner::Full, charge + Clear);
    view->Charge(clearing.Place, charge);
}

void CleanerInLevels::Work()
{
    constexpr float First = 0.3f, Second = 0.8f, Leaving = 0.8f;
    if (charge < GameVacuumCleaner::Full || panel.IsInputLocked() || !panel.IsPlaying())
        return;
    charge = 0;
    view->Discharge();
    const std::vector<TileList> threes = ChooseTilesToClean(Run());
    if (threes.empty())
        return;
    auto& robot = Instantiate<Puppet>("AbsorbPropAnim", &*panel.Prop_Parent);
    panel.LockInput(); // the tiles that were chosen stay where they are
    SoundExtension::PlayAudio("SFX_Ten_Times_Success_Robot_Energy_Use");
    robot.PlayThenLoop("in", "idle");
    After(First, [this, three = threes.front()] { Sweep(three); });
    if (threes.size() > 1)
        After(Second, [this, three = threes.back()] { Sweep(three); });
    After(threes.size() > 1 ? 1.8f : 1.5f, [this, robot = Ref<Puppet>(&robot)] {
        panel.UnlockInput();
        robot->SetClip("out");
        robot->After(Leaving, [robot] { robot->Destroy(); });
    });
}

void CleanerInLevels::Sweep(const TileList& three)
{
    panel.Do(TotalItemData::None, Run().Sweep(three));
}
