/*
 * Puts a mock Firebase in the place of the game's own and checks what RemoteConfig, AdsCommon and
 * CustomKVManager then answer to the rest of the game. The mock is injected first and given its
 * defaults after that, and Cleanup must undo both. The last test works the ad window by the
 * captions of its buttons.
 */
#include "game/ads/AdsCommon.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/framework/RemoteConfig.h"
#include "game/tools/ads/CustomKVManagerTestHelper.h"
#include "game/tools/ads/MockFirebase.h"
#include "tests/GameUnderTest.h"

#include <gmock/gmock.h>

class AdTools : public GameUnderTest {};

TEST_F(AdTools, put_a_world_of_their_own_in_the_place_of_the_real_one)
{
    // Read before the mock goes in, so that the last line can tell whether Cleanup brought the old
    // answer back, whichever it was.
    const bool before = RemoteConfig::Bool("Is_Use_KV_Ads", false);
    MockFirebase::InjectIntoGameManager();
    MockFirebase::SetKVDefaults();
    EXPECT_TRUE(AdsCommon::IsUseKVAds());
    EXPECT_EQ(RemoteConfig::Double("Remote_KVGroup_ForwardShift", 0), 1);
    MockFirebase::SetRemoteConfig("Whole", 7);
    EXPECT_EQ(RemoteConfig::Long("Whole", 0), 7);
    MockFirebase::SetRemoteConfig("List", std::vector<int>{1});
    EXPECT_THAT(log.Said(), testing::HasSubstr("[MockFirebase] SetRemoteConfig"));

    MockFirebaseManager& world = MockFirebase::Instance();
    // With this on, the first read settles a string: "first" was a mere default, yet it outlasts
    // the value set afterwards.
    world.EmulateSessionStringCache = true;
    EXPECT_EQ(RemoteConfig::String("Word", "first"), "first");
    MockFirebase::SetRemoteConfig("Word", "second");
    EXPECT_EQ(RemoteConfig::String("Word", ""), "first") << "as in a run of the game";
    Analytics::Record("Tried");
    EXPECT_EQ(world.RecordedEvents.size(), 1u);

    MockFirebase::Cleanup();
    EXPECT_EQ(AdsCommon::IsUseKVAds(), before);
}

TEST_F(AdTools, set_up_ladders_of_prices)
{
    CustomKVManagerTestHelper::SeedILar2TargetEcpm(true, {{"a", 10}, {"b", 30}, {"c", 20}});
    std::string order;
    for (const CustomKVManager::CustomKVGroup& group : CustomKVManager::SelectGroups(true, KvGroupSet::iLar2))
        order += group.Value;
    // The highest number comes first: 30, 20, 10.
    EXPECT_EQ(order, "bca");
}

// An ad must have brought something before there is a price to ask for.
TEST_F(AdTools, play_an_ad_from_the_load_to_the_next)
{
    Play("wait 0.1; cheat AdTest; press-gui 触发付费事件; wait 0.2; press-gui 加载; wait 1.5; press-gui 展示; wait 2");
    EXPECT_THAT(MockFirebase::Instance().RecordedPaidEvents, testing::SizeIs(1));
    Play("press-gui 关闭");
    EXPECT_FALSE(GameManager::Firebase().IsInitFirebaseApp()) << "the real one, which has not begun here";
}
