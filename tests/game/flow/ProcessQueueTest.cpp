/*
 * Checks the queue that plays processes one after another. Register puts a process in by priority,
 * ExecuteProcess begins the first, and EndProcess ends it and lets the next one begin. Most tests
 * write beginnings and ends into one string, so a single comparison covers both what ran and in
 * which order. The later tests add what can hold the queue up: errors, a destroyed owner, a pause,
 * a lock and forms on the screen.
 */
#include "game/flow/ProcessComponent.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "tests/GameUnderTest.h"

#include <gmock/gmock.h>

namespace {

class ProcessQueueTest : public GameUnderTest {
protected:
    ProcessQueueTest() { Wait(0.1f); }

    // Writes "a " when the process begins and "/a " when it is over, so "a /a b " means that b
    // began only after a had ended. The last function tells the queue whether the process locks
    // the screen.
    void Add(const std::string& name, int priority = 0, bool locks = false)
    {
        queue.Register(
            name, priority, [this, name] { played += name + " "; }, [this, name] { played += "/" + name + " "; },
            [locks] { return locks; });
    }

    ProcessComponent& queue = GameManager::Process();
    std::string played;
};

TEST_F(ProcessQueueTest, plays_one_at_a_time_by_priority)
{
    // Registered out of order on purpose: 20 and 10 must overtake, while c and d share 5 and keep
    // the order in which they came.
    Add("c", 5);
    Add("b", 10);
    Add("d", 5);
    Add("a", 20);
    queue.RegisterAfter("a", "a2", [this] {
        played += "a2 ";
        queue.EndProcess("a2"); // at once
    });
    // Registering alone starts nothing, even when time passes.
    Wait(0.1f);
    EXPECT_EQ(played, "");
    for (const char* name : {"a", "b", "c", "d"}) {
        queue.ExecuteProcess();
        EXPECT_EQ(queue.CurrentProcessName(), name);
        EXPECT_TRUE(queue.EndProcess(name));
    }
    // a2 stands between "/a " and "b ": what is registered after a process comes before the rest
    // of the queue. It ends inside its own beginning, and the queue must still move on to b.
    EXPECT_EQ(played, "a /a a2 b /b c /c d /d ");
    EXPECT_TRUE(queue.ProcessEnd());
    EXPECT_FALSE(queue.EndProcess("a"));
}

TEST_F(ProcessQueueTest, a_more_important_newcomer_waits_for_the_one_that_plays)
{
    Add("a", 1);
    queue.ExecuteProcess();
    Add("b", 9);
    queue.ExecuteProcess();
    EXPECT_EQ(played, "a ");
    queue.EndProcess("a");
    EXPECT_EQ(played, "a /a b ");
}

TEST_F(ProcessQueueTest, goes_on_when_another_of_the_same_name_waits)
{
    Add("a", 1);
    queue.ExecuteProcess();
    // The waiting one has the higher priority, yet EndProcess must end the one that plays. The
    // string shows it: "/a " comes before the second "a ".
    Add("a", 9);
    queue.EndProcess("a");
    EXPECT_EQ(played, "a /a a ");
    queue.EndProcess("a");
    EXPECT_EQ(queue.Count(), 0);
}

TEST_F(ProcessQueueTest, goes_on_after_whatever_goes_wrong)
{
    queue.Register("broken", 9, [] { throw std::runtime_error("no table"); });
    Add("withdrawn", 8);
    Add("next");
    // The end function runs although the process never began, hence "/withdrawn " without a
    // "withdrawn " before it.
    queue.EndProcess("withdrawn"); // never begins, but is over
    queue.ExecuteProcess();
    Wait(0.1f);
    EXPECT_EQ(played, "/withdrawn next ");
    EXPECT_THAT(log.Said(), testing::HasSubstr("Error:ProcessName: broken |Message:no table"));
    // Only "next" is left to remove: the broken one was dropped after its exception and the
    // withdrawn one was ended. Nothing of that name remains afterwards, so ending it reports
    // false.
    EXPECT_EQ(queue.UnregisterAll(), 1);
    EXPECT_FALSE(queue.EndProcess("next"));
    EXPECT_THROW(queue.GetProcessInfo("").Priority(), std::logic_error);
}

TEST_F(ProcessQueueTest, a_step_of_a_level_is_over_when_the_level_is)
{
    auto part = std::make_unique<Object>();
    for (ProcessType type : {ProcessType::ShowGoldGuideByGame, ProcessType::GameStart_CoinPattern})
        PlinketPanel::RegisterShowThenEndProcess(part.get(), type, 9,
                                                 [this, type](const Action&) { played += ToText(type) + " "; });
    Add("next");
    queue.ExecuteProcess();
    EXPECT_EQ(played, "ShowGoldGuideByGame ");
    // The first step is playing and the second is still waiting when their owner is destroyed.
    // Ending the first must pass over the second and reach "next".
    part.reset();
    queue.EndProcess(ProcessType::ShowGoldGuideByGame);
    EXPECT_EQ(played, "ShowGoldGuideByGame next ");
    queue.UnregisterAll();
    EXPECT_FALSE(queue.IsPlaying());
}

TEST_F(ProcessQueueTest, waits_while_it_is_paused)
{
    Add("a");
    queue.SetPause(true);
    queue.ExecuteProcess();
    Wait(0.1f);
    EXPECT_EQ(played, "");
    // The call made during the pause is not lost: the process begins after the pause without
    // another ExecuteProcess.
    queue.SetPause(false);
    Wait(0.1f);
    EXPECT_EQ(played, "a ");
}

TEST_F(ProcessQueueTest, holds_off_taps_while_a_locked_one_plays)
{
    Add("a", 1, true);
    Add("b");
    queue.ExecuteProcess();
    EXPECT_TRUE(GameManager::UI().IsShown("GlobalMaskPanel"));
    EXPECT_EQ(queue.GetLockProcessInfo().processName, "a");
    queue.EndProcess("a");
    // The mask is looked for only after a short wait. By then b may play, and b does not lock.
    Wait(0.1f);
    EXPECT_FALSE(GameManager::UI().IsShown("GlobalMaskPanel"));
}

TEST_F(ProcessQueueTest, a_form_of_a_process_ends_it_however_it_goes)
{
    AddLayout("PlainPanel", R"(<PopupMenuForm extends="StackPopup" title="Common.OK"/>)");
    GameUIComponent& ui = GameManager::UI();
    // Four ways for a form to disappear without its process being ended by hand. After each of
    // them the queue has to reach "next".
    const std::function<void()> leave[] = {
        [] { Device::Get().BackPressed(); },
        [&ui] { ui.HideUIForm("PlainPanel"); },
        [&ui] { ui.HideAllUIForm(); },
        [&ui] { ui.ReleaseAllUIForm(); },
    };
    for (const auto& each : leave) {
        queue.Register(ProcessType::ShowRate, 9, [this] { queue.ShowUIForm(ProcessType::ShowRate, "PlainPanel"); });
        Add("next");
        queue.ExecuteProcess();
        ASSERT_TRUE(WaitUntil([&ui] { return ui.IsShown("PlainPanel"); }));
        Wait(1);
        each();
        EXPECT_TRUE(WaitUntil([this] { return queue.CurrentProcessName() == "next"; }));
        // Removes "next", so that each round starts with an empty queue.
        queue.UnregisterAll();
    }
    // A form that cannot be shown must not block the queue either.
    queue.Register(ProcessType::ShowRate, 9, [this] { queue.ShowUIForm(ProcessType::ShowRate, "NoSuchPanel"); });
    Add("next");
    queue.ExecuteProcess();
    EXPECT_TRUE(WaitUntil([this] { return queue.CurrentProcessName() == "next"; }));
    log.Said();
}

} // namespace
