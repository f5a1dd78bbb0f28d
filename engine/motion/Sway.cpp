#include "engine/motion/Sway.h"

#include "engine/scene/SceneObject.h"

COMPONENT(Sway)

void Sway::WhenEnabled()
{
    constexpr float GoldenRatio = 0.618034f; // spreads the starts evenly, however many there are
    resting = Rotation().z;
    SetRotation(resting - angle);
    float start = std::fmod(static_cast<float>(Handle().slot) * GoldenRatio, 1.0f) * seconds / 2;
    motion = RotateTo(resting + angle, seconds / 2).Ease(Ease::InOutSine).Loops(-1, LoopKind::Yoyo).From(start);
}

void Sway::WhenDisabled()
{
    motion.Kill();
    SetRotation(resting);
}
