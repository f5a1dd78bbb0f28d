/*
 * Builds sequences: the adding methods end in With, which looks up both handles, and in the pool's
 * Insert, which links the part in at its time. Waits and callbacks are delayed calls, placed like
 * other tweens.
 */
#include "engine/tween/TweenPool.h"
#include "engine/tween/Tweens.h"

#include <algorithm>

Sequence::Sequence()
{
    TweenPool& pool = Tweens::Get().Pool();
    TweenState& state = pool.Start(0);
    pool.DetailsOf(state).isSequence = true;
    static_cast<Tween&>(*this) = pool.HandleOf(state);
    // The eased time is what the parts are given, so the OutQuad set by Start would bend them all.
    Ease(Ease::Linear);
}

// Does nothing when the part or the sequence itself is over.
template <class Change> Sequence& Sequence::With(const Tween& part, Change change)
{
    TweenPool& pool = Tweens::Get().Pool();
    TweenState* state = pool.Find(*this);
    TweenState* added = pool.Find(part);
    if (state && added)
        change(pool, *state, *added);
    return *this;
}

Sequence& Sequence::Append(Tween tween)
{
    return With(tween, [](TweenPool& pool, TweenState& state, TweenState& part) {
        // Taken before Insert lengthens the sequence: with 2 seconds so far, this part and those
        // joined to it start at 2.
        pool.DetailsOf(state).joinTime = state.length;
        pool.Insert(state, part, state.length);
    });
}

Sequence& Sequence::Join(Tween tween)
{
    return With(tween, [](TweenPool& pool, TweenState& state, TweenState& part) {
        pool.Insert(state, part, pool.DetailsOf(state).joinTime);
    });
}

Sequence& Sequence::Insert(float time, Tween tween)
{
    return With(tween, [=](TweenPool& pool, TweenState& state, TweenState& part) {
        pool.Insert(state, part, std::max(time, 0.0f));
    });
}

Sequence& Sequence::Wait(float seconds)
{
    // An empty call of that length pushes the end out.
    return Append(DelayedCall(nullptr, seconds, nullptr));
}

Sequence& Sequence::Then(std::function<void()> callback)
{
    return Append(DelayedCall(nullptr, 0, std::move(callback)));
}

Sequence& Sequence::InsertCallback(float time, std::function<void()> callback)
{
    return Insert(time, DelayedCall(nullptr, 0, std::move(callback)));
}
