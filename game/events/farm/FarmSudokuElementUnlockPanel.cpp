/*
 * Hands out the first hints and flies their lamp to the target that the opener named. The green
 * button and closing both lead to Take, which grants the hints, hides the rest and starts the
 * flight; Leave then hides the panel. OnHide undoes what the flight did to the prop, so the panel
 * can be shown again.
 */
#include "game/events/farm/FarmSudokuElementUnlockPanel.h"

#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

FORM(FarmSudokuElementUnlockPanel)

void FarmSudokuElementUnlockPanel::OnInit(const Value& userData)
{
    opening = userData ? userData.As<Opening>() : Opening();
    isTaken = false;
    place = prop->Position();
    greenButton->OnInit([this] { Take(); });
}

// Again when something that lay over it has gone, which has ended the flight.
void FarmSudokuElementUnlockPanel::OnShow()
{
    if (isTaken)
        Leave();
}

void FarmSudokuElementUnlockPanel::OnHide()
{
    prop->KillTweens();
    prop->SetPosition(place);
    prop->SetScale(1);
    others->SetActive(true);
}

void FarmSudokuElementUnlockPanel::Take()
{
    // Whichever way it is called a second time, the hints are granted once.
    if (std::exchange(isTaken, true))
        return;
    // Granted before the flight, so nothing is lost if that is cut short.
    FarmSudokuTaskManager::GrantLevel2HintUnlock();
    others->SetActive(false);
    Start(FlyPropToHint());
}

// It takes a short run-up.
Routine FarmSudokuElementUnlockPanel::FlyPropToHint()
{
    constexpr float RunUp = 0.2f; // in the world
    if (opening.target) {
        const Vec2 from = prop->WorldPosition().XY(), to = opening.target->WorldPosition().XY();
        // It first backs away from the target: from (0, 0) towards (3, 4) it moves to (-0.12,
        // -0.16).
        co_await prop->WorldMoveTo(from + (from - to).Normalized() * RunUp, 0.2f).Ease(Ease::OutSine);
        prop->ScaleTo(0.5f, 0.34f).Ease(Ease::InCubic);
        co_await prop->WorldMoveTo(*opening.target, 0.36f).Ease(Ease::InCubic);
        SoundExtension::PlayAudio("SFX_itemget");
        opening.target->Pop(1.18f, 0.22f);
    }
    Leave();
}

void FarmSudokuElementUnlockPanel::Leave()
{
    // The opener's action waits until the panel has gone.
    onHideCompleteAction += opening.onTaken;
    GameManager::UI().HideUIForm(this);
}
