/*
 * Draws the in-game debugger as either a small frame rate window or a large one with tabs, and
 * switches it on and off. It owns its built-in windows but registers them with the manager, whose
 * tree decides which tabs exist and which is selected. Creation finds the manager and sets up the
 * counter and layout; the start then registers the windows and applies the opening mode. While on,
 * a registration keeps Draw being called, and showFullWindow chooses between the two forms.
 */
#include "game/tools/debugger/DebuggerComponent.h"

#include "engine/core/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/KeyPressed.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/level/model/rules/difficulty/DdaProfile.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/tools/debugger/windows/ConsoleWindow.h"
#include "game/tools/debugger/windows/DdaDebuggerWindow.h"
#include "game/tools/debugger/windows/EnvironmentInformationWindow.h"
#include "game/tools/debugger/windows/OperationsWindow.h"
#include "game/tools/debugger/windows/SystemInformationWindow.h"
#include "game/tools/gui/Gui.h"
#include "game/tools/gui/ImmediateGui.h"

COMPONENT(DebuggerComponent)

namespace {

constexpr const char* Key = "F1";

#ifdef NDEBUG
constexpr bool IsForPlayers = true; // who may press any key
#else
constexpr bool IsForPlayers = false;
#endif

} // namespace

// The manager gets raw pointers to these members, so they must stay at one address for as long as
// they are registered.
struct DebuggerComponent::Windows {
    ConsoleWindow console;
    SystemInformationWindow systemInformation;
    EnvironmentInformationWindow environmentInformation;
    OperationsWindow operations;
    DdaDebuggerWindow dda;
};

DebuggerComponent::DebuggerComponent() : windows(std::make_unique<Windows>()) {}

// Defined here, where Windows is complete, because unique_ptr cannot delete a type that is only
// declared, as it is in the header.
DebuggerComponent::~DebuggerComponent() = default;

// Leaves 100 points free on the left and right. A screen of 1080 by 1920 gives a window 880 wide
// and 1536 high, which starts at 200 and ends at 1736.
Rect DebuggerComponent::DefaultWindowRect()
{
    const Vec2 screen = ImmediateGui::ScreenSize();
    return {100, 200, screen.x - 200, screen.y * 0.8f};
}

void DebuggerComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    debuggerManager = &GameFrameworkEntry::GetModule<IDebuggerManager>();
    fpsCounter.emplace(0.5f);
    windowRect = DefaultWindowRect();
}

void DebuggerComponent::WhenStarted()
{
    KeyPressed.Add({this, &DebuggerComponent::TakeKey});
    RegisterDebuggerWindow("Console", &windows->console);
    RegisterDebuggerWindow("Information/System", &windows->systemInformation);
    RegisterDebuggerWindow("Information/Environment", &windows->environmentInformation);
    RegisterDebuggerWindow("Other/Operations", &windows->operations);
    RegisterDebuggerWindow("Other/DDA", &windows->dda);
    // Levels are edited in the game itself: there is no editor in which it could run.
    SetActiveWindow(activeWindow == DebuggerActiveWindowType::AlwaysOpen ||
                    (activeWindow == DebuggerActiveWindowType::OnlyOpenWhenDevelopment && IsDevelopment()));
}

void DebuggerComponent::WhenDestroyed()
{
    // Draw captures this component, so its registration is dropped before the base class is torn
    // down.
    drawing = {};
    GameFrameworkComponent::WhenDestroyed();
}

void DebuggerComponent::SetActiveWindow(bool isOn)
{
    debuggerManager->SetActiveWindow(isOn);
    windows->console.NoteCalls(isOn);
    SetEnabled(isOn);
    // The registration changes only when the state does, so repeated calls with the same value do
    // not register Draw again.
    if (std::exchange(isDrawn, isOn) != isOn)
        drawing = isOn ? ImmediateGui::Show([this] { Draw(); }) : Registration();
}

void DebuggerComponent::TakeKey(const std::string& key)
{
    if (key != Key || IsForPlayers)
        return;
    // While the debugger is off, the key opens the large window. With only the small one showing,
    // it switches to the large one, and with the large one showing it turns everything off.
    showFullWindow = !ActiveWindow() || !showFullWindow;
    SetActiveWindow(showFullWindow);
}

// Counts tools instead of keeping a flag, so that several may ask at once: with two of them the
// small window returns only when both registrations have ended. The large window is closed at once
// but may be opened again meanwhile, since Draw checks the count only for the small one.
Registration DebuggerComponent::StepAside()
{
    HideFullWindow();
    ++inTheWay;
    return Registration(WhileAlive(this, [this] { --inTheWay; }));
}

void DebuggerComponent::ResetLayout()
{
    iconRect = DefaultIconRect;
    windowRect = DefaultWindowRect();
    windowScale = DefaultWindowScale;
}

void DebuggerComponent::CopyToClipboard(const std::string& content)
{
    Device::Get().SetClipboard(content);
}

void DebuggerComponent::EachFrame()
{
    fpsCounter->OnUpdate(Clock::Get().Delta(), Clock::Get().UnscaledDelta());
}

void DebuggerComponent::Draw()
{
    ImmediateGui::Current()->SetZoom(windowScale);
    if (showFullWindow)
        Gui::Window("Debugger", "<b>GAME FRAMEWORK DEBUGGER</b>", windowRect,
                    [this] { DrawDebuggerWindowGroup(debuggerManager->DebuggerWindowRoot()); });
    else if (inTheWay == 0)
        Gui::Window("Icon", "<b>DEBUGGER</b>", iconRect, [this] { DrawDebuggerWindowIcon(); });
}

// A row of tabs for each level of the tree, then the window itself.
void DebuggerComponent::DrawDebuggerWindowGroup(IDebuggerWindowGroup& group)
{
    std::vector<std::string> tabs;
    for (const std::string& name : group.GetDebuggerWindowNames())
        tabs.push_back("<b>" + name + "</b>");
    if (&group == &debuggerManager->DebuggerWindowRoot())
        tabs.push_back("<b>Close</b>");
    // Close comes after the real windows, so its index equals their count. With Console,
    // Information and Other at the root it is 3, which the next check takes as a wish to hide.
    // Inner groups have no such tab.
    const int picked = Gui::Toolbar(tabs, group.SelectedIndex());
    if (picked >= group.DebuggerWindowCount())
        return HideFullWindow();
    if (!group.SelectedWindow())
        return;
    // OnLeave must run before the index changes and OnEnter after it, because SelectedWindow
    // follows the index.
    if (picked != group.SelectedIndex()) {
        group.SelectedWindow()->OnLeave();
        group.SetSelectedIndex(picked);
        group.SelectedWindow()->OnEnter();
    }
    // For a group this draws the next row of tabs and its content; the OnDraw below then adds
    // nothing, as a group's own is empty.
    if (auto* inner = dynamic_cast<IDebuggerWindowGroup*>(group.SelectedWindow()))
        DrawDebuggerWindowGroup(*inner);
    group.SelectedWindow()->OnDraw();
}

void DebuggerComponent::DrawDebuggerWindowIcon()
{
    // Four times 255 gives the colour ffffffff, opaque white. The button only sets the flag, so
    // the large window appears with the next Draw.
    const std::string rate = Format("<color=#{0:x2}{1:x2}{2:x2}{3:x2}><b>FPS: {4:F2}</b></color>", 255, 255, 255, 255,
                                    fpsCounter->CurrentFps());
    if (Gui::Button(rate, {.width = 180, .height = 50}))
        ShowFullWindow();
    const int score = PlayerBehaviorModel::Instance().Data.DdaData.Score;
    const std::optional<DdaProfile> profile = DdaProfile::Build(score);
    Gui::Label(Format("<b>DDA Score: {0}</b>", score));
    Gui::Label(profile ? Format("<b>DDA Lv: {0}</b>", profile->PlayerLevel) : "<b>DDA: OFF</b>");
    const PlinketPanel* level = PlinketPanel::Current();
    // The last label needs a running level in which a strategy has been recorded. Its priority
    // reads as P2 for 2, and as a dash for anything below 1.
    if (!level || level->Run().DdaCounters().DbgLastStrategy == DdaStrategy::None)
        return;
    const DDATileAssigner::DebugCounters& counters = level->Run().DdaCounters();
    Gui::Label(Format("<b>{0}: ({1})</b>", ToText(counters.DbgLastStrategy),
                      counters.DbgLastPriority < 1 ? "—" : "P" + std::to_string(counters.DbgLastPriority)));
}
