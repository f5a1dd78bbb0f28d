/*
 * Carries one winter from its beginning to its settlement. FollowCalendar begins it or takes it up
 * again, Build turns hammers into stages and counts them for the current gift, and TakeGift moves
 * on to the next gift and keeps the surplus. Passing its end does not close a winter: it stays
 * until Settle gathers the open gifts, takes hammers away and clears the data. Build and TakeGift
 * save what they change.
 */
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/seasonal/town/DTChristmasSmallTownDecorateData.h"
#include "game/events/seasonal/town/DTChristmasSmallTownScheduleData.h"
#include "game/events/seasonal/town/DTChristmasSmallTownTaskData.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/Log.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>
#include <utility>

MODEL(7, ChristmasSmallTownModel)
LEDGER_NOTE(ChristmasSmallTownModel)

namespace {

constexpr double LongestWinter = 33; // days, from the fifth of December to Epiphany
constexpr int FirstHammers = 10;

} // namespace

// --- Its time

void ChristmasSmallTownModel::FollowCalendar(DateTime now)
{
    if (Data.currentActivityId > 0 && IsFromWrongClock(Data.endTime, LongestWinter, now)) {
        // Settle clears the id and lists it as finished, so it is copied first and erased from the
        // list afterwards; this winter can then begin again in its time. With 25 hammers and none
        // noted as late, 25 - 10 = 15 are kept and 10 go.
        const int stillToCome = Data.currentActivityId;
        Data.lateHammers = std::max(Data.lateHammers, HammerNum() - FirstHammers); // they may have been bought
        RewardManager::Instance().AddNeedGetReward(Settle());
        std::erase(Data.finishedActivityIdList, stillToCome);
        SaveToLocal();
    }
    if (Data.currentActivityId > 0 || !IsUnlocked())
        return;
    const auto* winter = FindActive(DTChristmasSmallTownScheduleData::Get().ChristmasSmallTownScheduleDatas, now);
    if (winter && std::ranges::count(Data.finishedActivityIdList, winter->ActivityID) == 0)
        Begin(winter->ActivityID, ReadScheduleTime(winter->EndTime));
    else if (winter && Reopen()) {
        // Settle left the number of melted hammers in lateHammers, and here they return. The zero
        // keeps them from being spared as late ones at the next settlement.
        AddHammer(Data.lateHammers);
        Set(Data.lateHammers, 0);
    }
}

void ChristmasSmallTownModel::Begin(int activityId, DateTime end)
{
    Log::Info("ChristmasSmallTown: 开始初始化活动");
    // What is not named falls back to its default, so stages and counts start at zero. The
    // finished list is handed on, or past winters could begin again.
    Close({.isPopStartMenu = true,
           .currentActivityId = activityId,
           .currentTaskId = 1,
           .endTime = end,
           .finishedActivityIdList = Data.finishedActivityIdList});
    AddHammer(FirstHammers);
}

bool ChristmasSmallTownModel::IsUnlocked() const
{
    // A winter that has begun stays unlocked, whatever the level.
    return Data.currentActivityId > 0 ||
           GameManager::PlayerData().NowLevel() >= Constant::GameConfig::UnlockChristmasSmallTownLevel;
}

bool ChristmasSmallTownModel::IsHere() const
{
    return Data.currentActivityId > 0 && GameManager::Resource().IsHaveAsset(Bundle);
}

std::vector<ItemData> ChristmasSmallTownModel::Settle()
{
    // Recorded first, because the loop below moves currentTaskId on.
    Analytics::Record("Christmas_Task", {{"TaskID", Data.currentTaskId}});
    std::vector<ItemData> gifts;
    while (IsGiftEarned())
        for (const ItemData& gift : TakeGift())
            AddTo(gifts, gift);
    // Late hammers stay with the player. Of 12 with 3 late, 9 melt, and lateHammers becomes 9 so
    // that Reopen can bring that number back. This has to happen before Close, which replaces
    // Data.
    const int melting = std::max(0, HammerNum() - Data.lateHammers);
    Data.lateHammers = melting; // they come back with it
    std::vector<int> finished = Data.finishedActivityIdList;
    finished.push_back(Data.currentActivityId);
    Close({.finishedActivityIdList = std::move(finished)});
    UseHammer(melting);
    return gifts;
}

// --- Hammers

int ChristmasSmallTownModel::HammerNum()
{
    return GameManager::PlayerData().GetItemNum(TotalItemData::ChristmasHammer);
}

void ChristmasSmallTownModel::AddHammer(int num)
{
    Log::Info("ChristmasST:增加锤子{0}", num);
    GameManager::PlayerData().AddItemNum(TotalItemData::ChristmasHammer, num);
}

void ChristmasSmallTownModel::NoteBought(int num)
{
    // Hammers bought before the end are like any others and may melt. Those bought after it are
    // added up, so that Settle spares them.
    if (IsOver())
        Store(Data.lateHammers, Data.lateHammers + num);
}

void ChristmasSmallTownModel::UseHammer(int num)
{
    Log::Info("ChristmasST:使用锤子{0}", num);
    GameManager::PlayerData().UseItem(TotalItemData::ChristmasHammer, num, false);
}

// --- Building

int ChristmasSmallTownModel::GetTargetStateConsumeNum(int building) const
{
    constexpr int FirstId = 1001;
    // The number of standing stages is also the index of the next price: building 2 with three
    // stages reads the fourth price of row 1003.
    return DTChristmasSmallTownDecorateData::Get().GetConsumeHammerNum(FirstId + building, StageOf(building));
}

bool ChristmasSmallTownModel::IsCanDecorate(int building) const
{
    const int price = GetTargetStateConsumeNum(building);
    // Without the test against zero, the -1 of a finished building would pass with any number of
    // hammers.
    return price > 0 && HammerNum() >= price;
}

bool ChristmasSmallTownModel::CheckCanDecorate_All() const
{
    for (int building = 0; building < Buildings; ++building)
        if (IsCanDecorate(building))
            return true;
    return false;
}

bool ChristmasSmallTownModel::Build(int building)
{
    if (!IsCanDecorate(building))
        return false;
    // Read before the stage goes up, or it would be the price of the stage after this one.
    const int price = GetTargetStateConsumeNum(building);
    UseHammer(price);
    ++Data.decorateStateList.at(static_cast<size_t>(building));
    Data.consumedHarmmerNum += price;
    SaveToLocal();
    return true;
}

// --- Gifts

Ladder ChristmasSmallTownModel::Gifts() const
{
    return DTChristmasSmallTownTaskData::Get().GiftsOf(Data.currentActivityId);
}

std::optional<RewardTask> ChristmasSmallTownModel::GetCurrentTask() const
{
    const Ladder gifts = Gifts();
    // Stage points into the local ladder, so the task is copied out before that is gone.
    const RewardTask* current = gifts.Stage(Data.currentTaskId);
    return current ? std::optional(*current) : std::nullopt;
}

bool ChristmasSmallTownModel::IsGiftEarned() const
{
    const std::optional<RewardTask> current = GetCurrentTask();
    // The last task stays current after its gift is taken, and a large surplus could reach its
    // target again; isCompleteAllTask rules that out.
    return current && !Data.isCompleteAllTask && Data.consumedHarmmerNum >= current->TargetNum;
}

bool ChristmasSmallTownModel::CheckCanCompleteCurrentTask() const
{
    const std::optional<RewardTask> current = GetCurrentTask();
    int most = 0;
    for (int building = 0; building < Buildings; ++building)
        if (IsCanDecorate(building))
            most = std::max(most, GetTargetStateConsumeNum(building));
    // With 12 used, a target of 17 and 5 as the dearest stage within reach, this is true. If
    // nothing can be built, most is 0 and only a gift already earned passes.
    return current && !Data.isCompleteAllTask && Data.consumedHarmmerNum + most >= current->TargetNum;
}

std::vector<ItemData> ChristmasSmallTownModel::TakeGift()
{
    if (!IsGiftEarned())
        return {};
    // Copied before AccpetNextTaskDatas changes which task is current. With 14 used and a target
    // of 10, 4 are left for the next gift.
    const RewardTask earned = *GetCurrentTask();
    Data.consumedHarmmerNum -= earned.TargetNum;
    if (!AccpetNextTaskDatas()) {
        Data.isCompleteAllTask = true;
        Analytics::Record("Christmas24_Finish", {{"ActivityID", Data.currentActivityId}});
    }
    SaveToLocal();
    return earned.Reward;
}

bool ChristmasSmallTownModel::AccpetNextTaskDatas()
{
    // Ids start at 1, so 3 of 3 has no next one. Adding the bool moves the id by one or leaves it.
    const bool hasNext = Data.currentTaskId < Gifts().Count();
    Data.currentTaskId += hasNext;
    if (hasNext)
        Log::Info("ChristmasST：当前任务id为{0}", Data.currentTaskId);
    return hasNext;
}
