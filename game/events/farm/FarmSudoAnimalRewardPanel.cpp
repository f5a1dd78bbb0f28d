#include "game/events/farm/FarmSudoAnimalRewardPanel.h"

COMPONENT(FarmSudoAnimalRewardPanel)

void FarmSudoAnimalRewardPanel::OnInit()
{
    for (const Ref<SceneObject>& part : {animalRoot, contentText, Ref<SceneObject>(claimBtn->ThisObject())}) {
        part->KillTweens();
        part->SetActive(false);
    }
    rewardBgEffect->SetActive(true);
}

Routine FarmSudoAnimalRewardPanel::OnShow()
{
    OpenBackground(0.28f);
    co_await Pop(animalRoot);
    animal->SayHello();
    Start(Pop(titleText));
    Start(Pop(contentText));
    co_await Area().OnShow();
    co_await Pop(claimBtn->ThisObject());
}

Routine FarmSudoAnimalRewardPanel::OnHide()
{
    rewardBgEffect->SetActive(false);
    CloseBackground();
    for (const Ref<SceneObject>& part :
         {Ref<SceneObject>(titleText), contentText, Ref<SceneObject>(claimBtn->ThisObject())})
        Start(ShrinkOut(part));
    co_await ShrinkOut(animalRoot);
}
