#pragma once

#include "engine/core/Value.h"

#include <vector>

// A window of the debugger: a leaf of its tree, or a group that holds others.
class IDebuggerWindow {
public:
    virtual ~IDebuggerWindow() = default;
    virtual void Initialize(const std::vector<Value>& args) {} // once, with what it is registered with
    virtual void Shutdown() {}
    virtual void OnEnter() {} // chosen in its group
    virtual void OnLeave() {}
    virtual void OnUpdate(float elapseSeconds, float realElapseSeconds) {} // while it is chosen and the debugger on
    virtual void OnDraw() = 0;
};
