/*
 * Exercises the cleaning robot that wakes after a row of wins on a weekend and removes tiles in
 * levels. Tests of its calendar and progress work on the model alone; tests of its menus start the
 * game and follow the steps that run on arrival at the map. The tests inside a level fill its
 * progress before the panel opens, report seven clears to charge it and then press its button. The
 * last one leaves the screens out and checks the choice of tiles on random boards.
 */
#include "engine/motion/Puppet.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/progress/cleaner/CleanerChoice.h"
#include "game/events/progress/cleaner/CleanerInLevels.h"
#include "game/events/progress/cleaner/VacuumCleanerModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Dice.h"
#include "game/level/boosters/BoosterAds.h"
#include "game/level/model/rules/search/Player.h"
#include "game/level/tiles/AttachItem.h"
#include "game/level/tiles/TileItemView.h"
#include "game/resources/ResourceManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIForm.h"
#include "tests/GameUnderTest.h"

#include <map>
#include <set>

namespace {

class VacuumCleanerTest : public GameUnderTest {
protected:
    // The model is asked for anew at each use, as its weekend follows from the clock that the
    // tests keep changing.
    static VacuumCleanerModel& Robot() { return VacuumCleanerModel::Now(); }
};

// A weekend lasts from Friday 15:00 to Sunday 15:00. Until it ends the start time is that Friday,
// even on the Wednesday before; one minute past the end it is already the next Friday, so Sunday
// 15:01 gives the 15th and Saturday the 30th gives the 29th.
TEST_F(VacuumCleanerTest, its_weekend_is_found_on_every_day)
{
    const DateTime friday(2026, 5, 8, 15);
    struct Case {
        DateTime now, start;
    };
    for (const Case& c :
         {Case{{2026, 5, 6}, friday}, Case{{2026, 5, 9, 10}, friday}, Case{{2026, 5, 10, 14, 59}, friday},
          Case{{2026, 5, 10, 15, 1}, friday.AddDays(7)}, Case{{2026, 5, 30, 8}, friday.AddDays(21)}}) {
        engine.clock.RunByHand(c.now);
        EXPECT_EQ(Robot().Data.startTime, c.start) << c.now.ToText();
    }
}

TEST_F(VacuumCleanerTest, ten_wins_wake_it_until_a_level_is_lost_or_the_weekend_over)
{
    GameManager::PlayerData().SetNowLevel(101);
    engine.clock.RunByHand({2026, 5, 7});
    Robot().CountWin();
    EXPECT_EQ(Robot().Data.curProgress, 0) << "it is Thursday";
    // Checks that it sleeps before each win and is awake after the last, so waking a win too early
    // fails as well as waking too late. Used twice, it also shows that a loss takes the progress
    // back to nothing.
    const auto wake = [] {
        for (int i = 0; i < VacuumCleanerModel::Full; ++i) {
            EXPECT_FALSE(Robot().IsActive());
            Robot().CountWin();
        }
        EXPECT_TRUE(Robot().IsActive());
        EXPECT_TRUE(BoosterAds::IsCleanerBotActive()) << "no ads for other helpers";
    };
    engine.clock.RunByHand({2026, 5, 8, 16});
    wake();
    Robot().GameLose();
    wake();
    // With isStart set, the weekend remains as over once Sunday 15:00 has passed. The test above
    // does not set it, and there the start time moves on by itself.
    Robot().Set(Robot().Data.isStart, true);
    engine.clock.RunByHand({2026, 5, 10, 16});
    EXPECT_TRUE(Robot().IsOver());
    EXPECT_FALSE(Robot().IsActive()) << "nor is it up until the player has heard that it is over";
    // A Saturday within the next weekend: the full progress of the old one must not wake the robot
    // in the new one.
    engine.clock.RunByHand({2026, 5, 16});
    EXPECT_FALSE(Robot().IsActive());
}

TEST_F(VacuumCleanerTest, leads_the_player_in_and_says_when_it_wakes)
{
    KeepMapQuiet();
    GameManager::PlayerData().SetNowLevel(101);
    engine.clock.RunByHand({2026, 5, 8, 16});
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    // The queue must be empty first, or steps left from the arrival would run among the two
    // registered below.
    ASSERT_TRUE(WaitUntil([] { return GameManager::Process().Count() == 0; }));

    // The step with number 2 runs before the one with 1. The flag therefore stays false as long as
    // the introduction holds the queue and turns true when its menu is closed.
    bool goesOn = false;
    GameManager::Process().Register(ProcessType::ShowCleanerBotStart, 2,
                                    ArrivalStep::Find(ProcessType::ShowCleanerBotStart)->play);
    GameManager::Process().Register("Next", 1, [&goesOn] { goesOn = true; });
    GameManager::Process().ExecuteProcess();
    Play("until NPCGuideMenu; wait 1; tap NPCGuideMenu/button; until VacuumCleanerMenu; wait 1");
    EXPECT_FALSE(goesOn);
    Play("tap closeButton");
    EXPECT_TRUE(WaitUntil([&goesOn] { return goesOn; }));

    for (int i = 0; i < VacuumCleanerModel::Full; ++i)
        Robot().CountWin();
    EXPECT_TRUE(Robot().HasJustWoken()) << "which is told, however much of a hurry the player is in";
    // Played directly, without asking whether it is due. Showing the unlock screen is what clears
    // HasJustWoken(), so the news is told once.
    ArrivalStep::Find(ProcessType::ShowCleanerBotStart)->play();
    Play("until VacuumCleanerUnlock");
    EXPECT_FALSE(Robot().HasJustWoken());
}

TEST_F(VacuumCleanerTest, explains_the_rules_on_the_next_visit_to_who_was_gone_before_the_guide_had_come)
{
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide();
    GameManager::PlayerData().SetNowLevel(101);
    engine.clock.RunByHand({2026, 5, 8, 16});
    LegacyRegistrar::SparesPopups = true;
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    LegacyRegistrar::SparesPopups = false;
    // Makes resources arrive late, so that the menu can be closed after 0.2 seconds while its
    // guide is still on the way. It is a static setting and is put back to 0 before the later
    // visits.
    ResourceManager::Lateness = 1; // a slow phone
    Play("open VacuumCleanerMenu; wait 0.2; tap closeButton; wait 2");
    ResourceManager::Lateness = 0;
    // The guide must not turn up on the map after its menu has gone, and its explanation must not
    // count as given either, as the next visit shows.
    EXPECT_FALSE(GameManager::UI().IsShown("NPCGuideMenu"));
    Play("open VacuumCleanerMenu; until NPCGuideMenu; wait 1; tap tipButton; until VacuumCleanerRules; wait 2; back");
    Play("gone VacuumCleanerRules; back; gone VacuumCleanerMenu; open VacuumCleanerMenu; wait 1");
    EXPECT_FALSE(GameManager::UI().IsShown("NPCGuideMenu")) << "once is enough";
}

// The clip follows from the progress alone: ten wins give idle2 at level 101 and also at 98, no
// wins give idle.
TEST_F(VacuumCleanerTest, is_awake_or_asleep_whenever_the_player_looks_in)
{
    KeepMapQuiet();
    GameManager::PlayerData().SetNowLevel(101);
    engine.clock.RunByHand({2026, 5, 8, 16});
    game.Start();
    Play("until MapTopPanelManager; wait 2");
    for (const auto& [level, wins] : {std::pair(101, 10), {101, 0}, {98, 10}}) { // wins count before he is announced
        GameManager::PlayerData().SetNowLevel(level);
        // Both numbers are set alike, because a difference between them would be progress that the
        // menu still has to show.
        Robot().Data.curProgress = Robot().Data.lastRecordProgress = wins; // as the player has seen it before
        Play("open VacuumCleanerMenu; wait 1");
        const UIForm& room = *GameManager::UI().GetUIForm("VacuumCleanerMenu");
        EXPECT_EQ(room.ThisObject().FindBelow("robot")->Get<Puppet>()->CurrentClip(), wins ? "idle2" : "idle");
        Play("back; gone VacuumCleanerMenu");
    }
}

// The robot is awake and its waking has been seen, yet the step is due at level 101 and not at 98.
// The introduction depends on the level and must not be skipped because of earlier wins.
TEST_F(VacuumCleanerTest, is_introduced_at_his_level_also_to_who_has_woken_him_before)
{
    engine.clock.RunByHand({2026, 5, 8, 16});
    Robot().SetCurProgress(VacuumCleanerModel::Full);
    Robot().Set(Robot().Data.isWakingSeen, true);
    for (const int level : {98, 101}) {
        GameManager::PlayerData().SetNowLevel(level);
        const ArrivalStep& step = *ArrivalStep::Find(ProcessType::ShowCleanerBotStart);
        EXPECT_EQ(step.isDue(ProcedureSkipType::GameToMap), level == 101);
    }
}

TEST_F(VacuumCleanerTest, tiles_have_flown_into_it_when_taps_count_again)
{
    KeepMapQuiet();
    GameManager::PlayerData().SetNowLevel(101);
    engine.clock.RunByHand({2026, 5, 8, 16});
    Robot().SetCurProgress(VacuumCleanerModel::Full);
    game.Start();
    Play("until MapTopPanelManager; wait 2; tap levelBtn; until PlinketPanel; wait 4");
    PlinketPanel& level = *PlinketPanel::Current();
    // Counted before the robot works; it takes two threes, so six tiles fewer are expected.
    const int left = level.Run().SurplusNum();
    // Stands in for seven threes cleared by hand, after which the button can be used.
    for (int clears = 0; clears < 7; ++clears)
        level.GetPart<CleanerInLevels>().OnCleared({});
    Play("wait 1; tap Dusty/button; wait 0.5");
    EXPECT_TRUE(level.IsInputLocked());
    ASSERT_TRUE(WaitUntil([&level] { return !level.IsInputLocked(); }));
    EXPECT_EQ(level.Run().SurplusNum(), left - 6);
    // A destroyed tile has lost its view and a remaining one still has it. Were input unlocked too
    // early, a tile on its way into the robot would be destroyed and still have a view.
    for (const TileItem& tile : level.Run().Tiles())
        EXPECT_EQ(tile.View == nullptr, tile.IsDestroyed);
}

TEST_F(VacuumCleanerTest, takes_one_of_two_that_are_glued_and_the_other_stays_where_it_lies)
{
    GameManager::PlayerData().SetNowLevel(36);
    engine.clock.RunByHand({2026, 5, 8, 16});
    Robot().SetCurProgress(VacuumCleanerModel::Full);
    // A fixed seed for the board, and another for the bot's taps below, make the search for a
    // suitable moment take the same course on each run.
    Dice() = Random(7);
    GameManager::UI().ShowUIForm("PlinketPanel");
    ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
    PlinketPanel& level = *PlinketPanel::Current();
    // Asks which tiles the robot would take now and returns the glued partner of one of them that
    // is not taken itself. Null means that no pair would be split at this moment.
    const auto findLeftBehind = [&level]() -> TileItem* {
        std::set<TileItem*> taken;
        for (const TileList& three : ChooseTilesToClean(level.Run()))
            taken.insert(three.begin(), three.end());
        for (TileItem* tile : taken)
            if (TileItem* partner = level.Run().GluePartner(*tile); partner && !taken.contains(partner))
                return partner;
        return nullptr;
    };
    Random random(7);
    Player bot(level.Run(), {.knowsAll = true}, random);
    while (!findLeftBehind()) {
        // Ends the search with a failure if the level is over before a split pair turns up;
        // otherwise there would be no tap left to choose.
        ASSERT_FALSE(level.Run().CheckIsWin() || level.Run().CheckIsLose());
        level.Tap(*bot.ChooseTap());
        Wait(0.1f);
    }
    // Lets the last tapped tile come to rest, so that the place noted below is a final one.
    Wait(1);
    const TileItem& leftBehind = *findLeftBehind();
    const Vec3 place = leftBehind.View->LocalPosition();
    for (int clears = 0; clears < 7; ++clears)
        level.GetPart<CleanerInLevels>().OnCleared({});
    level.GetBelow<GameVacuumCleaner>()->Button().Click();
    // The click is answered a little later. Without waiting for the lock first, the wait for its
    // release would succeed at once and the positions would be compared before anything had moved.
    ASSERT_TRUE(WaitUntil([&level] { return level.IsInputLocked(); }));
    ASSERT_TRUE(WaitUntil([&level] { return !level.IsInputLocked(); }));
    EXPECT_EQ(leftBehind.View->LocalPosition(), place);
    // The glue has to go along with the partner that was taken, or the tile left behind would look
    // bound to nothing.
    EXPECT_EQ(leftBehind.View->Attachment(), nullptr);
}

// It would make room while the offer to play on is on its way, which then costs coins for nothing.
TEST_F(VacuumCleanerTest, rests_when_the_tile_tapped_just_before_has_filled_the_rack)
{
    LegacyRegistrar::SparesPopups = true;
    GameManager::PlayerData().SetNowLevel(101);
    engine.clock.RunByHand({2026, 5, 8, 16});
    Robot().SetCurProgress(VacuumCleanerModel::Full);
    GameManager::UI().ShowUIForm("PlinketPanel");
    ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
    PlinketPanel& level = *PlinketPanel::Current();
    for (int clears = 0; clears < 7; ++clears)
        level.GetPart<CleanerInLevels>().OnCleared({});
    Play("mistakes 6; wait 1");
    level.GetBelow<GameVacuumCleaner>()->Button().Click(); // answered a moment later
    // A kind with fewer than two tiles in the rack cannot make a three, so the tap fills the last
    // place. CanTake() is asked again before each tap, as the one before may have ended the level.
    for (TileItem& tile : level.Run().Board())
        if (level.Run().CanTake(tile) && level.Run().Rack().CountOf(tile.Data.TileID) < 2)
            level.Tap(tile);
    Wait(3);
    EXPECT_TRUE(level.Run().CheckIsLose());
    // The level stays lost and the offer to play on was opened exactly once, so the waiting click
    // has changed nothing.
    EXPECT_EQ(level.openShopBuyItemPanelCount, 1);
}

// Whatever it takes, a level can still be won.
TEST_F(VacuumCleanerTest, it_takes_threes_from_any_board)
{
    Random random(7);
    for (int round = 0; round < 50; ++round) {
        std::vector<int> kinds(static_cast<size_t>(3 * random.Range(4, 28)));
        // Gives the kinds 2 to 10 in threes: tiles 0, 1 and 2 are of kind 2, and tile 27 starts
        // again with 2 since 27 / 3 % 9 is 0. The number of tiles is a multiple of 3, so each kind
        // has full threes.
        for (size_t i = 0; i < kinds.size(); ++i)
            kinds[i] = 2 + static_cast<int>(i) / 3 % 9;
        random.Shuffle(kinds);
        Plinket_LevelData level;
        // Lays 28 tiles on a layer in four rows of seven, with 32 between rows and 2 between
        // columns. Tile 37 goes to layer 1, row 1, column 2, at position 36.
        for (int i = 0; i < static_cast<int>(kinds.size()); ++i)
            level.AllLayerTileDict[i / 28][i % 28 / 7 * 32 + i % 7 * 2] = {kinds[static_cast<size_t>(i)]};
        LevelRun run(level);
        while (!run.CheckIsWin() && !run.CheckIsLose()) {
            for (const TileList& three : ChooseTilesToClean(run)) {
                const int left = run.SurplusNum();
                run.Sweep(three);
                EXPECT_EQ(run.SurplusNum(), left - 3);
            }
            // Board and rack are counted together, since a three may be split between them. A kind
            // whose number is no multiple of 3 could not be cleared any more.
            std::map<int, int> counts;
            for (const TileItem& tile : run.Board())
                ++counts[tile.Data.TileID];
            for (const ChooseBar::Group& group : run.Rack())
                counts[group.TileID] += static_cast<int>(group.Tiles.size());
            for (const auto& [kind, count] : counts)
                ASSERT_EQ(count % 3, 0) << "kind " << kind;
            for (TileItem& tile : run.Board())
                if (!tile.IsBeCover()) {
                    // One tap is enough for each turn of the outer loop, and the break leaves the
                    // board before its changed tiles would be walked on.
                    run.Tap(tile);
                    break;
                }
        }
    }
}

} // namespace
