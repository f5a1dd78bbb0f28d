/*
 * Hands each call on to the TweenPool it owns; the destructor stands here because unique_ptr needs
 * the complete type to delete it.
 */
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

int Tweens::Count() const
{
    return pool->Count();
}

void Tweens::EndOrphans()
{
    pool->EndOrphans();
}
