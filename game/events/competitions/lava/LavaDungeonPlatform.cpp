/*
 * Takes one stone from rest to sinking. Init stops a glow that still runs and restores the resting
 * look; PlayAnim starts the sinking clip and GlowAndDie side by side. The end of the clip, not of
 * the glow, switches the stone off.
 */
#include "game/events/competitions/lava/LavaDungeonPlatform.h"

COMPONENT(LavaDungeonPlatform)

void LavaDungeonPlatform::Init()
{
    StopRoutines();
    SetActive(true);
    platformAnim->SetClip("idle0" + std::to_string(animIndex));
    effect_back->SetActive(false);
    effect2_font->SetActive(false);
}

void LavaDungeonPlatform::PlayAnim()
{
    if (!IsActiveInTree())
        return;
    platformAnim->SetClip("active0" + std::to_string(animIndex), false, {.onComplete = [this] { HideSunkPlatform(); }});
    Start(GlowAndDie());
}

Routine LavaDungeonPlatform::GlowAndDie()
{
    constexpr float Duration = 1.9f;
    effect_back->SetActive(true);
    effect2_font->SetActive(true);
    // The last sinking left these at 0, so they need their full size before they can shrink again.
    for (const Ref<SceneObject>& part : {fire_back, fire_font, fire_bottom, smoke_back, smoke_font})
        part->SetScale(1);
    co_await Seconds(0.3f);
    for (const Ref<SceneObject>& fire : {fire_back, fire_font, fire_bottom})
        fire->ScaleTo(0, Duration).Ease(Ease::InCubic);
    for (const Ref<SceneObject>& smoke : {smoke_back, smoke_font})
        smoke->ScaleTo(0, Duration);
}
