/*
 * Starts the whole game, takes part in an event, moves the clock past its end and looks at what
 * the player is shown or given. The first suite keeps a menu open while the time runs out and
 * expects the closing form only after that menu is hidden. The second runs all the settling steps
 * registered for a long absence, once during the event and once after it, and compares belongings.
 * Both set the clock by hand before anything else, because the events take their dates from it.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcedureMap.h"
#include "game/tools/Belongings.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

struct Event {
    std::string name;
    // Runs before the game starts, so that the map finds the player already taking part.
    Action begin;
    std::string lastForm;
};

class EndsOnTheMapTest : public GameUnderTest, public testing::WithParamInterface<Event> {};

// Whoever looks at something else meanwhile is not disturbed, and is told afterwards.
TEST_P(EndsOnTheMapTest, an_event_that_ends_while_the_player_is_there_says_so_when_nothing_else_is_open)
{
    engine.clock.RunByHand(DateTime(2026, 3, 28, 10));
    GameManager::PlayerData().SetNowLevel(43);
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide();     // nobody leads the player home
    GameManager::PlayerData().SetIsHaveShowSaveDataGuide(true); // nor explains the settings
    LegacyRegistrar::SparesPopups = true;
    GetParam().begin();
    game.Start();
    Play("until MapTopPanelManager");
    ASSERT_TRUE(WaitUntil(ProcedureMap::HasArrived));
    GameManager::UI().ShowUIForm("MapSettingMenuPanel");
    Play("until MapSettingMenuPanel");
    // Goes past the end of the event: Merge, for one, lasts 72 hours from 28 March and is over on
    // the 31st, while the clock now shows 4 April.
    engine.clock.Advance(TimeSpan::Days(7));
    // Time enough for the form to come, were it not held back by the open menu.
    Wait(2);
    EXPECT_FALSE(GameManager::UI().HasUIForm(GetParam().lastForm));
    GameManager::UI().HideUIForm("MapSettingMenuPanel");
    EXPECT_TRUE(WaitUntil([] { return GameManager::UI().IsShown(GetParam().lastForm); }));
}

INSTANTIATE_TEST_SUITE_P(Events, EndsOnTheMapTest,
                         testing::Values(Event{"Gold", [] { GoldCollectionModel::Now().Open(); },
                                               "GoldCollectionEndPanel"},
                                         Event{"Pinata", [] { PinataModel::Now().Join(); }, "PinataEndPanel"},
                                         Event{"Merge",
                                               [] {
                                                   // Start and end are reckoned from DateTime::Now(),
                                                   // hence the clock must be set before begin is
                                                   // called.
                                                   MergeManager::Start({.Id = 10001,
                                                                        .StartTime = DateTime::Now(),
                                                                        .EndTime = DateTime::Now().AddHours(72),
                                                                        .Theme = MergeTheme::Ocean});
                                                   MergeManager::AddEnergyBoxes(1);
                                               },
                                               "MergeLastChanceMenu"}),
                         [](const auto& event) { return event.param.name; });

struct Left {
    const char* event;
    int days; // from the fourth of May on
    const char* deeds;
};

class LeftEventTest : public GameUnderTest, public testing::WithParamInterface<Left> {};

TEST_P(LeftEventTest, pays_what_it_owes_to_who_was_away_for_long_once_it_is_over)
{
    // Days pick a date on which the event is on: 18 leads to 22 May, 23 to 27 May.
    engine.clock.RunByHand(DateTime(2026, 5, 4, 9).AddDays(GetParam().days));
    LegacyRegistrar::SparesPopups = true;
    Play("cheat Level 43; cheat Quiet");
    game.Start();
    Play(std::string("until MapTopPanelManager; wait 1; ") + GetParam().deeds);
    // Taken after the deeds, so that what these paid by themselves does not count.
    const Belongings before = Belongings::OfPlayer();
    // While the event is on, settling may change nothing. Nine days later the same steps must pay.
    for (const bool isOver : {false, true}) {
        if (isOver)
            engine.clock.Advance(TimeSpan::Days(9));
        // Runs the steps of all events, not just the one at hand, so none of the others may pay
        // during the first round either.
        for (const auto& [order, name, settle] : LegacyRegistrar::LongAbsence)
            settle();
        EXPECT_EQ(Belongings::OfPlayer() != before, isOver);
    }
}

INSTANTIATE_TEST_SUITE_P(
    Events, LeftEventTest,
    testing::Values(Left{"Gold", 0, "open GoldCollectionStartPanel; wait 1; cheat Gold 40"},
                    Left{"Beanstalk", 18, "cheat Roses 35; wait 1"},
                    Left{"Pinata", 23, "open PinataStartPanel; tap startButton; until PinataMainMenu; cheat Sticks 8"},
                    Left{"Treasures", 0, "open EndlessChestPanel; wait 2; tap 1_1/RewardBtn; wait 5"}),
    [](const auto& left) { return left.param.event; });

} // namespace
