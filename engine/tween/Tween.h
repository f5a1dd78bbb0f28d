#pragma once

#include "engine/core/Geometry.h"
#include "engine/core/Object.h"
#include "engine/tween/Curve.h"
#include "engine/tween/Ease.h"

#include <coroutine>
#include <cstdint>
#include <functional>
#include <string_view>

enum class LoopKind { Restart, Yoyo, Incremental };

struct ShakeOptions {
    float randomness = 90; // degrees by which a swing may leave the line of the one before
    bool fadesOut = true;
    bool isHarmonic = false; // gentler: swings across the resting place, evenly
};

// Something that changes over time: a value, or a sequence of tweens. A light handle that stays valid to hold after the
// tween is over; then every call on it does nothing.
//
//     tile->MoveTo(slot, 0.4f).Ease(Ease::OutQuad).OnComplete([=] { rack.Landed(tile); });
//     co_await panel->FadeTo(1, 0.2f);
//
// OnComplete is called when it reached its end; OnKill whenever it is over, for whatever reason, after OnComplete. What
// belongs to a sequence is over with the sequence. Endless ones cannot be completed, only killed.
class Tween {
public:
    Tween() = default;

    // OutQuad when nothing is said; jumps, punches, shakes and sequences run evenly.
    Tween& Ease(::Ease ease, float overshoot = UsualOvershoot, float period = 0);
    Tween& Ease(Curve curve);
    Tween& Delay(float seconds);
    Tween& Loops(int count, LoopKind kind = LoopKind::Restart); // -1: without end
    Tween& Relative();                                          // the end is counted from the start
    Tween& From(float seconds);                                 // starts that far in
    Tween& Unscaled();                                          // goes on while the game's time is slowed or stopped
    Tween& LinkTo(const Object* owner);                         // dies with it
    Tween& OwnedBy(const Object* owner); // likewise, and when the owner's tweens are killed: for sequences and delays
    Tween& Id(std::string_view id);
    Tween& OnStart(std::function<void()> callback);
    Tween& OnUpdate(std::function<void()> callback);
    Tween& OnStep(std::function<void()> callback); // after each loop
    Tween& OnComplete(std::function<void()> callback);
    Tween& OnKill(std::function<void()> callback);
    Tween& OnEnd(std::function<void(bool isFinished)> callback); // the same, told whether it had reached its end

    void Kill(bool completing = false);
    void Complete();
    void Pause();
    void Resume();
    void Restart();
    void Seek(float seconds);
    void SetSpeed(float speed);
    bool IsAlive() const;
    float Length() const; // of one loop
    bool operator==(const Tween&) const = default;

    // Whatever changes the target ends, also within sequences, which go on without it. Delayed calls and what is only
    // linked to the target stay.
    static void KillAll(const Object* target, bool completing = false);
    static void KillAll(std::string_view id, bool completing = false);

    // co_await: until it is over, killed or complete
    bool await_ready() const { return !IsAlive(); }
    void await_suspend(std::coroutine_handle<> handle) const;
    void await_resume() const {}

protected:
    friend class TweenPool;
    Tween(uint32_t slot, uint32_t generation) : slot(slot), generation(generation) {}
    template <class Change> Tween& With(Change change);

    uint32_t slot = 0;
    uint32_t generation = 0;
};

// Tweens one after another, or at their own times. Takes over the tweens it is given; it starts with the next frame.
//
//     Sequence().Append(chest->Pop()).Join(glow->FadeTo(1, 0.2f)).Wait(0.5f).Then([=] { … }).LinkTo(this);
class Sequence : public Tween {
public:
    Sequence();

    Sequence& Append(Tween tween);
    Sequence& Join(Tween tween); // at the start of the last one appended
    Sequence& Insert(float time, Tween tween);
    Sequence& Wait(float seconds);
    Sequence& Then(std::function<void()> callback);
    Sequence& InsertCallback(float time, std::function<void()> callback);

private:
    template <class Change> Sequence& With(const Tween& part, Change change);
};

// Any getter and setter. The owner may be null; then nothing but Kill ends it early.
Tween TweenValue(const Object* owner, std::function<float()> get, std::function<void(float)> set, float to,
                 float seconds);
Tween TweenValue(const Object* owner, std::function<Vec3()> get, std::function<void(Vec3)> set, Vec3 to, float seconds);
Tween TweenValue(const Object* owner, std::function<Color()> get, std::function<void(Color)> set, Color to,
                 float seconds);
Tween DelayedCall(const Object* owner, float seconds, std::function<void()> callback);
