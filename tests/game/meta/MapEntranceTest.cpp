/*
 * Follows an entrance on the map from its coming to its going, and the flight that brings it what
 * a level has earned. EntranceOfTest is registered as an event that the fixture can open and
 * close, and it counts what happens to it in static fields. GoToMap() starts the game, and
 * PlayLevel() goes into a level and straight back, which makes the map bring its entrances anew.
 * Rewards have to be put into earned before the map asks for them through FlyReward().
 */
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/meta/map/entrances/EntranceFlyObjectManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

// An event of the test's own, which has earned three of something.
class EntranceOfTest : public MapEntrance {
public:
    void OnInit(const Value& userData) override { ++inits; }
    void OnResume() override { ++looks; }
    void FlyReward() override
    {
        // With nothing earned no flight is registered. The reward is booked when the flight
        // starts, and exchange empties earned in the same step, so it cannot be booked twice.
        // Landing only shows it, and a flight that is broken off counts as skipped.
        if (earned > 0)
            EntranceFlyObjectManager::Instance()->RegisterEntranceFlyEvent({
                .spriteKey = "Star",
                .objectNum = earned,
                .targetEntance = ThisObject(),
                .startAction = [] { owned += std::exchange(earned, 0); },
                .endAction = [this] { Receive(ThisObject(), nullptr, [] { ++shown; }); },
                .skipAction = [] { ++skipped; },
            });
    }
    // Static, because the entrances are destroyed and made again while a test goes on counting.
    // The fixture sets them back to 0 except for looks, which is therefore only compared with an
    // earlier reading.
    static inline int inits = 0, looks = 0, earned = 0, owned = 0, shown = 0, skipped = 0;

    FIELDS(EntranceOfTest, MapEntrance)
};
FORM(EntranceOfTest)

class MapEntranceTest : public GameUnderTest {
protected:
    MapEntranceTest()
    {
        AddLayout("EntranceOfTest", R"(<EntranceOfTest size="164 176">
                                         <Object name="later" active="false"><Particles effect="item_reach"/></Object>
                                       </EntranceOfTest>)");
        // The level is an empty form here, since these tests only pass through it.
        AddLayout("PlinketPanel", R"(<CenterForm stretch="0"/>)");
        EntranceOfTest::inits = EntranceOfTest::earned = EntranceOfTest::owned = 0;
        EntranceOfTest::shown = EntranceOfTest::skipped = 0;
    }
    void GoToMap()
    {
        PlayerBehaviorModel::Instance().RecordHelpFirstGuide(); // nobody leads the player home
        game.Start();
        // The wait begins together with the game, so it asks whether there is a UI at all before
        // using it.
        ASSERT_TRUE(WaitUntil([] { return GameManager::HasUI() && GameManager::UI().IsShown("MapTopPanelManager"); }));
        Wait(3);
    }
    // Returns as soon as the map is shown and waits no longer, so that a test can still step in
    // while a flight is under way.
    void PlayLevel()
    {
        Play("tap Level_Btn; until PlinketPanel");
        ProcedureUtil::ProcedureGameToMap();
        ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsShown("MapTopPanelManager"); }));
    }

    bool isOpen = false;
    // The answer reads the field anew whenever it is asked, so a test opens or closes the event
    // just by setting isOpen.
    Registration place = MapEntrance::All.Add(5, "EntranceOfTest", {.isOpen = [this] { return isOpen; }});
};

TEST_F(MapEntranceTest, one_that_came_and_went_behind_a_board_gives_back_and_hears_nothing_more)
{
    int heard = 0;
    SceneObject& map = engine.scene.Root().AddChild("Map");
    // Under a hidden parent the entrance comes and goes without ever being seen, yet what it
    // loaded and subscribed to must still be given back.
    map.SetActive(false);
    auto& entrance = map.AddChild("Entrance").Add<EntranceOfTest>();
    entrance.SubscribeEvent(CommonEventArgs::EventId, [&](Object*, GameEventArgs&) { ++heard; });
    entrance.LoadAsset<Sprite>("HeadPortrait_1");
    EXPECT_TRUE(Assets::Get().IsReady("HeadPortrait_1"));
    entrance.ThisObject().Destroy();
    Wait(0.1f);
    // Only what nobody holds any more is unloaded, so the sprite disappears here if the destroyed
    // entrance has let go of it.
    Assets::Get().UnloadUnused();
    EXPECT_FALSE(Assets::Get().IsReady("HeadPortrait_1"));
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::None));
    Wait(0.1f);
    EXPECT_EQ(heard, 0);
}

TEST_F(MapEntranceTest, comes_and_goes_with_its_event)
{
    GoToMap();
    EXPECT_FALSE(MapEntrance::Find<EntranceOfTest>());
    isOpen = true;
    PlayLevel();
    EXPECT_TRUE(MapEntrance::Find<EntranceOfTest>());
    EXPECT_EQ(EntranceOfTest::inits, 1);
    isOpen = false;
    PlayLevel();
    EXPECT_FALSE(MapEntrance::Find<EntranceOfTest>());
}

TEST_F(MapEntranceTest, does_so_as_well_while_the_player_is_on_the_map)
{
    GoToMap();
    isOpen = true;
    MapEntrance::BringAll();
    Wait(0.1f);
    EXPECT_TRUE(MapEntrance::Find<EntranceOfTest>());
    EXPECT_EQ(EntranceOfTest::inits, 1);
    // An entrance that is already there is not made again: a second BringAll() only has it look
    // once more, while inits stays as it was.
    const int looks = EntranceOfTest::looks;
    MapEntrance::BringAll(); // it may be over
    EXPECT_EQ(EntranceOfTest::looks, looks + 1);
    PlayLevel();
    // The way through a level does make a new one, unlike BringAll() on the map.
    EXPECT_EQ(EntranceOfTest::inits, 2);
    isOpen = false;
    MapEntrance::BringAll();
    EXPECT_FALSE(MapEntrance::Find<EntranceOfTest>());
}

TEST_F(MapEntranceTest, gets_what_a_level_has_earned_for_it)
{
    isOpen = true;
    GoToMap();
    EntranceOfTest::earned = 3;
    PlayLevel();
    Wait(5);
    EXPECT_EQ(EntranceOfTest::owned, 3);
    EXPECT_EQ(EntranceOfTest::shown, 1);
    EXPECT_EQ(EntranceOfTest::skipped, 0);
    EXPECT_EQ(GameManager::Process().Count(), 0) << "the map waits for the flight";
}

TEST_F(MapEntranceTest, loses_nothing_to_a_player_in_a_hurry)
{
    isOpen = true;
    GoToMap();
    EntranceOfTest::earned = 3;
    PlayLevel();
    // Long enough for the map to send the flight off, too short for it to land. The three must be
    // owned all the same, with the skip in place of the landing.
    Wait(0.5f);
    Play("tap Level_Btn; until PlinketPanel");
    EXPECT_EQ(EntranceOfTest::owned, 3);
    EXPECT_EQ(EntranceOfTest::skipped, 1);
    EXPECT_EQ(EntranceOfTest::shown, 0);
}

TEST_F(MapEntranceTest, the_map_waits_for_the_flight_also_when_the_one_before_was_skipped_as_it_landed)
{
    isOpen = true;
    LegacyRegistrar::SparesPopups = true;
    GoToMap();
    EntranceOfTest::earned = 3;
    PlayLevel();
    // The entrance shrinks for a moment when it receives something, so a scale below 1 tells that
    // the flight is just landing. Leaving now breaks it off in that very moment.
    ASSERT_TRUE(WaitUntil([] { return MapEntrance::Find<EntranceOfTest>()->Scale().x < 1; }));
    PlayLevel();
    // The first flight may already have counted as shown, so the count starts again for the second
    // one.
    EntranceOfTest::earned = 3;
    EntranceOfTest::shown = 0;
    const auto isLeading = [] { return GameManager::Process().IsContainProcess(ProcessType::EntranceFlyObjects); };
    // The step must first be seen to begin. Waiting only for its end would succeed at once, before
    // it had started.
    ASSERT_TRUE(WaitUntil(isLeading));
    ASSERT_TRUE(WaitUntil([&] { return !isLeading(); }));
    EXPECT_EQ(EntranceOfTest::shown, 1);
}

TEST_F(MapEntranceTest, an_end_to_popup_ads_is_not_sold_to_who_has_it)
{
    GameManager::PlayerData().SetNowLevel(40);
    LegacyRegistrar::SparesPopups = true;
    GoToMap();
    const MapEntrance& entrance = *MapEntrance::Find("RemoveAdsEntrance");
    // The entrance was brought before this was known, so it is still there to be tapped. The tap
    // must hide it and not start a purchase.
    GameManager::Ads().SetIsRemovePopupAds(true); // an earlier purchase was found
    Play("tap RemoveAds_btn; wait 1");
    EXPECT_FALSE(GameManager::UI().IsShown("LoadingMenu"));
    EXPECT_FALSE(entrance.IsActive());
    GameManager::PlayerData().SetIsRemoveAds(false);
    MapEntrance::BringAll();
    EXPECT_TRUE(entrance.IsActive());
}

} // namespace
