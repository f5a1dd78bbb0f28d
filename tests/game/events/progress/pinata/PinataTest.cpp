/*
 * Exercises the monthly pinata party from the invitation to the payout at its end. A player has to
 * join before sticks count; sticks make pinatas ready, Smash() opens one and Settle() opens the
 * rest when the month is over. The model tests jump between months, and the tests on the map let
 * the end come while the player is there. They check that screens follow one another in order and
 * that the queue waits for the last of them.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

// Dates in three months in a row, so that a jump from one to the next crosses the end of a party.
const DateTime March{2026, 3, 28, 10}, April{2026, 4, 28, 10}, May{2026, 5, 28, 10};

class PinataTest : public GameUnderTest {
protected:
    PinataTest()
    {
        engine.clock.RunByHand(March);
        GameManager::PlayerData().SetNowLevel(43);
    }
    static PinataModel& Party() { return PinataModel::Now(); }
};

TEST_F(PinataTest, pinatas_are_smashed_one_by_one_and_the_rest_is_opened_at_the_end)
{
    EXPECT_TRUE(Party().CanInvite());
    Party().RecordInvitation();
    EXPECT_FALSE(Party().CanInvite()) << "once a day";
    EXPECT_FALSE(Party().CanShowInGame());
    Party().Join();
    EXPECT_TRUE(Party().IsHaveRecordToday());
    // These 41 sticks are enough for two pinatas. With 30 still in flight 11 have arrived, enough
    // for one, so the display does not run ahead of the animation.
    Party().AddSticks(8 + 14 + 19);
    EXPECT_EQ(Party().CountReady(), 2);
    EXPECT_EQ(Party().CountReady(30), 1) << "some have not flown in yet";
    EXPECT_EQ(Party().Smash(), (std::vector<ItemData>{{TotalItemData::Coin, 50}}));

    engine.clock.RunByHand(April); // the game was closed all the time
    EXPECT_FALSE(Party().IsHaveRecordToday());
    EXPECT_TRUE(Party().IsOver());
    // After the end the party stays as it was left until Settle() opens what remains. The same
    // call makes room for the next one, which begins with 0 sticks and a new invitation.
    EXPECT_EQ(Party().Settle().size(), 2u);
    EXPECT_TRUE(Party().IsOn()) << "the next one";
    EXPECT_TRUE(Party().CanInvite());
    EXPECT_EQ(Party().Data.totalCollectNum, 0);
    // The April party was not joined and owes nothing, so May replaces it without a call of
    // Settle().
    engine.clock.RunByHand(May);
    EXPECT_EQ(Party().Data.activityID, 202605) << "nobody came in April";
}

// The lost level is remembered as one number, 43. Both 44 and 42 have sticks, so a lower level
// must not count as lost too.
TEST_F(PinataTest, a_lost_level_has_no_sticks_when_it_is_tried_again)
{
    Party().Join();
    Party().Lose();
    EXPECT_FALSE(Party().CanShowInGame());
    for (int other : {44, 42}) { // progress from another phone may lead back
        GameManager::PlayerData().SetNowLevel(other);
        EXPECT_TRUE(Party().CanShowInGame());
    }
}

TEST_F(PinataTest, a_stick_waits_over_the_rack_and_comes_home_with_the_win)
{
    KeepMapQuiet();
    Party().Join();
    Party().Set(Party().Data.isFirstPlay, false);
    game.Start();
    // Three tiles that do not match fill part of the rack. The stick is not counted while the
    // level runs but added by the win, so a level left early brings none.
    Play("until MapTopPanelManager; wait 2; tap Level_Btn; until PinataGamePanel; wait 4; mistakes 3; wait 1");
    EXPECT_EQ(Party().Data.totalCollectNum, 0);
    Play("won");
    EXPECT_EQ(Party().Data.totalCollectNum, 1);
}

TEST_F(PinataTest, what_nobody_smashed_is_seen_before_anything_else_happens)
{
    KeepMapQuiet();
    Party().Join();
    Party().AddSticks(8);
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    ASSERT_TRUE(WaitUntil([] { return GameManager::Process().Count() == 0; }));
    // Seven days from 28 March lead into April, past the end of the party, while the game is
    // running and 8 sticks wait for their pinata.
    engine.clock.Advance(TimeSpan::Days(7));

    // The end of the party has number 2 and so runs before the step with 1, which sets the flag.
    // It must stay false through the garden, the end panel and the reward, and turn true when the
    // reward is closed.
    bool goesOn = false;
    GameManager::Process().Register("ShowPinataEndPanel", 2,
                                    [] { ArrivalStep::Find("ShowPinataEndPanel")->Play("ShowPinataEndPanel"); });
    GameManager::Process().Register("Next", 1, [&goesOn] { goesOn = true; });
    GameManager::Process().ExecuteProcess();
    Play("until PinataMainMenu; wait 1");
    ASSERT_TRUE(WaitUntil([] { return !GameManager::UI().IsOpening(); })); // the back key rests as long
    Play("back; until PinataEndPanel; tap okButton; wait 2");
    EXPECT_FALSE(goesOn);
    Play("tap DefaultRewardPanel/blackBg");
    EXPECT_TRUE(WaitUntil([&goesOn] { return goesOn; }));
}

// Here the player is already in the garden when the month ends. Closing it leads to the end panel
// and the reward, and the garden must not open again after them.
TEST_F(PinataTest, who_leaves_the_garden_after_the_end_does_not_come_back_to_it)
{
    KeepMapQuiet();
    Party().Join();
    Party().AddSticks(8);
    game.Start();
    Play("until MapTopPanelManager; wait 2; tap PinataEntrance; until PinataMainMenu; wait 1");
    engine.clock.Advance(TimeSpan::Days(7));
    Play("wait 1; tap PinataMainMenu/closeButton; until PinataEndPanel; wait 1; tap okButton; wait 2");
    Play("tap DefaultRewardPanel/blackBg; gone DefaultRewardPanel; wait 1");
    EXPECT_FALSE(GameManager::UI().IsShown("PinataMainMenu")) << "all of it has been paid";
}

} // namespace
