#pragma once

#include "engine/core/Value.h"
#include "game/framework/pools/ReferencePool.h"

#include <vector>

// Loose arguments on their way to a callback, such as what a data table has read.
class GameEventMessage : public IReference {
public:
    static GameEventMessage* Create(std::vector<Value> arguments)
    {
        auto* message = ReferencePool::Acquire<GameEventMessage>();
        message->args = std::move(arguments);
        return message;
    }
    void AddArgs(Value argument) { args.push_back(std::move(argument)); }
    const std::vector<Value>& Items() const { return args; }
    void Clear() override { args.clear(); }

private:
    std::vector<Value> args;
};
