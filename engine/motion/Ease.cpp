#include "engine/motion/Ease.h"

#include <cmath>
#include <numbers>

namespace {

constexpr float Pi = std::numbers::pi_v<float>;

// Each family is given by the way it sets off. Coming to rest is that way seen backwards, and the two joined in the
// middle make the third.
template <class Start> float In(float t, Start start)
{
    return start(t);
}
template <class Start> float Out(float t, Start start)
{
    return 1 - start(1 - t);
}
template <class Start> float InOut(float t, Start start)
{
    return t < 0.5f ? start(2 * t) / 2 : 1 - start(2 - 2 * t) / 2;
}

float Sine(float t)
{
    return 1 - std::cos(t * Pi / 2);
}
float Quad(float t)
{
    return t * t;
}
float Cubic(float t)
{
    return t * t * t;
}
float Quart(float t)
{
    return Quad(Quad(t));
}
float Quint(float t)
{
    return t * Quart(t);
}
float Expo(float t)
{
    return t <= 0 ? 0 : t >= 1 ? 1 : std::exp2(10 * t - 10);
}
float Circ(float t)
{
    return 1 - std::sqrt(std::max(0.0f, 1 - t * t));
}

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
    return 1 - Quad(at - arc->top) - arc->height;
}

struct Back {
    float overshoot;
    float operator()(float t) const { return t * t * ((overshoot + 1) * t - overshoot); }
};

struct Elastic {
    float period;
    float operator()(float t) const
    {
        if (t <= 0 || t >= 1)
            return t <= 0 ? 0 : 1;
        return -std::exp2(10 * t - 10) * std::sin((t - 1 - period / 4) * 2 * Pi / period);
    }
};

} // namespace

float Eased(Ease ease, float t, float overshoot, float period)
{
    float usualPeriod = period > 0 ? period : 0.3f;
    switch (ease) {
    case Ease::Linear: return t;
    case Ease::InSine: return In(t, Sine);
    case Ease::OutSine: return Out(t, Sine);
    case Ease::InOutSine: return InOut(t, Sine);
    case Ease::InQuad: return In(t, Quad);
    case Ease::OutQuad: return Out(t, Quad);
    case Ease::InOutQuad: return InOut(t, Quad);
    case Ease::InCubic: return In(t, Cubic);
    case Ease::OutCubic: return Out(t, Cubic);
    case Ease::InOutCubic: return InOut(t, Cubic);
    case Ease::InQuart: return In(t, Quart);
    case Ease::OutQuart: return Out(t, Quart);
    case Ease::InOutQuart: return InOut(t, Quart);
    case Ease::InQuint: return In(t, Quint);
    case Ease::OutQuint: return Out(t, Quint);
    case Ease::InOutQuint: return InOut(t, Quint);
    case Ease::InExpo: return In(t, Expo);
    case Ease::OutExpo: return Out(t, Expo);
    case Ease::InOutExpo: return InOut(t, Expo);
    case Ease::InCirc: return In(t, Circ);
    case Ease::OutCirc: return Out(t, Circ);
    case Ease::InOutCirc: return InOut(t, Circ);
    case Ease::InElastic: return In(t, Elastic{usualPeriod});
    case Ease::OutElastic: return Out(t, Elastic{usualPeriod});
    case Ease::InOutElastic: return InOut(t, Elastic{period > 0 ? period : 0.45f});
    case Ease::InBack: return In(t, Back{overshoot});
    case Ease::OutBack: return Out(t, Back{overshoot});
    case Ease::InOutBack: return InOut(t, Back{overshoot * 1.525f}); // twice as fast, so it must reach further
    case Ease::InBounce: return In(t, Bounce);
    case Ease::OutBounce: return Out(t, Bounce);
    case Ease::InOutBounce: return InOut(t, Bounce);
    }
    return t;
}
