/*
 * Fills one row of a goal list from a snapshot of the goal's state, and slides or folds that row.
 * Content::Of reads the state once, Show draws it and keeps it, and CanBeClaimed judges by this
 * kept copy, not by live progress. The clock and the body take turns: showing one switches the
 * other off.
 */
#include "game/progression/objectives/ObjectiveRow.h"

#include "game/framework/GameManager.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/progression/ObjectiveWords.h"

#include <algorithm>

namespace {

constexpr float Outside = 1080;

}

ObjectiveRow::Content ObjectiveRow::Content::Of(int id, bool isAllTime)
{
    const ObjectiveComponent& objectives = GameManager::Objective();
    const ObjectiveData* objective = objectives.GetObjectiveData(id, isAllTime);
    if (isAllTime)
        return {objective, true, objectives.GetObjectiveProgress(objective, true), id};
    const bool isClaimed = objectives.IsDailyObjectiveClaimed(id);
    // A goal already claimed today counts as full whatever its progress says: with a target of 5
    // it shows 5 of 5.
    return {objective, false, isClaimed ? objective->TargetNum : objectives.GetObjectiveProgress(objective, false),
            objectives.GetDailyObjectiveTier(id), isClaimed};
}

bool ObjectiveRow::Content::IsReached() const
{
    return objective && progress >= objective->TargetNum;
}

void ObjectiveRow::ShowClock()
{
    m_Body->SetActive(false);
    m_Top->SetActive(true);
    m_ClockBar->OnReset();
    m_ClockBar->StartCountdown(DateTime::Today().AddDays(1));
}

void ObjectiveRow::Show(const Content& newContent)
{
    content = newContent;
    const ObjectiveData& objective = *content.objective;
    m_Top->SetActive(false);
    m_Body->SetActive(true);
    KillTweens(); // it may still be closing the gap of a claim that was cut short
    m_Body->KillTweens();
    SetBodyOffsetY(0);
    Collapse(0);

    const bool isHighlighted = content.isAllTime && content.IsReached();
    m_NormalBgImage->SetActive(!isHighlighted);
    m_CompletedBgImage->SetActive(isHighlighted);
    ObjectiveWords::Show(objective, *m_ObjectiveImage, *m_TitleText);
    m_Slider->OnReset();
    m_Slider->Show(content.progress, objective.TargetNum);
    m_ClaimButton->SetInteractable(CanBeClaimed());
}

void ObjectiveRow::StayOutside()
{
    // A slide still running would bring the body back into sight.
    m_Body->KillTweens();
    m_Body->SetPosition({Outside, 0});
}

void ObjectiveRow::SlideIn(float delay)
{
    constexpr float Beyond = -30, Seconds = 0.2f;
    StayOutside();
    // Runs 30 past its place and swings back, 0.2 seconds each way, so it rests at 0 after the
    // delay plus 0.4 seconds.
    Sequence()
        .Wait(delay)
        .Append(m_Body->MoveXTo(Beyond, Seconds))
        .Append(m_Body->MoveXTo(0, Seconds))
        .OwnedBy(&m_Body->ThisObject());
}

// It is gone from sight half-way, while the rows below still move up.
void ObjectiveRow::Collapse(float part)
{
    SetScale({1, 1 - part, 1});
    // Fades twice as fast as it shrinks: part 0.25 gives height 0.75 and alpha 0.5, and from part
    // 0.5 on alpha stays 0.
    m_Body->SetAlpha(1 - std::min(1.0f, 2 * part));
}
