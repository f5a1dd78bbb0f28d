/*
 * Keeps the saved record of the merge events: the running period, the event that stands in, the
 * stored props and the energy boxes. A period begins and ends by resetting its own part of the
 * record, and an ended one is kept so that it can be reopened if the clock is turned back. The
 * storage is one string that is parsed and written anew for every change.
 */
#include "game/events/merge/data/MergeModel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/Cells.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/Log.h"

MODEL(20, MergeModel)
LEDGER_NOTE(MergeModel)

REGISTER(PlayerDataComponent::NewDays, 10, MergeModel, [] {
    MergeModel& model = MergeModel::Instance();
    model.Data.showAdsGetBubbleTime = 0;
    // The earliest possible time lets both kinds of ads be ready at once on a new day.
    model.Data.bubbleBreakNextAdsReadyTime = model.Data.getBoxNextAdsReadyTime = DateTime::Min;
    model.SaveToLocal();
})

// --- Periods

// An event stays until its farewell, whatever the date. So there is only something to do when the clock was turned
// back, and the player has left the board.
void MergeModel::FollowCalendar(DateTime now)
{
    // The exchange runs only while the board is closed, because && stops before it otherwise. A
    // clock turned back during play is therefore noticed after the player has left: a last look at
    // 12:00 and a now of 11:00 lead to TurnBack.
    if (!IsBoardOpen() && now < std::exchange(lastLook, now))
        TurnBack(now);
}

// The event that was closed too early goes on, unless it is over by now as well, and the one that began since is
// settled. Without one, an event that stands in begins now, and themed ones that have ended in days to come may come in
// their time: until those days there would be no other one. Nor do ads rest until then.
void MergeModel::TurnBack(DateTime now)
{
    // Reopen changes Data, so the event that is running now has to be copied first.
    const MergeData since = Data;
    bool goesOn = Reopen();
    if (goesOn && since.isActivityStart) {
        const auto schedule = MergeSchedule::Find(Data.period);
        const bool isOver = schedule && schedule->EndTime <= now;
        // Puts the newer event back into Data, where EndActivity needs it, and holds the reopened
        // one aside.
        const MergeData before = std::exchange(Data, since);
        goesOn = before.isActivityStart && !isOver;
        if (isOver) {
            closed.Keep(before);
        } else if (goesOn) {
            // While the newer event is settled, closed must not take it in. After that the older
            // one goes back into Data.
            closed.Ignore(true);
            MergeManager::EndActivity();
            closed.Ignore(false);
            Store(Data, before);
        }
    }
    if (goesOn)
        MergeOffers::BoughtBoxes.Set(AllBoxes()); // no others have outlived what began since then
    // The count is read before Set clears it, and the boxes are handed out only if Set reports a
    // change.
    if (const int boxes = Data.leftBoxes; Set(Data.leftBoxes, 0))
        MergeManager::AddEnergyBoxes(boxes);
    // With 9 ended and 7 the last begun by this date, 7 is stored, so that 8 and 9 can still come.
    Set(Data.lastEndedPeriod, std::min(Data.lastEndedPeriod, MergeSchedule::LastBegun(now)));
    // A wait that reaches days ahead is cut to MinutesBetweenAds from now; a shorter one stays as
    // it is.
    for (DateTime MergeData::*nextAd : {&MergeData::getBoxNextAdsReadyTime, &MergeData::bubbleBreakNextAdsReadyTime})
        Set(Data.*nextAd, std::min(Data.*nextAd, now.AddMinutes(MinutesBetweenAds)));
    if (MergeSchedule::IsSubstitute(Data.period) && ActivityScheduleHelper::IsFromWrongClock(SubstituteStart(), 0, now))
        BeginSubstitute(Data.substituteSerial, static_cast<MergeTheme>(Data.substituteTheme), now,
                        now.AddHours(MergeSchedule::SubstituteDurationHours));
}

void MergeModel::BeginPeriod(int period, MergeTheme theme)
{
    // Assigning through the base type resets that part of the record alone; its members not named
    // here return to their defaults.
    static_cast<MergePeriodData&>(Data) = {.period = period, .isActivityStart = true};
    // Stored one higher, so that 0 can mean no theme yet; LastPlayedTheme takes the one off again.
    Data.lastPlayedTheme = static_cast<int>(theme) + 1;
    SaveToLocal();
}

void MergeModel::BeginSubstitute(int period, MergeTheme theme, DateTime start, DateTime end)
{
    Data.substituteSerial = period;
    Data.substituteTheme = static_cast<int>(theme);
    Data.substituteStartSeconds = start.Ticks() / TimeSpan::PerSecond;
    Data.substituteEndSeconds = end.Ticks() / TimeSpan::PerSecond;
    SaveToLocal();
}

void MergeModel::EndPeriod()
{
    // Has to come before the reset, while Data still holds the event.
    Keep();
    static_cast<MergePeriodData&>(Data) = {};
    Data.mergeEnergyBoxLevelCollectNum = 0;
    SaveToLocal();
}

std::optional<MergeTheme> MergeModel::LastPlayedTheme() const
{
    return Data.lastPlayedTheme > 0 ? std::optional(static_cast<MergeTheme>(Data.lastPlayedTheme - 1)) : std::nullopt;
}

// --- The storage

std::vector<int> MergeModel::StoredProps() const
{
    std::vector<int> props;
    // 12_7#3_5 gives 12, 7 and 5. What follows a # is skipped here and is lost with the next
    // SetStoredProps. Empty pieces are dropped silently, others that are no number with an error.
    for (std::string_view text : Cells::Split(Data.storePropIds, '_'))
        if (const std::optional<int> id = Cells::ToInt(text.substr(0, text.find('#'))))
            props.push_back(*id);
        else if (!text.empty())
            Log::Error("Get Store Prop Id Error.{0}", text);
    return props;
}

void MergeModel::SetStoredProps(const std::vector<int>& propIds)
{
    std::string text;
    for (int id : propIds)
        text += (text.empty() ? "" : "_") + std::to_string(id);
    Set(Data.storePropIds, text);
}

void MergeModel::StoreProp(int propId)
{
    std::vector<int> props = StoredProps();
    props.push_back(propId);
    SetStoredProps(props);
}

int MergeModel::TakeStoredProp()
{
    // The prop stored last is taken first. 0 means that the storage is empty, so it cannot serve
    // as an id.
    const std::vector<int> props = StoredProps();
    if (props.empty())
        return 0;
    RemoveStorePropAt(props.size() - 1);
    // This copy was made before the removal, so its last entry is still the prop taken.
    return props.back();
}

void MergeModel::RemoveStorePropAt(size_t index)
{
    std::vector<int> props = StoredProps();
    if (index >= props.size())
        return;
    props.erase(props.begin() + static_cast<std::ptrdiff_t>(index));
    SetStoredProps(props);
}

// --- Boxes

int MergeModel::EnergyBoxes()
{
    return GameManager::PlayerData().GetCurItemNum(TotalItemData::MergeEnergyBox);
}

int MergeModel::AllBoxes()
{
    return GameManager::PlayerData().GetItemNum(TotalItemData::MergeEnergyBox);
}

bool MergeModel::UseEnergyBox()
{
    if (!GameManager::PlayerData().UseItem(TotalItemData::MergeEnergyBox, 1, false))
        return false;
    // Bought boxes count as used last: with 3 bought among 5, one use leaves 3 of 4; with 3 among
    // 3, it leaves 2.
    MergeOffers::BoughtBoxes.Set(std::min(MergeOffers::BoughtBoxes.Get(), AllBoxes()));
    return true;
}

CloudFields MergeModel::FieldsInCloud(MergeData& record)
{
    // A field reaches the cloud only if it is named here; leftBoxes and the times for ads are not.
    return {CLOUD(record, period),
            CLOUD(record, lastEndedPeriod),
            CLOUD(record, substituteSerial),
            CLOUD(record, substituteTheme),
            CLOUD(record, substituteStartSeconds),
            CLOUD(record, substituteEndSeconds),
            CLOUD(record, lastPlayedTheme),
            CLOUD(record, isActivityStart),
            CLOUD(record, savedPropDistributedMap),
            CLOUD(record, currentMaxMergeStage),
            CLOUD(record, storePropIds),
            CLOUD(record, mergeEnergyBoxLevelCollectNum),
            CLOUD(record, getFinalRewardTime),
            CLOUD(record, curMergeOfferLevel),
            CLOUD(record, curMergeOfferBoxLevel),
            CLOUD(record, curMergeOfferBoxProductIndex),
            CLOUD(record, values),
            CLOUD(record, texts),
            CLOUD(record, paidAhead)};
}
