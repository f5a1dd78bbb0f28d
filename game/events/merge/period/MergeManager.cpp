#include "game/events/merge/period/MergeManager.h"

#include "engine/core/Format.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/data/tables/Rows.h"
#include "game/events/merge/board/PropWorth.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/MergeThemeAssets.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/events/merge/period/MergeEvents.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/Log.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/resources/NetworkUtil.h"
#include "game/rewards/RewardManager.h"

namespace {

PerGame<std::shared_ptr<MergeActivityBase>> current;

MergeModel& Model()
{
    return MergeModel::Instance();
}

int LastBegun(DateTime now)
{
    int last = 0;
    for (const DRMergeSchedule& row : MergeTables::Common<DRMergeSchedule>().Rows)
        if (row.StartTime <= now.AddDays(1))
            last = std::max(last, row.Id);
    return last;
}

// The clock may have been set back. Then an event that stands in begins now, and themed ones that have ended in days to
// come may come in their time: until those days there would be no other one. Nor do ads rest until then.
void FollowClock()
{
    MergeModel& model = Model();
    const DateTime now = DateTime::Now();
    if (ActivityScheduleHelper::IsBeforeTheGame(now))
        return;
    model.Set(model.Data.lastEndedPeriod, std::min(model.Data.lastEndedPeriod, LastBegun(now)));
    for (DateTime MergeData::*nextAd : {&MergeData::getBoxNextAdsReadyTime, &MergeData::bubbleBreakNextAdsReadyTime})
        model.Set(model.Data.*nextAd, std::min(model.Data.*nextAd, now.AddMinutes(MergeModel::MinutesBetweenAds)));
    if (MergeSchedule::IsSubstitute(model.Data.period) &&
        ActivityScheduleHelper::IsFromWrongClock(model.SubstituteStart(), 0, now))
        model.BeginSubstitute(model.Data.substituteSerial, static_cast<MergeTheme>(model.Data.substituteTheme), now,
                              now.AddHours(MergeSchedule::SubstituteDurationHours));
}

bool IsTimeUp(const MergeActivityBase& activity)
{
    const DateTime now = DateTime::Now();
    return activity.Schedule().EndTime <= now ||
           ActivityScheduleHelper::IsFromWrongClock(activity.Schedule().StartTime, 0, now);
}

void Finish()
{
    MergeModel& model = Model();
    if (!MergeSchedule::IsSubstitute(model.Data.period))
        model.Data.lastEndedPeriod = std::max(model.Data.lastEndedPeriod, model.Data.period);
    GameManager::PlayerData().UseItem(TotalItemData::MergeEnergyBox,
                                      std::max(0, MergeModel::EnergyBoxes() - MergeOffers::LateBoxes.Get()), false);
    model.EndPeriod();
    current->reset();
    GameManager::Event().Fire(nullptr, MergeEndEventArgs::Create());
}

} // namespace

MergeActivityBase* MergeManager::CurActivity()
{
    const MergePeriodData& data = Model().Data;
    std::shared_ptr<MergeActivityBase>& activity = current;
    if (!data.isActivityStart)
        return nullptr;
    if (!activity || activity->Schedule().Id != data.period) { // it may also have come from the cloud
        FollowClock();
        if (const auto schedule = MergeSchedule::Find(data.period))
            activity = MergeActivityBase::Make(*schedule);
        else
            LogOnce(LogLevel::Error, Format("[Merge] schedule of period {0} not found", data.period));
    }
    return activity && activity->Schedule().Id == data.period ? activity.get() : nullptr;
}

void MergeManager::Refresh()
{
    current->reset();
    FollowClock();
}

MergeTheme MergeManager::Theme()
{
    const MergeActivityBase* activity = CurActivity();
    return activity ? activity->Theme() : MergeTheme::Ocean;
}

DateTime MergeManager::EndTime()
{
    const MergeActivityBase* activity = CurActivity();
    return activity ? activity->Schedule().EndTime : DateTime::Min;
}

bool MergeManager::IsOver()
{
    const MergeActivityBase* activity = CurActivity();
    return activity && (IsTimeUp(*activity) || activity->CheckActivityIsComplete());
}

bool MergeManager::IsFarewellDue()
{
    const MergeActivityBase* activity = CurActivity();
    return activity && IsOver() && (IsTimeUp(*activity) || !activity->MayWinnerStay());
}

bool MergeManager::CanUseMergeUI()
{
    const MergeActivityBase* activity = CurActivity();
    return activity && !MergeSchedule::IsObsolete(activity->Theme()) &&
           MergeThemeAssets::IsThemeReady(activity->Theme());
}

std::string MergeManager::ReportName(const std::string& event)
{
    switch (Theme()) {
    case MergeTheme::Makeup:
    case MergeTheme::Halloween:
        return "Makeup_" + event;
    case MergeTheme::Carnival:
        return "Carnival_" + event;
    case MergeTheme::SecretRealmGate:
        return event == "Merge_Watch_Pop_Ads" ? "SecretRealm_" + event : event;
    default:
        return event;
    }
}

// --- Its course

void MergeManager::Start(const DRMergeSchedule& schedule)
{
    constexpr int FirstBoxes = 10;
    if (MergeSchedule::IsSubstitute(schedule.Id))
        Model().BeginSubstitute(schedule.Id - MergeSchedule::SubstitutePeriodBase, schedule.Theme, schedule.StartTime,
                                schedule.EndTime);
    Model().BeginPeriod(schedule.Id, schedule.Theme);
    AddEnergyBoxes(FirstBoxes);
    if (MergeActivityBase* activity = CurActivity())
        activity->OnStart();
    GameManager::Event().Fire(nullptr, MergeStartEventArgs::Create());
}

std::vector<ItemData> MergeManager::EndActivity()
{
    const MergeActivityBase* activity = CurActivity();
    if (!activity)
        return {};
    std::vector<ItemData> rewards =
        PropWorth::OfBoard(*activity, Model().Data.savedPropDistributedMap, Model().StoredProps());
    for (const ItemData& item : activity->LeftBehind())
        AddTo(rewards, item);
    Analytics::Record("Merge_Final_Box_Claim_Times", {{"times", Model().Data.getFinalRewardTime}});
    RewardManager::Instance().AddNeedGetReward(rewards);
    Finish();
    return rewards;
}

void MergeManager::Clear()
{
    if (Model().Data.isActivityStart)
        Finish();
}

bool MergeManager::ShouldClearSilently()
{
    const MergePeriodData& data = Model().Data;
    if (!data.isActivityStart)
        return false;
    const MergeActivityBase* activity = CurActivity();
    if (!activity || MergeSchedule::IsObsolete(activity->Theme()))
        return !activity || IsOver();
    return IsOver() && !MergeThemeAssets::HasAsset(activity->Theme()) &&
           MergeSchedule::IsOutsideSettlementProtectWindow(activity->Schedule().EndTime, DateTime::Now());
}

// --- Boxes

void MergeManager::AddEnergyBoxes(int number)
{
    GameManager::PlayerData().AddItemNum(TotalItemData::MergeEnergyBox, number);
    GameManager::Event().Fire(nullptr, RefreshMergeEnergyBoxEventArgs::Create());
}

int MergeManager::BoxesForWin(int level, bool isFirstTry)
{
    const MergeActivityBase* activity = CurActivity();
    const bool endsOffline = IsOver() && !NetworkUtil::IsNetwork(); // online, the last boxes still count
    if (endsOffline || !CanUseMergeUI() || !activity->CheckLevelWinCanGetTarget())
        return 0;
    return activity->GetLevelWinCanGetTargetNum(isFirstTry, DTLevelUtil::GetLevelHard(level));
}

int MergeManager::BoxesToLose()
{
    return ProcedureUtil::IsPlayingCalendarChallenge() ? 0 : BoxesForWin(GameManager::PlayerData().RealLevel(), false);
}

const DRMergeBoxWords& MergeManager::BoxWords()
{
    static const DRMergeBoxWords Usual;
    const DRMergeBoxWords* row = FindRow(MergeTables::Common<DRMergeBoxWords>().Rows, &DRMergeBoxWords::Theme, Theme());
    return row ? *row : Usual;
}
