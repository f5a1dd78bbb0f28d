#include "game/data/PlayerDataComponent.h"
#include "game/data/models/ActivityModel.h"
#include "game/data/models/EndlessChestModel.h"
#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/events/progress/cleaner/VacuumCleanerModel.h"
#include "game/events/progress/clover/CollectCloverModel.h"
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/meta/shop/chest/EndlessChest.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/cards/CardSeason.h"
#include "game/progression/pass/TilePassModel.h"
#include "tests/GameUnderTest.h"

#include <ostream>

namespace {

// What a player does with an event who looks in once a day: takes leave of the one that is over, and joins the next.
struct Event {
    const char* name;
    DateTime (*visit)(); // says when the event ends that the player is in
    void (*finish)();    // before its time

    friend void PrintTo(const Event& event, std::ostream* to) { *to << event.name; }
};

class WrongClock : public GameUnderTest, public testing::WithParamInterface<Event> {
protected:
    WrongClock() { GameManager::PlayerData().SetNowLevel(120); }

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

DateTime VisitMerge()
{
    MergeManager::Refresh();
    if (MergeManager::IsOver())
        MergeManager::EndActivity();
    MergeManager::Refresh();
    const auto next = MergeSchedule::Startable(DateTime::Now(), 120);
    if (!MergeManager::CheckMergeHasStarted() && next && !MergeSchedule::IsSubstitute(next->Id))
        MergeManager::Start(*next);
    return MergeManager::EndTime();
}

DateTime VisitGold()
{
    if (GoldCollectionModel::Now().IsOver())
        GoldCollectionModel::Now().Settle();
    GoldCollectionModel::Now().Open();
    return GoldCollectionModel::Now().EndTime();
}

DateTime VisitBeanstalk()
{
    if (ClimbBeanstalkModel::Now().IsOver())
        ClimbBeanstalkModel::Now().Settle();
    if (ClimbBeanstalkModel::Now().IsOn())
        ClimbBeanstalkModel::Now().AddRoses(1);
    return ClimbBeanstalkModel::Now().IsOn() ? ClimbBeanstalkModel::Now().Data.endTime : DateTime();
}

DateTime VisitPinata()
{
    if (PinataModel::Now().IsOver())
        PinataModel::Now().Settle();
    if (PinataModel::Now().IsOn())
        PinataModel::Now().Join();
    return PinataModel::Now().IsOn() ? PinataModel::Now().Data.endTime : DateTime();
}

DateTime VisitChest()
{
    EndlessChest::Settle([] {});
    const auto week = EndlessChest::Period();
    if (week)
        EndlessChestModel::Instance().RecordActivityId(week->ActivityId);
    return week ? week->End : DateTime();
}

DateTime VisitAlbum()
{
    if (CardSeason::IsEndDue())
        CardSeason::Settle();
    if (CardSeason::IsStartDue())
        CardSeason::Begin();
    return CardModel::Instance().CardEndTime();
}

DateTime VisitLava()
{
    LavaDungeonModel& lava = LavaDungeonModel::Now();
    lava.StartRun();
    return lava.IsRunning() ? lava.Data.endTime : DateTime();
}

void WinLava()
{
    LavaDungeonModel::Now().OnGameWin(LavaDungeonModel::LastStone);
    LavaDungeonModel::Now().TakeReward();
}

DateTime VisitFarm()
{
    if (FarmSudokuTaskManager::IsEndTimeExpired())
        FarmSudokuTaskManager::MarkActivityEnded();
    FarmSudokuTaskManager::Join();
    return FarmSudokuTaskManager::IsEndTimeExpired() ? DateTime() : FarmSudokuTaskManager::EndTime();
}

DateTime VisitPass()
{
    TilePassModel& pass = TilePassModel::Instance();
    ArrivalStep::Find(ProcessType::ShowTilePassEndProcess)->settle();
    if (pass.IsSeasonOver())
        pass.CloseSeason();
    if (!pass.ShowedStartMenu())
        pass.SetEndTime(ActivityScheduleHelper::GetTilePassNowActivePeriodEndTime(DateTime::Now()));
    pass.SetShowedStartMenu(true);
    return pass.EndTime();
}

const Event Events[]{
    {"merge", VisitMerge, [] { MergeManager::EndActivity(); }},
    {"gold", VisitGold, [] { GoldCollectionModel::Now().Settle(); }},
    {"beanstalk", VisitBeanstalk, [] { ClimbBeanstalkModel::Now().Settle(); }},
    {"pinata", VisitPinata, [] { PinataModel::Now().Settle(); }},
    {"chest", VisitChest, [] { EndlessChestModel::Instance().Balance(); }},
    {"album", VisitAlbum, [] { CardSeason::Settle(); }},
    {"lava", VisitLava, WinLava},
    {"farm", VisitFarm, FarmSudokuTaskManager::MarkActivityEnded},
    {"pass", VisitPass, [] { TilePassModel::Instance().CloseSeason(); }},
    {"clover", [] { return CollectCloverModel::Now().Data.EndDate; }, [] {}},
    {"cleaner", [] { return VacuumCleanerModel::Now().EndTime(); }, [] {}},
};

} // namespace

// Somebody sets the clock months ahead, takes part in what is on there, and sets it right again.
TEST_P(WrongClock, uses_up_no_event_to_come)
{
    const DateTime today(2027, 1, 20, 16);
    constexpr int UntilNext = 40, Watched = 60;
    const auto usual = EndsFrom(today.AddDays(UntilNext), Watched);
    for (const int ahead : {35, 61, 300})
        for (const bool isFinished : {false, true}) {
            EndsFrom(today, 1);
            EndsFrom(today.AddDays(ahead), 5);
            if (isFinished)
                GetParam().finish();
            EndsFrom(today, UntilNext);
            EXPECT_EQ(EndsFrom(today.AddDays(UntilNext), Watched), usual) << ahead << " days, " << isFinished;
        }
}

INSTANTIATE_TEST_SUITE_P(Of, WrongClock, testing::ValuesIn(Events), [](const auto& event) { return event.param.name; });
