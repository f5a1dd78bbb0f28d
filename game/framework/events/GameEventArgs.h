#pragma once

#include "engine/core/Delegate.h"
#include "game/framework/pools/ReferencePool.h"

// Arguments of a callback: pooled, and given back after it.
class GameFrameworkEventArgs : public IReference {};

// Arguments that the event bus delivers to all who subscribed to their id.
class GameEventArgs : public GameFrameworkEventArgs {
public:
    virtual int Id() const = 0;

protected:
    static int NewId(); // one for each class, the same all through a run
};

// Sender, which may be null, and arguments, which must not be kept.
using GameEventHandler = Delegate<void(Object* sender, GameEventArgs& e)>;
