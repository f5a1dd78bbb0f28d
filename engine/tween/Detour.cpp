#include "engine/tween/Detour.h"

#include "engine/core/Random.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr float Pi = std::numbers::pi_v<float>;

// Swings follow each other at the same pace, however long they go on.
int SwingsIn(float seconds, int vibrato)
{
    return std::max(2, static_cast<int>(std::lround(static_cast<float>(vibrato) * seconds)));
}

// Between two turning points things move like a pendulum; the first swing starts with a jerk, as from a blow.
float SwingEase(int swing, float t)
{
    return Eased(swing == 0 ? Ease::OutSine : Ease::InOutSine, t);
}

// The turning points of all swings lie evenly in time; Turn gives the place of each, 0 being where it all starts.
template <class Turn> Numbers Swing(int count, float progress, Turn turn)
{
    float at = std::clamp(progress, 0.0f, 1.0f) * static_cast<float>(count);
    int swing = std::min(static_cast<int>(at), count - 1);
    float t = SwingEase(swing, at - static_cast<float>(swing));
    return turn(swing) * (1 - t) + turn(swing + 1) * t;
}

Numbers JumpAt(const Detour& jump, const Numbers&, float progress)
{
    float at = std::clamp(progress, 0.0f, 1.0f) * static_cast<float>(jump.count);
    float t = at - std::floor(at);
    return jump.strength * (4 * t * (1 - t));
}

float PunchTurn(const Detour& punch, int turn)
{
    if (turn == 0 || turn == punch.count)
        return 0;
    float strength = 1 - static_cast<float>(turn - 1) / static_cast<float>(punch.count - 1);
    return turn % 2 ? strength : -strength * punch.elasticity;
}

Numbers PunchAt(const Detour& punch, const Numbers&, float progress)
{
    return Swing(punch.count, progress, [&](int turn) { return punch.strength * PunchTurn(punch, turn); });
}

Numbers PopAt(const Detour& pop, const Numbers& start, float progress)
{
    Numbers swing(start.x * pop.strength.x, start.y * pop.strength.y, start.z * pop.strength.z, 0);
    return Swing(pop.count, progress, [&](int turn) { return swing * PunchTurn(pop, turn); });
}

// Each swing goes back through the resting place and may stray from the line of the one before. What shakes in a plane
// strays further and further, so that no direction is preferred.
Numbers ShakeTurn(const Detour& shake, int turn)
{
    if (turn == 0 || turn == shake.count)
        return {};
    Random random(shake.seed);
    bool isFlat = shake.strength.x != 0 && shake.strength.y != 0;
    float range = shake.shake.randomness * Pi / 180 * (shake.shake.isHarmonic ? 0.5f : 1);
    float angle = isFlat ? random.Range(0.0f, 2 * Pi) : 0;
    float strayed = 0;
    for (int i = 0; i < turn; ++i) {
        strayed = random.Range(-range, range) + (isFlat ? strayed : 0);
        angle += Pi;
    }
    float fading = shake.shake.fadesOut ? 1 - static_cast<float>(turn - 1) / static_cast<float>(shake.count) : 1;
    float along = std::cos(angle + strayed);
    float across = isFlat ? std::sin(angle + strayed) : along;
    return Vec3(shake.strength.x * along, shake.strength.y * across, shake.strength.z * along) * fading;
}

Numbers ShakeAt(const Detour& shake, const Numbers&, float progress)
{
    return Swing(shake.count, progress, [&](int turn) { return ShakeTurn(shake, turn); });
}

// A smooth line through the start and all points, run through at an even speed.
Numbers PathAt(const Detour& path, const Numbers& start, float progress)
{
    const std::vector<Vec3>& points = path.points;
    int last = static_cast<int>(points.size());
    auto point = [&](int i) { return i <= 0 ? start.As<Vec3>() : points[static_cast<size_t>(std::min(i, last) - 1)]; };
    auto distance = [&](int i) {
        Vec3 way = point(i + 1) - point(i);
        return std::hypot(way.x, way.y, way.z);
    };
    float whole = 0;
    for (int i = 0; i < last; ++i)
        whole += distance(i);
    float rest = std::clamp(progress, 0.0f, 1.0f) * whole;
    int from = 0;
    while (from < last - 1 && rest > distance(from))
        rest -= distance(from++);
    float t = distance(from) > 0 ? std::min(rest / distance(from), 1.0f) : 1;
    Vec3 slopeIn = (point(from + 1) - point(from - 1)) * 0.5f;
    Vec3 slopeOut = (point(from + 2) - point(from)) * 0.5f;
    float u = 1 - t;
    Vec3 at = point(from) * (u * u * (1 + 2 * t)) + point(from + 1) * (t * t * (1 + 2 * u)) + //
              slopeIn * (t * u * u) - slopeOut * (t * t * u);
    return at - start.As<Vec3>();
}

} // namespace

Detour Detour::Jump(float height, int jumps)
{
    return {.at = JumpAt, .strength = Vec2{0, height}, .count = std::max(jumps, 1)};
}

Detour Detour::Punch(Vec3 amount, float seconds, int vibrato, float elasticity)
{
    return {.at = PunchAt,
            .endsAtRest = true,
            .strength = amount,
            .count = SwingsIn(seconds, vibrato),
            .elasticity = std::clamp(elasticity, 0.0f, 1.0f)};
}

Detour Detour::Shake(Vec3 strength, float seconds, int vibrato, const ShakeOptions& options)
{
    return {.at = ShakeAt,
            .endsAtRest = true,
            .strength = strength,
            .count = SwingsIn(seconds, vibrato),
            .shake = options,
            .seed = Random::FromEntropy().Next()};
}

Detour Detour::Pop(Vec3 scale)
{
    return {.at = PopAt, .endsAtRest = true, .strength = scale - Vec3(1, 1, 1), .count = 3, .elasticity = 0.5f};
}

Detour Detour::Path(std::vector<Vec3> points)
{
    return {.at = PathAt, .points = std::move(points)};
}
