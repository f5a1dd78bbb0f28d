#pragma once

#include "game/tools/debugger/IDebuggerWindow.h"

#include <string>
#include <vector>

// A window that holds others by name and shows one of them.
class IDebuggerWindowGroup : public IDebuggerWindow {
public:
    virtual int DebuggerWindowCount() const = 0;
    virtual int SelectedIndex() const = 0;
    virtual void SetSelectedIndex(int index) = 0;
    virtual IDebuggerWindow* SelectedWindow() const = 0;
    virtual const std::vector<std::string>& GetDebuggerWindowNames() const = 0; // as they were registered
    virtual IDebuggerWindow* GetDebuggerWindow(const std::string& path) const = 0;
    virtual void RegisterDebuggerWindow(const std::string& path, IDebuggerWindow* debuggerWindow) = 0;
};
