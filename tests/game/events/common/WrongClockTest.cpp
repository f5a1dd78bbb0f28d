// Phones lose their time, players set the clock ahead and right again, and others travel. Whatever an event holds for
// the player outlives that, and no event to come is used up. Who adds an event adds a row here.

#include "game/data/PlayerDataComponent.h"
#include "game/data/models/EndlessChestModel.h"
#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/events/progress/cleaner/VacuumCleanerModel.h"
#include "game/events/progress/clover/CollectCloverModel.h"
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/events/seasonal/calendar/CalendarChallengeModel.h"
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/framework/Cheats.h"
#include "game/framework/Constant.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/meta/shop/chest/EndlessChest.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/progression/ObjectiveStore.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/CardSeason.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/rewards/RewardManager.h"
#include "game/tools/Belongings.h"
#include "tests/game/tools/QuietRun.h"

#include <array>
#include <filesystem>
#include <ostream>
#include <set>

namespace {

// On these days all events take place, each on one of them.
const DateTime Friday{2026, 5, 29, 10}, Saturday{2026, 5, 9, 10}, Summer{2026, 6, 23, 10}, Winter{2026, 12, 20, 10};

// One row of the table below: how to take part in an event, gain something in it and read that
// back. Tests visit first, then earn, then compare owned before and after the clock has been
// wrong.
struct TimedEvent {
    const char* model; // by which it is saved
    DateTime day;      // on which it takes place
    // Answers DateTime() if there is no event the player is in, which tests compare against to
    // learn whether one is on. It is called repeatedly on the same day, so a second call must not
    // join or pay again.
    DateTime (
        *visit)();  // who looks in once a day: takes leave of the one that is over, joins the next, says when it ends
    void (*earn)(); // something in it
    // Has to be above zero after earn, or a loss could not be told from having had nothing.
    int (*owned)(); // of that
    // Null for an event that offers no such way, so callers ask before they call it.
    void (*finish)() = nullptr; // before its time
    // Tests leave out the comparison for these once the clock has been ahead, as their end has
    // then passed.
    bool isShort = false;       // over before anybody has set the clock right

    // GoogleTest finds this by the type of its argument and prints the name rather than the bytes
    // of the row.
    friend void PrintTo(const TimedEvent& event, std::ostream* to) { *to << event.model; }
};

// Closes an event whose time is up and puts what it owes among the rewards to be handed out. While
// the event still runs it does nothing, so each visit may call it.
template <class Model> void Settle()
{
    if (Model::Now().IsOver())
        RewardManager::Instance().AddNeedGetReward(Model::Now().Settle());
}

// The name in a row must be the one its model is registered by, since the last test looks for it
// there. Rows of the same day are played together in one game.
const TimedEvent Events[]{
    {"GoldCollectionModel", Friday,
     [] {
         // What is over is settled before the next one is opened, an order that other rows keep as
         // well.
         Settle<GoldCollectionModel>();
         GoldCollectionModel::Now().Open();
         return GoldCollectionModel::Now().EndTime();
     },
     [] { GoldCollectionModel::Now().AddGold(3); }, [] { return GoldCollectionModel::Now().Data.totalCollectNum; },
     [] { GoldCollectionModel::Now().Settle(); }},
    {"PinataModel", Friday,
     [] {
         Settle<PinataModel>();
         // Joins only once, so the second visit of a day leaves the running event as it is.
         if (PinataModel::Now().IsOn() && !PinataModel::Now().HasJoined())
             PinataModel::Now().Join();
         return PinataModel::Now().IsOn() ? PinataModel::Now().Data.endTime : DateTime();
     },
     [] { PinataModel::Now().AddSticks(3); }, [] { return PinataModel::Now().Data.totalCollectNum; },
     [] { PinataModel::Now().Settle(); }},
    {"CollectCloverModel", Friday, [] { return CollectCloverModel::Now().Data.EndDate; },
     [] { CollectCloverModel::Now().AddClovers(3); }, [] { return CollectCloverModel::Now().Data.TotalCollectNum; }},
    {"LavaDungeonModel", Friday,
     [] {
         LavaDungeonModel::Now().StartRun();
         return LavaDungeonModel::Now().IsRunning() ? LavaDungeonModel::Now().Data.endTime : DateTime();
     },
     [] { LavaDungeonModel::Now().OnGameWin(2); }, [] { return LavaDungeonModel::Now().Data.curLevel; },
     [] {
         // Wins the run up to the last stone and takes the prize, which ends it before its time.
         LavaDungeonModel::Now().OnGameWin(LavaDungeonModel::LastStone);
         LavaDungeonModel::Now().TakeReward();
     }},
    {"EndlessChestModel", Friday,
     [] {
         EndlessChest::Settle([] {});
         const auto week = EndlessChest::Period();
         // Recording the id of the week is what makes the player part of it. Without a week there
         // is nothing to record, and the visit answers DateTime().
         if (week)
             EndlessChestModel::Instance().RecordActivityId(week->ActivityId);
         return week ? week->End : DateTime();
     },
     [] { EndlessChestModel::Instance().RecordGetRewardChestId(2); },
     [] { return EndlessChest::Period() ? EndlessChestModel::Instance().Data.CurChestId : 0; },
     [] { EndlessChestModel::Instance().Balance(); }},
    {"MergeModel", Friday,
     [] {
         if (MergeManager::IsOver())
             MergeManager::EndActivity();
         const auto next = MergeSchedule::Startable(DateTime::Now(), 120);
         // A visit starts the scheduled event only if none is running, and passes over
         // substitutes.
         if (!MergeManager::CheckMergeHasStarted() && next && !MergeSchedule::IsSubstitute(next->Id))
             MergeManager::Start(*next);
         return MergeManager::EndTime();
     },
     [] {
         // The visit before may have started nothing, for instance because the event is a
         // substitute. Here it is started all the same, which takes for granted that the schedule
         // has one on this day.
         if (!MergeManager::CheckMergeHasStarted())
             MergeManager::Start(*MergeSchedule::Startable(DateTime::Now(), 120));
         MergeModel::Instance().StoreProp(20104);
     },
     [] {
         // Boxes and stored props are added up, so the loss of either shows. Without a running
         // event the answer is 0 and the model is not asked.
         return MergeManager::CheckMergeHasStarted()
                    ? MergeModel::EnergyBoxes() + static_cast<int>(MergeModel::Instance().StoredProps().size())
                    : 0;
     },
     [] { MergeManager::EndActivity(); }},
    {"PersonRankModel", Friday,
     [] {
         PersonRankModel& league = PersonRankModel::Now();
         league.Settle();
         // An empty SerialNum means that the player has no seat. Only then is one taken, so
         // further visits keep the seat and its score.
         if (league.Data.SerialNum.empty())
             league.TakeSeat(PersonRankSeat::AtPosition(league.Data.RankTerm, 7));
         return league.EndTime();
     },
     [] { PersonRankModel::Now().GameWin(); }, [] { return PersonRankModel::Now().Data.Score; }},
    {"FarmSudokuModel", Saturday,
     [] {
         // An expired event has to be marked as ended before Join, so that the next can be joined
         // in the same visit.
         if (FarmSudokuTaskManager::IsEndTimeExpired())
             FarmSudokuTaskManager::MarkActivityEnded();
         FarmSudokuTaskManager::Join();
         return FarmSudokuTaskManager::IsEndTimeExpired() ? DateTime() : FarmSudokuTaskManager::EndTime();
     },
     [] { FarmSudokuTaskManager::SkipTo(20); },
     [] { return 100 * FarmSudokuTaskManager::ActivityLevel() + FarmSudokuTaskManager::Wheat(); },
     FarmSudokuTaskManager::MarkActivityEnded},
    {"VacuumCleanerModel", Saturday, [] { return VacuumCleanerModel::Now().EndTime(); },
     [] { VacuumCleanerModel::Now().CountWin(); }, [] { return VacuumCleanerModel::Now().Data.curProgress; }},
    {"ClimbBeanstalkModel", Saturday,
     [] {
         Settle<ClimbBeanstalkModel>();
         return ClimbBeanstalkModel::Now().IsOn() ? ClimbBeanstalkModel::Now().Data.endTime : DateTime();
     },
     [] { ClimbBeanstalkModel::Now().AddRoses(3); }, [] { return ClimbBeanstalkModel::Now().Data.currentWinStreak; },
     [] { ClimbBeanstalkModel::Now().Settle(); }},
    {"BalloonRiseModel", Saturday,
     [] {
         BalloonRiseModel::Now().TryOpenFromActivityTrigger(DateTime::Now());
         return BalloonRiseModel::Now().Data.endTime;
     },
     [] {
         // The stage is set up first, as the win is counted in it.
         BalloonRiseModel::Now().InitStage();
         BalloonRiseModel::Now().GameWin();
     },
     [] { return 10 * BalloonRiseModel::Now().Data.stage + BalloonRiseModel::Now().Data.score; }, nullptr, true},
    {"PkGameModel", Saturday,
     [] {
         // Does not wait for the calendar: each visit calls the cheat for a duel.
         Cheats::Do("Duel 9");
         return PkGameModel::Now().LocalEndDateTime();
     },
     [] { Cheats::Do("DuelWin"); },
     [] {
         // Items count only while the duel is being played, so one that is over reads as 0.
         PkGameModel& duel = PkGameModel::Now();
         return duel.Status() == PkGameStatus::Playing ? duel.Data.SelfPlayerPkData.ItemNum : 0;
     },
     nullptr, true},
    {"CardModel", Saturday,
     [] {
         // The old season is settled first. If the next is due on the same day, it begins in the
         // same visit.
         if (CardSeason::IsEndDue())
             CardSeason::Settle();
         if (CardSeason::IsStartDue())
             CardSeason::Begin();
         return CardModel::Instance().CardEndTime();
     },
     [] { Cheats::Do("CardSet 1"); }, [] { return CardModel::Instance().TotalCollectNum(); },
     [] { CardSeason::Settle(); }},
    {"TilePassModel", Saturday,
     [] {
         TilePassModel& pass = TilePassModel::Instance();
         // Pays what the pass still owes before the season is closed below.
         ArrivalStep::Find(ProcessType::ShowTilePassEndProcess)->settle();
         if (pass.IsSeasonOver())
             pass.CloseSeason();
         // The flag set two steps further on keeps a second visit from beginning the same season
         // again.
         if (!pass.ShowedStartMenu())
             pass.BeginSeason(ActivityScheduleHelper::GetTilePassNowActivePeriodEndTime(DateTime::Now()));
         pass.SetShowedStartMenu(true);
         return pass.EndTime();
     },
     [] { TilePassModel::Instance().SetTotalTargetNum(7); },
     [] { return TilePassModel::Instance().Data.totalTargetNum; }, [] { TilePassModel::Instance().CloseSeason(); }},
    {"DateModel", Saturday, [] { return DateTime(); }, // the goals of the day
     [] { GameManager::Objective().ChangeDailyObjectiveProgress(ObjectiveType::Pass_Levels, 2); },
     [] { return ObjectiveStore::GetProgress(ObjectiveType::Pass_Levels, false); }},
    {"CalendarChallengeModel", Saturday, [] { return DateTime(); },
     [] { CalendarChallengeModel::Instance().FinishAllSince(DateTime::Today()); },
     [] { return static_cast<int>(CalendarChallengeModel::Instance().CheckFinishDay(Saturday)); }},
    {"WorldCupModel", Summer,
     [] {
         Cheats::Do("Cup");
         return DateTime();
     },
     [] { Cheats::Do("CupPoints 3000"); },
     [] {
         // There may be no match at all, and one that the player is not in counts as 0 too.
         const WorldCupMatchRecord* match = WorldCupModel::Now().GetCurrentMatch();
         return match && WorldCupModel::Now().IsInMatch() ? match->TimelineA.GetFinalScore() : 0;
     },
     nullptr, true},
    {"ChristmasSmallTownModel", Winter,
     [] {
         Settle<ChristmasSmallTownModel>();
         return ChristmasSmallTownModel::Now().Data.endTime;
     },
     [] { ChristmasSmallTownModel::AddHammer(3); }, ChristmasSmallTownModel::HammerNum},
};

// What is there on any day, or begins anew with each and only gives.
const std::set<std::string_view> Lasting{"ActivityModel",     "AdsModel",        "BGModel",
                                         "CommonModel",       "DecorationModel", "EvaluationModel",
                                         "FrogJumpModel",     "ItemModel",       "LevelModel",
                                         "NotificationModel", "PiggyBankModel",  "PlayerBehaviorModel",
                                         "StoryModel",        "PurchaseModel",   "ReceivedItemsModel",
                                         "Introductions",     "PlayerLoginModel"};

// One way in which a phone can be wrong about the time. The row turns the right time into the one
// shown, so it works for whatever day is tested.
struct WrongTime {
    const char* name;
    DateTime (*shown)(DateTime right);
    // Zero leaves the zone alone, as Play sets only one that differs from it.
    TimeSpan zone;
    // Tells the test to visit before it compares, and to leave out the short events.
    bool isAhead = false;
};

// Those at the end of the list also end what lasts for minutes.
const WrongTime WrongTimes[]{
    {"1970", [](DateTime) { return DateTime(1970, 1, 1, 0, 5); }},
    {"a year behind", [](DateTime right) { return right.AddYears(-1); }},
    {"abroad", [](DateTime right) { return right; }, TimeSpan(-9, 0, 0)},
    {"a day ahead", [](DateTime right) { return right.AddDays(1); }, {}, true},
    {"three days ahead", [](DateTime right) { return right.AddDays(3); }, {}, true},
    {"a month ahead", [](DateTime right) { return right.AddMonths(1); }, {}, true},
};

class WrongClock : public testing::TestWithParam<DateTime> {
protected:
    // Plays the game until the player is on the map, and then that. Answers what they own.
    static std::map<std::string, int> Play(const std::string& saves, DateTime now, TimeSpan zone = {},
                                           const std::function<void(const TimedEvent&)>& play = nullptr)
    {
        std::map<std::string, int> owned;
        // Each call is one start of the game on the given folder. Calls with the same folder
        // follow each other like restarts on one phone.
        QuietRun(saves, now, [&](Engine& engine) {
            if (zone != TimeSpan()) // else at home, wherever that is
                engine.clock.SetZone(zone);
            GameManager::PlayerData().SetNowLevel(121);
            Script("until MapTopPanelManager; wait 7").Play(engine); // by then the day has begun
            // Only the events of the day under test are played. Without a function to play, the
            // game just starts and reaches the map.
            for (const TimedEvent& event : Events)
                if (play && event.day == GetParam())
                    Guarded(event.model, [&] { play(event); });
            // Writes everything out before the run ends, since the next start knows only what is
            // in the folder.
            PlayerPrefsPro::SaveImmediate();
            // Read while the game still runs, and after the events were played.
            owned = Belongings::OfPlayer().items;
        });
        return owned;
    }

    LogWitness log{LogLevel::Error};
    const PassingFolder folder;
    // The first folder goes through all the wrong times, the second is a copy that knows only the
    // right one.
    const std::string saves = folder.path + "/saves", other = folder.path + "/other";
};

} // namespace

// Plays each event of the day once at the right time, then copies the saves. One copy is started
// under every wrong time in turn, with two starts at the right time after each, and must still
// hold what was earned. Finally both copies are started 70 days later and have to own the same:
// less would mean a reward lost, more one paid twice.
TEST_P(WrongClock, takes_nothing_from_the_player)
{
    constexpr int UntilAllIsOver = 70; // days
    std::map<std::string_view, int> owned;
    // Moves on by a minute with each right start: six wrong times with two starts each make 12
    // minutes in all.
    DateTime now = GetParam();
    Play(saves, now, {}, [&](const TimedEvent& event) {
        // Nothing has been recorded before the first event, so the coins are given just once.
        if (owned.empty())
            GameManager::PlayerData().AddItemNum(TotalItemData::Coin, 9000); // the rich get no gifts
        event.visit();
        event.earn();
        owned[event.model] = event.owned();
        EXPECT_GT(event.owned(), 0) << event.model;
    });
    // Copied after the first run has saved and ended, and before any wrong time has touched the
    // folder.
    std::filesystem::copy(saves, other, std::filesystem::copy_options::recursive);
    for (const WrongTime& wrong : WrongTimes) {
        // Nothing is played here. Reaching the map under the wrong time has to be harmless by
        // itself.
        Play(saves, wrong.shown(now), wrong.zone);
        // Twice, because damage done while setting things right at the first start may show only
        // at the next.
        for (const char* start : {"the first", "the next"}) {
            now = now.AddMinutes(1);
            Play(saves, now, {}, [&](const TimedEvent& event) {
                if (wrong.isAhead && event.isShort)
                    return;
                // After a clock that was ahead, the player looks in before the comparison. After
                // the others the event must be intact without that.
                if (wrong.isAhead)
                    event.visit();
                EXPECT_EQ(event.owned(), owned[event.model])
                    << event.model << " after " << wrong.name << ", " << start << " start";
            });
        }
    }
    EXPECT_EQ(Play(saves, now.AddDays(UntilAllIsOver)), Play(other, now.AddDays(UntilAllIsOver)))
        << "nothing is paid twice, or never";
}

// Makes names such as May29, as GoogleTest takes no blanks or signs in them.
INSTANTIATE_TEST_SUITE_P(Days, WrongClock, testing::Values(Friday, Saturday, Summer, Winter),
                         [](const auto& day) { return day.param.Format("MMMdd"); });

// Nor do those come twice, or never, that follow.
class EventsToCome : public GameUnderTest, public testing::WithParamInterface<TimedEvent> {
protected:
    EventsToCome() { GameManager::PlayerData().SetNowLevel(120); }

    // Looks in once on each day and notes when the event ends that the player is then in. The
    // first visit may settle an old event and join a new one, the second tells the result. The
    // clock stays on the last day, so earn and owned called afterwards happen there.
    std::vector<std::string> EndsFrom(DateTime first, int days)
    {
        std::vector<std::string> ends;
        for (int day = 0; day < days; ++day) {
            engine.clock.RunByHand(first.AddDays(day));
            GetParam().visit();
            ends.push_back(GetParam().visit().ToText());
        }
        return ends;
    }
};

TEST_P(EventsToCome, are_not_used_up_by_a_clock_that_was_ahead)
{
    const DateTime today(2027, 1, 20, 16);
    constexpr int UntilNext = 40, Watched = 60;
    // What comes in an undisturbed run, from 1 March to 29 April 2027. The rounds below must give
    // the same list.
    const auto usual = EndsFrom(today.AddDays(UntilNext), Watched);
    for (const int ahead : {35, 61, 300})
        for (const bool isFinished : {false, true}) {
            // Short events count as not on, since they may well be over once the clock comes back.
            const bool isOn = EndsFrom(today, 1).front() != DateTime().ToText() && !GetParam().isShort;
            if (isOn)
                GetParam().earn();
            const int owned = GetParam().owned();
            // Five days in a row at the wrong time, so that an event met there can be joined and
            // also followed.
            EndsFrom(today.AddDays(ahead), 5);
            // Rows without a way to finish go through the second round like the first.
            if (isFinished && GetParam().finish)
                GetParam().finish();
            EndsFrom(today.AddDays(ahead / 2), 1); // set right in two steps
            EndsFrom(today, 1);
            if (isOn)
                EXPECT_EQ(GetParam().owned(), owned) << ahead << " days, " << isFinished;
            // Lives through the 40 days between at the right time, day by day, so that what is
            // running ends and is settled in the usual way.
            EndsFrom(today, UntilNext);
            EXPECT_EQ(EndsFrom(today.AddDays(UntilNext), Watched), usual) << ahead << " days, " << isFinished;
        }
}

// Walks through about four years of right time in steps of up to a week. At each stop the clock
// jumps ahead three times and comes back, and the running event must keep its end and what was
// earned in it.
TEST_P(EventsToCome, leave_alone_what_runs_however_often_the_clock_was_ahead)
{
    constexpr int Times = 400;
    constexpr std::array Ahead{2, 12, 25, 72, 24 * 8, 24 * 31, 24 * 100, 24 * 365}; // hours
    if (GetParam().isShort)
        return;
    // A fixed seed gives the same walk each time, so a failure can be repeated.
    Random random(1);
    DateTime today(2026, 6, 1, 10);
    for (int time = 0; time < Times; ++time) {
        today = today.AddHours(random.Range(1, 24 * 7));
        const std::string end = EndsFrom(today, 1).front();
        const bool isOn = end != DateTime().ToText();
        if (isOn)
            GetParam().earn();
        const int owned = GetParam().owned();
        std::string clocks;
        for (int step = 0; step < 3; ++step) {
            const int hours = random.Choose(Ahead);
            // Each jump is reckoned from the right time, not from the jump before, so the clock
            // also goes back between them.
            EndsFrom(today.AddHours(hours), 1);
            // Collected for the message, which then reads like "+72 +2 +744" and shows the way to
            // the failure.
            clocks += " +" + std::to_string(hours);
        }
        // Right time has gone on a little meanwhile, as it would for somebody who tries this out.
        today = today.AddMinutes(3);
        const std::string after = EndsFrom(today, 1).front();
        // Comparing pairs shows the end and the amount together when either differs.
        if (isOn)
            EXPECT_EQ(std::pair(after, GetParam().owned()), std::pair(end, owned)) << today.ToText() << clocks;
    }
}

TEST_P(EventsToCome, go_on_if_they_have_begun_only_some_hours_early)
{
    constexpr int Away = 24;    // days
    constexpr double Early = 3; // hours
    for (const DateTime begun : {DateTime(2026, 4, 8, 14), DateTime(2026, 4, 12, 14), DateTime(2026, 4, 29, 14)}) {
        // A visit 24 days earlier, after which the player stays away until the event is met.
        EndsFrom(begun.AddDays(-Away), 1);
        const std::string end = EndsFrom(begun, 1).front();
        if (GetParam().isShort || end == DateTime().ToText())
            continue;
        GetParam().earn();
        const int owned = GetParam().owned();
        // The clock goes back from 14:00 to 11:00 on the day of joining. The event must keep its
        // end and its gains, even if by the new time it would not have begun yet.
        const std::string after = EndsFrom(begun.AddHours(-Early), 1).front();
        EXPECT_EQ(std::pair(after, GetParam().owned()), std::pair(end, owned)) << begun.ToText();
    }
}

INSTANTIATE_TEST_SUITE_P(All, EventsToCome, testing::ValuesIn(Events),
                         [](const auto& event) { return std::string(event.param.model); });

class BoughtAhead : public GameUnderTest {};

TEST_F(BoughtAhead, is_there_when_the_clock_is_right)
{
    // The least that must be there. More is accepted, since the event may give some of its own.
    constexpr int Bought = 30;
    struct Case {
        std::string_view model;
        TotalItemData item;
        DateTime today;
        // Both count from today: with 6 and 2, a purchase made on 19 December is looked for on the
        // 15th. With back at 0 the clock is set fully right.
        int ahead, back = 0; // days; by then what was on is over
    };
    GameManager::PlayerData().SetNowLevel(Constant::GameConfig::UnlockChristmasSmallTownLevel);
    for (const auto& [model, item, today, ahead, back] :
         {Case{"ChristmasSmallTownModel", TotalItemData::ChristmasHammer, {2026, 12, 1, 10}, 5},
          Case{"FarmSudokuModel", TotalItemData::FarmSudoWheat, {2026, 12, 8, 10}, 4},
          Case{"FarmSudokuModel", TotalItemData::FarmSudoWheat, {2026, 12, 13, 10}, 6, 2},
          Case{"MergeModel", TotalItemData::MergeEnergyBox, {2027, 1, 5, 10}, 12},
          Case{"MergeModel", TotalItemData::MergeEnergyBox, {2027, 2, 5, 10}, 40, 20}}) {
        // Compared as text, because model is a plain pointer to characters. The result is used
        // unchecked, so a case must name a row of the table.
        const TimedEvent& event =
            *std::ranges::find(Events, model, [](const TimedEvent& e) { return std::string_view(e.model); });
        for (const bool isFinished : {false, true}) { // the one that goes on
            engine.clock.RunByHand(today);
            event.visit();
            // The Christmas town has no way to finish, so both its rounds are alike.
            if (isFinished && event.finish)
                event.finish();
            engine.clock.RunByHand(today.AddDays(ahead));
            event.visit();
            // Energy boxes are given as a part of an offer, the other two items by buying a
            // product.
            if (item == TotalItemData::MergeEnergyBox)
                PurchaseParts().GiveBesides("", "MergeOffer 0 0 1");
            else
                GameManager::Purchase().OnPurchaseSuccess(
                    item == TotalItemData::FarmSudoWheat ? "viravova_package" : "XmasHammer_Package_Big");
            engine.clock.RunByHand(today.AddDays(back).AddMinutes(5));
            // The event to which the purchase belonged may have to be settled or replaced first.
            // What was bought has to outlast that as well.
            event.visit();
            EXPECT_GE(GameManager::PlayerData().GetItemNum(item), Bought) << model << ", " << isFinished;
        }
    }
}

// Fails as soon as a model is registered that stands neither in the table of events nor among the
// lasting ones, so that a new event cannot be forgotten here.
TEST(WrongClockTable, holds_all_that_follows_the_calendar)
{
    std::set<std::string_view> known = Lasting;
    for (const TimedEvent& event : Events)
        known.insert(event.model);
    for (const auto& [order, name, load] : ModelRegistry::AllModels)
        EXPECT_TRUE(known.contains(name)) << name << " needs a row above, or a place among what lasts";
}
