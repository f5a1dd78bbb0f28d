/*
 * Fills a ring towards a target and turns its head along. SetValue either jumps there or sets a
 * speed that EachFrame follows; both ways end in Complete.
 */
#include "game/ui/widgets/CircleFillArea.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "game/framework/Log.h"

COMPONENT(CircleFillArea)

void CircleFillArea::OnReset()
{
    ClearTargetValue();
    updateValue = 0;
    fillImage->SetFill(0);
    head->SetRotation(-90);
    onCompleteAction = nullptr;
}

void CircleFillArea::SetValue(float value, float duration)
{
    if (value < targetValue) {
        Log::Warning("CircleFillArea target value is bigger than value");
        return;
    }
    targetValue = std::min(value, 1.0f);
    if (duration > 0) {
        // From 0.2 to 0.8 in 3 seconds makes 0.2 a second.
        updateValue = (targetValue - currentValue) / duration;
        return;
    }
    currentValue = targetValue;
    Show(targetValue);
    Complete();
}

void CircleFillArea::EachFrame()
{
    if (targetValue <= currentValue)
        return;
    currentValue = std::min(currentValue + updateValue * Clock::Get().Delta(), targetValue);
    // With a target of 0.4, a current value of 0.4 fills 0.32 + 0.08 = 0.4 of the ring.
    Show(currentValue * 0.8f + (targetValue < 0.5f ? 0.08f : 0.105f)); // the ring is open below
    if (currentValue >= targetValue)
        Complete();
}

void CircleFillArea::Show(float fill)
{
    fillImage->SetFill(fill);
    head->SetRotation(-(fill * 360 + delta));
}

void CircleFillArea::Complete()
{
    // Taken out before the call, so it runs once and may itself set the next one.
    if (Action action = std::exchange(onCompleteAction, nullptr))
        action();
}
