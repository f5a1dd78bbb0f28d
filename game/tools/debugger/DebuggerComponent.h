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

    bool ActiveWindow() const { return m_DebuggerManager && m_DebuggerManager->ActiveWindow(); }
    void SetActiveWindow(bool isOn);
    void ShowFullWindow() { m_ShowFullWindow = true; }
    void HideFullWindow() { m_ShowFullWindow = false; }
    Registration StepAside(); // the small window is hidden for as long, since another tool needs the place
    void ResetLayout();

    void RegisterDebuggerWindow(const std::string& path, IDebuggerWindow* debuggerWindow,
                                const std::vector<Value>& args = {})
    {
        m_DebuggerManager->RegisterDebuggerWindow(path, debuggerWindow, args);
    }
    bool UnregisterDebuggerWindow(const std::string& path) { return m_DebuggerManager->UnregisterDebuggerWindow(path); }
    IDebuggerWindow* GetDebuggerWindow(const std::string& path) const
    {
        return m_DebuggerManager->GetDebuggerWindow(path);
    }
    bool SelectDebuggerWindow(const std::string& path) { return m_DebuggerManager->SelectDebuggerWindow(path); }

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

    IDebuggerManager* m_DebuggerManager = nullptr;
    Rect m_IconRect = DefaultIconRect;
    Rect m_WindowRect;
    float m_WindowScale = DefaultWindowScale;
    DebuggerActiveWindowType m_ActiveWindow = DebuggerActiveWindowType::OnlyOpenWhenDevelopment;
    bool m_ShowFullWindow = false;
    int inTheWay = 0; // of so many tools
    std::unique_ptr<Windows> windows;
    std::optional<FpsCounter> m_FpsCounter;
    Registration drawing;
    bool isDrawn = false;

    FIELDS(DebuggerComponent, GameFrameworkComponent, m_ActiveWindow, m_ShowFullWindow, m_WindowScale)
};
