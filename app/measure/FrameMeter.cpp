#include "app/measure/FrameMeter.h"

#include "app/measure/CpuTime.h"
#include "engine/render/Renderer.h"
#include "engine/tween/Tween.h"

#include <algorithm>

void FrameMeter::LeaveOut(const Action& work)
{
    const double before = longest;
    work();
    longest = before;
    last = CpuTime::OfThread();
}

// By a tween: behind an ad, which has many frames of its own, components stand still.
void FrameMeter::WhenCreated()
{
    Sequence().Wait(1).Unscaled().Loops(-1).OnUpdate([this] { Measure(); }).OwnedBy(this);
}

void FrameMeter::Measure()
{
    Renderer::Get().DrawFrame();
    const double now = CpuTime::OfThread();
    if (last > 0)
        longest = std::max(longest, now - last);
    last = now;
}
