/*
 * Turns the saved merge record into a live activity and takes it from start to settlement.
 * Questions about theme, time and boxes rest on CurActivity, which builds the activity from the
 * recorded period when it is needed and keeps it for the next call. Start writes the record first
 * and only then asks for the activity. EndActivity pays for the board and Clear does not, but both
 * close the record through Finish. Finish also drops the activity, so a pointer from CurActivity
 * must not be used after either of them.
 */
#include "game/events/merge/period/MergeManager.h"

#include "engine/core/Format.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/data/tables/Rows.h"
#include "game/events/merge/board/PropWorth.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/MergeThemeAssets.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/events/merge/pass/MergePass.h"
#include "game/events/merge/period/MergeEvents.h"
#include "game/events/merge/period/MergePay.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/Log.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/resources/NetworkUtil.h"
#include "game/ui/GameUIComponent.h"

namespace {

PerGame<std::shared_ptr<MergeActivityBase>> current;

MergeModel& Model()
{
    return MergeModel::Now();
}

// One that stands in for a themed event has its times from the record.
bool IsStill(const DRMergeSchedule& schedule, const MergeModel& model)
{
    // A table row is known by its id alone. For a substitute the same id may stand for other times
    // or another theme once the record has been replaced, so these are compared too.
    const bool isSubstitute = MergeSchedule::IsSubstitute(schedule.Id);
    return schedule.Id == model.Data.period &&
           (!isSubstitute ||
            (schedule.StartTime == model.SubstituteStart() && schedule.EndTime == model.SubstituteEnd() &&
             static_cast<int>(schedule.Theme) == model.Data.substituteTheme));
}

bool IsTimeUp(const MergeActivityBase& activity)
{
    // The end itself is already outside: an event that ends at 12:00 is over at 12:00 sharp. A
    // start that the helper puts down to a wrong clock ends it as well, whatever its end says.
    const DateTime now = DateTime::Now();
    return activity.Schedule().EndTime <= now ||
           ActivityScheduleHelper::IsFromWrongClock(activity.Schedule().StartTime, 0, now);
}

void Finish()
{
    // Formal offers only ids above lastEndedPeriod, so this keeps an ended event from starting
    // again. The id is capped by what the calendar has begun: if period 12 is closed while
    // LastBegun gives 11, 11 is noted and 12 can still come. The maximum keeps the mark from
    // falling back. Substitutes have ids outside the table and leave it alone.
    MergeModel& model = Model();
    if (!MergeSchedule::IsSubstitute(model.Data.period))
        model.Data.lastEndedPeriod = std::max(model.Data.lastEndedPeriod,
                                              std::min(model.Data.period, MergeSchedule::LastBegun(DateTime::Now())));
    // Counted once, before the boxes are taken, because BoxesToLeave would give another number
    // afterwards. Bought boxes stay with the player.
    const int boxes = MergeManager::BoxesToLeave();
    GameManager::PlayerData().UseItem(TotalItemData::MergeEnergyBox, boxes, false);
    model.Data.leftBoxes = boxes;
    model.EndPeriod();
    current->reset();
    // Fired last, so that listeners find the record closed and the boxes gone.
    GameManager::Event().Fire(nullptr, MergeEndEventArgs::Create());
}

} // namespace

MergeActivityBase* MergeManager::CurActivity()
{
    const MergeModel& model = Model(); // once: as it follows the calendar, it may replace the activity
    const MergePeriodData& data = model.Data;
    std::shared_ptr<MergeActivityBase>& activity = current;
    if (!data.isActivityStart)
        return nullptr;
    // The activity is replaced when the record has moved to another period, so callers should ask
    // again rather than keep the pointer.
    if (!activity || !IsStill(activity->Schedule(), model)) { // it may also have come from the cloud
        const auto schedule = MergeSchedule::Find(data.period);
        activity = schedule ? MergeActivityBase::Make(*schedule) : nullptr;
        // The record still says that an event runs, but callers get null. ShouldSettleUnseen takes
        // just this case as one to close.
        if (!schedule)
            LogOnce(LogLevel::Error, Format("[Merge] schedule of period {0} not found", data.period));
    }
    return activity.get();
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
    // Reaching everything is not enough where a winner may stay: with two days left IsOver is true
    // and this is false, until the time is up.
    return activity && IsOver() && (IsTimeUp(*activity) || !activity->MayWinnerStay());
}

bool MergeManager::CanUseMergeUI()
{
    const MergeActivityBase* activity = CurActivity();
    return activity && !MergeSchedule::IsObsolete(activity->Theme()) &&
           MergeThemeAssets::IsThemeReady(activity->Theme());
}

bool MergeManager::IsAtBoard()
{
    // The name follows the theme, and Theme falls back to Ocean once the event is settled. Whoever
    // needs the board's name after that must fetch it before.
    return GameManager::UI().IsShown(GetMergeMenuName("MergeMainMenu"));
}

std::string MergeManager::ReportName(const std::string& event)
{
    // Makeup and Halloween share one prefix. SecretRealmGate marks a single event and leaves the
    // other names as they are.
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
    Model().Keep();
    // The times and theme of a substitute must be in the record before CurActivity is asked, since
    // Find builds its row from them. The serial is the id without the base: base + 4 gives 4.
    if (MergeSchedule::IsSubstitute(schedule.Id))
        Model().BeginSubstitute(schedule.Id - MergeSchedule::SubstitutePeriodBase, schedule.Theme, schedule.StartTime,
                                schedule.EndTime);
    Model().BeginPeriod(schedule.Id, schedule.Theme);
    // Must come before the first boxes are added, or those would count as bought. With 3 boxes
    // kept from before, 3 is noted; the 10 first ones make 13, and BoxesToLeave gives 13 - 3 = 10.
    MergeOffers::BoughtBoxes.Set(MergeModel::AllBoxes()); // no others have outlived the last one
    AddEnergyBoxes(FirstBoxes);
    if (MergeActivityBase* activity = CurActivity())
        activity->OnStart();
    GameManager::Event().Fire(nullptr, MergeStartEventArgs::Create());
}

// Its record stays as it was before that: should the clock have been ahead, it goes on from there.
std::vector<ItemData> MergeManager::EndActivity()
{
    const MergeActivityBase* activity = CurActivity();
    if (!activity)
        return {};
    MergeModel& model = Model();
    // A full copy, because the valuation below works on the live record and may change it.
    const MergePeriodData asLeft = model.Data;
    for (int propId : model.StoredProps())
        if (activity->CheckIsNeedUnlockProp(propId))
            FoundProps.Note(propId); // it had no chance to be seen
    std::vector<ItemData> worth =
        PropWorth::OfBoard(*activity, model.Data.savedPropDistributedMap, model.StoredProps());
    for (const ItemData& item : activity->LeftBehind())
        AddTo(worth, item);
    Analytics::Record("Merge_Final_Box_Claim_Times", {{"times", model.Data.getFinalRewardTime}});
    // Puts back only the period's part of the record. It has to happen before Settle and Finish,
    // whose own changes it could otherwise wipe out.
    static_cast<MergePeriodData&>(model.Data) = asLeft;
    std::vector<ItemData> rewards;
    const int boxes = MergeModel::AllBoxes();
    ReceivedItemsModel::Instance().CountPaid([&] { rewards = MergePay::Settle(worth); },
                                             MergePass::IsGolden() || MergeOffers::HasBought());
    // Boxes that the settlement itself brings are noted as bought, so that Finish does not take
    // them away again. If it raises them from 4 to 7, 3 more are noted.
    MergeOffers::BoughtBoxes.Add(MergeModel::AllBoxes() - boxes); // only paid ones are among the prizes
    Finish();
    return rewards;
}

void MergeManager::Clear()
{
    if (Model().Data.isActivityStart)
        Finish();
}

void MergeManager::SettleUnseen()
{
    if (!ShouldSettleUnseen())
        return;
    // Clear looks at the record again, so it finishes only what EndActivity has left running, for
    // instance when there was no activity to settle.
    Guarded("an unseen end", EndActivity);
    Clear(); // of one that this version does not know
}

bool MergeManager::ShouldSettleUnseen()
{
    const MergePeriodData& data = Model().Data;
    if (!data.isActivityStart)
        return false;
    // Three cases. Without an activity there is nothing to wait for. One with an obsolete theme is
    // settled as soon as it is over. Any other must also lack its pictures and be more than three
    // days past its end, which leaves time to fetch them and show the farewell.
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

int MergeManager::BoxesToOpen()
{
    const MergeActivityBase* activity = CurActivity();
    // Only completion brings this to zero; when just the time is up, the last boxes can still be
    // opened.
    return activity && activity->CheckActivityIsComplete() ? 0 : MergeModel::EnergyBoxes();
}

int MergeManager::BoxesToLeave()
{
    return std::max(0, MergeModel::AllBoxes() - MergeOffers::BoughtBoxes.Get());
}

int MergeManager::BoxesForWin(int level, bool isFirstTry)
{
    const MergeActivityBase* activity = CurActivity();
    // CanUseMergeUI is false without an activity, so it has to be asked before the pointer is
    // used.
    const bool endsOffline = IsOver() && !NetworkUtil::IsNetwork(); // online, the last boxes still count
    if (endsOffline || !CanUseMergeUI() || !activity->CheckLevelWinCanGetTarget())
        return 0;
    return activity->GetLevelWinCanGetTargetNum(isFirstTry, DTLevelUtil::GetLevelHard(level));
}

int MergeManager::BoxesToLose()
{
    // What is lost is what a win would have earned on a repeated try, not on the first.
    return ProcedureUtil::IsPlayingCalendarChallenge() ? 0 : BoxesForWin(GameManager::PlayerData().RealLevel(), false);
}

const DRMergeBoxWords& MergeManager::BoxWords()
{
    static const DRMergeBoxWords Usual;
    // A theme without a row gets the default words; they are static, so the reference stays valid.
    const DRMergeBoxWords* row = FindRow(MergeTables::Common<DRMergeBoxWords>().Rows, &DRMergeBoxWords::Theme, Theme());
    return row ? *row : Usual;
}
