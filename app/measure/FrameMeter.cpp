#include "app/measure/FrameMeter.h"

#include "app/measure/CpuTime.h"
#include "engine/render/Renderer.h"

#include <algorithm>

void FrameMeter::LeaveOut(const Action& work)
{
    const double before = longest;
    work();
    longest = before;
    last = CpuTime::OfThread();
}

void FrameMeter::EachFrame()
{
    Renderer::Get().DrawFrame();
    const double now = CpuTime::OfThread();
    if (last > 0)
        longest = std::max(longest, now - last);
    last = now;
}
