#pragma once

#include "engine/core/Current.h"
#include "engine/tween/Tween.h"

#include <memory>

class TweenPool;

// All running tweens. The engine updates them once a frame, before the scene's hooks; nothing allocates once the given
// number of them has been in use.
class Tweens : public Current<Tweens> {
public:
    explicit Tweens(int capacity = 500);
    ~Tweens();

    void Update(float seconds, float unscaledSeconds);
    void SetCapacity(int tweens, int sequences);
    int Count() const;
    void KillAll(bool completing = false);
    void EndOrphans(); // of what was destroyed in this frame, while its memory is still there
    TweenPool& Pool() { return *pool; }

private:
    std::unique_ptr<TweenPool> pool;
};
