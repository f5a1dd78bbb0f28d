/*
 * Checks the pool that lends out plain objects by type, clears them when they come back and keeps
 * count of it. Acquire takes an idle object or makes one, Release puts it back, and Add and Remove
 * change the stock of idle ones. The tests compare addresses to see which object is handed out.
 */
#include "game/framework/pools/ReferencePool.h"
#include "tests/game/framework/FrameworkTest.h"

namespace {

// Clear has to empty the text, so that the next user does not find what the last one left.
struct Note : IReference {
    std::string text;
    void Clear() override { text.clear(); }
};

using ReferencePoolTest = FrameworkTest;

} // namespace

TEST_F(ReferencePoolTest, hands_out_again_what_was_freed_first_and_counts)
{
    Note* first = ReferencePool::Acquire<Note>();
    Note* second = ReferencePool::Acquire<Note>();
    first->text = "old";
    ReferencePool::Release(first);
    ReferencePool::Release(second);
    EXPECT_EQ(ReferencePool::Acquire<Note>(), first);
    EXPECT_EQ(first->text, "");

    ReferencePool::Add<Note>(3);
    ReferencePool::Remove<Note>(2);
    ReferencePoolInfo info = ReferencePool::GetAllReferencePoolInfos().front();
    // Two releases and one new loan leave 1 idle; adding 3 and removing 2 makes 2. Added counts 5,
    // because the first two loans found the pool empty and had to make their objects.
    EXPECT_EQ(std::tuple(info.UnusedReferenceCount, info.UsingReferenceCount, info.AcquireReferenceCount,
                         info.ReleaseReferenceCount, info.AddReferenceCount, info.RemoveReferenceCount),
              std::tuple(2, 1, 3, 2, 5, 2));

    ReferencePool::ClearAll();
    EXPECT_EQ(ReferencePool::Count(), 0);
    ReferencePool::Release(first); // was out meanwhile
    EXPECT_EQ(ReferencePool::Count(), 1);
}

TEST_F(ReferencePoolTest, an_object_released_twice_is_not_handed_to_two_users)
{
    ReferencePool::Release(nullptr);
    EXPECT_EQ(log.Said(), "Reference is invalid.\n");
    Note* note = ReferencePool::Acquire<Note>();
    ReferencePool::Release(note);
    // The second release only leaves a message. Were the note put back twice, the next two loans
    // would both get it.
    ReferencePool::Release(note);
    EXPECT_EQ(log.Said(), "The reference has been released.\n");
    Note* one = ReferencePool::Acquire<Note>();
    Note* other = ReferencePool::Acquire<Note>();
    EXPECT_NE(one, other);

    ReferencePool::Release(one);
    ReferencePool::Release(other);
    // With this switch on, the same mistake throws. The switch is static and shared with other
    // tests, so it is turned off again at the end.
    ReferencePool::EnableStrictCheck = true;
    EXPECT_THROW(ReferencePool::Release(note), std::logic_error);
    ReferencePool::EnableStrictCheck = false;
}

TEST_F(ReferencePoolTest, a_type_may_be_named_at_run_time)
{
    // This type is never named as a template argument, and asking for it by its typeid throws.
    struct Unused : Note {};
    ReferencePool::Add(typeid(Note), 1);
    IReference* note = ReferencePool::Acquire(typeid(Note));
    ReferencePool::Release(note);
    EXPECT_EQ(ReferencePool::Acquire<Note>(), note);
    ReferencePool::Release(note);
    EXPECT_THROW(ReferencePool::Acquire(typeid(Unused)), std::invalid_argument);
}
