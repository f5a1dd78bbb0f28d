/*
 * Drives the modules through slices of updates and through shutdown, and reads the order of the
 * calls from a shared text. A module writes its letter with the two times it was given, then moves
 * the clock on by workTime as if it had worked that long. This lets a test use up the 0.01 seconds
 * a slice may take, after which the next slice goes on where the pass stopped.
 */
#include "tests/game/framework/FrameworkTest.h"

namespace {

std::string turns;
float workTime = 0; // of every module

template <int priority, char name> class TestModule : public GameFrameworkModule {
public:
    int Priority() const override { return priority; }
    void Update(float elapseSeconds, float realElapseSeconds) override
    {
        turns += Format("{0}{1:0.##}/{2:0.##} ", std::string(1, name), elapseSeconds, realElapseSeconds);
        Clock::Get().BeginFrame(workTime);
        // The action is taken out before it is called, so it runs once even if it throws.
        if (onUpdate)
            std::exchange(onUpdate, nullptr)();
    }
    void Shutdown() override { turns += name; }
    Action onUpdate;
};
using First = TestModule<10, 'f'>;
using Middle = TestModule<0, 'm'>;
using AlsoMiddle = TestModule<0, 'n'>;
using Last = TestModule<-2, 'l'>;
struct Unknown : First {};

MODULE(First)
MODULE(Middle)
MODULE(AlsoMiddle)
MODULE(Last)

class GameFrameworkEntryTest : public FrameworkTest {
protected:
    GameFrameworkEntryTest()
    {
        turns.clear();
        workTime = 0;
    }
    std::string Slice(float seconds = 0.5f)
    {
        // The real time is twice the game time, so the two cannot be confused in the text.
        GameFrameworkEntry::UpdateSlice(seconds, 2 * seconds, 0.01f);
        return std::exchange(turns, {});
    }
};

} // namespace

TEST_F(GameFrameworkEntryTest, modules_take_turns_by_priority_and_then_by_age)
{
    EXPECT_EQ(Slice(), "");
    GameFrameworkEntry::GetModule<Last>();
    GameFrameworkEntry::GetModule<Middle>();
    GameFrameworkEntry::GetModule<First>();
    GameFrameworkEntry::GetModule<AlsoMiddle>();
    EXPECT_EQ(&GameFrameworkEntry::GetModule<First>(), &GameFrameworkEntry::GetModule<First>());
    EXPECT_EQ(Slice(), "f0.5/1 m0.5/1 n0.5/1 l0.5/1 ");
    GameFrameworkEntry::Shutdown();
    // Shutdown runs in the reverse order of the updates.
    EXPECT_EQ(turns, "lnmf");
}

TEST_F(GameFrameworkEntryTest, a_pass_that_takes_too_long_goes_on_in_the_next_frame)
{
    workTime = 0.006f;
    GameFrameworkEntry::GetModule<First>();
    GameFrameworkEntry::GetModule<Middle>();
    GameFrameworkEntry::GetModule<AlsoMiddle>();
    // After f 0.006 of the 0.01 seconds are used, so m may still run. After m it is 0.012 and the
    // pass stops.
    EXPECT_EQ(Slice(), "f0.5/1 m0.5/1 ");
    GameFrameworkEntry::GetModule<Last>();
    // n missed a slice and gets both together: 0.5 + 0.5 = 1 and 1 + 1 = 2. The new l joins the
    // unfinished pass with the same sums.
    EXPECT_EQ(Slice(), "n1/2 l1/2 ");
    workTime = 0.02f;
    // One module alone exceeds the limit here, yet it gets its turn, so a slice still makes
    // progress.
    EXPECT_EQ(Slice(), "f0.5/1 ");
}

TEST_F(GameFrameworkEntryTest, a_module_made_meanwhile_disturbs_nobodys_turn)
{
    GameFrameworkEntry::GetModule<Middle>().onUpdate = [] {
        GameFrameworkEntry::GetModule<First>();
        GameFrameworkEntry::GetModule<AlsoMiddle>();
    };
    GameFrameworkEntry::GetModule<Last>();
    // f belongs before m, whose turn has come already, so it is left out of this pass. n belongs
    // behind m and is still reached.
    EXPECT_EQ(Slice(), "m0.5/1 n0.5/1 l0.5/1 ");
}

TEST_F(GameFrameworkEntryTest, a_module_that_throws_does_not_hold_up_the_others)
{
    GameFrameworkEntry::GetModule<First>().onUpdate = [] { throw std::runtime_error("meant to be thrown"); };
    GameFrameworkEntry::GetModule<Last>();
    EXPECT_EQ(Slice(), "f0.5/1 l0.5/1 ");
    EXPECT_NE(log.Said().find("meant to be thrown"), std::string::npos);
    EXPECT_EQ(Slice(), "f0.5/1 l0.5/1 ");
}

TEST_F(GameFrameworkEntryTest, who_asks_for_the_wrong_module_learns_it)
{
    EXPECT_THROW(GameFrameworkEntry::GetModule<Unknown>(), std::invalid_argument);
    EXPECT_THROW(GameFrameworkEntry::GetModule<GameFrameworkModule>(), std::invalid_argument);
}
