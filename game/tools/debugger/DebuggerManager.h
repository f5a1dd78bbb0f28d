/*
 * Declares the debugger's window tree and the module that holds it. The manager keeps one root
 * group and an on/off flag, and forwards path calls to the root. A group is itself a window, so
 * groups nest to any depth and a tab can lead to more tabs. The flag holds back updates only;
 * lookups and registration work while the debugger is off.
 */
#pragma once

#include "game/framework/GameFrameworkModule.h"
#include "game/tools/debugger/IDebuggerManager.h"

#include <memory>

// The module behind the debugger: its tree of windows, and their updates while it is on.
class DebuggerManager : public GameFrameworkModule, public IDebuggerManager {
public:
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;

    bool ActiveWindow() const override { return activeWindow; }
    // Sets the flag and nothing more: no window is told through OnEnter or OnLeave, and drawing is
    // up to the caller.
    void SetActiveWindow(bool isOn) override { activeWindow = isOn; }
    IDebuggerWindowGroup& DebuggerWindowRoot() override { return debuggerWindowRoot; }
    void RegisterDebuggerWindow(const std::string& path, IDebuggerWindow* debuggerWindow,
                                const std::vector<Value>& args) override;
    bool UnregisterDebuggerWindow(const std::string& path) override;
    IDebuggerWindow* GetDebuggerWindow(const std::string& path) const override;
    bool SelectDebuggerWindow(const std::string& path) override;

private:
    // Passes OnEnter, OnLeave and OnUpdate on to its selected window, so windows on tabs that are
    // not selected get no updates.
    class DebuggerWindowGroup : public IDebuggerWindowGroup {
    public:
        void Shutdown() override;
        void OnEnter() override;
        void OnLeave() override;
        void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
        void OnDraw() override {} // whoever shows it draws its tabs

        int DebuggerWindowCount() const override { return static_cast<int>(debuggerWindows.size()); }
        int SelectedIndex() const override { return selectedIndex; }
        // Takes any index unchecked and notifies nobody; SelectedWindow does the range check, and
        // the caller sends OnLeave before and OnEnter after.
        void SetSelectedIndex(int index) override { selectedIndex = index; }
        IDebuggerWindow* SelectedWindow() const override;
        const std::vector<std::string>& GetDebuggerWindowNames() const override { return debuggerWindowNames; }
        IDebuggerWindow* GetDebuggerWindow(const std::string& path) const override;
        void RegisterDebuggerWindow(const std::string& path, IDebuggerWindow* debuggerWindow) override;
        bool UnregisterDebuggerWindow(const std::string& path);
        bool SelectDebuggerWindow(const std::string& path);

    private:
        // The largest size_t, which no real position in the list can reach.
        static constexpr size_t Nowhere = static_cast<size_t>(-1);
        size_t Find(const std::string& name) const;
        DebuggerWindowGroup* Group(const std::string& name) const; // null: there is none, or it is no group
        void Add(const std::string& name, IDebuggerWindow& window);

        // Runs parallel to the names: entry i of one belongs to entry i of the other, so both must
        // be added to and erased from together.
        std::vector<IDebuggerWindow*> debuggerWindows;
        std::vector<std::string> debuggerWindowNames;
        std::vector<std::unique_ptr<DebuggerWindowGroup>> groups; // those among them that were made here
        int selectedIndex = 0;
    };

    DebuggerWindowGroup debuggerWindowRoot;
    bool activeWindow = false;
};
