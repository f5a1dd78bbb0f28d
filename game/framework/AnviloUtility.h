#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Enums.h"
#include "engine/scene/Component.h"

#include <string>
#include <utility>

ENUM(EVibatorType, VeryShort = 0, Short, Medium, Heavy, Success, Failure)

// Small things that every feature needs.
class AnviloUtility {
public:
    // Calls what somebody else gave us. Nothing there: nothing happens. An exception is logged and goes no further.
    template <class Callback, class... Arguments>
    static void InvokeSafely(const Callback& callback, Arguments&&... arguments)
    {
        if (callback)
            Run([&] { callback(std::forward<Arguments>(arguments)...); });
    }

    // The stable name of a component's class: what forms and saved keys are called by.
    static std::string GetTypeName(const Component* component) { return component->Type().info().name; }

private:
    template <class Call> static void Run(Call call)
    {
        try {
            call();
        } catch (const std::exception& error) {
            Report(error);
        }
    }
    static void Report(const std::exception& error);
};
