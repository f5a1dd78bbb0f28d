/*
 * Moves a fill between 0 and 1 in one of two ways: a share of the gap to the target each frame, or
 * time passed over the expected duration. Both end in MoveTo, which keeps the fill within the
 * target and never lets it fall. With a timed bar, MarkLoadingComplete must come before IsComplete
 * can be true.
 */
#include "game/ui/screens/LoadingProgress.h"

#include "engine/core/Clock.h"
#include "game/framework/Log.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float CompleteFill = 0.995f;
constexpr float SmallestStep = 0.005f; // a frame, and the gap that is not worth another one
constexpr float LeastShown = 0.03f;    // of a bar that has begun
constexpr float HurryAtTheEnd = 3;

} // namespace

void LoadingProgress::SetTargetValue(float value)
{
    // An equal value is refused as well, so once the target is 1 nothing more is accepted.
    if (value <= targetValue) {
        Log::Error("invalid target value");
        return;
    }
    targetValue = std::min(value, 1.0f);
}

void LoadingProgress::BeginTimedProgress(float duration)
{
    useTimedProgress = true;
    loadingComplete = false;
    progressDuration = std::max(duration, 0.1f);
    progressStartRealtime = Clock::Get().RealTime();
    targetValue = 1;
}

void LoadingProgress::MarkLoadingComplete()
{
    loadingComplete = true;
    targetValue = 1;
}

void LoadingProgress::Advance(float elapseSeconds, float realElapseSeconds)
{
    // Timed with 10 seconds, the fill is 0.4 after 4; once loading is over, a frame of 0.1 seconds
    // adds 0.03. Untimed, a frame of 0.02 seconds covers a tenth of the gap, but at least
    // SmallestStep.
    if (useTimedProgress && !loadingComplete)
        MoveTo(static_cast<float>(Clock::Get().RealTime() - progressStartRealtime) / progressDuration);
    else if (fill >= CompleteFill)
        return;
    else if (useTimedProgress)
        MoveTo(fill + realElapseSeconds / progressDuration * HurryAtTheEnd);
    else
        MoveTo(fill + std::max(std::min(5 * elapseSeconds, 1.0f) * (targetValue - fill), SmallestStep));
}

void LoadingProgress::MoveTo(float value)
{
    // The lower bound drops to 0 for a small target, since clamp needs its bounds in order.
    value = std::clamp(value, targetValue > LeastShown ? LeastShown : 0, targetValue);
    if (targetValue - value <= SmallestStep)
        value = targetValue;
    fill = std::max(fill, value);
}

bool LoadingProgress::IsComplete() const
{
    return fill >= CompleteFill && (!useTimedProgress || loadingComplete);
}

int LoadingProgress::Percent() const
{
    return static_cast<int>(std::nearbyint(fill * 100));
}
