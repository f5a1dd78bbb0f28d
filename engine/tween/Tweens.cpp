#include "engine/tween/Tweens.h"

#include "engine/tween/TweenPool.h"

Tweens::Tweens(int capacity) : pool(std::make_unique<TweenPool>())
{
    pool->Reserve(static_cast<size_t>(capacity));
}

Tweens::~Tweens() = default;

void Tweens::Update(float seconds, float unscaledSeconds)
{
    pool->Update(seconds, unscaledSeconds);
}

void Tweens::SetCapacity(int tweens, int sequences)
{
    pool->Reserve(static_cast<size_t>(tweens + sequences));
}

int Tweens::Count() const
{
    return pool->Count();
}

void Tweens::KillAll(bool completing)
{
    pool->KillAll({}, completing);
}

void Tweens::EndOrphans()
{
    pool->EndOrphans();
}
