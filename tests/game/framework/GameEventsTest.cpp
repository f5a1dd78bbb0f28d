/*
 * Checks that event objects keep their own values while they wait in the queue and come back reset
 * after delivery. They are recycled, so data shared between two waiting events or left over from
 * an earlier use would show up here. The numbers and names of the common types are held fast too.
 */
#include "game/framework/events/GameEvents.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventPool.h"

#include <gtest/gtest.h>

TEST(GameEvents, events_waiting_at_the_same_time_keep_their_own_values)
{
    EventPool pool;
    std::vector<int> slots;
    pool.Subscribe(CommonEventArgs::EventId, [&](Object*, GameEventArgs& e) {
        auto& common = static_cast<CommonEventArgs&>(e);
        // GameWin is created without data, so its list has no entry 0 to read.
        if (common.Type == CommonEventType::TilePosFill)
            slots.push_back(common.UserDatas.at(0).As<int>());
    });
    pool.Fire(nullptr, CommonEventArgs::Create(CommonEventType::TilePosFill, {2}));
    pool.Fire(nullptr, CommonEventArgs::Create(CommonEventType::GameWin));
    pool.Fire(nullptr, CommonEventArgs::Create(CommonEventType::TilePosFill, {3}));
    pool.Fire(nullptr, CoinNumChangeEventArgs::Create(-5, nullptr)); // of another id
    pool.Update();
    EXPECT_EQ(slots, (std::vector{2, 3}));
}

TEST(GameEvents, a_delivered_event_comes_back_empty)
{
    EventPool pool;
    pool.FireNow(nullptr, RewardAdEarnedRewardEventArgs::Create(false, "MergeBubble"));
    // This gets the object that was just delivered and given back. It was made with false, so the
    // true below is the default that clearing restores.
    auto* e = ReferencePool::Acquire<RewardAdEarnedRewardEventArgs>();
    EXPECT_TRUE(e->UserData.IsEmpty());
    EXPECT_TRUE(e->EarnedReward);
    ReferencePool::Release(e);
}

// The names go out as analytics events, the numbers are what others have noted down.
TEST(GameEvents, common_types_keep_their_numbers)
{
    // A type put in between would shift the numbers behind it, and these samples from several
    // places would show that.
    EXPECT_EQ(static_cast<int>(CommonEventType::RefreshUIBySyncData), 29);
    EXPECT_EQ(static_cast<int>(CommonEventType::ReturnGiftPack_Claim_Total), 47);
    EXPECT_EQ(ToText(CommonEventType::ReturnGiftPack_Claim_15D), "ReturnGiftPack_Claim_15D");
    EXPECT_EQ(static_cast<int>(CommonEventType::CoinPatternBG), 55);
}

TEST(GameEvents, a_feature_without_a_key_is_refused)
{
    EXPECT_THROW(FeatureUnlockEventArgs::Create(""), std::invalid_argument);
}
