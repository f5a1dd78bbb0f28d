/*
 * Checks the rules of the cup: how a bracket is played out, who wins a match, when points lock,
 * what is paid, how often a cup may start and which saves are dropped. Most tests need only the
 * model and a clock moved by hand: Begin() draws a bracket, points are added, and Pass() lets the
 * match run out. Those about forms and guides open the screens as well, some after starting the
 * whole game. The last ones run the bot simulator directly, with fixed seeds, to keep its strength
 * within bounds.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/data/tables/RandomNamesConfig.h"
#include "game/events/common/CupOrDuel.h"
#include "game/events/competitions/cup/WorldCupBotProfileHelper.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcedureMap.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Dice.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/resources/ResourceManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

#include <array>
#include <set>

namespace {

using enum WorldCupStatus;
using enum WorldCupRound;

class WorldCupTest : public GameUnderTest {
protected:
    WorldCupTest()
    {
        engine.clock.RunByHand({2026, 7, 1, 10});
        GameManager::PlayerData().SetNowLevel(60);
    }
    static WorldCupModel& Cup() { return WorldCupModel::Now(); }
    // Negative minutes turn the clock back, which one test uses.
    void Pass(double minutes) { engine.clock.Advance(TimeSpan::Minutes(minutes)); }
    // The model may refuse, as it does during a duel; then no tournament has been joined
    // afterwards.
    static void Begin() { Cup().StartNewTournament(WorldCupBracket::Draw(Dice())); }
    // Needs a running match with unlocked points, or the first check fails. Ten minutes is the
    // length of a match, so the next round follows at once.
    void WinRound()
    {
        EXPECT_TRUE(Cup().TryAddComboScore(100000));
        Pass(10);
    }
    // Quarter final, semi-final and final. The prize is left unclaimed.
    void WinCup()
    {
        Begin();
        for (int round = 0; round < 3; ++round)
            WinRound();
    }
};

TEST_F(WorldCupTest, eight_meet_by_pairs_until_one_is_left)
{
    Begin();
    // Equal names would fall together, so a size of eight means that nobody shares one.
    std::set<std::string> names;
    for (const WorldCupContestant& each : Cup().Data.Roster)
        names.insert(each.Name);
    EXPECT_EQ(names.size(), 8u);
    EXPECT_FALSE(Cup().ShouldRevealBracketMatchResult(*Cup().Data.GetMatch(2))) << "decided, and not told yet";

    Pass(10); // without a point
    EXPECT_EQ(Cup().Data.Status, Eliminated);
    const WorldCupBracket& bracket = Cup().Data;
    // Four quarter finals, two semi-finals and a final make seven. Matches 0 to 3 feed 4 and 5,
    // and those feed 6.
    ASSERT_EQ(bracket.Matches.size(), 7u) << "the others go on";
    // The player sits in slot 0 and lost match 0 to slot 1, so slot 1 moves up into match 4.
    EXPECT_EQ(bracket.GetMatch(4)->ContestantAId, 1);
    EXPECT_EQ(bracket.GetMatch(6)->ContestantBId, bracket.GetMatch(5)->WinnerSlotId);
    EXPECT_TRUE(Cup().ShouldRevealBracketMatchResult(*bracket.GetMatch(2)));
    // The outcome of the final is already stored, but the display stays at the semi-final and
    // shows a score of 0, so nothing is given away early.
    EXPECT_EQ(Cup().GetDisplayRound(), SemiFinal);
    EXPECT_EQ(Cup().GetContestantScore(*bracket.GetMatch(6), bracket.GetMatch(6)->WinnerSlotId), 0);
}

TEST_F(WorldCupTest, too_few_names_come_again_with_a_number)
{
    Random random(1);
    std::set<std::string> used;
    // With the whole table marked as used, no plain name is left and the helper has to add a
    // number.
    for (const RobotName& robot : RandomNamesConfig::Get().RandomNames)
        used.insert(robot.Name);
    // A copy of the plain names, because the helper gets the set itself and may change it.
    const std::set<std::string> known = used;
    const std::string name = WorldCupBotProfileHelper::GetUniqueRandomBotName(random, used);
    ASSERT_TRUE(name.ends_with('2'));
    EXPECT_TRUE(known.contains(name.substr(0, name.size() - 1)));
    EXPECT_NE(WorldCupBotProfileHelper::GetUniqueRandomBotName(random, used), name);
}

TEST_F(WorldCupTest, a_match_ends_in_its_time_while_the_game_is_closed)
{
    Begin();
    Pass(5);
    Cup().TryAddComboScore(100000);
    // Nine minutes have gone, so the match still runs. Sixteen more make 25: the first match ends
    // at 10 as a win, and the second at 20 without a point.
    Pass(4);
    EXPECT_TRUE(Cup().IsInMatch());
    Pass(16);
    EXPECT_EQ(Cup().Data.GetMatch(0)->WinnerSlotId, 0);
    EXPECT_TRUE(Cup().Data.GetMatch(4)->IsLoser(0)) << "nobody played for the player";
    EXPECT_EQ(Cup().Data.Status, Eliminated);
    // The win of the first round is no longer news once the player is out.
    EXPECT_FALSE(Cup().PendingPromotionPopup());
}

TEST_F(WorldCupTest, a_round_won_on_the_map_is_told_when_nothing_else_is_open)
{
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide();     // nobody leads the player home
    GameManager::PlayerData().SetIsHaveShowSaveDataGuide(true); // nor explains the settings
    LegacyRegistrar::SparesPopups = true;
    Begin();
    game.Start();
    Play("until MapTopPanelManager");
    ASSERT_TRUE(WaitUntil(ProcedureMap::HasArrived));
    // Opened and waited for before the round is won, so the news finds the map covered and stays
    // pending until this panel is hidden.
    GameManager::UI().ShowUIForm("MapSettingMenuPanel");
    Play("until MapSettingMenuPanel");
    WinRound();
    Wait(1);
    EXPECT_TRUE(Cup().PendingPromotionPopup());
    GameManager::UI().HideUIForm("MapSettingMenuPanel");
    Play("until WorldCupQuarterFinalLevelUpPanel");
}

TEST_F(WorldCupTest, a_round_won_on_the_map_is_told_in_the_level_when_that_was_chosen_first)
{
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide();     // nobody leads the player home
    GameManager::PlayerData().SetIsHaveShowSaveDataGuide(true); // nor explains the settings
    LegacyRegistrar::SparesPopups = true;
    Begin();
    game.Start();
    Play("until MapTopPanelManager");
    ASSERT_TRUE(WaitUntil(ProcedureMap::HasArrived));
    // The news needs four seconds to load and the test waits 3.5, so it is still on its way when
    // the level button is tapped. The tap must get through, and the news then appears in the
    // level.
    ResourceManager::Lateness = 4;
    WinRound();
    Wait(3.5f); // a screen that is so late holds nobody back
    ResourceManager::Lateness = 0;
    Play("tap levelBtn; until PlinketPanel; until WorldCupQuarterFinalLevelUpPanel");
}

TEST_F(WorldCupTest, is_explained_on_the_next_visit_to_who_was_gone_before_the_guide_had_come)
{
    Begin();
    Wait(0.1f);
    GameManager::UI().ShowUIForm("WorldCupMainPanel");
    ResourceManager::Lateness = 1; // a slow phone
    // Catches the moment when the guide has been asked for but is not there. The panel is closed
    // in that gap, and a guide that arrives late must not appear over nothing.
    ASSERT_TRUE(WaitUntil([] { return GameManager::UI().IsOpening("CommonGuideMenu"); }));
    Play("until WorldCupMainPanel; tap Close_Btn; gone WorldCupMainPanel; wait 3");
    ResourceManager::Lateness = 0;
    EXPECT_FALSE(GameManager::UI().IsShown("CommonGuideMenu"));
    GameManager::UI().ShowUIForm("WorldCupMainPanel");
    // The guide has two steps, and having seen it is recorded when it has been tapped through.
    Play("until CommonGuideMenu; wait 1; tap okButton; wait 1; tap okButton; gone CommonGuideMenu");
    EXPECT_TRUE(Cup().Data.HasShownBracketGuide);
}

TEST_F(WorldCupTest, the_invitation_leads_into_a_match_that_runs)
{
    KeepMapQuiet();
    Begin();
    game.Start();
    Play("until MapTopPanelManager; wait 1; open WorldCupStartPanel; wait 1; tap PlayBtn; until PlinketPanel");
}

TEST_F(WorldCupTest, who_had_equal_points_first_goes_on)
{
    WorldCupMatchRecord match{.ContestantAId = 2, .ContestantBId = 3};
    // Without points on either side the first contestant wins, here slot 2.
    EXPECT_EQ(match.ResolveWinnerSlot(), 2) << "nobody has any";
    match.TimelineA.Append(20, 30, false);
    match.TimelineB.Append(10, 30, false);
    // Adds a later entry without a higher score. B had 30 at second 10 and A at second 20, so B
    // wins; taking the last entry's time of 40 would wrongly favour A.
    match.TimelineB.Append(40, 30, true);
    EXPECT_EQ(match.ResolveWinnerSlot(), 3);
}

TEST_F(WorldCupTest, a_lost_level_locks_the_points_until_one_is_won)
{
    Begin();
    Pass(1);
    Cup().TryAddComboScore(30);
    Cup().OnLevelFailedOrQuit();
    // Locking twice must be harmless: a single win below undoes both.
    Cup().OnLevelFailedOrQuit();
    EXPECT_FALSE(Cup().TryAddComboScore(10));
    EXPECT_TRUE(Cup().IsSelfScoreLocked());
    Cup().OnLevelWonUnlock();
    EXPECT_TRUE(Cup().TryAddComboScore(10));
    // 30 before the lock and 10 after it; the 10 offered in between are lost.
    EXPECT_EQ(Cup().GetContestantScore(*Cup().GetCurrentMatch(), 0), 40);
    EXPECT_EQ(Cup().Data.PendingEntranceFlyScore, 40);

    Cup().OnLevelFailedOrQuit();
    // The lock belongs to the match and ends with it, without a level being won.
    Pass(10);
    EXPECT_FALSE(Cup().IsSelfScoreLocked());
}

TEST_F(WorldCupTest, each_cup_pays_once_and_a_day_has_two)
{
    WinCup();
    EXPECT_EQ(Cup().Data.Status, PendingClaim);
    Pass(60 * 24); // it waits for its winner
    EXPECT_TRUE(Cup().ShouldShowEntrance());
    // The first call pays five items and the second nothing, so a repeated tap cannot pay twice.
    EXPECT_EQ(Cup().ClaimChampionReward().size(), 5u);
    EXPECT_TRUE(Cup().ClaimChampionReward().empty());
    EXPECT_FALSE(Cup().CanStartTournament()) << "it rests";
    Pass(5);
    EXPECT_TRUE(CupOrDuel::IsCupToBeWon());

    // The cup begun on 1 July was claimed on 2 July, and yet two more fit into that day: it counts
    // for the day it was played.
    for (int cup = 0; cup < 2; ++cup) {
        WinCup();
        EXPECT_EQ(Cup().ClaimChampionReward().size(), 5u);
        // One minute more than the rest of five, so after the second cup it is the limit of the
        // day that closes the entrance.
        Pass(6);
    }
    EXPECT_FALSE(Cup().ShouldShowEntrance());
    EXPECT_FALSE(CupOrDuel::IsCupToBeWon());
    Pass(60 * 24);
    EXPECT_TRUE(Cup().CanStartTournament());
}

TEST_F(WorldCupTest, nothing_else_opens_on_the_map_before_the_prize_is_home)
{
    bool hasGoneOn = false;
    WinCup();
    ArrivalStep::PlayNow(ProcessType::ShowWorldCupChampionEndPanel);
    // Queued behind the champion's panel. Closing that panel does not free the queue; the reward
    // after it must be closed too.
    GameManager::Process().Register("Next", 0, [&hasGoneOn] { hasGoneOn = true; });
    Play("until WorldCupMainPanel; wait 4; tap TapToContinuBtn; gone WorldCupMainPanel; wait 1");
    EXPECT_FALSE(hasGoneOn);
    Play("wait 2; back");
    EXPECT_TRUE(WaitUntil([&hasGoneOn] { return hasGoneOn; }));
}

TEST_F(WorldCupTest, a_cup_of_which_a_part_is_lost_makes_room_for_the_next)
{
    Begin();
    // Four copies of a good cup, each broken in one place: no matches, a simulation time far in
    // the past, a winner outside slots 0 to 7, and a status the enum does not have.
    std::array<WorldCupModelData, 4> all;
    all.fill(Cup().Data);
    all[0].Matches.clear();
    all[1].OpponentSimCheckpointElapsedSec = -1e9f; // the opponent would play for ever
    all[2].Matches[1].WinnerSlotId = 9;
    all[3].Status = static_cast<WorldCupStatus>(9);
    for (WorldCupModelData& torn : all) {
        // Must survive although the tournament around it is thrown away; otherwise a damaged save
        // would forget that a prize was paid.
        torn.HasClaimedChampionReward = true;
        PlayerPrefsPro::SetModel(WorldCupModel::PrefName(), torn);
        const WorldCupModelData read = Cup().GetLocalModel();
        EXPECT_EQ(read.Status, Idle);
        EXPECT_TRUE(read.Roster.empty());
        EXPECT_TRUE(read.HasClaimedChampionReward);
    }
}

TEST_F(WorldCupTest, a_lost_cup_waits_to_be_looked_at_but_not_until_next_summer)
{
    Begin();
    Pass(10);
    PlayerPrefsPro::SetModel(WorldCupModel::PrefName(), Cup().Data);
    // The same save is read at two dates: still there on 28 July, gone on 1 August.
    for (const auto& [now, status] : {std::pair(DateTime(2026, 7, 28), Eliminated), {DateTime(2026, 8, 1), Idle}}) {
        engine.clock.RunByHand(now);
        EXPECT_EQ(Cup().GetLocalModel().Status, status) << now.ToText();
    }
}

TEST_F(WorldCupTest, a_cup_lost_on_the_last_evening_can_be_looked_at_after_a_flight_to_the_east)
{
    engine.clock.SetZone({});
    engine.clock.RunByHand({2026, 7, 26, 23});
    Begin();
    Pass(10);
    PlayerPrefsPro::SetModel(WorldCupModel::PrefName(), Cup().Data);
    // 23:10 on 26 July becomes 05:10 on 27 July. The change of date alone must not drop the cup.
    engine.clock.SetZone(TimeSpan::Hours(6));
    EXPECT_EQ(Cup().GetLocalModel().Status, Eliminated);
}

TEST_F(WorldCupTest, a_cup_from_hours_to_come_makes_room_for_the_next)
{
    Begin();
    // The cup now starts five hours in the future. It must not count as running, or it would block
    // a new one until then.
    Pass(-5 * 60);
    EXPECT_TRUE(Cup().CanStartTournament());
}

TEST_F(WorldCupTest, a_duel_keeps_the_cup_from_beginning_and_lets_a_running_one_be)
{
    {
        // The answer ends with this block, so the Begin() after it succeeds. The second
        // registration lives to the end of the test, while a cup is already running.
        const Registration duel = CupOrDuel::IsDuelPlayed.Answer([] { return true; });
        EXPECT_FALSE(Cup().ShouldShowEntrance());
        Begin();
        EXPECT_FALSE(Cup().HasJoinedTournament());
    }
    Begin();
    const Registration duel = CupOrDuel::IsDuelPlayed.Answer([] { return true; });
    EXPECT_TRUE(Cup().ShouldShowEntrance());
}

TEST_F(WorldCupTest, the_opponent_keeps_close_to_whoever_is_in_a_level)
{
    // Gives the bot's average after 600 seconds against a player who holds the score from the
    // start. Forty fixed seeds even out luck and make the result the same on each run.
    const auto pointsAgainst = [](int score) {
        WorldCupTimeline player;
        player.Append(0, score, false);
        int sum = 0;
        for (uint64_t seed = 1; seed <= 40; ++seed) {
            WorldCupTimeline bot;
            WorldCupBotLiveSimulator(QuarterFinal, seed).PlayAgainst(player, 600, bot);
            sum += bot.GetFinalScore();
        }
        return sum / 40;
    };
    // The bot must score over a fifth more against a strong player: if it made 300 against 100
    // points, it would need more than 360 against 5000.
    EXPECT_GT(pointsAgainst(5000), pointsAgainst(100) * 1.2);
}

TEST_F(WorldCupTest, how_the_others_play_can_be_read_from_a_text)
{
    const auto slow = WorldCupRobotConfig::LoadFromJson(
        R"({"Rounds": [{"RoundId": 2, "UpdateIntervalMin": 60, "UpdateIntervalMax": 60}], "Scoring": {"Combo1Score": 7}})");
    ASSERT_TRUE(slow);
    WorldCupTimeline bot;
    // One move a minute: within 90 seconds only the one at 60 falls, and it brings the 7 points
    // set above.
    WorldCupBotLiveSimulator(GrandFinal, 1, 0, *slow).PlayAlone(90, bot);
    EXPECT_EQ(bot.GetFinalScore(), 7);
    // Text of the wrong shape gives an empty result instead of a half-filled configuration.
    EXPECT_FALSE(WorldCupRobotConfig::LoadFromJson("{\"Rounds\": 3}"));

    WorldCupRobotConfig usual = WorldCupRobotConfig::CreateDefault();
    WorldCupPKRobotRow row;
    row.Round = 3;
    row.LockChance = 1;
    usual.MergeRoundRows({row});
    EXPECT_EQ(usual.GetRoundConfig(GrandFinal).LockChance, 1);
    EXPECT_EQ(usual.GetRoundConfig(GrandFinal).TargetScore, 720) << "no matter of the table";
    EXPECT_EQ(usual.Scoring.GetScoreForStage(usual.Scoring.GetStageLevel(0.5f)), 30);
}

// People clear ten sets a minute, most of them in a row.
TEST_F(WorldCupTest, whoever_plays_as_people_do_has_a_race)
{
    constexpr int Matches = 100;
    // Counts the wins of a steady player who makes 55 points every six seconds, or 550 a minute.
    // The seeds are fixed, so the counts do not vary between runs.
    const auto winsIn = [](WorldCupRound round) {
        int wins = 0;
        for (uint64_t seed = 1; seed <= Matches; ++seed) {
            WorldCupMatchRecord match{.ContestantBId = 1};
            WorldCupBotLiveSimulator opponent(round, seed);
            for (float now = 6; now <= match.DurationSec; now += 6) {
                match.TimelineA.Append(now, match.TimelineA.GetFinalScore() + 55, false);
                // Called after the player's points are added, so at each step the bot answers the
                // current score.
                opponent.PlayAgainst(match.TimelineA, now, match.TimelineB);
            }
            wins += match.ResolveWinnerSlot() == WorldCupContestant::SelfSlot;
        }
        return wins;
    };
    const int quarterFinals = winsIn(QuarterFinal), finals = winsIn(GrandFinal);
    // The bounds are wide on purpose: the quarter final can be lost, the final is harder, and
    // still more than 20 of 100 finals are won.
    EXPECT_LT(quarterFinals, Matches);
    EXPECT_GT(quarterFinals, finals);
    EXPECT_GT(finals, Matches / 5);
}

} // namespace
