#include "app/measure/FrameMeter.h"

#include "app/measure/CpuTime.h"
#include "engine/render/Renderer.h"

#include <algorithm>

void FrameMeter::EachFrame()
{
    Renderer::Get().DrawFrame();
    const double now = CpuTime::OfThread();
    if (last > 0)
        longest = std::max(longest, now - last);
    last = now;
}
