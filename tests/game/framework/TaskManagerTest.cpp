/*
 * Drives the task manager by hand: delayed tasks, the queue of named actions, work spread over
 * frames, and the event managers that take what a level has collected. Actions made by Say append
 * a word to one shared string, and Said hands it out and empties it, so the order of the words
 * shows the order of the runs. A test may let frames pass on the clock without updating the
 * manager.
 */
#include "game/framework/tasks/TaskComponent.h"
#include "tests/game/framework/FrameworkTest.h"

#include <mutex>

namespace {

class TaskManagerTest : public FrameworkTest {
protected:
    Action Say(std::string word)
    {
        return [this, word] { said += word + " "; };
    }
    std::string Said() { return std::exchange(said, {}); }
    std::string Update(float seconds = 0.5f)
    {
        clock.BeginFrame(seconds);
        manager.Update(seconds, seconds);
        return Said();
    }

    std::string said;
    TaskManager& manager = GameFrameworkEntry::GetModule<TaskManager>();
    DelayTriggerTaskManager& delays = manager.delayTriggerTaskManager;
    SerializeTaskQueue& queue = manager.serializeTaskQueue;
};

} // namespace

TEST_F(TaskManagerTest, delayed_tasks_run_once_when_their_time_has_come)
{
    delays.AddDelayTriggerTask(1, Say("later"));
    delays.AddDelayTriggerTask(0, [this] {
        said += "now ";
        // Added while tasks run, it waits for the next update though its delay is 0; "later" is
        // due then too, after 2 * 0.5 seconds.
        delays.AddDelayTriggerTask(0, Say("next"));
    });
    EXPECT_EQ(Said(), "");
    EXPECT_EQ(Update(), "now ");
    EXPECT_EQ(Update(), "later next ");
    EXPECT_EQ(Update(), "");
}

TEST_F(TaskManagerTest, a_cancelled_task_never_runs)
{
    int neighbour = 0;
    int first = delays.AddDelayTriggerTask(0, Say("cancelled at once"));
    // The id is taken by reference because the neighbour is added only afterwards. Both are due in
    // the same update, so a task can still be cancelled when its turn has almost come.
    delays.AddDelayTriggerTask(0, [&] { EXPECT_TRUE(delays.RemoveDelayTriggerTask(neighbour)); });
    neighbour = delays.AddDelayTriggerTask(0, Say("cancelled by its neighbour"));
    EXPECT_TRUE(delays.RemoveDelayTriggerTask(first));
    EXPECT_FALSE(delays.RemoveDelayTriggerTask(first));
    EXPECT_FALSE(delays.RemoveDelayTriggerTask(0));
    EXPECT_EQ(Update(), "");
}

TEST_F(TaskManagerTest, clearing_runs_only_what_must_not_be_lost)
{
    delays.AddDelayTriggerTask(1, Say("dropped"));
    // The last argument marks what clearing must still run. This one throws to show that the next
    // marked task runs all the same.
    delays.AddDelayTriggerTask(
        1, [] { throw std::runtime_error("meant to be thrown"); }, true);
    delays.AddDelayTriggerTask(1, Say("kept"), true);
    delays.ClearAllDelayTriggerTasks();
    EXPECT_EQ(Said(), "kept ");
    EXPECT_EQ(log.Said(), "ClearAllDelayTriggerTasks:meant to be thrown\n");
    EXPECT_EQ(Update(2), "");
}

TEST_F(TaskManagerTest, named_actions_are_merged_and_the_flush_comes_last)
{
    queue.Add("SaveAll", Say("flush"));
    queue.Add("coins", Say("old"));
    // SaveAll is held back until the others are done, so the flush queued in here replaces the one
    // added first. The second "coins" replaces the action but keeps the place of the first, before
    // level.
    queue.Add("level", [this] {
        said += "level ";
        queue.Add("SaveAll", Say("flush again"));
    });
    queue.Add("coins", Say("coins"));
    queue.Drain(0, SerializeTaskQueue::NoLimit);
    EXPECT_EQ(Said(), "coins level flush again ");
    queue.Add("SaveAll", Say("flush"));
    queue.Drain(0, SerializeTaskQueue::NoLimit);
    EXPECT_EQ(Said(), "flush ");
}

TEST_F(TaskManagerTest, the_queue_runs_every_thirty_frames_even_if_the_module_misses_some)
{
    auto skip = [this](int frames) {
        for (int i = 0; i < frames; ++i)
            clock.BeginFrame(0);
    };
    skip(30);
    Update();
    queue.Add("a", [this] {
        said += "a ";
        clock.BeginFrame(0.004f); // longer than it may take
    });
    queue.Add("b", Say("b"));
    // These 28 frames and the one of Update make 29, one short of thirty. Three more and another
    // Update make 33, so the run comes late but is not missed.
    skip(28);
    EXPECT_EQ(Update(0), "");
    skip(3);
    EXPECT_EQ(Update(0), "a ");
    // b was left over because a had used up the time of its run; quitting takes it without waiting
    // for another thirty frames.
    manager.ApplicationQuit();
    EXPECT_EQ(Said(), "b ");
}

TEST_F(TaskManagerTest, quitting_runs_what_is_queued_but_not_for_ever)
{
    int count = 0;
    Action again = [&] {
        ++count;
        queue.Add("again", again);
    };
    queue.Add("again", again);
    manager.ApplicationQuit();
    EXPECT_EQ(count, 17);
}

TEST_F(TaskManagerTest, actions_are_spread_over_frames)
{
    auto& component = scene.Root().AddChild("Task").Add<TaskComponent>();
    component.DelayWaitForAction({Say("a"), nullptr, Say("c")}, Say("end"));
    component.DelayWaitForAction({}, Say("empty"));
    component.DelayWaitForEndOfFrameEvent(Say("one"), Say("two"));
    std::string frames = Said();
    for (int i = 0; i < 5; ++i) {
        Frame();
        frames += "| " + Said();
    }
    // The missing action still takes a frame of its own, the one in which the others say "empty
    // one"; the end comes two frames after c.
    EXPECT_EQ(frames, "a | empty one | c two | | end | ");
}

namespace {

struct EventManagerOfATest : TaskManagerBase {
    explicit EventManagerOfATest(TaskTarget target) : target(target) {}
    void OnInit() override { ++inits; }
    void OnReset() override {}
    void ConfirmTargetCollection(const TaskTargetCollection& collection) override
    {
        confirmed += collection.GetTargetCollectNum(target);
    }
    TaskTarget GetTaskTarget() const override { return target; }

    TaskTarget target;
    int inits = 0;
    int confirmed = 0;
};

struct BrokenEventManager : EventManagerOfATest {
    using EventManagerOfATest::EventManagerOfATest;
    void ConfirmTargetCollection(const TaskTargetCollection&) override { throw std::runtime_error("no table"); }
};

} // namespace

TEST_F(TaskManagerTest, event_managers_get_what_was_collected_in_a_level_that_was_won)
{
    BrokenEventManager broken(TaskTarget::MatchTiles);
    EventManagerOfATest tiles(TaskTarget::MatchTiles), none(TaskTarget::None);
    // The broken one stands first, so its throw must not rob tiles of its share; tiles is given
    // twice but is taken in once.
    for (TaskManagerBase* event : std::initializer_list<TaskManagerBase*>{&broken, &tiles, &none, &tiles})
        manager.AddTaskManager(*event);
    manager.OnInit();
    EXPECT_EQ(tiles.inits, 1);
    EXPECT_EQ(manager.GetAllTaskTargets(), std::vector{TaskTarget::MatchTiles});
    manager.targetCollection.AddTargetCollectNum(TaskTarget::MatchTiles, 3);
    manager.ConfirmTargetCollection();
    // The first call uses up the collection, so this one adds nothing: 3, not 6.
    manager.ConfirmTargetCollection();
    EXPECT_EQ(tiles.confirmed, 3);
    // The managers are locals of this test and the module outlives them, so it has to let go of
    // them here.
    manager.ClearTaskManager();
}

TEST_F(TaskManagerTest, event_managers_are_made_once_and_only_open_ones_take_part)
{
    // A local class cannot use ordinary locals of the function, hence the static count, which has
    // to be set back for a repeated run.
    static int made = 0;
    struct Closed : EventManagerOfATest {
        Closed() : EventManagerOfATest(TaskTarget::CollectClover) { ++made; }
        bool IsOpen() const override { return false; }
    };
    Registration closed = TaskComponent::Managers.Add(0, "Closed", [] { return std::make_unique<Closed>(); });
    made = 0;
    auto& component = scene.Root().AddChild("Task").Add<TaskComponent>();
    component.OnInit();
    component.OnInit();
    EXPECT_EQ(made, 1);
    ASSERT_TRUE(component.GetTaskManager<Closed>());
    EXPECT_EQ(component.GetTaskManager<Closed>()->inits, 0);
}
