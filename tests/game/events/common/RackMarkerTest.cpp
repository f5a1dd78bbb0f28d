/*
 * Checks when a rose that waits over a slot of the rack counts as found. The tests with parameters
 * turn the tiles they tap into chosen kinds, so that it is known which stay in the rack and which
 * go as three alike. The tests of the first marker load resources slowly, to act in the moment
 * when the guide has been asked for but is not yet shown.
 */
#include "game/events/common/RackMarker.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/events/progress/beanstalk/RosesInLevels.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/resources/ResourceManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

struct Taps {
    const char* name;
    // In "1222" the last tile lands in the fourth slot before the three alike go, so the rose is
    // found. In "22211" the 2s are gone before the 1s come, and the fourth slot stays empty. With
    // 1, 2 and 4 staying in front, each first 3 of a trio lands in the fourth slot.
    std::string kinds; // one digit a tile
    int found;
};

class RackMarkerTest : public GameUnderTest, public testing::WithParamInterface<Taps> {};

// The very first rose waits over the fourth slot.
TEST_P(RackMarkerTest, leaves_with_the_tile_that_lands_below_it)
{
    engine.clock.RunByHand({2026, 5, 10, 10});
    LegacyRegistrar::SparesPopups = true;
    GameManager::PlayerData().SetNowLevel(43);
    ClimbBeanstalkModel::Now().Set(ClimbBeanstalkModel::Now().Data.isFirstShowEntrance, false);
    GameManager::UI().ShowUIForm("PlinketPanel");
    ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
    Wait(2.5f);
    PlinketPanel& level = *PlinketPanel::Current();
    for (const char kind : GetParam().kinds) {
        // Takes the first free tile without an attachment and changes its kind before the tap. The
        // break leaves the board alone after the tap, which alters it.
        for (TileItem& tile : level.Run().Board())
            if (level.Run().CanTake(tile) && tile.Data.AttachID == 0) {
                tile.Data.TileID = kind - '0';
                level.Tap(tile);
                break;
            }
        // Lets the tile land, and three alike go, before the next one is chosen.
        Wait(1);
    }
    EXPECT_EQ(RosesInLevels::FoundNow(), GetParam().found);
}

// After the seventh clear the next one comes.
INSTANTIATE_TEST_SUITE_P(Racks, RackMarkerTest,
                         testing::Values(Taps{"Three", "123", 0}, Taps{"Four", "1234", 1},
                                         Taps{"FourOfWhichThreeGo", "1222", 1}, Taps{"NeverFour", "22211", 0},
                                         Taps{"BehindTilesThatStay", "1243333333333333333333333", 2}),
                         [](const auto& taps) { return taps.param.name; });

// On a slow phone its guide takes a moment.
class FirstRackMarkerTest : public GameUnderTest {
protected:
    void PlayUntilGuideIsOnItsWay()
    {
        engine.clock.RunByHand({2026, 5, 10, 10});
        GameManager::PlayerData().SetNowLevel(43);
        ClimbBeanstalkModel::Now().Set(ClimbBeanstalkModel::Now().Data.isFirstShowEntrance, false);
        GameManager::UI().ShowUIForm("PlinketPanel");
        ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
        // Set only once the level is being played, so that just the guide is late and not the
        // level itself.
        ResourceManager::Lateness = 1;
        // Ends between request and appearance: the form is opening, and the tests go on from
        // there.
        ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsOpening("CommonGuideMenu"); }));
    }
};

// It would speak of the next tile that lands there, and point at nothing.
TEST_F(FirstRackMarkerTest, is_still_there_when_its_guide_comes)
{
    PlayUntilGuideIsOnItsWay();
    Play("mistakes 4; until CommonGuideMenu");
    ResourceManager::Lateness = 0;
    // The tiles laid before the guide came have not taken the rose. Only those laid after it has
    // closed do.
    EXPECT_EQ(RosesInLevels::FoundNow(), 0);
    Play(
        "wait 1; tap CommonGuideMenu/okButton; wait 1; tap CommonGuideMenu/okButton; gone CommonGuideMenu; mistakes 4");
    EXPECT_EQ(RosesInLevels::FoundNow(), 1);
}

// As the cup does whose final has just been won.
TEST_F(FirstRackMarkerTest, leaves_no_level_deaf_over_which_another_screen_has_come_meanwhile)
{
    PlayUntilGuideIsOnItsWay();
    ResourceManager::Lateness = 0;
    Play("open WorldCupMainPanel; wait 2");
    GameManager::UI().HideUIForm("WorldCupMainPanel");
    // Leaves the guide time to come or to be dropped, before the level is asked whether it takes
    // taps again.
    Wait(3);
    EXPECT_FALSE(PlinketPanel::Current()->IsInputLocked());
}

} // namespace
