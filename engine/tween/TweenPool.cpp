/*
 * Keeps tweens in slots that do not move, so the pointers between them stay good, and advances
 * them in Update. Plain ones are moved right there; the rest go to Step, which begins them, passes
 * their loops and finishes them. Parts leave the running list and are moved by their sequence
 * through MoveTo. End only marks a tween and raises its generation, so that old handles find
 * nothing; Clean later unlinks it and frees the slot. While isQuiet is set, time can jump without
 * callbacks.
 */
#include "engine/tween/TweenPool.h"

#include "engine/core/Log.h"

#include <algorithm>
#include <limits>

namespace {

constexpr float Forever = std::numeric_limits<float>::infinity();

// A handle with generation 0 was never set, so it does not count as gone.
bool IsGone(ObjectHandle handle)
{
    return handle.generation && !Object::Living(handle);
}

bool IsOrphaned(const TweenState& tween, const TweenDetails& details)
{
    return IsGone(tween.target) || IsGone(details.link);
}

// With 3 loops this is true from loop 2 on, as they count from 0; with -1 it is never true.
bool IsLastLoop(const TweenDetails& details)
{
    return details.loops >= 0 && details.loop >= details.loops - 1;
}

struct Reader {
    Numbers operator()(std::monostate) const { return {}; }
    template <class T> Numbers operator()(const Accessors<T>& value) const { return value.get(); }
};

struct Writer {
    const Numbers& value;
    void operator()(std::monostate) const {}
    template <class T> void operator()(const Accessors<T>& accessors) const { accessors.set(value.As<T>()); }
};

} // namespace

// --- Places

void TweenPool::AddBlock()
{
    auto first = static_cast<uint32_t>(blocks.size()) * BlockSize;
    blocks.push_back(std::make_unique<Block>());
    // Counted down so that the block's lowest slot is on top of the stack and is given out first.
    for (uint32_t i = BlockSize; i-- > 0;) {
        blocks.back()->states[i].slot = first + i;
        freeSlots.push_back(first + i);
    }
}

void TweenPool::Reserve(size_t count)
{
    while (blocks.size() * BlockSize < count)
        AddBlock();
    size_t all = blocks.size() * BlockSize;
    freeSlots.reserve(all);
    running.reserve(all);
    ended.reserve(all);
}

TweenDetails& TweenPool::DetailsOf(const TweenState& tween)
{
    return blocks[tween.slot / BlockSize]->details[tween.slot % BlockSize];
}

TweenState* TweenPool::Find(const Tween& tween)
{
    // Generation 0 belongs to an empty handle. Otherwise the generations must agree: once End has
    // raised 3 to 4, a handle with 3 finds nothing.
    if (!tween.generation || tween.slot >= blocks.size() * BlockSize)
        return nullptr;
    Block& block = *blocks[tween.slot / BlockSize];
    bool isSame = block.details[tween.slot % BlockSize].generation == tween.generation;
    return isSame ? &block.states[tween.slot % BlockSize] : nullptr;
}

Tween TweenPool::HandleOf(const TweenState& tween)
{
    return Tween(tween.slot, DetailsOf(tween).generation);
}

int TweenPool::Count() const
{
    return static_cast<int>(std::count_if(running.begin(), running.end(), [this](const TweenState* tween) {
        const TweenDetails& details = const_cast<TweenPool*>(this)->DetailsOf(*tween);
        return details.isAlive && !details.sequence;
    }));
}

TweenState& TweenPool::Start(float seconds)
{
    // Grows from no blocks to 1, then to 3, then to 7. Existing states stay where they are, since
    // only the pointers to blocks are moved.
    if (freeSlots.empty())
        Reserve(blocks.size() * BlockSize * 2 + BlockSize);
    uint32_t slot = freeSlots.back();
    freeSlots.pop_back();
    TweenState& tween = blocks[slot / BlockSize]->states[slot % BlockSize];
    tween.length = std::max(seconds, 0.0f);
    tween.ease = static_cast<uint8_t>(Ease::OutQuad);
    DetailsOf(tween).isAlive = true;
    running.push_back(&tween);
    return tween;
}

// Takes out who no longer runs by himself, and makes the places of the dead ready for others.
void TweenPool::Clean()
{
    if (!hasGaps)
        return;
    hasGaps = false;
    // Parts of sequences leave the list here too; Insert only sets hasGaps, because the list may
    // be in use at that moment.
    std::erase_if(running, [this](const TweenState* tween) {
        const TweenDetails& details = DetailsOf(*tween);
        return !details.isAlive || details.sequence;
    });
    for (size_t i = 0; i < ended.size(); ++i) {
        TweenState& tween = *ended[i];
        TweenDetails& details = DetailsOf(tween);
        // Only a living sequence needs its chain closed around the gap. If it is over, its parts
        // ended with it.
        if (details.sequence && DetailsOf(*details.sequence).isAlive) {
            TweenDetails& sequence = DetailsOf(*details.sequence);
            (details.previous ? DetailsOf(*details.previous).next : sequence.first) = details.next;
            (details.next ? DetailsOf(*details.next).previous : sequence.last) = details.previous;
        }
        uint32_t slot = tween.slot;
        // The generation outlives the wipe. Otherwise old handles could match the next tween in
        // this slot.
        uint32_t generation = details.generation;
        details = TweenDetails();
        details.generation = generation;
        tween = TweenState();
        tween.slot = slot;
        freeSlots.push_back(slot);
    }
    ended.clear();
}

// --- The course of time

void TweenPool::Refresh(TweenState& tween)
{
    const TweenDetails& details = DetailsOf(tween);
    // Whatever the short path in Update leaves out must be ruled out here: detours, curves, update
    // callbacks, links, speed and special ease settings. A change to any of these needs a new
    // Refresh.
    bool isPlain = tween.write && !details.detour.at && details.curve.IsEmpty() && !details.onUpdate &&
                   !details.link.generation && details.speed == 1 && details.overshoot == UsualOvershoot &&
                   details.period == 0;
    tween.isSimple = isPlain && details.isAlive && details.isStarted && !details.isPaused && !details.isFinished &&
                     !details.sequence;
}

void TweenPool::Update(float seconds, float unscaledSeconds)
{
    constexpr size_t Ahead = 8;
    // The count is taken beforehand and the list is read by index, because callbacks may start
    // tweens and so make it grow. Those wait for the next frame.
    for (size_t i = 0, count = running.size(); i < count; ++i) {
        if (i + Ahead < count)
            __builtin_prefetch(running[i + Ahead]); // they lie apart, and fetching is most of the work
        TweenState& tween = *running[i];
        float step = tween.isUnscaled ? unscaledSeconds : seconds;
        float time = tween.time + step;
        // The step that reaches the end goes to Step, where loops and completion are handled. So
        // does one whose target is no longer living.
        Object* target = tween.isSimple && time < tween.length ? Object::Living(tween.target) : nullptr;
        if (!target) {
            Step(tween, step);
            continue;
        }
        tween.time = time;
        float progress = time / tween.length;
        float eased = Eased(static_cast<Ease>(tween.ease), tween.isBackward ? 1 - progress : progress);
        tween.write(*target, tween.start + tween.change * eased);
    }
    Clean();
}

void TweenPool::Step(TweenState& tween, float seconds)
{
    TweenDetails& details = DetailsOf(tween);
    if (!details.isAlive || details.isPaused || details.sequence)
        return;
    // The first frame only marks an orphan; if it is still here on the next one, it ends without
    // callbacks.
    if (IsOrphaned(tween, details)) {
        // Whoever destroyed it calls EndOrphans at the end of the frame. If not, its callbacks may lead nowhere.
        if (std::exchange(details.isOrphan, true))
            End(tween, true);
        return;
    }
    tween.time += seconds * details.speed;
    if (tween.time < 0)
        return;
    if (!details.isStarted)
        Begin(tween);
    // One long frame may cover several loops: with length 1, time 2.5 and 5 loops, two are passed
    // and 0.5 remains.
    while (details.isAlive && tween.time >= tween.length && !IsLastLoop(details)) {
        tween.time -= tween.length;
        PassLoop(tween);
        // Without length the time never shrinks, and an endless tween would hold the frame here.
        // It passes one loop per frame instead.
        if (tween.length <= 0)
            return;
    }
    if (!details.isAlive)
        return;
    if (tween.time < tween.length) {
        Show(tween, tween.time / tween.length);
        Call(details.onUpdate);
        return;
    }
    Finish(tween);
    // A callback in Finish may have restarted the tween, which clears isFinished; then it lives
    // on.
    if (details.isFinished)
        End(tween);
}

void TweenPool::Begin(TweenState& tween)
{
    TweenDetails& details = DetailsOf(tween);
    details.isStarted = true;
    Call(details.onStart);
    // Read after OnStart, so that the callback can still change the object. Rewind keeps hasStart,
    // so a restarted tween plays from the same value as before.
    if (!details.hasStart && details.isAlive)
        ReadStart(tween);
    tween.time += details.startsAt;
    Refresh(tween);
}

void TweenPool::ReadStart(TweenState& tween)
{
    TweenDetails& details = DetailsOf(tween);
    details.hasStart = true;
    if (Object* target = Object::Living(tween.target); target && details.read)
        tween.start = details.detour.endsAtRest ? RestOf(tween) : details.read(*target);
    else
        Guarded("getter of a tween", [&] { tween.start = std::visit(Reader(), details.accessors); });
    // From a start of 20 with an end of 5, a relative tween changes by 5 and arrives at 25;
    // another changes by -15 and arrives at 5.
    tween.change = details.isRelative ? details.end : details.end - tween.start;
}

// What shakes may be shaken again before it has come to rest. It rests where it did before the first time.
Numbers TweenPool::RestOf(const TweenState& tween)
{
    // Goes through the blocks, not the running list, since parts of sequences are no longer in
    // that. The same target and write function mean the same property.
    for (const std::unique_ptr<Block>& block : blocks)
        for (const TweenState& other : block->states) {
            if (&other == &tween || other.target != tween.target || other.write != tween.write)
                continue;
            const TweenDetails& details = DetailsOf(other);
            if (details.isAlive && details.isStarted && !details.isFinished && details.detour.endsAtRest)
                return other.start;
        }
    return DetailsOf(tween).read(*Object::Living(tween.target));
}

void TweenPool::Write(TweenState& tween, const Numbers& value)
{
    if (!tween.write)
        Guarded("setter of a tween", [&] { std::visit(Writer{value}, DetailsOf(tween).accessors); });
    else if (Object* target = Object::Living(tween.target))
        tween.write(*target, value);
}

void TweenPool::Show(TweenState& tween, float progress)
{
    TweenDetails& details = DetailsOf(tween);
    // On the way back, progress 0.25 is eased as 0.75.
    float forward = tween.isBackward ? 1 - progress : progress;
    float eased = details.curve.IsEmpty()
                      ? Eased(static_cast<Ease>(tween.ease), forward, details.overshoot, details.period)
                      : details.curve.At(forward * details.curve.Length());
    if (details.isSequence) {
        // At its ends every part has to be done, however the times were rounded.
        ShowParts(tween, progress < 1 ? eased * tween.length : tween.isBackward ? -Forever : Forever);
        return;
    }
    Numbers value = tween.start + tween.change * eased;
    if (details.detour.at)
        value = value + details.detour.at(details.detour, tween.start, eased);
    Write(tween, value);
}

// One loop is over, and it was not the last.
void TweenPool::PassLoop(TweenState& tween)
{
    // The end of the loop is shown even when the frame jumped past it, so parts of a sequence are
    // completed before the next round.
    Show(tween, 1);
    TweenDetails& details = DetailsOf(tween);
    if (!details.isAlive)
        return;
    ++details.loop;
    if (details.loopKind == LoopKind::Yoyo) {
        tween.isBackward = !tween.isBackward;
    } else if (details.isSequence) {
        // From last to first, so that when two parts change the same property, the start value of
        // the earlier one is written last and stays.
        for (TweenState* part = details.last; part; part = DetailsOf(*part).previous)
            details.loopKind == LoopKind::Restart ? Rewind(*part) : ForgetStart(*part);
        // Makes the next ShowParts run forward from the beginning.
        details.shown = -Forever;
    } else if (details.loopKind == LoopKind::Incremental) {
        // With start 0 and change 10, the second loop runs from 10 to 20.
        tween.start = tween.start + tween.change;
    }
    Call(details.onStep);
}

void TweenPool::Finish(TweenState& tween)
{
    TweenDetails& details = DetailsOf(tween);
    tween.time = tween.length;
    Show(tween, 1);
    if (!details.isAlive)
        return;
    details.isFinished = true;
    tween.isSimple = false;
    // Asked again before each call, as the one before may have killed or restarted the tween.
    for (const std::function<void()>* callback : {&details.onUpdate, &details.onStep, &details.onComplete})
        if (details.isAlive && details.isFinished)
            Call(*callback);
}

void TweenPool::Call(const std::function<void()>& callback)
{
    if (callback && !isQuiet)
        Guarded("callback of a tween", callback);
}

// --- Going to other times

void TweenPool::Rewind(TweenState& tween)
{
    TweenDetails& details = DetailsOf(tween);
    for (TweenState* part = details.last; part; part = DetailsOf(*part).previous)
        Rewind(*part);
    if (details.hasStart && !details.isSequence) {
        // Takes back what PassLoop added: after 3 loops of 10, a start of 30 is 0 again.
        if (details.loopKind == LoopKind::Incremental)
            tween.start = tween.start - tween.change * static_cast<float>(details.loop);
        Write(tween, tween.start);
    }
    Reset(tween);
}

// Back to the beginning too, but from wherever its object is by then.
void TweenPool::ForgetStart(TweenState& tween)
{
    TweenDetails& details = DetailsOf(tween);
    for (TweenState* part = details.first; part; part = DetailsOf(*part).next)
        ForgetStart(*part);
    details.hasStart = false;
    Reset(tween);
}

void TweenPool::Reset(TweenState& tween)
{
    TweenDetails& details = DetailsOf(tween);
    details.isStarted = details.isFinished = false;
    details.loop = 0;
    details.shown = -Forever;
    tween.isBackward = false;
    tween.time = -details.delay;
    Refresh(tween);
}

float TweenPool::WholeLength(const TweenState& tween)
{
    const TweenDetails& details = DetailsOf(tween);
    // With a delay of 0.5, 3 loops of 2 seconds and a start 1 second in, this is 5.5.
    return details.loops < 0 ? Forever
                             : details.delay + tween.length * static_cast<float>(details.loops) - details.startsAt;
}

// The time counts from the start of the delay. Going forward passes the loops in between one by
// one; going back to an earlier loop rewinds first.
void TweenPool::MoveTo(TweenState& tween, float time)
{
    TweenDetails& details = DetailsOf(tween);
    if (!details.isAlive || IsOrphaned(tween, details))
        return;
    bool isAtEnd = time >= WholeLength(tween);
    time -= details.delay;
    if (time < 0) {
        if (details.isStarted)
            Rewind(tween);
        return;
    }
    time += details.startsAt;
    // With length 2, time 5 lies in loop 2. The end of 3 loops, at 6, would give 3, so the last
    // loop is named outright.
    int loop = isAtEnd ? details.loops - 1 : tween.length > 0 ? static_cast<int>(time / tween.length) : details.loop;
    bool wasQuiet = isQuiet;
    // Loops already played are played again to restore their values, but without callbacks.
    if (loop < details.loop) {
        isQuiet = true;
        Rewind(tween);
    }
    if (!details.isStarted)
        Begin(tween);
    while (details.isAlive && details.loop < loop)
        PassLoop(tween);
    isQuiet = wasQuiet;
    if (!details.isAlive || (isAtEnd && details.isFinished))
        return;
    if (isAtEnd)
        return Finish(tween);
    details.isFinished = false;
    // Replaces what Begin and PassLoop left in the time: 5 seconds with 2 loops of 2 behind it
    // leave 1.
    tween.time = time - tween.length * static_cast<float>(loop);
    Show(tween, tween.length > 0 ? std::min(tween.time / tween.length, 1.0f) : 1);
    Call(details.onUpdate);
}

void TweenPool::ShowParts(TweenState& sequence, float time)
{
    TweenDetails& details = DetailsOf(sequence);
    float before = std::exchange(details.shown, time);
    auto move = [&](TweenState& part) { MoveTo(part, time - DetailsOf(part).place); };
    // Forward, the chain is in order of place, so the first part not yet due ends the search.
    // Finished parts keep what they wrote.
    if (time >= before) {
        for (TweenState* part = details.first; part && DetailsOf(*part).place <= time && details.isAlive;
             part = DetailsOf(*part).next)
            if (!DetailsOf(*part).isFinished)
                move(*part);
    } else {
        // Backward, later parts are undone first. A part at 1 with length 2 is left alone at time
        // 4 and moved to 1.5 at time 2.5.
        for (TweenState* part = details.last; part && details.isAlive; part = DetailsOf(*part).previous)
            if (DetailsOf(*part).isStarted && time < DetailsOf(*part).place + WholeLength(*part))
                move(*part);
    }
}

void TweenPool::Restart(TweenState& tween)
{
    Rewind(tween);
    DetailsOf(tween).isPaused = false;
}

void TweenPool::Seek(TweenState& tween, float seconds)
{
    TweenDetails& details = DetailsOf(tween);
    isQuiet = true;
    // MoveTo adds startsAt again, so it is taken off here: with a delay of 0.5 and a start at 1,
    // seeking 3 passes 2.5 and arrives at 3.
    MoveTo(tween, details.delay + std::max(seconds - details.startsAt, 0.0f));
    isQuiet = false;
    // After seeking to the end, the next Step finishes the tween and makes its callbacks.
    details.isFinished = false;
    Refresh(tween);
}

// --- Sequences

void TweenPool::MakeFinite(TweenState& part)
{
    TweenDetails& details = DetailsOf(part);
    if (details.loops < 0)
        LogOnce(LogLevel::Warning, "An endless tween in a sequence is played once");
    // The sequence needs a finite length, and an endless part would make it infinite.
    details.loops = std::max(details.loops, 1);
}

void TweenPool::Insert(TweenState& sequence, TweenState& part, float time)
{
    TweenDetails& details = DetailsOf(sequence);
    TweenDetails& added = DetailsOf(part);
    // A tween belongs to one sequence at most, and never to itself.
    if (added.sequence || &part == &sequence)
        return;
    MakeFinite(part);
    // It may have begun by itself already. Its start value is read anew when the sequence reaches
    // it.
    ForgetStart(part);
    TweenState* before = details.last;
    // Keeps the chain sorted, with equal times in order of adding: among places 0, 1, 1 and 3, a
    // new part at 1 goes before the 3.
    while (before && DetailsOf(*before).place > time)
        before = DetailsOf(*before).previous;
    added.sequence = &sequence;
    added.place = time;
    added.previous = before;
    added.next = before ? DetailsOf(*before).next : details.first;
    (added.previous ? DetailsOf(*added.previous).next : details.first) = &part;
    (added.next ? DetailsOf(*added.next).previous : details.last) = &part;
    sequence.length = std::max(sequence.length, time + WholeLength(part));
    hasGaps = true;
}

// --- Endings

void TweenPool::Complete(TweenState& tween)
{
    TweenDetails& details = DetailsOf(tween);
    if (!details.isAlive || details.isFinished || details.loops < 0)
        return;
    if (!details.isStarted)
        Begin(tween);
    while (details.isAlive && !IsLastLoop(details))
        PassLoop(tween);
    if (details.isAlive)
        Finish(tween);
    // A finished part stays alive with its sequence, which may loop or go back and need it again.
    if (details.isFinished && !details.sequence)
        End(tween);
}

void TweenPool::Kill(TweenState& tween, bool completing)
{
    if (completing)
        Complete(tween);
    End(tween);
}

void TweenPool::End(TweenState& tween, bool isSilent)
{
    TweenDetails& details = DetailsOf(tween);
    // A second call does nothing, even from within OnKill, so a slot is put into ended only once.
    if (!std::exchange(details.isAlive, false))
        return;
    // Raised before the callbacks, in which handles to this tween already find nothing.
    ++details.generation;
    const bool isFinished = std::exchange(details.isFinished, false);
    tween.isSimple = false;
    hasGaps = true;
    for (TweenState* part = details.first; part; part = DetailsOf(*part).next)
        End(*part, isSilent);
    if (!isSilent && details.onKill)
        Call([&] { details.onKill(isFinished); });
    // The slot is not free yet: loops and chains may still pass through it until Clean.
    ended.push_back(&tween);
}

void TweenPool::KillAll(const TweenFilter& filter, bool completing)
{
    for (size_t i = 0, count = running.size(); i < count; ++i) {
        TweenState& tween = *running[i];
        TweenDetails& details = DetailsOf(tween);
        if (!details.isAlive || details.sequence)
            continue;
        if (filter.Matches(tween, details))
            Kill(tween, completing);
        else if (details.isSequence && EndParts(tween, filter, completing) && details.loops < 0)
            End(tween);
    }
}

// A sequence goes on without the parts it lost. True when none is left because of that.
bool TweenPool::EndParts(TweenState& sequence, const TweenFilter& filter, bool completing)
{
    bool hasLost = false;
    bool isEmpty = true;
    // Killed parts keep their links until Clean, so the walk can go on from them.
    for (TweenState* part = DetailsOf(sequence).first; part; part = DetailsOf(*part).next) {
        TweenDetails& details = DetailsOf(*part);
        if (!details.isAlive)
            continue;
        if (filter.Matches(*part, details) || (details.isSequence && EndParts(*part, filter, completing))) {
            Kill(*part, completing);
            hasLost = true;
        } else {
            isEmpty = false;
        }
    }
    return hasLost && isEmpty;
}

void TweenPool::EndOrphans()
{
    for (size_t i = 0, count = running.size(); i < count; ++i)
        if (!DetailsOf(*running[i]).sequence)
            EndOrphan(*running[i]);
}

void TweenPool::EndOrphan(TweenState& tween)
{
    TweenDetails& details = DetailsOf(tween);
    if (!details.isAlive)
        return;
    // Parts are checked one by one: a part whose object is gone ends alone, and the sequence ends
    // only if its own target or link is gone.
    for (TweenState* part = details.first; part; part = DetailsOf(*part).next)
        EndOrphan(*part);
    if (IsOrphaned(tween, details))
        End(tween);
}
