/*
 * Exercises the monthly beanstalk climb, partly by calls on its model alone and partly in the
 * running game, driven by scripts of taps, waits and cheats. The fixture stops the clock on an
 * evening and sets the player's level before a test body runs. The model tests add roses, claim,
 * lose or settle and then read the saved data; the others prepare that data first, start the game
 * and let the map react to it. Time moves when a test sets it, so the end of a month is reached by
 * a new date and not by waiting.
 */
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/common/RackMarkerView.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/level/lost/LoseReward.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

#include <set>

namespace {

class ClimbBeanstalkTest : public GameUnderTest {
protected:
    // The clock has to stand in May 2026 before the model is asked for anything, since which
    // beanstalk grows depends on the date. Tests that need another day set the clock again.
    ClimbBeanstalkTest()
    {
        engine.clock.RunByHand({2026, 5, 26, 22}); // the last evening of this month's beanstalk
        GameManager::PlayerData().SetNowLevel(43);
    }
    // Asks Now() at each use, so a check that follows a change of the clock goes through the same
    // door as the game does.
    static ClimbBeanstalkModel& Climb() { return ClimbBeanstalkModel::Now(); }
};

// Progress stops at the top: 590 and 30 roses are stored as 600, not 620. Reaching the top and
// claiming its chest do not yet plant the next beanstalk; that takes lastWinStreakNum, the height
// the player has been shown, to catch up with 600.
TEST_F(ClimbBeanstalkTest, a_grown_beanstalk_makes_room_for_the_next_once_it_was_seen)
{
    Climb().AddRoses(590);
    // At 590 nine rewards are due and the tenth stands at 600, which is why the later claim brings
    // exactly one.
    EXPECT_EQ(Climb().Claim().size(), 9u);
    EXPECT_TRUE(Climb().Claim().empty());
    Climb().AddRoses(30);
    EXPECT_EQ(Climb().Data.currentWinStreak, 600);
    EXPECT_EQ(Climb().Claim().size(), 1u);
    EXPECT_EQ(Climb().Data.currentPhaseID, 1) << "it still has to blossom";
    EXPECT_TRUE(Climb().HasNews()) << "also when the game was closed before it had";
    // The expected phases after each top was seen: 2, then 3, then 0 for no further beanstalk.
    // Each round marks the previous top as seen and then climbs the new one to 600, so that the
    // next round has something to mark.
    for (int phase : {2, 3, 0}) {
        Climb().Set(Climb().Data.lastWinStreakNum, 600);
        EXPECT_EQ(Climb().IsOn(), phase > 0);
        if (phase == 0)
            break;
        EXPECT_EQ(Climb().Data.currentPhaseID, phase);
        Climb().AddRoses(600);
        Climb().Claim();
    }
    // An hour later it is still the same month, so asking again must not start a fourth one.
    engine.clock.RunByHand({2026, 5, 26, 23});
    EXPECT_FALSE(Climb().IsOn()) << "three in a month";
}

// Losing takes the roses from the level that was lost, here 43. Going back to 42 brings them
// again, so the model must not treat each level up to the lost one as used up.
TEST_F(ClimbBeanstalkTest, earlier_levels_have_roses_when_progress_of_another_phone_leads_back)
{
    const int level = GameManager::PlayerData().NowLevel();
    Climb().Set(Climb().Data.isFirstShowEntrance, false);
    Climb().Lose();
    EXPECT_FALSE(Climb().HasRoseInGame());
    GameManager::PlayerData().SetNowLevel(level - 1);
    EXPECT_TRUE(Climb().HasRoseInGame());
}

// With no rose collected yet the list still has one entry, as the current level could bring roses.
// After Lose() that chance is gone for this level and nothing is left to warn about.
TEST_F(ClimbBeanstalkTest, who_gives_up_before_the_first_rose_is_told_what_another_try_lacks)
{
    Climb().Set(Climb().Data.isFirstShowEntrance, false);
    EXPECT_EQ(LoseReward::WhatIsLost().size(), 1u);
    Climb().Lose();
    EXPECT_TRUE(LoseReward::WhatIsLost().empty());
}

// The level panel stays open while the cheat moves on to the next level, so a marker left over
// from the first would be counted beside the new one and give 2.
TEST_F(ClimbBeanstalkTest, a_level_right_after_another_has_one_counter)
{
    KeepMapQuiet();
    Climb().Set(Climb().Data.isFirstShowEntrance, false);
    game.Start();
    Play("until MapTopPanelManager; wait 1; tap Level_Btn; until PlinketPanel; wait 4; cheat NextLevel; wait 5");
    EXPECT_EQ(GameManager::UI().GetUIForm("PlinketPanel")->GetAllBelow<RackMarkerView>().size(), 1u);
}

// Between the end of the month and Settle() the old beanstalk is kept as over: it gives no more
// roses but still owes its prizes. Settle() hands out what is due, 50 coins for the first 5 roses,
// and begins the next month in the same call.
TEST_F(ClimbBeanstalkTest, what_has_grown_is_paid_after_the_end_and_the_next_month_begins)
{
    Climb().AddRoses(5);
    engine.clock.RunByHand({2026, 6, 3}); // the game was open all the time
    EXPECT_TRUE(Climb().IsOver());
    EXPECT_FALSE(Climb().HasRoseInGame());
    EXPECT_EQ(Climb().Settle(), (std::vector<ItemData>{{TotalItemData::Coin, 50}}));
    EXPECT_TRUE(Climb().IsOn());
    // The id is made of year and month, so June 2026 gives 202606.
    EXPECT_EQ(Climb().Data.currentActivityID, 202606);
    EXPECT_EQ(Climb().Data.currentWinStreak, 0);
}

// Two wins without a connection: the first has to bring up the climb by itself, the second, on a
// date in June, the menu that tells of the end. The new beanstalk must already be on while that
// menu is shown.
TEST_F(ClimbBeanstalkTest, who_plays_offline_is_paid_too_and_finds_the_next_beanstalk)
{
    KeepMapQuiet();
    Climb().Set(Climb().Data.isFirstShowEntrance, false);
    game.Start();
    Play("until MapTopPanelManager; wait 2; offline; cheat Roses 5; won; until ClimbBeanstalkMenu_Midsummer");
    EXPECT_EQ(Climb().Data.flyCollectionNum, 0) << "it has flown in before";
    Play("wait 8; back; gone ClimbBeanstalkMenu_Midsummer; date 2026-06-03 10:00:00; won; "
         "until ClimbBeanstalkEndMenu_Midsummer");
    EXPECT_TRUE(Climb().IsOn());
}

// A set drops repeated names, so twelve months with a beanstalk each may leave no more than the
// five different entrances expected here.
TEST_F(ClimbBeanstalkTest, each_feast_has_its_own_climb_and_each_month_one_with_leaves)
{
    std::set<std::string> entrances;
    for (int month = 1; month <= 12; ++month) {
        engine.clock.RunByHand({2027, month, 14});
        EXPECT_TRUE(Climb().IsOn()) << month;
        entrances.insert(Climb().Dress().entrance);
    }
    EXPECT_EQ(entrances.size(), 5u);
}

// The prizes are the player's when the menu opens; whoever leaves before the leaf was reached has them all the same,
// once.
TEST_F(ClimbBeanstalkTest, prizes_are_credited_before_the_climb)
{
    KeepMapQuiet();
    Climb().Set(Climb().Data.isFirstShowEntrance, false);
    Climb().AddRoses(15);
    // Read before the start, because the prize is booked when the menu opens and a later reading
    // would already contain it.
    const int undos = GameManager::PlayerData().GetItemNum(TotalItemData::Prop_Back);
    game.Start();
    Play("until MapTopPanelManager; wait 2; open ClimbBeanstalkMenu_Midsummer; "
         "until ClimbBeanstalkMenu_Midsummer");
    EXPECT_EQ(GameManager::PlayerData().GetItemNum(TotalItemData::Prop_Back), undos + 1);
    // The first back comes while the climb may still be running, and the menu is then closed and
    // opened once more. The count stays at one more than before, so neither the break nor the
    // second visit pays again.
    Play("wait 1; back; wait 8; tap closeButton; gone ClimbBeanstalkMenu_Midsummer; "
         "open ClimbBeanstalkMenu_Midsummer; wait 1");
    EXPECT_EQ(GameManager::PlayerData().GetItemNum(TotalItemData::Prop_Back), undos + 1);
}

TEST_F(ClimbBeanstalkTest, a_star_from_a_leaf_is_seen_on_the_map)
{
    KeepMapQuiet();
    Climb().Set(Climb().Data.isFirstShowEntrance, false);
    Climb().Set(Climb().Data.currentPhaseID, 3); // its first leaf has one
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    const SceneObject& bar = *GameManager::UI().GetUIForm("MapTopPanelManager")->FindBelow("StarBar");
    // Reads the number that the map displays, not the one in the player's data, which could be
    // right while the bar still shows the old value. It is read anew at each call.
    const auto shown = [&bar] { return std::stoi(bar.FindBelow("Num_Text")->Get<Text>()->GetText()); };
    const int before = shown();
    Play("cheat Roses 5; open ClimbBeanstalkMenu_Midsummer; wait 5; back; gone ClimbBeanstalkMenu_Midsummer; wait 1");
    EXPECT_EQ(shown(), before + 1);
}

// The script has to get through the blossom, the congratulation and back to the menu. Phase 2 at
// the end proves that the top counts as seen and the following beanstalk is planted.
TEST_F(ClimbBeanstalkTest, nothing_of_the_blossom_lies_over_the_next_beanstalk)
{
    KeepMapQuiet();
    Climb().Set(Climb().Data.isFirstShowEntrance, false);
    game.Start();
    Play("until MapTopPanelManager; wait 2; cheat AllRoses; open ClimbBeanstalkMenu_Midsummer; wait 6; tap blackBg; "
         "until congratulution; wait 1; tap closeButton; gone congratulution; until ClimbBeanstalkMenu_Midsummer");
    EXPECT_EQ(Climb().Data.currentPhaseID, 2);
}

TEST_F(ClimbBeanstalkTest, the_map_goes_on_when_the_prizes_of_a_chest_have_arrived)
{
    KeepMapQuiet();
    Climb().Set(Climb().Data.isFirstShowEntrance, false);
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    // The first script brings the player up to a chest, the second is the tap that opens it. An
    // empty second script stands for a climb that needs no tap.
    struct Case {
        const char *climbed, *opens;
    };
    for (const Case& c :
         {Case{"cheat Roses 36", "tap blackBg"}, // a chest, and two leaves below it
          Case{"cheat Climb 1; cheat AllRoses", "tap blackBg"}, Case{"cheat Climb 2; cheat AllRoses", "tap claimBtn"},
          Case{"cheat Climb 3; cheat AllRoses", ""}, Case{"cheat Climb 4; cheat AllRoses", ""}}) {
        Play(c.climbed);
        ClimbBeanstalkModel& climb = Climb();
        // Goes to the last phase that has leaves, so that no new beanstalk follows the finished
        // one. If phases 1 to 3 have leaves, the loop stops at 4 and the step back gives 3.
        while (!climb.Leaves().empty()) // behind the last one none is planted
            ++climb.Data.currentPhaseID;
        --climb.Data.currentPhaseID;
        const ClimbDress& dress = climb.Dress();
        ArrivalStep::PlayNow(ProcessType::ForceCheckClimbBeanstalk);
        // The menu has gone but the panel with the prizes is still up, so the queue of the map
        // must still be held. Letting go here would start the next step beneath the prizes.
        Play("until " + ToText(dress.panel) + "; gone " + dress.menu);
        EXPECT_TRUE(GameManager::Process().IsPlaying()) << dress.menu;
        // The wait is put in front when there is something to tap. For an empty tap the script
        // begins with a semicolon, an empty step, and goes straight on to waiting for the panel to
        // close.
        Play(std::string(*c.opens ? "wait 3; " : "") + c.opens + "; gone " + ToText(dress.panel) + "; wait 3");
        EXPECT_FALSE(GameManager::Process().IsPlaying()) << dress.menu;
    }
}

// Claim() pays without marking the top as seen, which is the state left behind when the game is
// closed in between. Nothing remains to be handed out then, yet the arrival step has to plant the
// next beanstalk and let the queue go on.
TEST_F(ClimbBeanstalkTest, the_map_goes_on_also_when_the_game_was_closed_before_the_last_chest_was_seen)
{
    KeepMapQuiet();
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    for (const char* feast : {"1", "2", "3", "4"}) {
        SCOPED_TRACE(feast);
        Play(std::string("cheat Climb ") + feast + "; cheat AllRoses");
        Climb().Claim(); // as its menu did before
        // The name is copied before the step plays, since a new beanstalk is planted during it and
        // the form to hide afterwards is the one that was opened.
        const std::string menu = Climb().Dress().menu;
        ArrivalStep::PlayNow(ProcessType::ForceCheckClimbBeanstalk);
        Play("until " + menu + "; wait 20");
        EXPECT_FALSE(Climb().IsComplete()) << "the next one is planted";
        GameManager::UI().HideUIForm(menu);
        EXPECT_TRUE(WaitUntil([] { return !GameManager::Process().IsPlaying(); }));
    }
}

// There is no expectation besides the script: the back key must work again after another screen
// has lain over the running climb, or the last step, waiting for the menu to go, is not reached.
TEST_F(ClimbBeanstalkTest, a_screen_that_comes_over_the_climb_does_not_lock_the_player_in)
{
    KeepMapQuiet();
    Climb().Set(Climb().Data.isFirstShowEntrance, false);
    game.Start();
    Play("until MapTopPanelManager; wait 2; cheat Roses 15; open ClimbBeanstalkMenu_Midsummer; wait 3; "
         "open ObjectivePanel; wait 1; back; until ClimbBeanstalkMenu_Midsummer; wait 1; back; "
         "gone ClimbBeanstalkMenu_Midsummer");
}

TEST_F(ClimbBeanstalkTest, the_rose_on_the_level_button_comes_and_goes_while_the_player_is_on_the_map)
{
    LegacyRegistrar::SparesPopups = true;
    Climb().Set(Climb().Data.isFirstShowEntrance, false);
    game.Start();
    Play("until MapTopPanelManager; wait 1");
    const SceneObject& rose = *GameManager::UI().GetUIForm("MapTopPanelManager")->FindBelow("FlowerObj");
    EXPECT_TRUE(rose.IsActive());
    // Two seconds before midnight and a wait of five carry the clock past the end of the beanstalk
    // while the map stays open. The same is done at the end of May, when the next month brings the
    // rose back to the same object.
    Play("date 2026-05-26 23:59:58; wait 5; gone ClimbBeanstalkEntrance_Midsummer");
    EXPECT_FALSE(rose.IsActive());
    Play("date 2026-05-31 23:59:58; wait 5; until ClimbBeanstalkEntrance_Midsummer");
    EXPECT_TRUE(rose.IsActive());
}

TEST_F(ClimbBeanstalkTest, a_month_without_leaves_has_no_beanstalk)
{
    LegacyRegistrar::SparesPopups = true;
    // An id for which the table has no leaves must not begin a climb, and the log has to name that
    // id so the gap in the table can be found.
    Climb().Begin(4711, DateTime::Now().AddDays(3));
    EXPECT_FALSE(Climb().IsOn());
    EXPECT_NE(log.Said().find("inputActivityID = 4711"), std::string::npos);
    // Saved progress can outlive its table. Five roses without a single leaf must neither show the
    // entrance nor break the menu when it is opened anyway.
    Climb().Data.currentWinStreak = Climb().Data.lastWinStreakNum = 5; // from a table that had some
    game.Start();
    Play("until MapTopPanelManager; gone ClimbBeanstalkEntrance_Midsummer; open ClimbBeanstalkMenu_Midsummer; wait 1");
}

// The top is drawn apart from the rows, as Destination, and carries the number 30. Its height is
// compared in world space because it and the rows hang under different parents.
TEST_F(ClimbBeanstalkTest, a_climb_in_steps_ends_at_a_chest_above_all_others)
{
    LegacyRegistrar::SparesPopups = true;
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    for (const std::string form :
         {"ClimbBeanstalkLevelMenu", "ClimbBeanstalkMenu_Christmas", "ClimbBeanstalkMenu_Halloween"}) {
        Play("cheat Climb 2; cheat AllRoses; open " + form + "; until " + form);
        const SceneObject& menu = GameManager::UI().GetUIForm(form)->ThisObject();
        const SceneObject& last = *menu.FindBelow("Destination");
        EXPECT_EQ(last.FindBelow("stageText")->Get<Text>()->GetText(), "30");
        for (SceneObject* row : menu.FindBelow("Rows")->Children())
            EXPECT_LT(row->WorldPosition().y, last.WorldPosition().y) << form;
        // Hidden before the next form is opened; the references to its objects are fetched anew in
        // each round.
        GameManager::UI().HideUIForm(form);
    }
}

// In this kind of climb the counter goes up by one for a won level and no rose is shown in the
// level. A loss uses the current level up, so winning it on a second try would not be another
// step.
TEST_F(ClimbBeanstalkTest, a_climb_in_steps_counts_won_levels_instead_of_roses)
{
    KeepMapQuiet();
    Climb().Set(Climb().Data.isFirstShowEntrance, false);
    Climb().Begin(ClimbDress::Winter, DateTime::Now().AddDays(3));
    EXPECT_FALSE(Climb().HasRoseInGame());
    game.Start();
    Play("until MapTopPanelManager; wait 1; won");
    EXPECT_EQ(Climb().Data.currentWinStreak, 1);
    EXPECT_FALSE(Climb().HasNews()) << "no chest stands on the first step";
    Climb().Lose();
    EXPECT_FALSE(Climb().IsStepAhead()) << "the same level brings none any more";
}

// What counts is when the level was begun. The climb ends at 23:00, the level is entered before
// that and won at 23:30, and 4 steps and this one make the fifth, whose prize Settle() then pays.
TEST_F(ClimbBeanstalkTest, a_level_that_was_begun_in_time_is_a_step_also_after_the_end)
{
    KeepMapQuiet();
    Climb().Set(Climb().Data.isFirstShowEntrance, false);
    Climb().Begin(ClimbDress::Winter, DateTime::Now().AddHours(1));
    Climb().AddRoses(4);
    Climb().Data.lastPlayedLevel = 0;
    game.Start();
    Play("until MapTopPanelManager; wait 1; tap Level_Btn; until PlinketPanel; wait 2; date 2026-05-26 23:30:00; "
         "cheat Win; wait 1");
    EXPECT_EQ(Climb().Settle(), (std::vector<ItemData>{{TotalItemData::Coin, 30}})) << "of the fifth step";
}

} // namespace
