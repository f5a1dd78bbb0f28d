/*
 * Moves a chest between rest, swelling, wobbling and opening. One tween holds whichever motion
 * runs, and each new one goes through KeepStill first, so it starts from the resting size and
 * angle.
 */
#include "game/progression/objectives/ObjectiveChest.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/sound/SoundExtension.h"

#include <array>
#include <cstdlib>

COMPONENT(ObjectiveChest)

namespace {

constexpr const char* OpenClip = "OpenBox";

}

void ObjectiveChest::KeepStill()
{
    // The scale is taken once, while nothing has moved it; a later call in the middle of a swell
    // must not take the swollen size for it.
    if (restingScale == Vec3())
        restingScale = Scale();
    isWobbleDue = false;
    motion.Kill();
    SetScale(restingScale);
    SetRotation(0);
}

void ObjectiveChest::Rest(int tier, bool isOpen)
{
    constexpr std::array Skins{"Box_Green", "Box_blue", "Box_Purple"};
    KeepStill();
    SetClip(OpenClip, false, {.speed = 0});
    SetClipTime(isOpen ? ClipLength(OpenClip) : 0);
    // The tier wraps around the three skins: 4 gives Box_blue, and -2 gives Box_Purple.
    SetSkins({Skins.at(static_cast<size_t>(std::abs(tier)) % Skins.size())});
}

void ObjectiveChest::Swell()
{
    KeepStill();
    motion = Sequence()
                 .Append(ScaleTo(restingScale * 1.25f, 0.12f))
                 .Append(ScaleTo(restingScale, 0.25f).Ease(Ease::OutBack))
                 .OwnedBy(&ThisObject())
                 .OnComplete([this] {
                     // Without this Wobble could find the ending swell still alive and only mark
                     // itself due again.
                     motion = {};
                     if (isWobbleDue)
                         Wobble();
                 });
}

void ObjectiveChest::Wobble()
{
    if (motion.IsAlive()) {
        isWobbleDue = true;
        return;
    }
    KeepStill();
    struct Swing {
        float angle, seconds;
    };
    Sequence wobble;
    wobble.Append(ScaleTo(restingScale * 1.06f, 0.2f));
    for (const Swing swing : {Swing{6, 0.08f}, {-6, 0.12f}, {4, 0.1f}, {-3, 0.08f}, {0, 0.06f}})
        wobble.Append(RotateTo(swing.angle, swing.seconds).Ease(Ease::InOutSine));
    wobble.Append(ScaleTo(restingScale, 0.18f).Ease(Ease::InQuad)).Wait(0.7f);
    motion = wobble.Loops(-1).OwnedBy(&ThisObject());
}

float ObjectiveChest::Open()
{
    constexpr float Usual = 0.8f;
    KeepStill();
    SetClip(OpenClip);
    SoundExtension::PlayAudio(SoundType::SFX_DecorationObjectFinished);
    const float seconds = ClipLength(OpenClip);
    // Callers wait for this long, so a clip without length counts as 0.8 seconds.
    return seconds > 0 ? seconds : Usual;
}
