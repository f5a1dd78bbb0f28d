/*
 * Shows the stage, its points and its reward. RefreshTask sets the target that Fill needs, so it
 * has to run first.
 */
#include "game/events/merge/carnival/tasks/CarnivalTaskBar.h"

#include "game/events/merge/period/MergeManager.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(CarnivalTaskBar)

void CarnivalTaskBar::RefreshTask(const CarnivalStage& stage)
{
    taskButton->OnInit([] { GameManager::UI().ShowUIForm(MergeManager::GetMergeMenuName("MergeTaskMenu")); });
    stageText->SetParameterValue("0", std::to_string(stage.Number()), false);
    stageText->SetTerm(stage.IsBonus() ? "Carnival.BonusStage" : "Carnival.Stage");
    target = stage.Task().TargetNum;
    const int points = CarnivalStageProgress.Get();
    taskSlider->SetRange(0, static_cast<float>(target));
    taskSlider->SetValue(static_cast<float>(points));
    Progress_Text->SetFormat("{0}/{1}", points, target);
    taskReward->Init(stage.Task());
}

Tween CarnivalTaskBar::Fill(int points)
{
    constexpr float Time = 0.6f;
    // The text changes at once while the slider takes 0.6 seconds, and it stops at the target: 23
    // points of 20 read 20/20.
    Progress_Text->SetFormat("{0}/{1}", std::min(points, target), target);
    return taskSlider->ValueTo(static_cast<float>(points), Time);
}
