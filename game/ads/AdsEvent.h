#pragma once

#include "engine/core/Delegate.h"
#include "game/framework/pools/ReferencePool.h"

// Something that an ad unit or manager is going to do.
class AdsEvent : public IReference {
public:
    static AdsEvent* Create(Action action, float delayTime)
    {
        auto* event = ReferencePool::Acquire<AdsEvent>();
        event->action = std::move(action);
        event->delayTime = delayTime;
        return event;
    }
    void Clear() override
    {
        action = nullptr;
        delayTime = 0;
    }

    Action action;
    float delayTime = 0;
};
