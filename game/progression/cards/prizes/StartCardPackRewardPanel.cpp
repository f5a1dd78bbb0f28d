#include "game/progression/cards/prizes/StartCardPackRewardPanel.h"

COMPONENT(StartCardPackRewardPanel)

Routine StartCardPackRewardPanel::OnShow()
{
    for (const Ref<SceneObject>& part : transList)
        part->SetActive(false);
    OpenBackground(0.2f);
    for (const Ref<SceneObject>& part : transList) {
        Start(Pop(part));
        co_await Seconds(0.2f);
    }
    co_await Area().OnShow();
    ShowTip();
}

Routine StartCardPackRewardPanel::OnHide()
{
    for (const Ref<SceneObject>& part : transList)
        Start(ShrinkOut(part));
    co_await RewardPanel::OnHide();
}
