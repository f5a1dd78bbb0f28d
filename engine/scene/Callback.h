#pragma once

#include "engine/scene/Routine.h"

// For a routine that waits until somebody else calls back, whatever they say:
//
//     const Callback closed;
//     ShowThen("WorldCupRulePanel", closed);
//     co_await closed;
class Callback {
public:
    template <class... Words> void operator()(const Words&...) const { *hasCome = true; }
    Wait operator co_await() const
    {
        return Until([hasCome = hasCome] { return *hasCome; });
    }

private:
    std::shared_ptr<bool> hasCome = std::make_shared<bool>(false);
};
