#include "engine/core/Random.h"
#include "engine/scene/Component.h"

// A cloud or the like that crosses the sky to the other side, again and again.
class Drift : public Component {
protected:
    void WhenCreated() override { home = Position(); }
    void WhenEnabled() override;
    void WhenDisabled() override { drift.Kill(); }

private:
    float seconds = 30;
    Vec2 home;
    Tween drift;

    FIELDS(Drift, Component, seconds)
};

// The bat that never rests: it flies across the climb from either side, and comes close on the way.
class BatFlight : public Component {
protected:
    void WhenEnabled() override { Start(Fly()); }

private:
    Routine Fly();

    FIELDS(BatFlight, Component)
};
COMPONENT(Drift)
COMPONENT(BatFlight)

void Drift::WhenEnabled()
{
    SetPosition(home);
    drift = MoveXTo(-home.x, seconds).Ease(Ease::Linear).Loops(-1);
}

Routine BatFlight::Fly()
{
    constexpr float Outside = 800, Height = 200, Close = 2, Time = 1;
    Random random = Random::FromEntropy();
    const auto height = [&random] { return Height * static_cast<float>(random.Range(0, 3)); };
    while (true) {
        const float side = random.Chance(0.5f) ? 1.0f : -1.0f;
        const Vec2 from{-side * Outside, height()}, to{side * Outside, height()};
        SetPosition(from);
        SetScale({side, 1, 1});
        ScaleTo({side * Close, Close, 1}, Time);
        co_await MoveTo((from + to) / 2, Time).Ease(Ease::InQuad);
        ScaleTo({side, 1, 1}, Time);
        co_await MoveTo(to, Time).Ease(Ease::OutQuad);
    }
}
