#pragma once

#include "engine/core/Question.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/tools/debugger/FpsCounter.h"
#include "game/tools/debugger/IDebuggerManager.h"

#include <optional>

// Whether the debugger is on when the game starts.
ENUM(DebuggerActiveWindowType, AlwaysOpen = 0, OnlyOpenWhenDevelopment, OnlyOpenInEditor, AlwaysClose)

// The console that lies over the game for those who develop it: a small window with the frame rate, and a large one
// with the log, facts and cheats. It is off until F1 is pressed, or a phone's DebuggerTrigger is tapped ten times; then
// it costs nothing.
class DebuggerComponent : public GameFrameworkComponent {
public:
    static constexpr Rect DefaultIconRect{100, 200, 0, 0}; // points; as large as its content
    static constexpr float DefaultWindowScale = 1;
    static Rect DefaultWindowRect();

    static inline Question<bool()> IsDevelopment{[] { return false; }}; // somebody is changing the game, and plays it

    DebuggerComponent();
    ~DebuggerComponent() override;

    bool ActiveWindow() const { return debuggerManager && debuggerManager->ActiveWindow(); }
    void SetActiveWindow(bool isOn);
    void ShowFullWindow() { showFullWindow = true; }
    void HideFullWindow() { showFullWindow = false; }
    Registration StepAside(); // the small window is hidden for as long, since another tool needs the place
    void ResetLayout();

    void RegisterDebuggerWindow(const std::string& path, IDebuggerWindow* debuggerWindow,
                                const std::vector<Value>& args = {})
    {
        debuggerManager->RegisterDebuggerWindow(path, debuggerWindow, args);
    }
    bool UnregisterDebuggerWindow(const std::string& path) { return debuggerManager->UnregisterDebuggerWindow(path); }
    IDebuggerWindow* GetDebuggerWindow(const std::string& path) const
    {
        return debuggerManager->GetDebuggerWindow(path);
    }
    bool SelectDebuggerWindow(const std::string& path) { return debuggerManager->SelectDebuggerWindow(path); }

    static void CopyToClipboard(const std::string& content);

protected:
    void WhenCreated() override;
    void WhenStarted() override;
    void WhenDestroyed() override;
    void EachFrame() override;

private:
    struct Windows;
    void Draw();
    void DrawDebuggerWindowGroup(IDebuggerWindowGroup& group);
    void DrawDebuggerWindowIcon();
    void TakeKey(const std::string& key);

    IDebuggerManager* debuggerManager = nullptr;
    Rect iconRect = DefaultIconRect;
    Rect windowRect;
    float windowScale = DefaultWindowScale;
    DebuggerActiveWindowType activeWindow = DebuggerActiveWindowType::OnlyOpenWhenDevelopment;
    bool showFullWindow = false;
    int inTheWay = 0; // of so many tools
    std::unique_ptr<Windows> windows;
    std::optional<FpsCounter> fpsCounter;
    Registration drawing;
    bool isDrawn = false;

    FIELDS(DebuggerComponent, GameFrameworkComponent, activeWindow, showFullWindow, windowScale)
};
