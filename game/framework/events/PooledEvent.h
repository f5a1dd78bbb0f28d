#pragma once

#include "game/framework/events/GameEventArgs.h"

#include <utility>

// An event that carries one plain struct, whose members are read straight from the event.
template <class Payload> class PooledEvent : public GameEventArgs, public Payload {
public:
    static inline const int EventId = NewId();
    int Id() const override { return EventId; }

    template <class... Values> static PooledEvent* Create(Values&&... values)
    {
        Payload payload{std::forward<Values>(values)...}; // may throw
        auto* e = ReferencePool::Acquire<PooledEvent>();
        static_cast<Payload&>(*e) = std::move(payload);
        return e;
    }
    void Clear() override { static_cast<Payload&>(*this) = Payload(); }
};
