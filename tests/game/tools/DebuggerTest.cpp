/*
 * Checks the debugger from its parts up to its use. The tree of windows, the small helpers and the
 * console's log are tested without a game; the fixture then opens the whole inside a running one.
 * Those later tests act through taps, keys, typing and the captions of buttons, and judge by the
 * player's data or by where a text is drawn. Open brings the debugger up directly where the way of
 * opening it is not the matter.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/tools/debugger/DebuggerComponent.h"
#include "game/tools/debugger/DebuggerManager.h"
#include "game/tools/debugger/windows/ConsoleWindow.h"
#include "game/tools/debugger/windows/ScrollableDebuggerWindowBase.h"
#include "game/tools/gui/ImmediateGui.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

// Notes Shutdown and OnEnter in the order in which they come, so that one comparison shows which
// of the two came and how often.
struct NotingWindow : IDebuggerWindow {
    std::string heard;
    void Shutdown() override { heard += "Shutdown "; }
    void OnEnter() override { heard += "Enter "; }
    void OnDraw() override {}
};

// Gives the message of what was thrown, or an empty string if nothing was, so that a missing
// exception fails the comparison with the expected text.
std::string ErrorOf(const std::function<void()>& action)
{
    try {
        action();
        return "";
    } catch (const std::exception& error) {
        return error.what();
    }
}

} // namespace

TEST(DebuggerManager, keeps_windows_in_a_tree)
{
    DebuggerManager manager;
    NotingWindow console, system, environment, deep;
    manager.RegisterDebuggerWindow("Console", &console, {});
    manager.RegisterDebuggerWindow("Information/System", &system, {});
    manager.RegisterDebuggerWindow("Information/Environment", &environment, {});
    manager.RegisterDebuggerWindow("A/B/C", &deep, {});
    EXPECT_THAT(manager.DebuggerWindowRoot().GetDebuggerWindowNames(), ElementsAre("Console", "Information", "A"));
    EXPECT_EQ(manager.GetDebuggerWindow("Information/Environment"), &environment);
    // Console is a window and no group, so nothing is found below it. For the same reason nothing
    // can be registered there, as the fourth error shows.
    EXPECT_EQ(manager.GetDebuggerWindow("Console/X"), nullptr);

    EXPECT_EQ(ErrorOf([&] { manager.RegisterDebuggerWindow("", &deep, {}); }), "Path is invalid.");
    EXPECT_EQ(ErrorOf([&] { manager.RegisterDebuggerWindow("X", nullptr, {}); }), "Debugger window is invalid.");
    EXPECT_EQ(ErrorOf([&] { manager.RegisterDebuggerWindow("A/B/C", &deep, {}); }),
              "Debugger window has been registered.");
    EXPECT_EQ(ErrorOf([&] { manager.RegisterDebuggerWindow("Console/X", &deep, {}); }),
              "Debugger window has been registered, can not create debugger window group.");

    EXPECT_TRUE(manager.SelectDebuggerWindow("A/B/C"));
    // A is the third name at the root, hence index 2.
    EXPECT_EQ(manager.DebuggerWindowRoot().SelectedIndex(), 2);
    EXPECT_FALSE(manager.SelectDebuggerWindow("A/X/C"));
    // Neither registering nor selecting has entered the window. Unregistering shuts it down, and
    // only once, since the second attempt finds nothing.
    EXPECT_EQ(deep.heard, "");
    EXPECT_TRUE(manager.UnregisterDebuggerWindow("A/B/C"));
    EXPECT_FALSE(manager.UnregisterDebuggerWindow("A/B/C"));
    EXPECT_EQ(deep.heard, "Shutdown ");
}

TEST(DebuggerWindows, write_byte_lengths_and_count_frames)
{
    // The unit changes exactly at 1024, and from there on two decimals are written: 1536 / 1024 is
    // 1.50 KB.
    for (const auto& [bytes, text] : std::initializer_list<std::pair<int64_t, const char*>>{
             {1023, "1023 Bytes"}, {1024, "1.00 KB"}, {1536, "1.50 KB"}, {1048576, "1.00 MB"}, {1LL << 60, "1.00 EB"}})
        EXPECT_EQ(ScrollableDebuggerWindowBase::GetByteLengthString(bytes), text);

    FpsCounter counter(0.5f);
    // 40 frames of 1/60 make about 0.67 seconds, more than the 0.5 the counter was made with.
    for (int frame = 0; frame < 40; ++frame)
        counter.OnUpdate(0, 1 / 60.0f);
    EXPECT_NEAR(counter.CurrentFps(), 60, 0.5);
    counter.OnUpdate(0, 2);
    EXPECT_EQ(counter.CurrentFps(), 0);
}

TEST(ConsoleWindow, keeps_the_last_hundred_messages)
{
    Clock clock;
    // Made before the console is initialized, so it is the earlier listener, to whom messages must
    // still be passed on.
    LogWitness log;
    ConsoleWindow console;
    console.Initialize({});
    LogError("lost");
    // With the error before and the warning after them this makes 101 messages, one more than is
    // kept. The oldest, the error, falls out, so its count is 0 while all 99 infos remain.
    for (int i = 0; i < 99; ++i)
        LogInfo("told");
    LogWarning("last");
    EXPECT_EQ(log.Said(), "lost\nlast\n") << "whoever listened before still hears";
    console.RefreshCount();
    EXPECT_EQ(console.LogNodes().size(), 100u);
    EXPECT_EQ(console.KindOf(LogLevel::Info).count, 99);
    EXPECT_EQ(console.KindOf(LogLevel::Error).count, 0);
    EXPECT_THAT(console.GetLogString(console.LogNodes().back()), testing::StartsWith("<color=#ffeb04ff>["));
    console.Shutdown();
    LogWarning("unheard");
    EXPECT_TRUE(console.LogNodes().empty());
}

class Debugger : public GameUnderTest {
protected:
    Debugger() { game.Show("MapSettingMenuPanel"); }
    static bool IsOpen() { return ImmediateGui::Current(); }
    void Open() // in a release as well, where the key does nothing
    {
        Wait(0.1f);
        auto* debugger = GameManager::GetGameComponent<DebuggerComponent>();
        debugger->ShowFullWindow();
        debugger->SetActiveWindow(true);
    }

    // Waits until the words are drawn and gives their place. If they do not come, the test is
    // marked as failed but runs on. The debugger has to be open, for Current() is dereferenced at
    // each try.
    Vec2 PlaceOf(const std::string& words)
    {
        Vec2 place;
        EXPECT_TRUE(WaitUntil([&] { return ImmediateGui::Current()->Find(words, place); })) << words;
        return place;
    }
    // Moves in ten equal steps with time between them, so that the gui sees a path and not a jump,
    // and rests before letting go.
    void Drag(Vec2 from, Vec2 distance)
    {
        engine.pointer.Press(from);
        for (int step = 1; step <= 10; ++step) {
            Wait(0.02f);
            engine.pointer.Move(from + distance * (static_cast<float>(step) / 10));
        }
        Wait(0.1f);
        engine.pointer.Release(from + distance);
        Wait(0.1f);
    }
};

TEST_F(Debugger, opens_at_the_tenth_tap_and_costs_nothing_before)
{
    for (int tap = 1; tap <= 10; ++tap) {
        EXPECT_FALSE(IsOpen());
        Play("tap Version_Text");
    }
    EXPECT_TRUE(IsOpen());
    EXPECT_TRUE(GameManager::PlayerData().HasOpenDebug());
}

TEST_F(Debugger, comes_and_goes_by_a_key_but_never_to_players)
{
    // With NDEBUG this key press must do nothing. Without it the press opens the debugger, and the
    // chain below shuts it by its button, opens it by the key and shuts it by the key, so both
    // builds end shut.
    Play("wait 0.1; key F1");
#ifndef NDEBUG
    Play("press-gui Close; key F1; press-gui Console; key F1");
#endif
    EXPECT_FALSE(IsOpen());
}

TEST_F(Debugger, does_by_its_buttons_what_scripts_do_by_name)
{
    Open();
    const PlayerDataComponent& player = GameManager::PlayerData();
    Play("press-gui Other; press-gui >>; press-gui Open Target Level");
    EXPECT_EQ(player.NowLevel(), 2);
    const int before = player.GetItemNum(TotalItemData::Prop_Grab);
    Play("press-gui 资源; press-gui 道具增加100; cheat Boosters");
    // The button adds 100, as its caption says, and the cheat as many again.
    EXPECT_EQ(player.GetItemNum(TotalItemData::Prop_Grab), before + 200);
    Play("press-gui 清除道具; cheat Level 57");
    EXPECT_EQ(player.GetItemNum(TotalItemData::Prop_Grab), 0);
    EXPECT_EQ(player.NowLevel(), 57);
    EXPECT_THROW(Play("cheat Levels 57"), std::runtime_error);
    EXPECT_THROW(Play("cheat Level high"), std::runtime_error);
    // One beyond the last chapter, which is 79 in the next test.
    EXPECT_THROW(Play("cheat Area 80"), std::runtime_error);
}

TEST_F(Debugger, takes_what_is_typed)
{
    Open();
    Play("press-gui Other; press-gui 装修");
    // The field has no caption of its own to look for, but it lies halfway between the two
    // buttons.
    const Vec2 field = (PlaceOf("<<") + PlaceOf(">>")) * 0.5f;
    // 12 is taken as it is, 200 is cut down to the last chapter, and what is no number leads to
    // the first.
    for (const auto& [typed, label] : {std::pair("12", "测试装修第12章"), {"200", "测试装修第79章"}, {"x", "第1章"}}) {
        engine.pointer.Press(field);
        Wait(0.1f);
        engine.pointer.Release(field);
        Play(std::string("wait 0.1; type ") + typed + "; wait 0.1");
        PlaceOf(label);
    }
}

TEST_F(Debugger, follows_a_finger)
{
    Open();
    Play("press-gui Lock Scroll");
    for (int i = 100; i < 200; ++i)
        LogInfo("line " + std::to_string(i));
    Wait(0.1f);
    const Vec2 line = PlaceOf("line 150");
    Drag(line, {0, -20});
    EXPECT_NEAR(PlaceOf("line 150").y, line.y - 20, 8) << "a list is scrolled, less what it takes to begin";

    const Vec2 close = PlaceOf("Close");
    // The title is reached by its distance from the button.
    const Vec2 title = close + Vec2{0, 14};
    Drag(title, {-10, 30});
    EXPECT_NEAR(PlaceOf("Close").y, close.y + 30, 2) << "a window is moved by its title";
}
