/*
 * Stages the reward panel for a new animal: OnInit hides its parts, OnShow brings them in step by
 * step, and OnHide shrinks them away. Awaited pops hold up the next step, while started ones run
 * alongside it.
 */
#include "game/events/farm/FarmSudoAnimalRewardPanel.h"

COMPONENT(FarmSudoAnimalRewardPanel)

namespace {

std::shared_ptr<Material> YellowOutline()
{
    const auto outline = Material::Create("Glow");
    outline->Set("_Color", Color(1, 0.84f, 0.2f)).Set("_Size", 7.0f);
    return outline;
}

} // namespace

void FarmSudoAnimalRewardPanel::OnInit()
{
    // A tween still running from before would go on changing a part that has just been hidden.
    for (const Ref<SceneObject>& part : {animalRoot, contentText, Ref<SceneObject>(claimBtn->ThisObject())}) {
        part->KillTweens();
        part->SetActive(false);
    }
    rewardBgEffect->SetActive(true);
    animal->SetOutline(enableYellowOutline ? YellowOutline() : nullptr);
}

Routine FarmSudoAnimalRewardPanel::OnShow()
{
    OpenBackground(0.28f);
    animalRoot->SetActive(true);
    animal->SayHello();
    co_await Pop(animalRoot);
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
    // Of the four shrinks this one alone is awaited, so the routine ends with the animal's.
    co_await ShrinkOut(animalRoot);
}
