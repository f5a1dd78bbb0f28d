#pragma once

#include "engine/core/Random.h"
#include "engine/tween/Detour.h"
#include "engine/tween/MotionProperty.h"
#include "engine/tween/Tween.h"

#include <functional>
#include <memory>
#include <variant>
#include <vector>

// What each frame needs to know of a tween that simply runs: one cache line.
struct alignas(64) TweenState {
    Numbers start;
    Numbers change;
    void (*write)(Object&, const Numbers&) = nullptr;
    ObjectHandle target;
    float time = 0; // in this loop; before 0 while it is delayed
    float length = 0;
    uint32_t slot = 0;
    uint8_t ease = 0;
    bool isSimple = false; // this is all there is to it
    bool isBackward = false;
    bool isUnscaled = false;
};

// A value behind functions, in place of a MotionProperty.
template <class T> struct Accessors {
    std::function<T()> get;
    std::function<void(T)> set;
};
using AnyAccessors = std::variant<std::monostate, Accessors<float>, Accessors<Vec3>, Accessors<Color>>;

// All else there is to a tween, or to a sequence of them.
struct TweenDetails {
    uint32_t generation = 1;
    bool isAlive = false;
    bool hasStart = false;  // the start value is known
    bool isStarted = false; // its delay is over
    bool isPaused = false;
    bool isFinished = false; // stands at its end
    bool isRelative = false;
    bool isSequence = false;
    bool isOrphan = false; // seen with its object gone

    Numbers end;
    Numbers (*read)(Object&) = nullptr;
    AnyAccessors accessors;
    Detour detour;
    Curve curve;
    float overshoot = UsualOvershoot;
    float period = 0;

    float delay = 0;
    float startsAt = 0;
    float speed = 1;
    int loops = 1;
    int loop = 0;
    LoopKind loopKind = LoopKind::Restart;

    ObjectHandle subject; // whom KillAll names
    ObjectHandle link;    // whom it dies with
    uint64_t id = 0;
    std::function<void()> onStart, onUpdate, onStep, onComplete;
    std::function<void(bool isFinished)> onKill;

    TweenState* sequence = nullptr; // that it is a part of
    TweenState* first = nullptr;    // parts of a sequence, by their time
    TweenState* last = nullptr;
    TweenState* previous = nullptr;
    TweenState* next = nullptr;
    float place = 0;    // in its sequence
    float joinTime = 0; // where the last part was appended
    float shown = 0;    // the time its parts stand at
};

// Which tweens are meant: those that change an object, those with a name, or, with neither, all.
struct TweenFilter {
    ObjectHandle object;
    uint64_t id = 0;

    bool Matches(const TweenState& tween, const TweenDetails& details) const
    {
        if (id)
            return details.id == id;
        return !object.generation || details.subject == object || tween.target == object;
    }
};

// Keeps tweens in blocks that never move, so that callbacks may start and end any of them while all are updated. What
// is over stays until the end of the update, then its place is used again.
class TweenPool {
public:
    TweenState& Start(float seconds);
    void Update(float seconds, float unscaledSeconds);
    void EndOrphans(); // while the memory of what was destroyed is still there
    void Reserve(size_t count);
    int Count() const;

    TweenState* Find(const Tween& tween); // null when it is over
    Tween HandleOf(const TweenState& tween);
    TweenDetails& DetailsOf(const TweenState& tween);
    void Refresh(TweenState& tween); // after a change of its details

    void Complete(TweenState& tween);
    void Kill(TweenState& tween, bool completing);
    void KillAll(const TweenFilter& filter, bool completing);
    void Restart(TweenState& tween);
    void MoveTo(TweenState& tween, float time); // to where it is so long after its beginning, delay included
    void Seek(TweenState& tween, float seconds);
    void Insert(TweenState& sequence, TweenState& part, float time);
    float WholeLength(const TweenState& tween); // with delay and loops

private:
    static constexpr uint32_t BlockSize = 128;
    struct Block {
        TweenState states[BlockSize];
        TweenDetails details[BlockSize];
    };

    void AddBlock();
    void Step(TweenState& tween, float seconds);
    void Begin(TweenState& tween);
    void ReadStart(TweenState& tween);
    Numbers RestOf(const TweenState& tween);
    void Show(TweenState& tween, float progress);
    void ShowParts(TweenState& sequence, float time);
    void Write(TweenState& tween, const Numbers& value);
    void PassLoop(TweenState& tween);
    void Finish(TweenState& tween);
    void Rewind(TweenState& tween);
    void ForgetStart(TweenState& tween);
    void Reset(TweenState& tween);
    void End(TweenState& tween, bool isSilent = false);
    void MakeFinite(TweenState& part);
    bool EndParts(TweenState& sequence, const TweenFilter& filter, bool completing);
    void EndOrphan(TweenState& tween);
    void Call(const std::function<void()>& callback);
    void Clean();

    std::vector<std::unique_ptr<Block>> blocks;
    std::vector<uint32_t> freeSlots;
    std::vector<TweenState*> running; // those that are no part of a sequence, in the order they were started
    std::vector<TweenState*> ended;
    bool isQuiet = false; // while a tween is taken to another time, without telling anybody
    bool hasGaps = false; // some that run no longer should
};
