#pragma once

#include "game/tools/debugger/IDebuggerWindowGroup.h"

// Keeps the windows of the debugger in a tree. A path is a name, or the name of a group and a path in it:
// "Information/System".
class IDebuggerManager {
public:
    virtual ~IDebuggerManager() = default;
    virtual bool ActiveWindow() const = 0; // whether the debugger is on
    virtual void SetActiveWindow(bool isOn) = 0;
    virtual IDebuggerWindowGroup& DebuggerWindowRoot() = 0;
    // Makes the groups on the way. Throws when the place is taken. The window belongs to whoever registers it.
    virtual void RegisterDebuggerWindow(const std::string& path, IDebuggerWindow* debuggerWindow,
                                        const std::vector<Value>& args = {}) = 0;
    virtual bool UnregisterDebuggerWindow(const std::string& path) = 0;
    virtual IDebuggerWindow* GetDebuggerWindow(const std::string& path) const = 0; // null: there is none
    virtual bool SelectDebuggerWindow(const std::string& path) = 0;
};
