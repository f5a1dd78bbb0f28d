#pragma once

#include "engine/core/Current.h"
#include "engine/tween/Tween.h"

#include <memory>

class TweenPool;

// All running tweens. The engine updates them once a frame, before the scene's hooks; nothing allocates once the given
// number of them has been in use.
class Tweens : public Current<Tweens> {
public:
    explicit Tweens(int capacity = 700); // tweens and sequences
    ~Tweens();

    void Update(float seconds, float unscaledSeconds);
    int Count() const;
    void EndOrphans(); // of what was destroyed in this frame, while its memory is still there
    TweenPool& Pool() { return *pool; }

private:
    std::unique_ptr<TweenPool> pool;
};
