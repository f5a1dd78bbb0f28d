/*
 * Plays the league from the first win to the paid prize, partly through the model's rules and
 * partly through the running game and its screens. Wins go into PersonRankModel, PersonRankSync
 * exchanges them with the document store, and a short wait lets the answer arrive before anything
 * is checked. Time moves when a test sets or advances the engine's clock, which decides which term
 * is running and whether it is over. The model, player data and document store are reached through
 * static access, so a test's steps build on each other. The last test builds its own engines on
 * copied save folders.
 */
#include "engine/device/Device.h"
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/NotificationComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/events/competitions/league/MedalBonus.h"
#include "game/events/competitions/league/PersonRankBoard.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/events/competitions/league/PersonRankSync.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/level/model/PlinketPanelData.h"
#include "game/level/won/WinBooking.h"
#include "game/resources/ResourceManager.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "services/Replies.h"
#include "services/notifications/LocalNotifications.h"
#include "tests/GameUnderTest.h"

#include <algorithm>
#include <array>
#include <set>
#include <vector>

namespace {

const DateTime Monday{2026, 12, 14, 16}; // an hour after term 324 has begun

class LeagueTest : public GameUnderTest {
protected:
    LeagueTest()
    {
        engine.clock.RunByHand(Monday);
        GameManager::PlayerData().SetNowLevel(30);
    }
    static PersonRankModel& League() { return PersonRankModel::Now(); }

    // The win is booked in the model before the sync sends it, and the wait gives the store time
    // to answer. Without the wait a check would still see the state before the answer.
    void Win(int levels = 1)
    {
        for (int i = 0; i < levels; ++i) {
            League().GameWin();
            PersonRankSync::SyncData();
            Wait(0.1f);
        }
    }
    void Read()
    {
        PersonRankSync::GetPersonRankDataFromServer();
        Wait(0.1f);
    }
    void WinLevel() // as it is played, and not by the rules alone
    {
        PlinketPanelData level;
        level.LevelNum = GameManager::PlayerData().NowLevel();
        WinBooking::Book(level);
        Wait(0.1f);
    }
    // The win comes before the game starts, so the player already holds a seat when the map
    // appears.
    void StartAsMember() // who knows the league, has won there, and meets nothing else on the map
    {
        KeepMapQuiet();
        League().Set(League().Data.HasShownWelcome, true);
        Win();
        game.Start();
    }
    static int Coins() { return GameManager::PlayerData().GetItemNum(TotalItemData::Coin); }
};

TEST(LeagueTermTest, terms_follow_each_other_on_mondays_and_fridays)
{
    const auto number = [](const DateTime& now) { return PersonRankTerm::At(now).number; };
    EXPECT_EQ(number({2023, 11, 13, 3}), 1);
    // The change is at 15:00 sharp, and that moment already belongs to the new term.
    EXPECT_EQ(number({2023, 11, 13, 15}), 2);
    EXPECT_EQ(number({2023, 11, 17, 15}), 3);
    const PersonRankTerm term = PersonRankTerm::At({2026, 12, 18, 12});
    // Two terms fill a week: Monday 14 December 2026 is 161 weeks after term 2 began, and 2 + 322
    // = 324. At noon on Friday the old term still has three hours to run.
    EXPECT_EQ(term.number, 324);
    EXPECT_EQ(term.StartTime, DateTime(2026, 12, 14, 15));
    EXPECT_EQ(term.EndTime, DateTime(2026, 12, 18, 15));
    // Dates before the first term are held at 1, so no zero or negative number gets into a path.
    EXPECT_EQ(number({2001, 1, 1}), 1) << "a clock that is wrong";
}

TEST(LeagueSeatTest, fifty_make_a_group)
{
    // Positions, groups and seats count from 1: position 50 is the last seat of group 1, and 51
    // the first of group 2.
    EXPECT_EQ(PersonRankSeat::AtPosition(12, 50).SerialNumber(), "0012_0001_50");
    EXPECT_EQ(PersonRankSeat::AtPosition(12, 51).SerialNumber(), "0012_0002_01");
    EXPECT_EQ(PersonRankSeat::Of("0012_0002_01").GroupPath(PersonRankLevel::Gold),
              "PersonRank/00000012/Gold/Group00000002");
}

TEST_F(LeagueTest, wins_in_a_row_bring_more_and_a_loss_begins_anew)
{
    std::string medals;
    for (const bool isWon : {true, true, true, true, true, true, false, true}) {
        isWon ? League().GameWin() : League().GameLose();
        medals += std::to_string(League().Data.ScoreInGame) + " ";
    }
    // ScoreInGame holds the medals of the last game and not their sum. The fifth and sixth wins
    // both bring 10, the loss brings 0, and the next win starts at 1 again.
    EXPECT_EQ(medals, "1 2 4 6 10 10 0 1 ");
    EXPECT_EQ(League().TaskState(), PersonRankState::None) << "nobody has given the player a seat";
}

// Closed in the middle, and opened again after the end.
TEST_F(LeagueTest, a_term_fills_and_pays_by_the_last_place)
{
    Win(3);
    ASSERT_EQ(League().TaskState(), PersonRankState::Playing);
    const size_t atFirst = League().RankDatas().size();
    // The group starts partly filled, which leaves room for the list to grow to fifty below.
    EXPECT_GE(atFirst, 13u);
    EXPECT_LE(atFirst, 39u);

    std::map<std::string, int> scores;
    for (int hours = 0; hours < 90; hours += 9) {
        // Ten steps, one of them backwards, add up to 9 × 9 - 5 = 76 hours. That is Thursday at
        // 20:00, so the term is still running when the loop ends.
        engine.clock.Advance(TimeSpan::Hours(hours == 45 ? -5 : 9)); // somebody sets the clock back
        Read();
        for (const PersonRankData& row : League().RankDatas()) {
            // A seat seen for the first time is compared with 0. After that its score may stand
            // still but not fall, not even when the clock goes back.
            EXPECT_GE(row.Score, scores[row.SerialNum]) << row.Name;
            scores[row.SerialNum] = row.Score;
        }
    }
    EXPECT_EQ(scores.size(), 50u);
    std::set<std::string> names;
    for (const PersonRankData& row : League().RankDatas())
        names.insert(row.Name);
    EXPECT_EQ(names.size(), 50u);

    const int known = League().Rank();
    engine.clock.Advance(TimeSpan::Days(2));
    EXPECT_EQ(League().TaskState(), PersonRankState::Finished);
    Read();
    // The others go on winning until the term ends while the player is away, so the player's place
    // can get worse but not better.
    EXPECT_GE(League().Rank(), known);
    const auto before = League().RankDatas();
    // Results are fixed at the end of the term, so another twenty days must not move the place.
    engine.clock.Advance(TimeSpan::Days(20));
    Read();
    EXPECT_EQ(League().Rank(), std::ranges::find(before, true, &PersonRankData::IsSelf)->Rank) << "it is over";

    const int coins = Coins();
    // The prize is looked up before Settle, because settling gives up the seat from which the rank
    // is taken.
    const std::vector<ItemData> prize = League().RewardsOf(League().Rank());
    const auto result = League().Settle();
    ASSERT_TRUE(result);
    EXPECT_EQ(Coins(), coins + prize.front().num);
    // A second call returns nothing, which keeps a repeated claim from paying again.
    EXPECT_FALSE(League().Settle()) << "once";
    EXPECT_EQ(League().TaskState(), PersonRankState::None);
    EXPECT_EQ(League().EndTime(), PersonRankTerm::At(DateTime::Now()).EndTime);
}

TEST_F(LeagueTest, the_best_move_up)
{
    Win(100); // nobody plays like that
    EXPECT_EQ(League().Rank(), 1);
    engine.clock.Advance(TimeSpan::Days(4));
    Read();
    EXPECT_TRUE(League().Settle()->IsLevelUp);
    EXPECT_EQ(League().Data.RankLevel, PersonRankLevel::Silver);
}

TEST_F(LeagueTest, who_was_away_for_long_has_the_prize_all_the_same)
{
    Win(100);
    engine.clock.Advance(TimeSpan::Days(9));
    const int coins = Coins();
    // These steps run without a read beforehand, so settling has to work from what the model still
    // knows and what the store answers during the wait.
    for (const auto& [order, name, settle] : LegacyRegistrar::LongAbsence)
        settle();
    Wait(0.1f);
    EXPECT_GT(Coins(), coins);
    EXPECT_EQ(League().TaskState(), PersonRankState::None);
}

TEST_F(LeagueTest, a_prize_that_is_heard_of_after_the_arrival_is_seen_in_the_next_level)
{
    StartAsMember();
    Play("until MapTopPanelManager; wait 3");
    // Saturday, a day after the term ended, while the map is already open.
    engine.clock.RunByHand(Monday.AddDays(5));
    for (const auto& [order, name, settle] : LegacyRegistrar::LongAbsence)
        settle();
    Play("tap Level_Btn; until PlinketPanel");
    // The steps after a long absence ran while the game was on the map, so the reward has to wait
    // for the next level to get its stage.
    EXPECT_TRUE(WaitUntil(RewardManager::HasStage));
}

TEST_F(LeagueTest, whoever_is_not_answered_keeps_one_seat)
{
    // Without an answer there is no seat, yet the wins must not be lost.
    Replies::Get().SetMood("documents", Replies::Mood::Silent);
    Win(2);
    EXPECT_EQ(League().TaskState(), PersonRankState::None);
    Replies::Get().SetMood("documents", Replies::Mood::Well);
    Win();
    const std::string seat = League().Data.SerialNum;
    EXPECT_NE(seat, "");
    // Three wins in a row bring 1 + 2 + 4 = 7, so the two unanswered games are counted once the
    // store replies.
    EXPECT_EQ(League().Data.Score, 7);

    // The store has already given the seat away to this player. Asking again must find the same
    // one, or the player would stand in the list twice.
    League().Data.SerialNum = ""; // the game ended before it heard the answer
    Win();
    EXPECT_EQ(League().Data.SerialNum, seat);
    EXPECT_EQ(
        std::ranges::count(League().Data.RankDatas, GameManager::PlayerData().PlayerName(), &PersonRankData::Name), 1);
}

TEST_F(LeagueTest, whoever_hurries_past_the_welcome_takes_part_all_the_same)
{
    WinLevel();
    // The first level brings no medals because the welcome is still due. The second counts as a
    // first win and brings 1, so the run of wins did not start earlier either.
    EXPECT_EQ(League().Data.Score, 0) << "it would have come now";
    WinLevel();
    EXPECT_EQ(League().TaskState(), PersonRankState::Playing);
    EXPECT_EQ(League().Data.Score, 1);
}

TEST_F(LeagueTest, nobody_is_stuck_in_a_term_that_a_wrong_clock_has_led_to)
{
    // The win takes a seat in a term a year ahead. Back at the right time, that term would end
    // only after a year, so the player has to be moved to the one running now.
    engine.clock.RunByHand(Monday.AddDays(365));
    Win();
    engine.clock.RunByHand(Monday);
    WinLevel();
    WinLevel();
    EXPECT_EQ(League().TaskState(), PersonRankState::Playing);
    EXPECT_EQ(League().EndTime(), PersonRankTerm::At(Monday).EndTime);
}

TEST_F(LeagueTest, neighbours_stay_when_their_list_is_lost)
{
    Win();
    const size_t rows = League().RankDatas().size();
    // The whole group document goes, neighbours included. The next sync writes the player's row
    // into a new one, and the list must still have as many rows as before.
    DocumentStore::Get().Delete(PersonRankSeat::Of(League().Data.SerialNum).GroupPath(PersonRankLevel::Bronze),
                                nullptr);
    Win(4); // the player's row is written, and would be the only one
    EXPECT_EQ(League().RankDatas().size(), rows);
}

TEST_F(LeagueTest, ok_and_back_at_once_lead_to_the_prize)
{
    GameManager::PlayerData().SetRecordSetPlayerName();
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide(); // nobody leads the player home
    League().Set(League().Data.HasShownWelcome, true);
    Win();
    // Four days lead to Friday at 16:00, an hour after the term has ended, so the game opens with
    // a prize waiting.
    engine.clock.Advance(TimeSpan::Days(4));
    game.Start();
    // Back follows the tap with no wait between them, so both reach the menu together, and the
    // claim button must still appear.
    Play("until PersonRankMenu; wait 1; tap playButton; back; until ClaimBtn");
}

TEST_F(LeagueTest, a_screen_that_comes_over_the_prize_holds_nobody_up)
{
    GameManager::PlayerData().SetRecordSetPlayerName();
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide();
    League().Set(League().Data.HasShownWelcome, true);
    Win();
    engine.clock.Advance(TimeSpan::Days(4));
    game.Start();
    // The claim button is tapped while ObjectivePanel lies over it. Once that panel is hidden, the
    // flow has to go on to the welcome of the next term.
    Play("until PersonRankMenu; wait 1; tap playButton; until ClaimBtn; open ObjectivePanel; wait 1; tap ClaimBtn; "
         "wait 4");
    GameManager::UI().HideUIForm("ObjectivePanel");
    Play("until PersonRankWelcomeMenu");
}

TEST_F(LeagueTest, nobody_is_asked_for_a_name_over_the_prize)
{
    // Unlike in the two tests above, the player's name is not recorded as set, so the question for
    // it could still come up.
    PlayerBehaviorModel::Instance().RecordHelpFirstGuide();
    League().Set(League().Data.HasShownWelcome, true);
    Win();
    engine.clock.Advance(TimeSpan::Days(4));
    game.Start();
    Play("until PersonRankMenu; wait 0.7; tap playButton; until ClaimBtn; wait 1");
    EXPECT_FALSE(GameManager::UI().HasUIForm("PersonRankName"));
}

TEST_F(LeagueTest, whoever_leaves_the_list_is_not_led_there_for_a_name_again)
{
    StartAsMember();
    Play("until MapTopPanelManager; wait 1");
    const ArrivalStep& question = *ArrivalStep::Find(ProcessType::ShowPersonRankChangeName);
    // The step is checked before and after the visit, since a question that was not due at first
    // would make the second check pass for nothing.
    EXPECT_TRUE(question.isDue(ProcedureSkipType::GameToMap));
    Play("open PersonRankMenu; until PersonRankMenu; back; gone PersonRankMenu");
    EXPECT_FALSE(question.isDue(ProcedureSkipType::GameToMap));
}

TEST_F(LeagueTest, nobody_is_asked_for_a_name_who_has_left_the_list)
{
    StartAsMember();
    Play("until MapTopPanelManager; wait 1; open PersonRankMenu; until PersonRankMenu");
    // Slow loading keeps the name form in its opening state long enough for the list to be closed
    // under it.
    ResourceManager::Lateness = 1; // a slow phone
    EXPECT_TRUE(WaitUntil([] { return GameManager::UI().IsOpening("PersonRankName"); }));
    Play("tap closeButton; gone PersonRankMenu; wait 2");
    // Lateness is static, so it is put back before the test ends. An ASSERT above would return
    // early and skip this line.
    ResourceManager::Lateness = 0;
    EXPECT_FALSE(GameManager::UI().IsShown("PersonRankName"));
}

TEST_F(LeagueTest, the_bonus_does_not_stay_on_the_map_when_a_screen_has_covered_it)
{
    StartAsMember();
    Play("until tagTransform; open PersonRankMenu; until PersonRankMenu; back; gone PersonRankMenu; gone tagTransform");
}

TEST_F(LeagueTest, the_places_on_the_map_are_new_when_the_phone_has_slept)
{
    StartAsMember();
    Play("until MapTopPanelManager; wait 5");
    // A copy, because the list in the model is replaced while the game runs on.
    const auto evening = League().Data.RankDatas;
    engine.clock.Advance(TimeSpan::Hours(12));
    // Nothing is read by hand here: the game itself has to notice that twelve hours have passed
    // and fetch the list.
    Play("wait 1");
    EXPECT_GT(League().Data.RankDatas.size(), evening.size());
}

TEST_F(LeagueTest, a_new_name_is_in_the_list_at_once)
{
    StartAsMember();
    Play("until MapTopPanelManager; wait 1; open PersonRankMenu; until PersonRankName; wait 1");
    Play("type Wren; tap okButton; gone PersonRankName; wait 1");
    const UIForm* menu = GameManager::UI().GetUIForm("PersonRankMenu");
    EXPECT_EQ(menu->Find("cachedTransform/Body/Board/myRankPanel/Root/nameText")->Get<Text>()->GetText(), "Wren");
}

TEST_F(LeagueTest, a_name_may_be_as_short_as_names_are_in_its_language)
{
    StartAsMember();
    Play("until MapTopPanelManager; wait 1");
    // The first pair names its type so that the loop can deduce it for the others. These names
    // have only two or three code points, and some of those are vowel signs, so a minimum made for
    // longer names would refuse them.
    for (auto [language, name] : {std::pair{Language::Japanese, "陽菜"},
                                  {Language::Hindi, "राम"},
                                  {Language::Thai, "ปู"},
                                  {Language::Vietnamese, "Hà"}}) {
        GameManager::Localization().SetLanguage(language);
        Play("open PersonRankName; until PersonRankName; wait 1; type " + std::string(name) +
             "; tap okButton; gone PersonRankName");
    }
}

TEST_F(LeagueTest, nobody_meets_himself_and_no_face_comes_twice_before_all_were_dealt)
{
    Win();
    engine.clock.Advance(TimeSpan::Hours(12)); // all fifty are there
    const int own = GameManager::PlayerData().HeadPortrait();
    // The second choice differs from the first: 3 gives 4, and 9 gives 1. The faces must be dealt
    // anew when the player takes one that neighbours had.
    for (const int chosen : {own, own % 9 + 1}) {
        GameManager::PlayerData().SetHeadPortrait(chosen);
        Read();
        std::map<int, int> faces;
        for (const PersonRankData& row : League().RankDatas())
            ++faces[row.HeadId];
        EXPECT_EQ(faces[chosen], 1);
        EXPECT_EQ(faces.size(), 10u);
        // The player's face appears once, and the other 49 people share nine faces. That is about
        // 5.4 each, so 4 to 6 are allowed.
        for (const auto& [face, people] : faces)
            EXPECT_TRUE(face == chosen || (people >= 4 && people <= 6)) << people << " with face " << face;
    }
}

TEST_F(LeagueTest, from_the_second_win_on_the_player_sees_the_row_climb_whatever_comes_over_it)
{
    GameManager::PlayerData().SetRecordSetPlayerName();
    StartAsMember();
    Play("until MapTopPanelManager; wait 1; tap Level_Btn; until PlinketPanel; wait 3; cheat Win; until "
         "PersonRankWinPanel");
    const PersonRankPanel* row = engine.scene.Lasting().GetBelow<PersonRankBoard>()->OwnRow();
    const int place = PersonRankData::RankOfSelf(League().RankDatas());
    // The row starts at its old, lower place while the model already holds the new one. A larger
    // number is a worse place.
    EXPECT_GT(row->Place(), place);
    Play("wait 1.3; open DownloadFailPanel; wait 1");
    // The clock now stands at 6 December, before term 324 began, while the row is still covered.
    engine.clock.Advance(TimeSpan::Days(-8)); // the league had begun by a wrong clock, and is over
    Play("back; gone DownloadFailPanel; wait 0.1");
    // The row is fetched again because the board may have rebuilt it under the panel. It must show
    // the place reached before the clock changed.
    row = engine.scene.Lasting().GetBelow<PersonRankBoard>()->OwnRow();
    EXPECT_EQ(row->Place(), place);
}

TEST_F(LeagueTest, reminders_say_how_it_stands_when_they_come)
{
    GameManager::Notification().Init();
    // Losing the focus is what plans the reminders. The names are collected in the order of the
    // schedule, so the expected texts also check order and repeats.
    const auto planned = [] { // if the player leaves now
        std::string all;
        Device::Get().FocusChanged(false);
        for (const LocalNotification& reminder : LocalNotifications::Get().Scheduled())
            for (const std::string which : {"PersonRank_Start", "PersonRank_OnGoing", "Plinket_PersonRank_Finished"})
                if (reminder.body == GameManager::Localization().GetString("Notification." + which + "_Body"))
                    all += which + " ";
        return all;
    };
    EXPECT_EQ(planned(), "PersonRank_Start PersonRank_Start ") << "no prize waits for who has no place";
    Win();
    EXPECT_EQ(planned(), "PersonRank_OnGoing PersonRank_Start ") << "it ends on Friday at three";
    engine.clock.Advance(TimeSpan::Days(2));
    // On Wednesday the reminder to go on is no longer planned, and the one for the finished term
    // has taken its part.
    EXPECT_EQ(planned(), "PersonRank_Start Plinket_PersonRank_Finished ");
}

// They follow their own seeds, whoever the player is and however well it goes.
TEST_F(LeagueTest, rivals_do_not_care_how_the_player_does)
{
    const auto scoresOfOthers = [this] {
        engine.clock.RunByHand(Monday.AddDays(2));
        Read();
        std::map<std::string, int> scores;
        for (const PersonRankData& row : League().RankDatas())
            if (!row.IsSelf)
                scores[row.SerialNum + row.Name] = row.Score;
        // Seat and name together form the key, so the comparison also fails if other people sit in
        // the same seats.
        return scores;
    };
    // Both runs must start alike: the documents of the term and its group are deleted, the
    // installation gets the same number 7, and the clock returns to Monday. Abandon then frees the
    // player from the old seat, so that the first win asks for a new one.
    const auto begin = [this](int wins) {
        DocumentStore::Get().Transact(
            [](Documents& documents) {
                for (const char* path : {"PersonRank/00000324", "PersonRank/00000324/Bronze/Group00000001",
                                         "Rivals/PersonRank/00000324/Bronze/Group00000001"})
                    documents.Delete(path);
                documents.Write("Rivals/Installation", {{"Number", 7}});
            },
            nullptr);
        // The documents have to be gone before the first win, or the player would join the old
        // group.
        Wait(0.1f);
        engine.clock.RunByHand(Monday);
        League().Abandon();
        Win(wins);
    };
    begin(1);
    const auto withBeginner = scoresOfOthers();
    begin(40);
    EXPECT_EQ(scoresOfOthers(), withBeginner);
}

TEST_F(LeagueTest, a_broken_row_is_left_out_and_no_name_is_a_tag)
{
    Win();
    const std::string group = PersonRankSeat::Of(League().Data.SerialNum).GroupPath(PersonRankLevel::Bronze);
    const size_t rows = League().RankDatas().size();
    // One row has a text for its score, and the other is a number where fields are expected. Both
    // have to be skipped without losing the good rows.
    DocumentStore::Get().Merge(group, {{"50", DocumentFields{{"Name", "Kofi"}, {"Score", "many"}}}, {"49", 3}},
                               nullptr);
    Read();
    EXPECT_EQ(League().RankDatas().size(), rows);
    log.Said();
}

// A kill leaves what is on the disk at that moment, and the next game goes on from there.
TEST(KilledLeague, is_paid_exactly_once)
{
    namespace fs = std::filesystem;
    // The engine is declared before the game, so it is built first and destroyed last.
    struct Run {
        explicit Run(const fs::path& folder, const DateTime& now) : engine(GameUnderTest::OptionsFor(folder))
        {
            engine.clock.RunByHand(now);
            Step();
        }
        void Step()
        {
            // Twelve frames make 0.2 seconds of game time, enough for the store's answers to be
            // handled.
            for (int i = 0; i < 12; ++i)
                engine.Frame(1.0f / 60);
        }
        int Coins() const { return GameManager::PlayerData().GetItemNum(TotalItemData::Coin); }

        Engine engine;
        Game game;
    };
    const LogWitness log;
    const PassingFolder folder;
    const fs::path saves = fs::path(folder.path) / "saves";
    fs::create_directories(saves);
    std::vector<fs::path> killed;
    // Copies are named by their count, 0 to 3, and lie beside the saves folder, so no copy
    // contains another.
    const auto kill = [&] {
        killed.push_back(fs::path(folder.path) / std::to_string(killed.size()));
        fs::copy(saves, killed.back(), fs::copy_options::recursive);
    };

    const DateTime end = PersonRankTerm::At(Monday).EndTime;
    int coins = 0;
    {
        Run run(saves, Monday);
        GameManager::PlayerData().SetNowLevel(30);
        PersonRankModel::Now().GameWin();
        PersonRankSync::SyncData();
        run.Step();
        kill();
        // The end itself already belongs to the next term, so this one is over at exactly this
        // time.
        run.engine.clock.RunByHand(end);
        PersonRankSync::GetPersonRankDataFromServer();
        run.Step();
        kill();
        // The expected sum is taken before Settle: the coins so far plus the first item of the
        // prize.
        coins = run.Coins() + PersonRankModel::Now().RewardsOf(PersonRankModel::Now().Rank()).front().num;
        PersonRankModel::Now().Settle();
        // Copied before another frame runs, to catch a state in which the payment and the cleared
        // seat might not have been saved together.
        kill();
        run.Step();
        kill();
    }
    for (const fs::path& left : killed) {
        Run run(left, end.AddDays(1));
        PersonRankSync::GetPersonRankDataFromServer();
        run.Step();
        // The first two copies still have to be paid here, and the last two may already have been.
        // All four must end with the same coins and no open term.
        PersonRankModel::Now().Settle();
        EXPECT_EQ(run.Coins(), coins) << left;
        EXPECT_EQ(PersonRankModel::Now().TaskState(), PersonRankState::None);
    }
}

} // namespace
