/*
 * Draws the robot's charge in a level. The caller owns the count; a spark carries each new value
 * to the bar, and Show draws it on landing.
 */
#include "game/events/progress/cleaner/GameVacuumCleaner.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/sound/SoundExtension.h"

#include <cmath>
#include <utility>

COMPONENT(GameVacuumCleaner)

void GameVacuumCleaner::Show(int charge)
{
    robot->SetClip(charge < Full ? "sleep" : "idle", true);
    constexpr float Time = 0.2f;
    slider->ValueTo(static_cast<float>(charge) / Full, Time);
    // The number runs from the value shown last to the new one, such as 3 to 6, and shown is
    // already the new one when the tween starts.
    sliderText->TweenNumber(
        static_cast<float>(std::exchange(shown, charge)), static_cast<float>(charge), Time,
        [this](float now) { sliderText->SetText(std::to_string(std::lround(now)) + "/" + std::to_string(Full)); });
}

void GameVacuumCleaner::Discharge()
{
    // A spark still in flight would otherwise land after the reset and bring the old charge back.
    shinningFlyObject->KillTweens();
    shinningFlyObject->SetActive(false);
    Show(0);
}

void GameVacuumCleaner::Charge(Vec3 from, int charge)
{
    // A second clear may come within the half second of flight. The first spark is then dropped,
    // and nothing is lost, as the new one carries the whole charge.
    shinningFlyObject->KillTweens();
    shinningFlyObject->SetWorldPosition(from);
    shinningFlyObject->SetActive(true);
    shinningFlyObject->WorldMoveTo(*slider, 0.5f).OnComplete([this, charge] {
        shinningFlyObject->SetActive(false);
        Show(charge);
        if (charge < Full)
            return;
        SoundExtension::PlayAudio("SFX_Ten_Times_Success_Robot_Energy_Full");
        effect->Play();
        robot->PlayThenLoop("active", "idle");
    });
}
