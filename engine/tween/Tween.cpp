/*
 * Turns calls on a tween handle into changes of its state in the pool. Setters go through With,
 * which looks the handle up, makes the change and lets the pool judge again whether the tween may
 * take the short path in Update. A handle whose tween is over finds nothing, so the call has no
 * effect. The functions at the end start tweens that work through a getter and a setter, or that
 * just wait and call back.
 */
#include "engine/tween/Tween.h"

#include "engine/tween/TweenPool.h"
#include "engine/tween/Tweens.h"

#include <algorithm>

namespace {

TweenPool& Pool()
{
    return Tweens::Get().Pool();
}

// The lowest bit is set so that no text but the empty one gives 0: a hash of 6 becomes 7.
uint64_t IdOf(std::string_view text)
{
    return text.empty() ? 0 : std::hash<std::string_view>()(text) | 1;
}

// Asking first whether Tweens exists lets a handle be used after it is gone; Get is not called
// then.
TweenState* StateOf(const Tween& tween)
{
    return Tweens::Exists() ? Pool().Find(tween) : nullptr;
}

template <class T>
Tween StartValue(const Object* owner, std::function<T()> get, std::function<void(T)> set, const Numbers& end,
                 float seconds)
{
    TweenState& state = Pool().Start(seconds);
    TweenDetails& details = Pool().DetailsOf(state);
    details.accessors = Accessors<T>{std::move(get), std::move(set)};
    details.end = end;
    // The owner's handle serves as both subject and link. Without an owner neither is set, and no
    // object's death ends the tween.
    if (owner)
        details.subject = details.link = owner->Handle();
    return Pool().HandleOf(state);
}

} // namespace

// Does nothing when the tween is over.
template <class Change> Tween& Tween::With(Change change)
{
    if (TweenState* state = StateOf(*this)) {
        change(*state, Pool().DetailsOf(*state));
        // The change may have ended the tween. Its generation has then moved on, so the handle is
        // looked up again and Refresh is left out.
        if (TweenState* same = StateOf(*this))
            Pool().Refresh(*same);
    }
    return *this;
}

Tween& Tween::Ease(::Ease ease, float overshoot, float period)
{
    return With([&](TweenState& state, TweenDetails& details) {
        state.ease = static_cast<uint8_t>(ease);
        details.overshoot = overshoot;
        details.period = period;
        // Show prefers a curve to a named ease, so one set before has to go.
        details.curve = Curve();
    });
}

Tween& Tween::Ease(Curve curve)
{
    return With([&](TweenState&, TweenDetails& details) { details.curve = std::move(curve); });
}

Tween& Tween::Delay(float seconds)
{
    return With([&](TweenState& state, TweenDetails& details) {
        details.delay = seconds;
        // Time below 0 is delay still to wait: a delay of 0.5 puts the time at -0.5. Once started,
        // a new delay counts only from the next reset.
        if (!details.isStarted)
            state.time = -seconds;
    });
}

Tween& Tween::Loops(int count, LoopKind kind)
{
    return With([&](TweenState&, TweenDetails& details) {
        // Negative counts become -1, without end, and 0 becomes 1.
        details.loops = count < 0 ? -1 : std::max(count, 1);
        details.loopKind = kind;
    });
}

Tween& Tween::Relative()
{
    return With([](TweenState&, TweenDetails& details) { details.isRelative = true; });
}

Tween& Tween::From(float seconds)
{
    // Begin adds this to the time, so a tween under way takes notice only after a restart.
    return With([&](TweenState&, TweenDetails& details) { details.startsAt = seconds; });
}

Tween& Tween::Unscaled()
{
    return With([](TweenState& state, TweenDetails&) { state.isUnscaled = true; });
}

Tween& Tween::LinkTo(const Object* owner)
{
    return With([&](TweenState&, TweenDetails& details) { details.link = owner ? owner->Handle() : ObjectHandle(); });
}

Tween& Tween::OwnedBy(const Object* owner)
{
    LinkTo(owner);
    return With([&](TweenState&, TweenDetails& details) { details.subject = details.link; });
}

Tween& Tween::Id(std::string_view id)
{
    return With([&](TweenState&, TweenDetails& details) { details.id = IdOf(id); });
}

Tween& Tween::OnStart(std::function<void()> callback)
{
    return With([&](TweenState&, TweenDetails& details) { details.onStart = std::move(callback); });
}

Tween& Tween::OnUpdate(std::function<void()> callback)
{
    return With([&](TweenState&, TweenDetails& details) { details.onUpdate = std::move(callback); });
}

Tween& Tween::OnStep(std::function<void()> callback)
{
    return With([&](TweenState&, TweenDetails& details) { details.onStep = std::move(callback); });
}

Tween& Tween::OnComplete(std::function<void()> callback)
{
    return With([&](TweenState&, TweenDetails& details) { details.onComplete = std::move(callback); });
}

Tween& Tween::OnKill(std::function<void()> callback)
{
    // Kept in the same place as OnEnd, so whichever of the two is set later replaces the other.
    return OnEnd([callback = std::move(callback)](bool) {
        if (callback)
            callback();
    });
}

Tween& Tween::OnEnd(std::function<void(bool isFinished)> callback)
{
    return With([&](TweenState&, TweenDetails& details) { details.onKill = std::move(callback); });
}

void Tween::Kill(bool completing)
{
    With([&](TweenState& state, TweenDetails&) { Pool().Kill(state, completing); });
}

void Tween::Complete()
{
    With([](TweenState& state, TweenDetails&) { Pool().Complete(state); });
}

void Tween::Pause()
{
    With([](TweenState&, TweenDetails& details) { details.isPaused = true; });
}

void Tween::Resume()
{
    With([](TweenState&, TweenDetails& details) { details.isPaused = false; });
}

void Tween::Restart()
{
    With([](TweenState& state, TweenDetails&) { Pool().Restart(state); });
}

void Tween::Seek(float seconds)
{
    With([&](TweenState& state, TweenDetails&) { Pool().Seek(state, seconds); });
}

void Tween::SetSpeed(float speed)
{
    // Only Step multiplies by the speed; Refresh, called by With, keeps any speed but 1 off the
    // short path.
    With([&](TweenState&, TweenDetails& details) { details.speed = speed; });
}

bool Tween::IsAlive() const
{
    return StateOf(*this);
}

float Tween::Length() const
{
    const TweenState* state = StateOf(*this);
    return state ? state->length : 0;
}

void Tween::KillAll(std::string_view id, bool completing)
{
    if (Tweens::Exists() && !id.empty())
        Pool().KillAll({.id = IdOf(id)}, completing);
}

void Tween::KillAll(const Object* target, bool completing)
{
    if (Tweens::Exists() && target)
        Pool().KillAll({.object = target->Handle()}, completing);
}

Tween TweenValue(const Object* owner, std::function<float()> get, std::function<void(float)> set, float to,
                 float seconds)
{
    return StartValue(owner, std::move(get), std::move(set), to, seconds);
}

Tween TweenValue(const Object* owner, std::function<Vec3()> get, std::function<void(Vec3)> set, Vec3 to, float seconds)
{
    return StartValue(owner, std::move(get), std::move(set), to, seconds);
}

Tween TweenValue(const Object* owner, std::function<Color()> get, std::function<void(Color)> set, Color to,
                 float seconds)
{
    return StartValue(owner, std::move(get), std::move(set), to, seconds);
}

Tween DelayedCall(const Object* owner, float seconds, std::function<void()> callback)
{
    // No value is read or written; the time alone runs, and reaching its end makes the call.
    return Pool().HandleOf(Pool().Start(seconds)).LinkTo(owner).OnComplete(std::move(callback));
}
