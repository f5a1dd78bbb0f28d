/*
 * Stakes coins on glove duels against rivals and checks the purse, the stages, the pairing and the
 * screens. PayStake takes the coins, Open starts the time, the rival and the gloves go into Data,
 * and BalanceActivity compares them and pays out. The tests work on the model behind Duel() and
 * move the engine's clock by hand, because stages and invitations depend on the day. Some use the
 * model alone, others drive panels through scripts. A simulation near the end plays many duels
 * against rivals kept in memory, to measure how hard each stage is.
 */
#include "engine/text/Text.h"
#include "game/ads/AdsComponent.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/DateModel.h"
#include "game/data/overrides/LevelContinueSimplifyDebugOverride.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/duel/PkPairing.h"
#include "game/events/competitions/duel/PkStage.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/framework/RemoteConfig.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/resources/ResourceManager.h"
#include "game/rewards/RewardManager.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"
#include "services/Replies.h"
#include "services/documents/LocalDocumentStore.h"
#include "tests/GameUnderTest.h"

#include <cmath>
#include <map>
#include <optional>
#include <regex>

namespace {

const DateTime Tuesday{2026, 5, 5, 18};

class DuelTest : public GameUnderTest {
protected:
    DuelTest()
    {
        engine.clock.RunByHand(Tuesday);
        GameManager::PlayerData().SetNowLevel(41);
        GameManager::PlayerData().AddItemNum(TotalItemData::Coin, 9000);
        PkGameModel::SetForceOpenPkGame(true);
    }
    static PkGameModel& Duel() { return PkGameModel::Now(); }
    static int Coins() { return GameManager::PlayerData().GetItemNum(TotalItemData::Coin); }
    // A whole duel with that many gloves against those of a rival; answers what it brought.
    int Play(int gloves, int rival)
    {
        // Counted before the stake, so the answer is net: at the first stage 100 goes out, a pot
        // of 200 comes in and 100 is returned. If a test has already paid, PayStake takes nothing
        // more and the whole pot is returned.
        const int before = Coins();
        EXPECT_TRUE(Duel().PayStake());
        Duel().Open();
        Duel().Data.SelfPlayerPkData.ItemNum = gloves;
        Duel().MeetRival({"Marigold", 7, rival});
        // Ends the duel without moving the clock, which could carry a late duel past midnight.
        Duel().Data.EndDateTime = DateTime::UtcNow();
        Duel().BalanceActivity();
        // The second balance must change nothing; a pot paid twice would show in the difference.
        Duel().BalanceActivity();
        return Coins() - before;
    }
};

TEST_F(DuelTest, the_stakes_rise_with_each_win_and_the_fourth_ends_the_day)
{
    EXPECT_EQ(Play(10, 5), 100);
    // The draw also keeps the stage, so the next win brings 200 and not 100 again.
    EXPECT_EQ(Play(10, 10), 0) << "a draw gives the stake back";
    EXPECT_EQ(Play(10, 5), 200);
    // The lost stake is that of the third stage. The player falls back to the first, which is why
    // the wins below begin at 100 again.
    EXPECT_EQ(Play(3, 5), -500);
    for (const int won : {100, 200, 500, 1000}) {
        EXPECT_TRUE(Duel().IsCanOpen());
        EXPECT_EQ(Play(10, 5), won);
    }
    EXPECT_FALSE(Duel().IsCanOpen());
    engine.clock.RunByHand(Tuesday.AddDays(2));
    EXPECT_TRUE(Duel().IsCanOpen());
    EXPECT_EQ(Duel().NeedCoinStartPkGame(), 100);
}

TEST_F(DuelTest, a_stage_lasts_until_midnight_also_after_a_flight_to_the_west)
{
    engine.clock.SetZone(TimeSpan::Hours(1));
    engine.clock.RunByHand(Tuesday);
    EXPECT_EQ(Play(10, 5), 100);
    PlayerPrefsPro::SaveImmediate();
    engine.clock.SetZone(TimeSpan::Hours(-5));
    Duel().Data = Duel().GetLocalModel();
    // Midnight where the duel was won is only 18:00 five hours west of universal time. At 23:00
    // there the second stage must still hold; at 01:00 the player's own midnight has passed.
    engine.clock.RunByHand(Tuesday.AddHours(5));
    EXPECT_EQ(Duel().Data.CurRankNum, 2);
    engine.clock.RunByHand(Tuesday.AddHours(7));
    EXPECT_EQ(Duel().Data.CurRankNum, 1);
}

TEST_F(DuelTest, a_stake_paid_just_before_midnight_plays_for_its_own_pot)
{
    const DateTime saturday(2026, 5, 9, 23, 59);
    engine.clock.RunByHand(saturday);
    EXPECT_EQ(Play(10, 5), 100);
    EXPECT_TRUE(Duel().PayStake()); // 200, and somebody is sought until after midnight
    engine.clock.RunByHand(saturday.AddMinutes(2));
    // The stake of 200 was paid before midnight, so Play pays nothing and returns the whole pot of
    // 400. A duel moved to the new day's first stage would bring only 200.
    EXPECT_EQ(Play(10, 5), 400);
    EXPECT_EQ(Duel().NeedCoinStartPkGame(), 100) << "another day";
}

// On weekends there are duels on both days.
TEST_F(DuelTest, the_last_win_ends_its_own_day_wherever_the_player_flies)
{
    const DateTime sunday(2026, 5, 10);
    struct Flight {
        double from, to; // hours from universal time
        DateTime won;
        bool mayPlayOnSunday;
    };
    // Saturday 21:00 at the first start is already Sunday 03:00 at the destination, and Sunday
    // 02:00 at the second is still Saturday 20:00. Judging the win by the new zone would close
    // Sunday in the first case and open it in the second.
    for (const Flight& flight : {Flight{-5, 1, sunday.AddHours(-3), true}, {1, -5, sunday.AddHours(2), false}}) {
        engine.clock.SetZone(TimeSpan::Hours(flight.from));
        engine.clock.RunByHand(flight.won);
        for (int stage = 1; stage <= PkStage::Last; ++stage)
            Play(10, 5);
        PlayerPrefsPro::SaveImmediate();
        engine.clock.SetZone(TimeSpan::Hours(flight.to));
        Duel().Data = Duel().GetLocalModel();
        engine.clock.RunByHand(sunday.AddHours(12));
        EXPECT_EQ(Duel().IsCanOpen(), flight.mayPlayOnSunday) << flight.to;
    }
}

TEST_F(DuelTest, can_be_played_whatever_length_was_set_from_afar)
{
    // Taken literally, the first two lengths would end the duel as it opens, and the last would
    // put its end almost two million years ahead.
    for (const double minutes : {-1e12, 0.0, 1e12}) {
        const Registration slip =
            RemoteConfig::Double.Answer([minutes](const std::string&, double) { return minutes; });
        EXPECT_TRUE(Duel().PayStake());
        Duel().Open();
        EXPECT_EQ(Duel().Status(), PkGameStatus::Playing) << minutes;
        Duel().BalanceActivity();
    }
}

TEST_F(DuelTest, goes_on_after_a_start_that_has_not_heard_of_its_length_yet)
{
    {
        // The answer of 60 lasts as long as this block. After it the open duel has to rely on the
        // length it kept for itself.
        const Registration hour = RemoteConfig::Double.Answer([](const std::string&, double) { return 60.0; });
        EXPECT_TRUE(Duel().PayStake());
        Duel().Open();
    }
    EXPECT_EQ(Duel().Status(), PkGameStatus::Playing);

    PlayerPrefsPro::SaveImmediate();
    const std::string key = PkGameModel::PrefName(), saved = PlayerPrefsPro::GetString(key);
    // The pattern takes the comma along with the field, so that the rest can still be parsed.
    PlayerPrefsPro::SetString(key, std::regex_replace(saved, std::regex(R"("Minutes":60,)"), ""));
    Duel().Data = Duel().GetLocalModel();
    EXPECT_EQ(Duel().Status(), PkGameStatus::Playing) << "after an update: it was not saved before";
}

TEST_F(DuelTest, who_declines_is_invited_again_on_another_day)
{
    constexpr float UntilNoticed = 7;
    GameManager::PlayerData().BeginDays();
    Wait(UntilNoticed);
    // Set after the first wait, so that the beginning of the first day cannot clear it. It must
    // outlast the rest of that day and go on Thursday.
    Duel().Set(Duel().Data.IsHaveAutoOpenPanel, true);
    Wait(UntilNoticed);
    EXPECT_TRUE(Duel().Data.IsHaveAutoOpenPanel);
    engine.clock.RunByHand(Tuesday.AddDays(2));
    Wait(UntilNoticed);
    EXPECT_FALSE(Duel().Data.IsHaveAutoOpenPanel);
}

TEST_F(DuelTest, a_stake_without_a_duel_comes_back_once)
{
    const int before = Coins();
    Duel().PayStake();
    Duel().PayStake();
    EXPECT_EQ(Coins(), before - 100);
    Duel().ReturnStake();
    // A second return that paid again would leave the player 100 coins richer than before.
    Duel().ReturnStake();
    EXPECT_EQ(Coins(), before);
}

// Whoever seeks finds somebody, who plays until the time is up and never loses gloves.
TEST_F(DuelTest, a_rival_comes_and_plays_whatever_the_player_does)
{
    std::vector<int> scores;
    for (int duel = 0; duel < 4; ++duel) {
        Duel().PayStake();
        bool isFound = false;
        PkPairing::Find([&](bool is) { isFound = is; });
        for (int i = 0; i < 12 && !isFound; ++i) {
            // Both the date and the frames move on by about a second, in case the search depends
            // on either. Twelve rounds put a limit to it.
            engine.clock.RunByHand(DateTime::Now().AddSeconds(1));
            Wait(1.1f);
            PkPairing::RemoveListen(); // looks again
            PkPairing::AddListen();
        }
        EXPECT_TRUE(isFound) << "duel " << duel;
        EXPECT_FALSE(Duel().HasNoRival());
        Duel().Open();
        int last = 0;
        for (int i = 0; i < 4; ++i) {
            engine.clock.RunByHand(DateTime::Now().AddMinutes(5));
            PkPairing::RemoveListen();
            PkPairing::AddListen();
            Wait(0.1f);
            EXPECT_GE(Duel().Data.TargetPlayerPkData.ItemNum, last);
            last = Duel().Data.TargetPlayerPkData.ItemNum;
        }
        scores.push_back(last);
        Duel().BalanceActivity();
    }
    // A single rival may win nothing at all, so only the best of the four must have scored.
    EXPECT_GT(std::ranges::max(scores), 0);
}

TEST_F(DuelTest, an_answer_that_never_comes_costs_neither_this_duel_nor_the_next_its_rival)
{
    Replies::Get().SetMood("documents", Replies::Mood::Silent);
    Duel().PayStake();
    // Tells "no word yet" from "nobody found". With silent documents the search has to give up by
    // itself and answer false.
    std::optional<bool> isFound;
    PkPairing::Find([&](bool is) { isFound = is; });
    EXPECT_TRUE(WaitUntil([&] { return isFound.has_value(); }));
    EXPECT_FALSE(*isFound);
    Duel().Open();

    Replies::Get().SetMood("documents", Replies::Mood::Well);
    const auto draw = [this] {
        Duel().Data.PlayerPosNum = 0;
        PkPairing::SaveSelf(); // as after a won level
        Wait(0.1f);
        return Duel().Data.PlayerPosNum;
    };
    const int drawn = draw();
    EXPECT_GT(drawn, 0);
    // Places are paired, as 1 with 2. If a repeated request in the same duel drew 2 after 1, the
    // player's own first entry would become the rival.
    EXPECT_EQ(draw(), drawn) << "the player would meet himself";
    Duel().BalanceActivity();
    Duel().PayStake();
    EXPECT_GT(draw(), drawn);
}

TEST_F(DuelTest, what_a_rival_won_while_the_game_was_closed_counts)
{
    Duel().PayStake();
    Duel().Open();
    Duel().Data.PlayerPosNum = 1;
    Duel().Data.SelfPlayerPkData.ItemNum = 10;
    const std::string group = PkPairing::GroupPath(Duel().Data.GroupPath, Duel().Data.RecordVersionNew, 1);
    DocumentStore::Get().Set(PkPairing::PlayerPath(group, 2), PkGamePlayerData{"Marigold", 7, 99}.GetDict(), nullptr);
    // Sixteen minutes lie beyond the end of the duel, so HearLast has to fetch the final count: 99
    // gloves at place 2 against the player's 10.
    engine.clock.RunByHand(Tuesday.AddMinutes(16));
    bool isKnown = false;
    PkPairing::HearLast([&] { isKnown = true; });
    EXPECT_TRUE(WaitUntil([&] { return isKnown; }));
    EXPECT_EQ(Duel().OverStatus(), PkGameOverStatus::Lose);
}

TEST_F(DuelTest, who_was_away_for_long_sees_the_pot_although_the_line_is_slow)
{
    KeepMapQuiet();
    Duel().PayStake();
    Duel().Open();
    Duel().Data.PlayerPosNum = 1;
    // Both dates go back to Tuesday, so that the start five days later counts as a return after a
    // long absence.
    DateModel::Instance().Data.LastLoginDate = DateModel::Instance().Data.LastLoginDate_WelcomeBack = Tuesday;
    engine.clock.RunByHand(Tuesday.AddDays(5));
    Replies::Get().SetMood("documents", Replies::Mood::Silent);
    game.Start();
    // The class name is needed because DuelTest::Play(int, int) hides the Play that takes a
    // script.
    GameUnderTest::Play("until MapTopPanelManager; wait 4");
    if (!RewardManager::HasStage()) // on a busy machine it is known before the map rests
        GameUnderTest::Play("tap Level_Btn; until PlinketPanel");
    EXPECT_TRUE(WaitUntil(RewardManager::HasStage));
}

TEST_F(DuelTest, who_moves_up_reads_what_the_next_win_brings)
{
    Play(10, 5);
    GameManager::UI().ShowUIForm("PkGameStartPanel");
    GameUnderTest::Play("until PkGameStartPanel; wait 3");
    const UIForm* panel = GameManager::UI().GetUIForm("PkGameStartPanel");
    EXPECT_EQ(panel->FindBelow("CanGetCoinNumText")->Get<Text>()->GetText(), "Win: 400 coins");
}

TEST_F(DuelTest, who_starts_after_midnight_reads_what_the_new_day_brings)
{
    const DateTime saturday(2026, 5, 9, 23, 50);
    engine.clock.RunByHand(saturday);
    Play(10, 5);
    GameUnderTest::Play("open PkGameStartPanel; until StartBtn; wait 1");
    // The panel was opened at 23:50 for the second stage and its pot of 400. At 00:10 the first
    // stage applies again, with two stakes of 100.
    engine.clock.RunByHand(saturday.AddMinutes(20));
    GameUnderTest::Play("tap StartBtn; wait 0.5");
    const UIForm* panel = GameManager::UI().GetUIForm("PkGameStartPanel");
    EXPECT_EQ(panel->FindBelow("CanGetCoinNumText")->Get<Text>()->GetText(), "Win: 200 coins");
}

TEST_F(DuelTest, a_tap_for_the_next_level_pays_no_stake_when_the_duel_has_just_come_up)
{
    Duel().Data.IfOpenFirstGuide = true;
    const int before = Coins();
    GameManager::UI().ShowUIForm("PkGameStartPanel", nullptr, nullptr, true);
    // Single frames let the first tap land just as the panel appears. The limit ends the loop if
    // it never does.
    for (int frame = 0; frame < 10000 && !GameManager::UI().IsShown("PkGameStartPanel"); ++frame)
        engine.Frame(0.3f); // a slow phone
    GameUnderTest::Play("tap PreeStartBtn; wait 0.4");
    EXPECT_EQ(Coins(), before);
    GameUnderTest::Play("wait 0.3; tap PreeStartBtn; wait 0.4");
    EXPECT_LT(Coins(), before);
}

TEST_F(DuelTest, a_result_is_seen_and_two_taps_on_it_pay_for_no_other_duel)
{
    Duel().Data.IfOpenFirstGuide = true;
    Duel().PayStake();
    Duel().Open();
    Duel().MeetRival({"Marigold", 7, 5});
    const int before = Coins();
    GameUnderTest::Play("open PkGameFailPanel; until ContinueBtn; tap ContinueBtn; wait 0.5");
    EXPECT_TRUE(GameManager::UI().IsShown("PkGameFailPanel")) << "that tap was meant for the next level";
    // The second tap on ContinueBtn is accepted and leads to the next panel. The tap that hits
    // StartBtn as soon as that appears must not pay.
    GameUnderTest::Play("wait 0.5; tap ContinueBtn; until PkGameStartPanel; tap StartBtn; wait 0.4");
    EXPECT_EQ(Coins(), before);
}

TEST_F(DuelTest, whoever_taps_on_the_words_of_the_guide_pays_nothing)
{
    const int before = Coins();
    GameUnderTest::Play("open PkGameStartPanel; until GuideText; gone GuideText; tap PreeStartBtn; wait 0.4");
    EXPECT_EQ(Coins(), before);
    GameUnderTest::Play("wait 0.3; tap PreeStartBtn; wait 0.4");
    EXPECT_LT(Coins(), before);
}

TEST_F(DuelTest, begins_also_after_another_screen_has_ended_the_guide)
{
    Play(10, 5); // the guide also moves the player up
    // ObjectivePanel cuts the guide short after 0.3 seconds. The move to the second stage must
    // still be completed, or the buttons would stay away or the old pot would be shown.
    GameUnderTest::Play("open PkGameStartPanel; wait 0.3; open ObjectivePanel; wait 1; back; until BtnParent");
    const UIForm* panel = GameManager::UI().GetUIForm("PkGameStartPanel");
    EXPECT_EQ(panel->FindBelow("CanGetCoinNumText")->Get<Text>()->GetText(), "Win: 400 coins");
}

TEST_F(DuelTest, a_tap_hurries_what_comes_before_a_level)
{
    Duel().PayStake();
    Duel().Open();
    GameManager::UI().ShowUIForm("PkReadyGoPanel");
    GameUnderTest::Play("until PkReadyGoPanel");
    Finger::Tap({135, 240});
    Wait(0.8f);
    EXPECT_FALSE(GameManager::UI().IsShown("PkReadyGoPanel"));
    EXPECT_EQ(engine.clock.Scale(), 1);
}

TEST_F(DuelTest, no_banner_lies_on_the_scores_after_a_level)
{
    Duel().PayStake();
    Duel().Open();
    GameUnderTest::Play("open PkGameShowPkSorcePanel; until PkGameShowPkSorcePanel");
    EXPECT_TRUE(GameManager::Ads().IsBannerAdInHideStatus());
}

TEST_F(DuelTest, who_has_nothing_but_gloves_to_lose_is_asked_once)
{
    LevelContinueSimplifyDebugOverride::SetLocalOverride(LevelContinueSimplifyDebugOverride::LocalForceOn);
    LegacyRegistrar::SparesPopups = true;
    ClimbBeanstalkModel::Now().Lose(); // no roses either
    Duel().PayStake();
    Duel().Open();
    GameManager::UI().ShowUIForm("PlinketPanel");
    // The steps below need a running level, so the test stops here without one. Current() can be
    // null until the panel exists, hence the order of the conditions.
    ASSERT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
    GameUnderTest::Play("open GameSettingPanel; wait 1; tap Quit_Btn; tap PkGameQuitPanel/QuitBtn; wait 0.4");
    EXPECT_FALSE(GameManager::UI().HasUIForm("GameFailPanel")) << "one more tap for the first button is no answer";
    Wait(1);
    ResourceManager::Lateness = 1; // a slow phone
    // The quit is accepted, but GameFailPanel is slow to load. A tap on ContinuBtn in the meantime
    // must not take the answer back.
    GameUnderTest::Play("tap QuitBtn; wait 0.8; tap PkGameQuitPanel/ContinuBtn");
    EXPECT_TRUE(GameManager::UI().IsShown("PkGameQuitPanel")) << "the level would be played on";
    GameUnderTest::Play("until GameFailPanel; gone PkGameQuitPanel");
}

TEST_F(DuelTest, time_that_runs_out_behind_another_screen_is_told_after_it)
{
    KeepMapQuiet();
    Duel().PayStake();
    Duel().Open();
    game.Start();
    GameUnderTest::Play("until PkGameEntrance; wait 4");
    GameManager::UI().ShowUIForm("PkGameStartPanel");
    GameUnderTest::Play("until PkGameStartPanel; wait 1");
    // No rival was met and no gloves were won, so the result is a draw. The script closes nothing:
    // the panel has to come by itself.
    engine.clock.RunByHand(Tuesday.AddMinutes(20));
    GameUnderTest::Play("until PkGameDeucePanel");
}

TEST_F(DuelTest, the_map_calls_nobody_to_it_without_a_network)
{
    LegacyRegistrar::SparesPopups = true;
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide();
    game.Start();
    GameUnderTest::Play("until PkGameEntrance/RedPoint; offline; gone PkGameEntrance/RedPoint; online; "
                        "until PkGameEntrance/RedPoint");
}

TEST_F(DuelTest, a_result_interrupts_nobody_on_another_screen_or_before_a_prize)
{
    KeepMapQuiet();
    Duel().PayStake();
    Duel().Open();
    game.Start();
    GameUnderTest::Play("until PkGameEntrance; wait 4; tap ChangeBG_Btn; until ChangeImagePanel; wait 1");
    engine.clock.RunByHand(Tuesday.AddMinutes(20));
    Wait(3);
    EXPECT_FALSE(GameManager::UI().HasUIForm("PkGameDeucePanel"));
    // The prize comes up while ChangeImagePanel is still open, so hiding that panel leaves no free
    // moment on the map for the result to slip in.
    GameUnderTest::Play("prize 1 100; wait 2");
    GameManager::UI().HideUIForm("ChangeImagePanel");
    Wait(3);
    EXPECT_FALSE(GameManager::UI().HasUIForm("PkGameDeucePanel")) << "behind the prize";
    GameUnderTest::Play("back; until PkGameDeucePanel");
}

TEST_F(DuelTest, gloves_are_counted_on_from_where_they_stood)
{
    Duel().PayStake();
    Duel().Open();
    // The count runs from 0 to 10 and then from 10 to 20. The text is read as soon as the panel
    // appears, when it should still show the earlier number.
    for (const int gloves : {10, 20}) {
        Duel().Data.SelfPlayerPkData.ItemNum = gloves;
        GameManager::UI().ShowUIForm("PkGameShowPkSorcePanel");
        GameUnderTest::Play("until PkGameShowPkSorcePanel");
        const UIForm* panel = GameManager::UI().GetUIForm("PkGameShowPkSorcePanel");
        EXPECT_EQ(panel->FindBelow("SelfSorce_Text")->Get<Text>()->GetText(), std::to_string(gloves - 10));
        GameUnderTest::Play("gone PkGameShowPkSorcePanel");
    }
}

// Keeps the simulated world's documents in a map, so that reads and writes take effect at once and
// no reply has to be awaited.
class Memory : public Documents {
public:
    Fields Read(const std::string& path) override
    {
        const auto found = all.find(path);
        // An empty Fields means that there is no such document, which is not the same as a
        // document without fields.
        return found == all.end() ? Fields() : found->second;
    }
    void Write(const std::string& path, const DocumentFields& fields) override { all[path] = fields; }
    void Delete(const std::string& path) override { all.erase(path); }

private:
    std::map<std::string, DocumentFields> all{{"Rivals/Installation", {{"Number", int64_t(7)}}}};
};

// The gloves that each of so many rivals has after a duel.
std::vector<int> GlovesOfRivals(Engine& engine, int stage, int count)
{
    Memory world;
    // Lets the neighbours act on one path at the clock's present time. A rival is therefore
    // visited twice, at the beginning and after the end of the duel.
    const auto bringUpToDate = [&](const std::string& path) {
        for (const auto& neighbour : LocalDocumentStore::Neighbours)
            neighbour.what(path, world);
    };
    const std::string group = PkPairing::GroupPath("PkGame", 1, stage);
    std::vector<int> gloves;
    // Duels begin 30 minutes apart and are read after 20, so within one call the clock never goes
    // back and no two duels overlap.
    for (DateTime begin = Tuesday; static_cast<int>(gloves.size()) < count; begin = begin.AddMinutes(30)) {
        engine.clock.RunByHand(begin);
        bringUpToDate(group);
        // A group without a document counts as 0, which gives the first player place 1. It is read
        // after the neighbours had their turn, so places they took are respected.
        const int position = FieldOf(world.Read(group).value_or(DocumentFields()), "PlayerTotalNum", 0) + 1;
        world.Merge(group, {{"PlayerTotalNum", position}});
        world.Write(PkPairing::PlayerPath(group, position), PkGamePlayerData().GetDict());
        const std::string rival = PkPairing::PlayerPath(group, PkPairing::PartnerOf(position));
        bringUpToDate(rival);
        engine.clock.RunByHand(begin.AddMinutes(20));
        bringUpToDate(rival);
        // value() throws if no rival came, so a missing one cannot pass for a rival with 0 gloves.
        gloves.push_back(PkGamePlayerData::Read(world.Read(rival).value()).ItemNum);
    }
    return gloves;
}

TEST_F(DuelTest, who_plays_better_wins_more_and_each_stage_is_harder)
{
    struct {
        const char* name;
        float seconds; // for a level
        float skill;
        std::array<int, PkStage::Last> won; // of a hundred duels, by stage
    } const players[] = {{"light", 218, 0.70f, {54, 39, 27, 14}},
                         {"steady", 166, 0.78f, {85, 73, 56, 35}},
                         {"keen", 112, 0.84f, {98, 96, 93, 84}}};
    // With 1000 duels, chance alone moves a share near 50 percent by about 1.6 points, so a
    // difference above 6 points to a real change in difficulty.
    constexpr int Duels = 1000, Tolerance = 6;
    // The fixed seed makes the results repeatable. Players and stages draw from it in turn, so
    // another order of the loops or rows shifts the numbers slightly.
    Random luck(5);
    for (int stage = 1; stage <= PkStage::Last; ++stage) {
        const std::vector<int> rivals = GlovesOfRivals(engine, stage, Duels);
        for (const auto& player : players) {
            int won = 0;
            for (const int rival : rivals) {
                int gloves = 0, losses = 0;
                const auto level = [&] { return player.seconds * luck.Range(0.75f, 1.25f); };
                // A level counts if it ends within the 900 seconds of a duel. At 218 seconds on
                // average the light player finishes about four, the keen one at 112 about eight.
                for (float time = level(); time <= 15 * 60; time += level()) {
                    const bool isWon = luck.Chance(player.skill);
                    gloves += isWon ? PkStage::Gloves(losses) : 0;
                    losses = isWon ? 0 : losses + 1;
                }
                // An equal number of gloves is a draw and does not count as won.
                won += gloves > rival;
            }
            EXPECT_NEAR(100.0 * won / Duels, player.won.at(static_cast<size_t>(stage - 1)), Tolerance)
                << player.name << " at stage " << stage;
        }
    }
}

TEST_F(DuelTest, a_damaged_save_names_no_stage_that_there_is_not)
{
    PlayerPrefsPro::SetModel(PkGameModel::PrefName(), PkGameModelData{.CurRankNum = 70, .LastRankNum = 0});
    // The limits apply on reading: 70 is cut down to the last stage and 0 is raised to the first.
    EXPECT_EQ(Duel().GetLocalModel().CurRankNum, PkStage::Last);
    EXPECT_EQ(Duel().GetLocalModel().LastRankNum, 1);
}

TEST_F(DuelTest, gloves_depend_on_the_tries_and_the_rival_comments_on_the_lead)
{
    Duel().PayStake();
    Duel().Open();
    Duel().MeetRival({"Marigold", 7, 12});
    int gloves = 0;
    // Loses that often, then wins. Win hands back through its argument what this level brought,
    // not the total.
    const auto winAfter = [&](int losses) {
        for (int i = 0; i < losses; ++i)
            Duel().Lose();
        Duel().Win(gloves);
        return gloves;
    };
    EXPECT_EQ(winAfter(1), 5);
    EXPECT_EQ(Duel().IsShowGameOverGuideText(gloves), 5) << "still behind";
    EXPECT_EQ(winAfter(3), 2);
    EXPECT_EQ(Duel().IsShowGameOverGuideText(gloves), 0) << "not the same twice";
    // The full 10 despite the earlier losses, because each win clears the count of tries. The
    // total goes from 5 + 2 = 7 to 17 and so passes the rival's 12.
    EXPECT_EQ(winAfter(0), 10);
    EXPECT_EQ(Duel().IsShowGameOverGuideText(gloves), 4) << "overtaken";
}

} // namespace
