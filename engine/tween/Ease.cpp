#include "engine/tween/Ease.h"

#include <cmath>
#include <numbers>

namespace {

constexpr float Pi = std::numbers::pi_v<float>;

// Seen backwards: a ball that falls, and comes back up three times, each time to a quarter of the height.
float Bounce(float t)
{
    struct Arc {
        float end, top, height;
    };
    constexpr float Width = 2.75f; // of all arcs together, when the first fall is 1 wide
    constexpr Arc Arcs[] = {{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {Width, 2.625f, 0.984375f}};
    float at = (1 - t) * Width;
    const Arc* arc = Arcs;
    while (at > arc->end && arc->end < Width)
        ++arc;
    return 1 - (at - arc->top) * (at - arc->top) - arc->height;
}

float Elastic(float t, float period)
{
    if (t <= 0 || t >= 1)
        return t <= 0 ? 0 : 1;
    return -std::exp2(10 * t - 10) * std::sin((t - 1 - period / 4) * 2 * Pi / period);
}

// The way a family sets off. Coming to rest is that way seen backwards, and both joined in the middle are the third.
float SetOff(Ease family, float t, float overshoot, float period)
{
    switch (family) {
    case Ease::InSine:
        return 1 - std::cos(t * Pi / 2);
    case Ease::InQuad:
        return t * t;
    case Ease::InCubic:
        return t * t * t;
    case Ease::InQuart:
        return t * t * t * t;
    case Ease::InQuint:
        return t * t * t * t * t;
    case Ease::InExpo:
        return t <= 0 ? 0 : t >= 1 ? 1 : std::exp2(10 * t - 10);
    case Ease::InCirc:
        return 1 - std::sqrt(std::max(0.0f, 1 - t * t));
    case Ease::InElastic:
        return Elastic(t, period);
    case Ease::InBack:
        return t * t * ((overshoot + 1) * t - overshoot);
    case Ease::InBounce:
        return Bounce(t);
    default:
        return t;
    }
}

} // namespace

float Eased(Ease ease, float t, float overshoot, float period)
{
    if (ease == Ease::Linear)
        return t;
    int index = static_cast<int>(ease) - static_cast<int>(Ease::InSine); // three of a family: in, out, both
    Ease family = static_cast<Ease>(static_cast<int>(Ease::InSine) + index / 3 * 3);
    if (index % 3 == 0)
        return SetOff(family, t, overshoot, period > 0 ? period : 0.3f);
    if (index % 3 == 1)
        return 1 - SetOff(family, 1 - t, overshoot, period > 0 ? period : 0.3f);

    // Each half is run through twice as fast, so those that swing have to reach further to look alike.
    overshoot *= 1.525f;
    period = period > 0 ? period : 0.45f;
    return t < 0.5f ? SetOff(family, 2 * t, overshoot, period) / 2
                    : 1 - SetOff(family, 2 - 2 * t, overshoot, period) / 2;
}
