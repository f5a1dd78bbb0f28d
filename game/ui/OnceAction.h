#pragma once

#include "game/framework/AnviloUtility.h"

#include <concepts>

// What is to follow something that happens once. Several may wait for it, and another may take them over:
//
//     form.onHideCompleteAction = End;                                        in place of all before
//     form.onHideCompleteAction += End;                                       after those before
//     next.onHideCompleteAction = std::exchange(form.onHideCompleteAction, {});   once the next form has gone instead
class OnceAction {
public:
    OnceAction() = default;
    template <std::convertible_to<Action> Callable> OnceAction(Callable action) { *this += Action(std::move(action)); }
    void operator+=(Action action)
    {
        if (action)
            actions.push_back(std::move(action));
    }
    explicit operator bool() const { return !actions.empty(); }

    void operator()()
    {
        for (const Action& action : std::exchange(actions, {}))
            AnviloUtility::InvokeSafely(action);
    }

private:
    std::vector<Action> actions;
};
