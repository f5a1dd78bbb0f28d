#include "game/tools/debugger/FpsCounter.h"

#include "game/framework/Log.h"

void FpsCounter::SetUpdateInterval(float seconds)
{
    if (seconds <= 0)
        Log::Error("FpsCounter updateInterval is invalid");
    updateInterval = seconds;
    OnReset();
}

void FpsCounter::OnUpdate(float, float realElapseSeconds)
{
    ++frames;
    accumulator += realElapseSeconds;
    leftTime -= realElapseSeconds;
    while (leftTime <= 0) { // more than once after a long stall, which then reads as 0
        currentFps = accumulator > 0 ? static_cast<float>(frames) / accumulator : 0;
        frames = 0;
        accumulator = 0;
        leftTime += updateInterval;
        if (updateInterval <= 0) // no interval would ever do
            break;
    }
}

void FpsCounter::OnReset()
{
    currentFps = accumulator = leftTime = 0;
    frames = 0;
}
