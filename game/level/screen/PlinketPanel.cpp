/*
 * Runs one level on the screen: OnInit creates the data and the parts, Begin opens it for taps,
 * and OnRelease clears it for the next. A tap goes to the run, which answers with events, and Do
 * passes these to every part in registry order. Taps that arrive before Begin wait in eagerTaps
 * and are then played through the same path.
 */
#include "game/level/screen/PlinketPanel.h"

#include "engine/render/Group.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/ui/GameUIComponent.h"

FORM(PlinketPanel)

PlinketPanel* PlinketPanel::Current()
{
    PlinketPanel* panel = GameManager::UI().GetUIForm<PlinketPanel>();
    // A form without data has been released or not yet set up, so it does not count as a level.
    return panel && panel->panelData ? panel : nullptr;
}

void PlinketPanel::OnInit(const Value&)
{
    CanvasGroup->SetTakesTaps(false);
    PlinketParent->GetOrAdd<::Group>().SetIgnoresParents(true); // the board alone takes eager taps
    panelData = PlinketPanelData::InitData(true);
    GameManager::Event().Fire(this, CommonEventArgs::Create(CommonEventType::EnterPlinketPanel));
    for (const auto& part : Parts)
        parts.push_back(part.what(*this));
    // All parts exist by now, so one may already ask for another in its OnInit.
    Tell(&LevelPart::OnInit);
    Do(TotalItemData::None, Run().Begin());
}

void PlinketPanel::Begin()
{
    isStarted = true;
    CanvasGroup->SetTakesTaps(true);
    PlinketParent->Get<::Group>()->SetIgnoresParents(false);
    Tell(&LevelPart::OnStart);
    PlayEagerTaps();
}

// Unless the level has something to show first.
void PlinketPanel::PlayEagerTaps()
{
    // The list is emptied either way: when a step is already showing, the early taps are dropped.
    const std::vector<TileItem*> taps = std::exchange(eagerTaps, {});
    if (!GameManager::Process().IsPlaying())
        for (TileItem* tile : taps)
            Tap(*tile);
}

void PlinketPanel::RegisterShowThenEndProcess(const Object* owner, ProcessType type, int priority, ShowStep show)
{
    GameManager::Process().Register(type, priority, [owner = Ref(owner), type, show = std::move(show)] {
        const Action end = [type] { GameManager::Process().EndProcess(type); };
        // Without its owner the step still ends itself, or the process would stay open.
        owner ? show(end) : end();
    });
}

void PlinketPanel::OnUpdate(float elapseSeconds, float)
{
    Tell(&LevelPart::OnFrame);
    if (IsPlaying())
        Tell(&LevelPart::OnUpdate, elapseSeconds);
}

void PlinketPanel::Tap(TileItem& tile)
{
    if (!isStarted)
        eagerTaps.push_back(&tile);
    // A tap that was just queued also leaves here, because IsPlaying is false before Begin.
    if (IsInputLocked() || !IsPlaying() || GameManager::UI().IsOpening("AdsCanvasPanel")) // the ad is to help this rack
        return;
    if (!Run().CheckIsLose() && Run().Board().Holds(tile) && Run().CanTake(tile)) // it may just have left the board
        Tell(&LevelPart::OnTap, tile);
    Do(TotalItemData::None, Run().Tap(tile));
}

void PlinketPanel::Do(TotalItemData source, const LevelEvents& events)
{
    for (const LevelEvent& event : events)
        Tell(&LevelPart::OnEvent, event, source);
    if (!events.empty())
        Tell(&LevelPart::OnMoved, source);
}

void PlinketPanel::OnRelease()
{
    if (!panelData)
        return;
    // The parts still read Data and Run while they say goodbye, so the data goes after them.
    Tell(&LevelPart::OnRelease);
    parts.clear();
    KillTweens(); // what the parts left to the panel
    StopRoutines();
    eagerTaps.clear();
    panelData.reset();
    skillInteractionLockDepth = openShopBuyItemPanelCount = 0;
    isStarted = isWin = isOver = suppressQuitOnCheatRelease = false;
}
