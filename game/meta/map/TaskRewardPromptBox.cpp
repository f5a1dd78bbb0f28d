#include "game/framework/language/LocalizedText.h"

// Says of a reward how it is won, or that the player has it already.
class TaskRewardPromptBox : public Component {
public:
    void OnInit(bool isGet);
    void OnShow(Vec3 worldPosition);
    void OnHide() { SetActive(false); }
    void OnReset() { KillTweens(); }

private:
    Ref<LocalizedText> promptText;

    FIELDS(TaskRewardPromptBox, Component, promptText)
};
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
