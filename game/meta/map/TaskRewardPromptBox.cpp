#include "game/meta/map/TaskRewardPromptBox.h"

COMPONENT(TaskRewardPromptBox)

void TaskRewardPromptBox::OnInit(bool isGet)
{
    promptText->SetTerm(isGet ? "Map.Reward.Taken" : "Map.Reward.Waits");
}

void TaskRewardPromptBox::OnShow(Vec3 worldPosition)
{
    KillTweens();
    SetWorldPosition(worldPosition);
    SetScale(0);
    SetActive(true);
    Sequence().Append(ScaleTo(1.1f, 0.2f)).Append(ScaleTo(1, 0.2f)).OwnedBy(this);
}
