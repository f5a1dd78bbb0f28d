/*
 * Greets a returning player as a step of the arrival on the map. Greet asks IsWelcomeBack, which
 * measures the absence and restarts the count in the same call, and hands the days to
 * GetWelcomeBackReward, which shows either a gift or a few words. The goOn action ends the process
 * on both paths, and also when there was no absence worth a greeting.
 */
#include "game/rewards/WelcomeBackTaskManager.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/models/DateModel.h"
#include "game/data/tables/DTWelcomeBackReward.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/events/EventComponent.h"
#include "game/level/model/boosters/PropPrices.h"
#include "game/meta/decoration/area/MapDecorationBGPanel.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

namespace {

struct Absence {
    int days; // at least
    CommonEventType gift;
    const char* event;
};

// The longest absence must stand first, as Find takes the first row that fits: 12 days fail at 16
// and match 11, which gives the 10D gift. With the 4 on top, every longer absence would end there.
constexpr Absence Absences[] = {
    {16, CommonEventType::ReturnGiftPack_Claim_15D, "ReturnBack_15D"},
    {11, CommonEventType::ReturnGiftPack_Claim_10D, "ReturnBack_10D"},
    {8, CommonEventType::ReturnGiftPack_Claim_7D, "ReturnBack_7D"},
    {6, CommonEventType::ReturnGiftPack_Claim_5D, "ReturnBack_5D"},
    {4, CommonEventType::ReturnGiftPack_Claim_3D, "ReturnBack_3D"},
};

const Absence* Find(int days)
{
    for (const Absence& absence : Absences)
        if (days >= absence.days)
            return &absence;
    // Fewer than four days, so callers have to expect null.
    return nullptr;
}

void Greet()
{
    const Action goOn = [] { GameManager::Process().EndProcess(ProcessType::WelcomeBack); };
    int days = 0;
    if (WelcomeBackTaskManager::IsWelcomeBack(days))
        WelcomeBackTaskManager::GetWelcomeBackReward(days, goOn);
    else
        goOn();
}

// Phones may keep the game alive meanwhile: then the first level comes before the greeting.
bool IsDue(ProcedureSkipType arrival)
{
    // Only reads the stored date. Writing it is left to IsWelcomeBack, or the check itself would
    // use up the absence.
    return arrival == ProcedureSkipType::MenuToMap ||
           LegacyRegistrar::IsLongAbsent(DateModel::Instance().LastLoginDate_WelcomeBack());
}

ARRIVAL_STEP(WelcomeBack, .play = Greet, .isDue = IsDue, .afterStart = 9999, .afterLevel = 97)

} // namespace

bool WelcomeBackTaskManager::IsWelcomeBack(int& days)
{
    const DateTime last = DateModel::Instance().LastLoginDate_WelcomeBack();
    const DateTime now = DateTime::Now();
    // Written whatever the answer is, so a second call right afterwards finds 0 days and returns
    // false. The old date has to be read before this.
    DateModel::Instance().SetLastLoginDate_WelcomeBack(now);
    // DateTimeMin counts as no earlier arrival, or it would give a huge absence. The cast cuts off
    // the part of a day: 4.9 days are 4.
    days = last == Constant::GameConfig::DateTimeMin ? 0 : static_cast<int>((now - last).TotalDays());
    return days > 0 && DTWelcomeBackReward::Get().CheckIsBack(days);
}

void WelcomeBackTaskManager::GetWelcomeBackReward(int days, const Action& callback)
{
    RecordMessageByEvent(days);
    const WelcomeBackRewardData* row = DTWelcomeBackReward::Get().GetRewardDataByDay(days);
    // Without a row for these days, or with enough in hand, there is only a greeting. If the panel
    // is not open even that is left out, but the callback still runs.
    if (!row || !IsInNeed()) {
        if (auto* home = GameManager::UI().GetUIForm<MapDecorationBGPanel>())
            home->Greet("Reward.Welcome back");
        return callback();
    }
    const std::vector<TotalItemData> types = row->RewardTypeList();
    const std::vector<int> nums = row->RewardNumList();
    std::vector<ItemData> gift;
    // The two lists belong together by index, and the shorter one sets the end: three types with
    // two numbers give two items.
    for (size_t i = 0; i < std::min(types.size(), nums.size()); ++i)
        gift.push_back({types[i], nums[i]});
    Report(CommonEventType::ReturnGiftPack_Claim_Total);
    // The table of rewards may accept days for which Absences has no row; then only the total is
    // reported.
    if (const CommonEventType type = GetGiftType(days); type != CommonEventType::None)
        Report(type);
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::WelcomeBackRewardPanel, gift,
                                                 {.onGetRewardComplete = callback});
}

bool WelcomeBackTaskManager::IsInNeed()
{
    constexpr int MostCoins = 2999, MostBoosters = 9, LastLevelWithout = 50;
    const PlayerDataComponent& player = GameManager::PlayerData();
    // All three must hold: 2999 coins, 9 boosters and level 51 still get the gift, while 3000
    // coins or level 50 do not.
    return player.CoinNum() <= MostCoins && GetFiveItemTotalNum() <= MostBoosters &&
           player.NowLevel() > LastLevelWithout;
}

int WelcomeBackTaskManager::GetFiveItemTotalNum()
{
    int sum = 0;
    for (TotalItemType booster : PlinketUtil::Boosters)
        sum += GameManager::PlayerData().GetItemNum(booster);
    return sum;
}

CommonEventType WelcomeBackTaskManager::GetGiftType(int days)
{
    const Absence* absence = Find(days);
    return absence ? absence->gift : CommonEventType::None;
}

void WelcomeBackTaskManager::RecordMessageByEvent(int days)
{
    if (const Absence* absence = Find(days)) {
        Analytics::Record(absence->event);
        Analytics::Record("ReturnBack_All");
    }
}

// The event and what is recorded have one name.
void WelcomeBackTaskManager::Report(CommonEventType type)
{
    const int level = GameManager::PlayerData().NowLevel();
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(type, {level}));
    Analytics::Record(ToText(type), {{"level", level}});
}
