/*
 * Runs a rewarded and an interstitial mock unit in a debug window, with Firebase replaced by a
 * mock for as long as the panel lives. Toggle hangs the component under the debugger or destroys
 * it. WhenCreated resets the price data and sets up the mock before it makes the units and starts
 * to draw; WhenDestroyed takes all of this down again. In between, EachFrame hands the units their
 * time, and Draw turns presses into calls on them and prints their EventLog.
 */
#include "engine/core/Clock.h"
#include "engine/core/Registration.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "game/framework/Cheats.h"
#include "game/framework/GameManager.h"
#include "game/tools/ads/CustomKVAds_Mock.h"
#include "game/tools/ads/CustomKVManagerTestHelper.h"
#include "game/tools/ads/MockFirebase.h"
#include "game/tools/debugger/DebuggerComponent.h"
#include "game/tools/gui/Gui.h"
#include "game/tools/gui/ImmediateGui.h"

#include <limits>

// A panel to try out ads by price without a network: load, show, let them pay or fail, and read what happened.
class KVMockTestRunner : public Component {
public:
    static void Toggle(); // opens it, or closes the one that is open

protected:
    void WhenCreated() override;
    void WhenDestroyed() override;
    void EachFrame() override;

private:
    // How far somebody has read the events of a unit.
    struct Reading {
        Vec2 scrollPos;
        // Length of EventLog at the last drawing; a different length now means there is news.
        size_t shown = 0;
    };

    void Draw();
    static void DrawUnit(const char* title, CustomKVAds_Mock& unit, const char* tag, Reading& reading);

    std::unique_ptr<RewardAds_CustomKV_Mock> rewardAd;
    std::unique_ptr<InterstitialAds_CustomKV_Mock> interstitialAd;
    Reading rewardLog;
    Reading interstitialLog;
    Registration drawing;
    Registration withoutDebugger; // its small window would lie on the buttons

    FIELDS(KVMockTestRunner, Component)
};

CHEATS(Ads, {{180, "AdTest", "K/V 模拟广告测试面板", KVMockTestRunner::Toggle}})

void KVMockTestRunner::Toggle()
{
    // Nothing here empties this after the Destroy below, so opening the panel again relies on the
    // Ref testing false once its component is gone.
    static PerGame<Ref<KVMockTestRunner>> open;
    if (*open)
        return (*open)->ThisObject().Destroy();
    auto* debugger = GameManager::GetGameComponent<DebuggerComponent>();
    open = Ref<KVMockTestRunner>(debugger->AddChild("KVMockTestRunner").Add<KVMockTestRunner>());
    (*open)->withoutDebugger = debugger->StepAside();
}

void KVMockTestRunner::WhenCreated()
{
    CustomKVManagerTestHelper::ResetAll();
    MockFirebase::InjectIntoGameManager();
    MockAdsCommon::SetupForKVTest();
    rewardAd = std::make_unique<RewardAds_CustomKV_Mock>();
    interstitialAd = std::make_unique<InterstitialAds_CustomKV_Mock>();
    drawing = ImmediateGui::Show([this] { Draw(); });
    LogInfo("KVMockTestRunner 初始化完成。");
}

void KVMockTestRunner::WhenDestroyed()
{
    // The drawing callback uses this and both units, so it has to end before they are disposed of.
    drawing = {};
    rewardAd->Dispose();
    interstitialAd->Dispose();
    MockFirebase::Cleanup(); // else the rest of the game would go on with made-up values
    CustomKVManagerTestHelper::ResetAll();
    LogInfo("KVMockTestRunner 已清理。");
}

void KVMockTestRunner::EachFrame()
{
    // The panel owns the units and passes the frame's time on itself. The casts are needed because
    // the two pointers differ in type and a braced list wants one.
    for (CustomKVAds_Mock* unit :
         {static_cast<CustomKVAds_Mock*>(rewardAd.get()), static_cast<CustomKVAds_Mock*>(interstitialAd.get())})
        unit->Update(Clock::Get().Delta(), Clock::Get().UnscaledDelta());
}

void KVMockTestRunner::Draw()
{
    const Vec2 screen = ImmediateGui::ScreenSize();
    // Leaves a margin of 50 on each side: a screen 1080 wide gives a window 980 wide. It is worked
    // out at each drawing, so it follows a change of screen size.
    Rect place{50, 50, screen.x - 100, screen.y - 100};
    Gui::Window("AdTest", "====== K/V 模拟广告测试面板 ======", place, [this] {
        DrawUnit("激励视频 (RV)", *rewardAd, "TestReward", rewardLog);
        Gui::Space(30);
        DrawUnit("插屏 (INT)", *interstitialAd, "", interstitialLog);
        Gui::Space(30);
        if (Gui::Button("关闭", {.width = 200, .height = 60}))
            Toggle();
    });
}

void KVMockTestRunner::DrawUnit(const char* title, CustomKVAds_Mock& unit, const char* tag, Reading& reading)
{
    constexpr float LogHeight = 150;
    constexpr GuiLook Wide{.width = 300, .height = 60};
    Gui::Label(Format("--- {0} ---", title));
    Gui::Label(Format("加载状态: {0}", unit.IsLoaded() ? "已加载 (Loaded)" : "未加载 (Not Loaded)"));
    if (Gui::Button("加载 (Load)", Wide))
        unit.LoadAd(nullptr);
    Gui::Beside();
    if (Gui::Button("展示 (Show)", Wide))
        unit.Show(tag);
    if (Gui::Button("触发付费事件", Wide))
        unit.HandlePaidEvent();
    Gui::Beside();
    // The toggle is given the present value and returns the new one, so the flag lives in the unit
    // and the panel keeps no copy.
    unit.SimulateLoadFail = Gui::Toggle("模拟加载失败", unit.SimulateLoadFail, Wide);
    Gui::Label("事件日志:");
    Gui::Scroll(title, reading.scrollPos, LogHeight, [&] {
        for (const std::string& event : unit.EventLog)
            Gui::Label(event);
    });
    // The exchange stores the new length and returns the old one: 3 before and 5 now jumps to the
    // end, 5 and 5 leaves the reader where they had scrolled to.
    if (std::exchange(reading.shown, unit.EventLog.size()) != unit.EventLog.size())
        reading.scrollPos.y = std::numeric_limits<float>::max(); // to the news, once there is room for them
}
