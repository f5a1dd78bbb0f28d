/*
 * Moves one head of the lava crowd. Act and Sink leave it changed, so ReInit has to come before it
 * is used again.
 */
#include "game/events/competitions/lava/LavaDungeonHeadIcon.h"

#include "game/framework/Dice.h"

COMPONENT(LavaDungeonHeadIcon)

void LavaDungeonHeadIcon::ReInit()
{
    // A sinking that still goes on would hide the head again at its end.
    KillTweens();
    Moving->KillTweens();
    Moving->SetRotation(0);
    Moving->SetLocalPosition(mask->LocalPosition() * -1);
    effect->SetActive(false);
    mask->SetEnabled(false);
    SetActive(true);
}

void LavaDungeonHeadIcon::Act(const char* clip, float speed)
{
    skele->SetFrozen(false);
    skele->SetClip(clip, false, {.speed = speed});
}

void LavaDungeonHeadIcon::HoldStill()
{
    skele->SetFrozen(true);
}

void LavaDungeonHeadIcon::Tumble(float seconds)
{
    const float angle = static_cast<float>(Dice().Range(11, 20));
    // Heads left of the world's middle turn by a positive angle, the others by a negative one.
    Moving->RotateTo(WorldPosition().x < 0 ? angle : -angle, seconds);
}

void LavaDungeonHeadIcon::Sink()
{
    constexpr float Depth = 260, Duration = 2.2f;
    mask->SetEnabled(true);
    effect->SetActive(true);
    effect->Play();
    Moving->MoveBy({0, -Depth}, Duration).Ease(Ease::InQuad).OnComplete([this] { SetActive(false); });
}
