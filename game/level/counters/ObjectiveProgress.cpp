/*
 * Feeds cleared tiles and used boosters into the objectives, and keeps their finish popup back
 * while the board is busy. Clears count at once, swept tiles gather until OnMoved, and booster
 * uses wait in a queue that OnUpdate empties once the board settles. All three mark
 * boardBusyLastTime, which the popup check reads.
 */
#include "game/level/counters/ObjectiveProgress.h"

#include "engine/core/Clock.h"
#include "game/data/PlayerDataComponent.h"
#include "game/level/screen/RackMotion.h"
#include "game/progression/ObjectiveComponent.h"

LEVEL_PART(54, ObjectiveProgress)
ANSWER(ObjectiveComponent::IsFinishPopupBlocked, [] {
    const PlinketPanel* panel = PlinketPanel::Current();
    return panel && panel->GetPart<ObjectiveProgress>().IsBoardBusyForObjectivePopup();
})

void ObjectiveProgress::OnCleared(const Clearing& clearing)
{
    AddClearTilesObjectiveProgress(static_cast<int>(clearing.Tiles.size()), clearing.IsLast);
}

void ObjectiveProgress::OnEvent(const LevelEvent& event, TotalItemData)
{
    swept += event.Type == LevelEventType::Swept;
}

void ObjectiveProgress::OnMoved(TotalItemData)
{
    AddClearTilesObjectiveProgress(std::exchange(swept, 0), false);
}

// The last clear leaves the news to the win.
void ObjectiveProgress::AddClearTilesObjectiveProgress(int count, bool suppressFinishPopup)
{
    // Calendar challenges and levels other than the player's current one count nothing, nor does a
    // move that swept no tiles.
    if (count < 1 || Data().IsCalendarChallenge || Data().LevelNum != GameManager::PlayerData().NowLevel())
        return;
    boardBusyLastTime = Clock::Get().Time();
    Count(ObjectiveType::Clear_Tiles, count, suppressFinishPopup);
}

void ObjectiveProgress::Count(ObjectiveType type, int number, bool suppressFinishPopup)
{
    ObjectiveComponent& objectives = GameManager::Objective();
    suppressFinishPopup ? objectives.ChangeQuietly(type, number) : objectives.ChangeObjectiveProgress(type, number);
}

void ObjectiveProgress::QueueSkillObjectiveProgress(ObjectiveType type)
{
    boardBusyLastTime = Clock::Get().Time();
    // Only the first of a batch starts the clock, so later ones cannot push the limit back: queued
    // at 10 and 15 seconds, both are due by 18.
    if (pendingSkillObjectives.empty())
        pendingSince = boardBusyLastTime;
    pendingSkillObjectives.push_back(type);
}

void ObjectiveProgress::OnUpdate(float)
{
    constexpr double SkillObjectiveMaxWait = 8;
    if (pendingSkillObjectives.empty())
        return;
    if (!IsBoardBusyForObjectivePopup() || Clock::Get().Time() - pendingSince >= SkillObjectiveMaxWait)
        FlushSkillObjectiveProgress(false);
}

void ObjectiveProgress::FlushSkillObjectiveProgress(bool suppressFinishPopup)
{
    // The queue is emptied before counting, so nothing in it can be counted twice.
    for (ObjectiveType type : std::exchange(pendingSkillObjectives, {}))
        Count(type, 1, suppressFinishPopup);
}

bool ObjectiveProgress::IsBoardBusyForObjectivePopup()
{
    constexpr double SettleTime = 0.6;
    if (panel.isWin)
        return true;
    const double now = Clock::Get().Time();
    // Asking also moves the mark: if a call last saw motion at 10.0, the board is busy at 10.5 and
    // settled at 10.7.
    if (panel.IsInputLocked() || Get<RackMotion>().IsMoving())
        boardBusyLastTime = now;
    return now - boardBusyLastTime < SettleTime;
}
