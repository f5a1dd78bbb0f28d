#include "game/events/common/RackMarker.h"

#include "engine/assets/PreparedLayouts.h"
#include "engine/core/Random.h"
#include "engine/scene/Layout.h"
#include "game/events/common/ExplainThings.h"
#include "game/events/common/LadybugConfig.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/level/praise/ClearBurst.h"
#include "game/level/screen/RackMotion.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

namespace {

constexpr int FirstOfAll = 3; // the slot: whoever plays gets there

} // namespace

void RackMarker::OnInit()
{
    if (!Data().IsCalendarChallenge && IsDue())
        PrepareLayouts({Layout()}, [] {});
}

void RackMarker::OnStart()
{
    constexpr float BoardIsQuiet = 1.8f;
    if (Data().IsCalendarChallenge || !IsDue())
        return;
    const size_t others = panel.activityParent->GetAllBelow<RackMarkerView>().size();
    view = Instantiate<RackMarkerView>(Layout(), &*panel.activityParent);
    view->Begin(static_cast<int>(others));
    After(BoardIsQuiet, [this] { Come(IsFirst() && IsFree(FirstOfAll) ? FirstOfAll : FreeSlot()); });
}

void RackMarker::Come(int slot)
{
    constexpr float UntilThere = 0.6f;
    if (!panel.IsPlaying())
        return;
    view->Appear(slot, Get<RackMotion>().GetChoosePos(slot));
    if (slot == FirstOfAll && IsFirst() && !LegacyRegistrar::SparesPopups)
        After(UntilThere, [this] { ExplainWhenQuiet(); }); // one event at a time: the other's turn is the next level
}

// A guide stops the level: praise would stand still below it, and so would what explains a new kind of tile. Whoever
// finds the marker meanwhile hears about the next one.
void RackMarker::ExplainWhenQuiet()
{
    constexpr float NextLook = 0.2f;
    if (!view->IsWaiting() || !panel.IsPlaying())
        return;
    if (Get<ClearBurst>().IsShown() || GameManager::UI().IsHasFormInGroup("PopupUI") ||
        GameManager::Process().IsPlaying()) // such as a chest that shows where its keys lie
        return (void)After(NextLook, [this] { ExplainWhenQuiet(); });
    RememberFirst();
    Explain();
}

void RackMarker::Explain()
{
    const RackMarkerView::Words marker = view->AboutMarker();
    const Action explainCounter = WhileAlive(this, [this] {
        if (!view)
            return;
        const RackMarkerView::Words counter = view->AboutCounter();
        ExplainThings({view->Counter()}, counter.text, nullptr, counter.button, counter.speaker);
    });
    ExplainThings({view->Marker()}, marker.text, explainCounter, marker.button, marker.speaker);
    panel.LockInput(); // on a slow phone that takes a moment, and the next tile could take the marker along
    UnlockInputOnceHere(marker.speaker);
}

void RackMarker::UnlockInputOnceHere(const std::string& guide)
{
    constexpr float NextLook = 0.1f;
    if (GameManager::UI().IsOpening(guide))
        return (void)After(NextLook, [this, guide] { UnlockInputOnceHere(guide); });
    panel.UnlockInput();
}

// Over a tile it would hide what that is, and nothing could land there.
bool RackMarker::IsFree(int slot) const
{
    return slot >= tiles && std::ranges::none_of(panel.activityParent->GetAllBelow<RackMarkerView>(),
                                                 [slot](const RackMarkerView* other) { return other->Slot() == slot; });
}

int RackMarker::FreeSlot() const
{
    const std::vector<int>& range = LadybugConfig::Get().showNewBugRange;
    std::vector<int> free;
    for (int slot = range.at(0) - 1; slot < range.at(1) || free.empty(); ++slot)
        if (IsFree(slot))
            free.push_back(slot);
    return Random::FromEntropy().Choose(free);
}

void RackMarker::OnEvent(const LevelEvent& event, TotalItemData)
{
    if (event.Type == LevelEventType::Triple)
        leaving += static_cast<int>(event.Tiles.size());
}

// The rack is full up to there: the tile that lands now takes it along.
void RackMarker::OnMoved(TotalItemData)
{
    const int before = std::exchange(tiles, PlinketBarUtil::CountChooseTotal(Run().Rack(), false));
    const int reached = tiles + std::exchange(leaving, 0);
    if (!view || !view->IsWaiting() || before > view->Slot() || reached <= view->Slot())
        return;
    view->Leave();
    clears = 0;
    After(RackMotion::UsualMove, [this, count = ++found] { view->Leap(count); });
}

void RackMarker::OnCleared(const Clearing&)
{
    constexpr int NearlyDone = 3; // tiles on the board: no more after that
    const LadybugConfig& config = LadybugConfig::Get();
    if (view && !view->IsWaiting() && ++clears >= config.showNewBugNeedMatch && Run().Board().Count() > NearlyDone &&
        PlinketBarUtil::CountChooseTotal(Run().Rack(), true) < config.showNewBugLeftTile)
        Come(FreeSlot());
}

void RackMarker::OnWin()
{
    if (!view)
        return;
    if (view->IsWaiting())
        view->FlyOut();
    if (found > 0)
        TakeHome(found);
}

// The next level may begin on the same screen, with a counter of its own.
void RackMarker::OnRelease()
{
    if (view)
        view->Destroy();
}
