#include "game/ads/AdsComponent.h"
#include "tests/game/ads/AdsTest.h"

#include <cstdlib>
#include <new>

namespace {
thread_local long allocations = 0;
} // namespace

void* operator new(size_t size)
{
    ++allocations;
    if (void* place = std::malloc(size == 0 ? 1 : size))
        return place;
    throw std::bad_alloc();
}
void operator delete(void* place) noexcept
{
    std::free(place);
}
void operator delete(void* place, size_t) noexcept
{
    std::free(place);
}

namespace {

struct Facade : AdsComponent {
    using AdsComponent::EachFrame;
};

// How many of so many frames of the ads ask for memory.
int BusyFrames(Engine& engine, int frames)
{
    int busy = 0;
    for (int i = 0; i < frames; ++i) {
        engine.Frame(1 / 60.0f);
        const long before = allocations;
        (GameManager::Ads().*&Facade::EachFrame)();
        busy += allocations != before;
    }
    return busy;
}

TEST_F(AdsTest, take_no_memory_before_their_time)
{
    Begin(2);
    Within(30, [] { return false; });
    EXPECT_EQ(BusyFrames(engine, 600), 0);
}

TEST_F(AdsTest, take_no_memory_while_they_rest)
{
    Begin(5);
    ASSERT_TRUE(Within(60, RewardedAd::IsReady));
    Within(60, [] { return false; });
    EXPECT_EQ(BusyFrames(engine, 600), 0);
}

TEST_F(AdsTest, take_hardly_any_memory_while_there_are_none)
{
    Begin(11);
    engine.device.facts.reachability = Reachability::None;
    Within(60, [] { return false; });
    EXPECT_LE(BusyFrames(engine, 600), 30) << "only to ask again";
    log.Said();
}

} // namespace
