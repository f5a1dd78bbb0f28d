/*
 * Runs the robot within a level: clears charge him, a tap on his button at full charge lets him
 * sweep the chosen threes, and the tiles fly into his nozzle. OnStart creates the view, and
 * without it no charge is counted. Work locks the input, times the sweeps and unlocks it at the
 * end. Sweep hands a three to the rules, and the Swept events that reach OnEvent start the flight
 * of the single tiles.
 */
#include "game/events/progress/cleaner/CleanerInLevels.h"

#include "engine/assets/PreparedLayouts.h"
#include "engine/scene/Layout.h"
#include "game/events/progress/cleaner/CleanerChoice.h"
#include "game/events/progress/cleaner/VacuumCleanerModel.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/tiles/TileItemView.h"

#include <algorithm>

LEVEL_PART(220, CleanerInLevels)

void CleanerInLevels::OnInit()
{
    // The same condition as in OnStart, so layouts are prepared just for levels in which he takes
    // part.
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
    // The charge counts at once, while the bar follows when the spark lands. With 3 for a clear
    // and 21 for a full charge, the seventh clear makes him ready.
    charge = std::min(GameVacuumCleaner::Full, charge + Clear);
    view->Charge(clearing.Place, charge);
}

void CleanerInLevels::Work()
{
    constexpr float First = 0.3f, Second = 0.8f, Leaving = 0.8f;
    // A tap that comes too early, while input is locked or when the level is lost or not being
    // played, leaves the charge as it is.
    if (charge < GameVacuumCleaner::Full || panel.IsInputLocked() || !panel.IsPlaying() || Run().CheckIsLose())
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
    nozzle = robot.FindBelow("Nozzle");
    // The three is copied into the callback, as the local list is gone by the time it runs.
    After(First, [this, three = threes.front()] { Sweep(three); });
    if (threes.size() > 1)
        After(Second, [this, three = threes.back()] { Sweep(three); });
    // The input stays locked until the last sweep has had its time: two threes end at 1.8 s, 1.0 s
    // after the second begins, and a single one at 1.5 s, 1.2 s after it begins.
    After(threes.size() > 1 ? 1.8f : 1.5f, [this, robot = Ref<Puppet>(&robot)] {
        panel.UnlockInput();
        robot->SetClip("out");
        robot->After(Leaving, [robot] { robot->Destroy(); });
    });
}

// What lies nearest to him goes first.
void CleanerInLevels::Sweep(TileList three)
{
    // Lower tiles go first, and at equal height those closer to the middle: (1, -2) comes before
    // (-3, -2), and both before (0, 4).
    std::ranges::sort(three, {}, [](const TileItem* tile) {
        const Vec3 place = tile->View->WorldPosition();
        return std::pair(place.y, std::abs(place.x));
    });
    // Must be reset before the rules run, since OnEvent counts it up: the tiles of a three get
    // delays of 0, 0.1 and 0.2 s, and the next three begins at 0 again.
    drawn = 0;
    panel.Do(TotalItemData::Prop_Absorb, Run().Sweep(three)); // like a magnet: nobody has tapped them
}

// Tiles light up, and are drawn in one after the other.
void CleanerInLevels::OnEvent(const LevelEvent& event, TotalItemData)
{
    constexpr float Apart = 0.1f;
    if (event.Type != LevelEventType::Swept)
        return;
    TileItemView& tile = *event.Tile().View;
    const float delay = Apart * static_cast<float>(drawn++);
    tile.SetAsLastSibling();
    tile.PlayCleanAnim(true, nullptr, WhileAlive(this, [this, &tile, delay] { DrawIn(tile, delay); }));
}

void CleanerInLevels::DrawIn(TileItemView& tile, float delay)
{
    constexpr float Flight = 0.4f, SizeThere = 0.3f;
    if (!nozzle) // the level ends
        return;
    tile.SetParent(&*panel.TopChooseRoot);
    tile.ScaleTo(SizeThere, Flight).Delay(delay).Ease(Ease::InQuad);
    // The tile is given back when it arrives, so nothing may use its view after that.
    tile.WorldMoveTo(*nozzle, Flight).Delay(delay).OnComplete([&tile] { tile.OnRelease(); });
}
