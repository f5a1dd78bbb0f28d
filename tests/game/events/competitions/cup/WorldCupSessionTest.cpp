/*
 * Plays a level while a cup match runs and checks how they affect each other: points, the lock on
 * them, the race bar, the news of a won round and the guides. The fixture starts a tournament
 * first and then opens the level, so the level finds a running match. Tests usually add points,
 * move the clock by ten minutes to end the match, and watch which form comes up. Both sides are
 * reached through shared objects, the cup model and PlinketPanel::Current(), and the latter
 * changes when a level is closed and another opened.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/CommonModel.h"
#include "game/data/overrides/LevelContinueSimplifyDebugOverride.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/events/common/ExplainThings.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Dice.h"
#include "game/level/boosters/BoosterUse.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/lost/ShopBuyItemPanel.h"
#include "game/level/lost/TotalGamePausePanel.h"
#include "game/level/model/rules/search/Player.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/resources/ResourceManager.h"
#include "game/rewards/RewardManager.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

class WorldCupSessionTest : public GameUnderTest {
protected:
    // With knowsBar false the guide about the race bar is still to come. The flag is set before
    // the form is shown, as the level may ask for it as soon as it opens.
    explicit WorldCupSessionTest(bool knowsBar = true)
    {
        engine.clock.RunByHand({2026, 7, 1, 10});
        GameManager::PlayerData().SetNowLevel(60);
        Cup().StartNewTournament(WorldCupBracket::Draw(Dice()));
        Cup().Data.HasShownProgressBarGuide = knowsBar;
        LegacyRegistrar::SparesPopups = true;
        GameManager::UI().ShowUIForm("PlinketPanel");
        // EXPECT rather than ASSERT, since a fatal assertion cannot return from a constructor.
        EXPECT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
    }
    static WorldCupModel& Cup() { return WorldCupModel::Now(); }
    // TimelineA is the player's side and TimelineB the opponent's. Needs a current match, as the
    // pointer is not checked.
    static int Points() { return Cup().GetCurrentMatch()->TimelineA.GetFinalScore(); }
    // Needs an open level, because Current() is null without one.
    bool HasRaceBar() const { return PlinketPanel::Current()->FindBelow("WorldCupGameTopSlider"); }
};

TEST_F(WorldCupSessionTest, sets_score_and_who_leaves_locks_the_points)
{
    PlinketPanel& panel = *PlinketPanel::Current();
    Random random(1);
    Player bot(panel.Run(), {.knowsAll = true}, random);
    // Taps until one tap completes a set. The rack is asked before the tap, because the tap
    // changes it; the bool counts as 1 and ends the loop. That one set is worth the 10 points
    // awaited below.
    for (int threes = 0; threes < 1;) {
        TileItem& tile = *bot.ChooseTap();
        threes += PlinketBarUtil::WillImmediateEliminate(panel.Run().Rack(), tile.Data.TileID);
        panel.Tap(tile);
    }
    EXPECT_TRUE(WaitUntil([] { return Points() == 10; }));
    EXPECT_TRUE(HasRaceBar());
    // Closing the level form counts as leaving, and that alone must lock the points.
    GameManager::UI().HideUIForm(&panel);
    Wait(0.1f);
    EXPECT_TRUE(Cup().IsSelfScoreLocked());
}

TEST_F(WorldCupSessionTest, a_round_won_in_a_level_is_told_there_and_the_next_one_runs_on)
{
    // Far more than the opponent can reach, so the round is won as soon as its ten minutes are
    // over.
    Cup().TryAddComboScore(100000);
    engine.clock.Advance(TimeSpan::Minutes(10));
    Play("until WorldCupQuarterFinalLevelUpPanel; wait 4");
    // A minute passes with the news still open. The second match must not use it up: the opponent
    // has no events, and the player starts again from zero, so 10 more points make 10.
    engine.clock.Advance(TimeSpan::Minutes(1));
    Wait(1);
    EXPECT_TRUE(Cup().GetCurrentMatch()->TimelineB.Events.empty()) << "the next opponent waits";
    Play("tap WorldCupQuarterFinalLevelUpPanel; gone WorldCupQuarterFinalLevelUpPanel");
    EXPECT_TRUE(Cup().TryAddComboScore(10));
    EXPECT_EQ(Points(), 10);

    // Ten points are too few for the second round, so the cup ends here in the middle of a level.
    engine.clock.Advance(TimeSpan::Minutes(10));
    Wait(4);
    EXPECT_EQ(Cup().Data.Status, WorldCupStatus::Eliminated);
    EXPECT_TRUE(PlinketPanel::Current()->IsPlaying()) << "the level goes on";
    EXPECT_FALSE(HasRaceBar()) << "its edge would hang into a low split screen";
}

TEST_F(WorldCupSessionTest, what_was_bought_in_the_level_is_home_before_a_won_round_is_told)
{
    bool isHome = false;
    Cup().TryAddComboScore(100000);
    // Opened before the match ends, so the purchase is on screen when the win comes. The flag is
    // read only after the news has appeared, which proves the order.
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, {{TotalItemData::Prop_Absorb, 2}},
                                                 {.onGetRewardComplete = [&isHome] { isHome = true; }});
    Play("until DefaultRewardPanel; wait 2");
    engine.clock.Advance(TimeSpan::Minutes(10));
    Play("back; until WorldCupQuarterFinalLevelUpPanel");
    EXPECT_TRUE(isHome);
}

// The tap that ends an explanation would close the news as well.
TEST_F(WorldCupSessionTest, a_won_round_is_told_when_nothing_is_being_explained)
{
    Cup().TryAddComboScore(100000);
    ExplainThings({PlinketPanel::Current()->SkillRoot}, "WorldCup.Guide2");
    Play("until CommonGuideMenu");
    engine.clock.Advance(TimeSpan::Minutes(10));
    Wait(2);
    // Two seconds after the win the news is still held back; it comes once okButton has closed the
    // guide.
    EXPECT_TRUE(Cup().PendingPromotionPopup());
    Play("tap okButton; until WorldCupQuarterFinalLevelUpPanel");
}

TEST_F(WorldCupSessionTest, a_cup_that_a_wrong_clock_takes_away_while_its_bar_is_coming_leaves_the_level_alone)
{
    // The fixture's level already has its bar. A second one is opened with slow resources to catch
    // the time in which the bar is still loading.
    GameManager::UI().HideUIForm(PlinketPanel::Current());
    Wait(0.5f);
    ResourceManager::Lateness = 0.5f;
    GameManager::UI().ShowUIForm("PlinketPanel");
    // Waits only until the panel exists, not until it plays; otherwise the bar could be there
    // before the clock jumps.
    EXPECT_TRUE(WaitUntil([] { return PlinketPanel::Current() != nullptr; }));
    engine.clock.Advance(TimeSpan::Days(-3));
    Wait(1);
    ResourceManager::Lateness = 0;
    EXPECT_FALSE(HasRaceBar());
    EXPECT_TRUE(WaitUntil([] { return PlinketPanel::Current()->IsPlaying(); }));
}

TEST_F(WorldCupSessionTest, a_cup_that_a_wrong_clock_takes_away_has_no_more_to_tell)
{
    for (const char* form : {"WorldCupEnterPanel", "WorldCupQuarterFinalLevelUpPanel"}) {
        SCOPED_TRACE(form);
        // The last pass took its cup away, so the next form needs a new one.
        Cup().StartNewTournament(WorldCupBracket::Draw(Dice()));
        ResourceManager::Lateness = 0.5f;
        bool isOver = false;
        // The callback must come although the cup is gone; without it, whoever waits for the form
        // would be stuck.
        GameManager::UI().ShowUIForm(form, nullptr, [&] { isOver = true; });
        engine.clock.Advance(TimeSpan::Days(-3));
        EXPECT_TRUE(WaitUntil([&] { return isOver; }));
        ResourceManager::Lateness = 0;
        EXPECT_FALSE(GameManager::UI().IsShown(form));
    }
}

// Both ways out of a level say so, and only to those whose points still count.
TEST_F(WorldCupSessionTest, warns_before_the_points_stop)
{
    // Leaves the level through the settings and tells whether the warning was seen on the way. The
    // number of pages differs, so it taps on until GameFailPanel and keeps any sighting. The form
    // name is read on each call, after the override has been set. At the end the fail panel is
    // hidden, so the next call can start from the level again.
    const auto isWarned = [this] {
        const std::string form = TotalGamePausePanel::GetPauseUIName();
        Play("open GameSettingPanel; wait 1; tap Quit_Btn; until " + form + "; wait 1");
        bool isSaid = false;
        while (!GameManager::UI().IsShown("GameFailPanel")) {
            const SceneObject* warning = GameManager::UI().GetUIForm(form)->FindBelow("WorldCup_GameFailPanel");
            // The warning may be in the form but switched off, so finding it is not enough.
            isSaid |= warning && warning->IsActiveInTree();
            Play("tap QuitBtn; wait 1");
        }
        GameManager::UI().HideUIForm("GameFailPanel");
        Wait(1);
        return isSaid;
    };
    GameManager::UI().SetAutoReleaseInterval(1000); // who loses again soon sees the same form
    using Simple = LevelContinueSimplifyDebugOverride;
    for (const int way : {Simple::LocalForceOn, Simple::LocalForceOff}) {
        Simple::SetLocalOverride(way);
        // Needed in the second pass above all, because the first one ended with the points locked.
        Cup().OnLevelWonUnlock();
        EXPECT_TRUE(isWarned()) << way;
        Cup().OnLevelFailedOrQuit();
        EXPECT_FALSE(isWarned()) << way;
    }
}

// Whoever steps back from the last question may still play on.
TEST_F(WorldCupSessionTest, the_points_stop_only_when_the_level_is_lost_for_good)
{
    const std::string offer = ShopBuyItemPanel::GetContinueUIName();
    // Says no to the offer and to whatever follows it, until GameFailPanel is shown.
    const auto decline = [this, &offer] {
        Play("until " + offer + "; wait 1");
        while (!GameManager::UI().IsShown("GameFailPanel"))
            Play("back; wait 1");
    };
    Play("mistakes");
    decline();
    // Steps back from GameFailPanel to the offer, which is then declined again. Neither refusal
    // locks anything; only TryAgain_Btn does.
    Play("back");
    decline();
    EXPECT_FALSE(Cup().IsSelfScoreLocked());
    Play("until GameFailPanel; wait 0.7; tap TryAgain_Btn; wait 1");
    EXPECT_TRUE(Cup().IsSelfScoreLocked());
}

// An advertisement may come between the loss and the way out.
TEST_F(WorldCupSessionTest, a_lost_level_stops_no_points_of_the_next_round)
{
    Cup().TryAddComboScore(100000);
    // Recording the loss locks the points at once, while the level form is still open.
    LevelLoss::Record();
    EXPECT_TRUE(Cup().IsSelfScoreLocked());
    engine.clock.Advance(TimeSpan::Minutes(10));
    // Closing a level normally locks the points. Here the loss belongs to the match that has
    // ended, so the second round must stay unlocked.
    GameManager::UI().HideUIForm(PlinketPanel::Current());
    Wait(0.1f);
    EXPECT_TRUE(Cup().IsInMatch());
    EXPECT_FALSE(Cup().IsSelfScoreLocked());
}

class NewToTheCup : public WorldCupSessionTest {
protected:
    NewToTheCup() : WorldCupSessionTest(false) {}
};

TEST_F(NewToTheCup, what_explains_the_bar_holds_nobody_up)
{
    Play("until Guide1Root");
    // Without this check the wait below could pass on a queue that was never filled.
    EXPECT_GT(GameManager::Process().Count(), 0);
    engine.clock.Advance(TimeSpan::Minutes(10)); // the bar goes, and nobody has tapped
    EXPECT_TRUE(WaitUntil([] { return GameManager::Process().Count() == 0; }));
}

TEST_F(NewToTheCup, who_has_tapped_away_what_explains_the_bar_plays_and_nothing_else_opens)
{
    // The answer holds as long as this object lives, so it needs a name and the scope of the whole
    // test.
    const Registration mine = DTLevelUtil::IsGoldCollected.Answer([] { return true; });
    CommonModel::Instance().SetIsZeroBuyRank(false);
    CommonModel::Instance().SetNewPlayerForMysteryTile(false);
    // The fixture's level was opened at 60; the new number and flags only matter to a level opened
    // after them.
    GameManager::UI().HideUIForm(PlinketPanel::Current());
    GameManager::PlayerData().SetNowLevel(210); // hard, with gold
    GameManager::UI().ShowUIForm("PlinketPanel");
    Play("until ElementUnlockPanel; wait 1; tap okButton; until SupportPackMenu; wait 3; back; until Guide1Root");
}

// They come when the first tiles can be taken already, or are about to.
TEST_F(NewToTheCup, words_about_something_new_are_not_closed_by_a_tap_that_was_meant_for_a_tile)
{
    // Taps, gives the form 0.3 seconds to go, and counts it as closed if it is missing or
    // inactive.
    const auto isClosedByTap = [this](const char* words, Vec2 place) {
        Finger::Tap(place);
        Wait(0.3f);
        const SceneObject* shown = engine.scene.Find(words);
        return !shown || !shown->IsActiveInTree();
    };
    const Vec2 onBoard{60, 300};
    Play("until Guide1Root");
    // The same tap on the same place fails at once and works a second later, so it is the time
    // that decides.
    EXPECT_FALSE(isClosedByTap("Guide1Root", onBoard));
    Wait(1);
    EXPECT_TRUE(isClosedByTap("Guide1Root", onBoard));

    GameManager::UI().ShowUIForm("ElementUnlockPanel", nullptr, nullptr, int{Attach::Gold});
    Play("until ElementUnlockPanel");
    EXPECT_FALSE(isClosedByTap("ElementUnlockPanel", onBoard));
    Play("wait 1; tap ElementUnlockPanel/okButton; gone ElementUnlockPanel");

    ExplainThings({PlinketPanel::Current()->SkillRoot}, "WorldCup.Guide2");
    Play("until CommonGuideMenu");
    // The strictest case: even a tap on the very button that closes the guide is ignored while the
    // guide is new.
    const Vec2 button = Finger::MiddleOf(engine.scene.Find("CommonGuideMenu")->FindBelow("okButton")->ThisObject());
    EXPECT_FALSE(isClosedByTap("CommonGuideMenu", button));
    Play("wait 1; tap CommonGuideMenu/okButton; gone CommonGuideMenu");
}

// The prize is the player's with the tap that ends the celebration.
TEST_F(WorldCupSessionTest, the_cup_is_lifted_in_the_level_and_pays)
{
    // Set going before the rounds are won, so the celebration arrives while the booster is at
    // work. The input must be free again at the end.
    PlinketPanel::Current()->GetPart<BoosterUse>().UseForNothing(TotalItemData::Prop_Absorb);
    // Eight contestants leave four, two and one, hence three rounds.
    for (int round = 0; round < 3; ++round) {
        Cup().TryAddComboScore(100000);
        engine.clock.Advance(TimeSpan::Minutes(10));
    }
    const auto magnets = [] { return GameManager::PlayerData().GetItemNum(TotalItemData::Prop_Absorb); };
    // Read after the booster was used, so the difference is the prize alone.
    const int before = magnets();
    Play("until WorldCupMainPanel; wait 4; tap TapToContinuBtn; gone WorldCupMainPanel");
    EXPECT_EQ(magnets(), before + 1);
    EXPECT_EQ(Cup().Data.Status, WorldCupStatus::Champion);
    EXPECT_FALSE(PlinketPanel::Current()->IsInputLocked()) << "the booster could finish its work";
}

} // namespace
