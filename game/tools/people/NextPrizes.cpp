/*
 * Works out how far the player has come towards the next reward of each feature, as a fraction
 * where 1 means that it is there. Each feature has a function without arguments that reads its
 * model as it stands at that moment and answers with a negative number when there is nothing to
 * wait for. The table at the end ties these functions to the names under which callers find them.
 * NextPrizes::Shares runs through that table and keeps the answers that are not negative. Nothing
 * is remembered between two calls.
 */
#include "game/tools/people/NextPrizes.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PiggyBankModel.h"
#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/events/merge/board/SavedProp.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/events/progress/cleaner/VacuumCleanerModel.h"
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/events/seasonal/calendar/CalendarChallengeModel.h"
#include "game/level/won/WinMilestone.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/tools/people/LookShopper.h"

#include <algorithm>
#include <cmath>

namespace {

// Any negative value would do, since Shares drops whatever is below 0. Being below every real
// share, it also serves as the start of a search for the largest one.
constexpr float None = -1;

// Share(3, 4) is 0.75, and Share(9, 4) is cut to 1. A whole of 0 or less gives None, so nothing is
// divided by zero.
float Share(int done, int whole)
{
    return whole > 0 ? std::min(1.0f, static_cast<float>(done) / static_cast<float>(whole)) : None;
}

// Asks for the stage first, because past the last one there is no target to read. CountIn turns
// the total of the whole event into the part that belongs to this stage.
float ShareOf(const Ladder& ladder, int stage, int total)
{
    return ladder.Stage(stage) ? Share(ladder.CountIn(stage, total), ladder.Stage(stage)->TargetNum) : None;
}

float Chapter()
{
    DecorationModel& home = DecorationModel::Instance();
    int whole = 0;
    for (const DecorateItem& thing : DTDecorateItem::Get().GetDecorateItems(home.GetDecorationOperatingAreaID()))
        whole += thing.Cost;
    // What is paid already is the cost of the whole area less what is missing, and stars in hand
    // count as if they were spent. With costs of 12, 4 of them missing and 2 stars held, that is
    // 12 - 4 + 2 = 10 of 12, about 0.83. An area without missing costs gives None.
    const int missing = home.GetOperatingAreaRemainingDecorationStarCost();
    return missing > 0 ? Share(whole - missing + GameManager::PlayerData().GetItemNum(TotalItemData::Star), whole)
                       : None;
}

float Surprise()
{
    const int level = GameManager::PlayerData().NowLevel();
    // The search starts one level ahead, while progress is measured at the present level.
    const std::optional<WinMilestone> next = WinMilestone::Next(level + 1); // what begins here is theirs
    return next ? Share(next->Done(level), next->Length()) : None;
}

float Pass()
{
    const TilePassModel& pass = TilePassModel::Instance();
    const auto& stops = DTTilePassData::Get().CurrentTilePassDatas();
    const int reached = pass.ReachedRows();
    // The last condition also protects the access to stops below: reached is used there as an
    // index, so it has to be smaller than the size.
    if (!pass.IsUnlockByLevel() || !pass.IsUnlockByDateTime() || reached >= static_cast<int>(stops.size()))
        return None;
    // Only what was gathered since the last reached row counts. With 130 in total, 100 of them
    // behind and a next row of 50, the share is 30 / 50 = 0.6.
    const int behind = DTTilePassData::Get().GetTotalTargetNum(reached - 1);
    return Share(pass.TotalTargetNum() - behind, stops[static_cast<size_t>(reached)].TargetNum);
}

// The set that is nearest.
float Cards()
{
    CardModel& album = CardModel::Instance();
    int most = 0;
    if (album.IsInCardActivity())
        for (const auto& [set, prize] : album.CardSetDict())
            most = std::max(most, album.IsSetFull(set) ? 0 : album.CardSetCollectNum(set));
    // A full set counted as 0 above, so it can't hide one that is still being filled. If every set
    // is empty or full, most stays 0 and the album is left out.
    return most > 0 ? Share(most, CardModel::CardSetSize) : None;
}

float Goals()
{
    float nearest = None;
    // Goals that are reached already are skipped. If none is left, nearest is still None.
    for (const int id : GameManager::Objective().CurAllTimeObjectiveIds())
        if (const auto [share, isReached] = GameManager::Objective().GetObjectiveStatus(id, true); !isReached)
            nearest = std::max(nearest, share);
    return ObjectiveComponent::CheckObjectiveUnlock() ? nearest : None;
}

// Medals of the next one who gets more.
float League()
{
    const PersonRankModel& league = PersonRankModel::Now();
    // Rank 0 stands for a closed league. The loop below then starts at -1 and does not run, just
    // as it does not for rank 1, which has nobody above it.
    const int rank = league.IsOpen() ? league.Rank() : 0;
    const std::vector<PersonRankData> group = league.RankDatas();
    // Climbs past everybody who gets the same. If ranks 6 and 5 are paid like rank 7 and rank 4 is
    // not, the score of rank 4 is the target. Ranks start at 1 and the list at 0, so that is
    // group[3].
    for (int better = rank - 1; better > 0; --better)
        if (league.RewardsOf(better) != league.RewardsOf(rank))
            return Share(league.LocalData().Score, group[static_cast<size_t>(better - 1)].Score);
    return None;
}

// A leaf of the beanstalk counts from the one below.
float Beanstalk()
{
    const ClimbBeanstalkModel& stalk = ClimbBeanstalkModel::Now();
    int below = 0;
    if (stalk.IsOn() && ClimbBeanstalkModel::IsUnlocked())
        for (const ClimbBeanstalkTaskDatas& leaf : stalk.Leaves()) {
            // With leaves at 3, 7 and 12 and a streak of 5, the first leaf is passed and the
            // second gives (5 - 3) / (7 - 3) = 0.5. This needs the leaves in rising order. Above
            // the last one the result is None.
            if (leaf.TargetNum > stalk.Data.currentWinStreak)
                return Share(stalk.Data.currentWinStreak - below, leaf.TargetNum - below);
            below = leaf.TargetNum;
        }
    return None;
}

float Farm()
{
    // The stage is looked up even when the event is not being played; only the result depends on
    // the phase.
    const int board = FarmSudokuTaskManager::ActivityLevel();
    const FarmSudokuRewardRow& stage = FarmSudokuRewardCatalog::GetStageByActivityLevel(board);
    const bool isOn = FarmSudokuTaskManager::CurrentPhase() == FarmSudokuTaskManager::Phase::Playing;
    return isOn ? Share(stage.Solved(board), stage.Length()) : None;
}

// The next thing that nobody has seen yet: two of the best make it, four of those below, and so on.
float Merge()
{
    const MergeActivityBase* merge = MergeManager::CurActivity();
    if (!merge || MergeManager::IsOver())
        return None;
    const MergeTables& tables = merge->Tables();
    const DRPropMerge* line = tables.Get<DRPropMerge>().Find(DRPropMerge::MainLine);
    int best = 0;
    float all = 0;
    // Things outside the main line are ignored. Without that line nothing is counted, best stays 0
    // and the result is None.
    for (const SavedProp& prop : SavedProp::ReadAll(MergeModel::Instance().Data.savedPropDistributedMap))
        if (line && std::ranges::count(line->MergeRoute, prop.PropId)) {
            best = std::max(best, tables.Rank(prop.PropId));
            // Each rank is worth twice the one below. One thing of rank 3 and one of rank 2 make 8
            // + 4 = 12, and a new one of rank 4 takes 16, so the share is 0.75.
            all += std::exp2(static_cast<float>(tables.Rank(prop.PropId)));
        }
    return best > 0 ? std::min(1.0f, all / std::exp2(static_cast<float>(best + 1))) : None;
}

// The next chest of the month.
float Calendar()
{
    const CalendarChallengeModel& calendar = CalendarChallengeModel::Instance();
    const int solved = calendar.GetChallengeProgressByMonth(DateTime::Today());
    int before = 0;
    // A month without a solved day is left out altogether rather than shown with 0.
    if (solved > 0)
        for (const int days : CalendarChallengeModel::GetRewardNeedDays(DateTime::Today())) {
            // With chests at 7 and 14 days and 10 solved, the share is (10 - 7) / (14 - 7), about
            // 0.43. The days have to rise for this.
            if (solved < days)
                return Share(solved - before, days - before);
            before = days;
        }
    return None;
}

float Bank()
{
    const PiggyBankModel& bank = PiggyBankModel::Instance();
    // The slider's value is passed on as it is, without the limits of Share.
    return bank.IsCanShow() && !bank.IsPiggyBankFull() ? bank.CurSliderNum() : None;
}

// The names are the keys of the resulting map and need not match the functions: "Scene" is
// answered by Surprise. They have to differ, or a later entry would overwrite an earlier one. The
// lambdas capture nothing, which is what lets them stand here as plain function pointers.
constexpr std::pair<const char*, float (*)()> All[]{
    {"Chapter", Chapter},
    {"Scene", Surprise},
    {"Look", LookShopper::Saved},
    {"Bank", Bank},
    {"Pass", Pass},
    {"Cards", Cards},
    {"Goals", Goals},
    {"League", League},
    {"Beanstalk", Beanstalk},
    {"Farm", Farm},
    {"Merge", Merge},
    {"Calendar", Calendar},
    {"Gold",
     [] {
         const GoldCollectionModel& mine = GoldCollectionModel::Now();
         return mine.IsOpen() ? ShareOf(mine.Carts(), mine.Data.currentIndex, mine.Data.totalCollectNum) : None;
     }},
    {"Pinata",
     [] {
         const PinataModel& party = PinataModel::Now();
         return party.IsOn() && party.HasJoined()
                    ? ShareOf(party.Pinatas(), party.Data.currentIndex, party.Data.totalCollectNum)
                    : None;
     }},
    {"Cleaner",
     [] {
         const VacuumCleanerModel& robot = VacuumCleanerModel::Now();
         return robot.IsOn() && !robot.IsActive() ? Share(robot.Data.curProgress, VacuumCleanerModel::Full) : None;
     }},
    {"Lava",
     [] {
         const LavaDungeonModel& lava = LavaDungeonModel::Now();
         return lava.IsRunning() ? Share(lava.Data.curLevel, LavaDungeonModel::LastStone) : None;
     }},
};

} // namespace

std::map<std::string, float> NextPrizes::Shares()
{
    std::map<std::string, float> shares;
    // A share of exactly 0 is kept: the feature is on, but nothing is collected yet.
    for (const auto& [name, share] : All)
        if (const float done = share(); done >= 0)
            shares[name] = done;
    return shares;
}
