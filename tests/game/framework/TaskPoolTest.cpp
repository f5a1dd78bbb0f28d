/*
 * Checks the pool that hands waiting tasks to its agents, first with tasks that start, wait for a
 * condition and finish, then with a bare task and an agent that answers as told. With a single
 * agent, a conditional task needs one update to start and another to finish, and the next one
 * starts in the update after that. Tasks belong to the pool once they are added.
 */
#include "game/framework/tasks/ConditionTriggerTask.h"
#include "tests/game/framework/FrameworkTest.h"

namespace {

class TaskPoolTest : public FrameworkTest {
protected:
    TaskPoolTest() { pool.AddAgent(std::make_unique<ConditionTriggerTaskAgent>()); }

    // A step that is over once the test says so.
    ConditionTriggerTask* Step(std::string name, float timeOut = 0)
    {
        return ConditionTriggerTask::Create([this, name] { course += name + " "; }, [this] { return isReady; },
                                            [this] { course += "done "; }, [this] { course += "failed "; }, timeOut);
    }
    std::string Update()
    {
        // The first number is 0, so a time limit can run only on the second, half a second an
        // update.
        pool.Update(0, 0.5f);
        return std::exchange(course, {});
    }

    TaskPool<ConditionTriggerTask> pool;
    std::string course;
    bool isReady = true;
};

} // namespace

TEST_F(TaskPoolTest, works_on_one_task_after_another)
{
    for (const char* name : {"a", "b"})
        pool.AddTask(Step(name));
    EXPECT_EQ(Update(), "a ");
    EXPECT_EQ(Update(), "done ");
    // A finished task stays in the list until the next update, which frees the agent and starts b.
    EXPECT_EQ(pool.GetAllTaskInfos()[0].Status(), TaskStatus::Done);
    EXPECT_EQ(pool.GetAllTaskInfos()[1].Status(), TaskStatus::Todo);
    EXPECT_EQ(Update(), "b ");
    pool.SetPaused(true);
    EXPECT_EQ(Update(), "");
    pool.SetPaused(false);
    EXPECT_EQ(Update(), "done ");
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(pool.WorkingAgentCount() + pool.WaitingTaskCount(), 0);
    EXPECT_EQ(ReferencePool::GetAllReferencePoolInfos().front().UsingReferenceCount, 0);
}

TEST_F(TaskPoolTest, a_task_fails_when_its_time_is_over)
{
    isReady = false;
    pool.AddTask(Step("a", 1));
    std::string all;
    for (int i = 0; i < 5; ++i)
        all += Update();
    EXPECT_EQ(all, "a failed ");
}

TEST_F(TaskPoolTest, a_step_that_throws_as_it_starts_is_still_waited_for)
{
    pool.AddTask(ConditionTriggerTask::Create([] { throw std::runtime_error("meant to be thrown"); },
                                              [] { return true; }, [this] { course += "done "; }));
    // C++ leaves open which operand is evaluated first; it does not matter here, since only one of
    // the two updates says anything.
    EXPECT_EQ(Update() + Update(), "done ");
    EXPECT_EQ(log.Said(), "StartTaskStatus:meant to be thrown\n");
}

TEST_F(TaskPoolTest, tasks_may_be_removed_at_any_moment)
{
    ConditionTriggerTask* first = Step("a");
    const int id = first->SerialId();
    pool.AddTask(first);
    // Long enough to need memory of its own in the usual libraries. The lambda holds a copy and
    // reads it after its own task was removed, so the action has to outlive that removal.
    const std::string farewell = "the one that removed itself says good-bye";
    auto removeAll = [this, farewell] {
        pool.RemoveAllTasks();
        course += farewell;
    };
    pool.AddTask(ConditionTriggerTask::Create(removeAll, [] { return true; }));
    pool.AddTask(Step("c"));
    EXPECT_TRUE(pool.RemoveTask(id));
    EXPECT_FALSE(pool.RemoveTask(id));
    EXPECT_FALSE(pool.GetTaskInfo(id).IsValid());
    EXPECT_THROW(pool.GetTaskInfo(id).Tag(), std::logic_error);
    EXPECT_EQ(Update(), farewell);
    EXPECT_EQ(pool.FreeAgentCount(), 1);

    pool.AddTask(ConditionTriggerTask::Create(
        nullptr, [] { return true; }, [this] { pool.RemoveAllTasks(); }));
    pool.AddTask(Step("d"));
    // The last callback of the first task removes the waiting d as well, so d never speaks.
    EXPECT_EQ(Update() + Update() + Update(), "");
    EXPECT_EQ(pool.RemoveTasks("ConditionTriggerTask"), 0);
    EXPECT_EQ(pool.FreeAgentCount(), 1);
}

namespace {

struct Errand : TaskBase {
    static Errand* Create(int serialId, int priority)
    {
        auto* task = ReferencePool::Acquire<Errand>();
        task->Initialize(serialId, "Errand", priority, {});
        return task;
    }
};

// Does every task at once, or not at all.
struct Runner : ITaskAgent<Errand> {
    Errand* task = nullptr;
    StartTaskStatus answer = StartTaskStatus::Done;
    std::string done;

    Errand* Task() const override { return task; }
    void Initialize() override {}
    void Update(float, float) override {}
    void Shutdown() override {}
    void Reset() override { task = nullptr; }
    StartTaskStatus Start(Errand& newTask) override
    {
        task = &newTask;
        if (answer == StartTaskStatus::Done)
            done += std::to_string(task->SerialId());
        return answer;
    }
};

} // namespace

TEST_F(TaskPoolTest, higher_priorities_go_first_and_who_has_to_wait_keeps_its_place)
{
    TaskPool<Errand> errands;
    auto made = std::make_unique<Runner>();
    // The pool takes over the agent, so the test keeps a reference to steer it.
    Runner& runner = *made;
    errands.AddAgent(std::move(made));
    for (auto [serialId, priority] : {std::pair(1, 0), {2, 5}, {3, 0}, {4, 5}})
        errands.AddTask(Errand::Create(serialId, priority));
    runner.answer = StartTaskStatus::HasToWait;
    errands.Update(0, 0);
    EXPECT_EQ(errands.WaitingTaskCount(), 4);
    runner.answer = StartTaskStatus::Done;
    errands.Update(0, 0);
    // 2 and 4 have priority 5 and go in the order they came, then 1 and 3. One update is enough
    // because each is done as it starts.
    EXPECT_EQ(runner.done, "2413");
    EXPECT_THROW(errands.AddAgent(nullptr), std::invalid_argument);
}
