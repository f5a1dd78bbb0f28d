/*
 * Keeps the player's all-time and daily objectives: which ones are current, how far each is, and
 * which were claimed. Progress is stored by objective type in ObjectiveStore, while the tables
 * read in Initialize give the targets. A change writes the counters, fires an event and queues a
 * popup for all-time objectives it has just completed. A claim saves the id, resets the counter
 * and then rebuilds the all-time list. All-time progress and claims also go to and from the cloud;
 * daily ones do not.
 */
#include "game/progression/ObjectiveComponent.h"

#include "game/data/models/BGModel.h"
#include "game/data/models/DateModel.h"
#include "game/data/models/LevelModel.h"
#include "game/data/tables/DTBGID.h"
#include "game/data/tables/DTTileID.h"
#include "game/data/tables/DataTableComponent.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/progression/ObjectiveStore.h"

#include <algorithm>
#include <tuple>

COMPONENT(ObjectiveComponent)

using enum ObjectiveType;

ANSWER(LevelFirstWinUtil::ResetContinuousWinObjective, [] {
    if (GameManager::HasObjective())
        GameManager::Objective().ResetDailyObjectiveProgressIfIncomplete(Daily_Continuous_Win);
})

namespace {

const std::string CloudPrefix = "ObjectModel.";

template <class T> bool Contains(const std::vector<T>& list, const T& value)
{
    return std::find(list.begin(), list.end(), value) != list.end();
}

bool CanMoveInALevel(ObjectiveType type)
{
    // Compares enum values, so the order in ObjectiveType matters: a type inserted between
    // Pass_Levels and Use_Shuffle, or after Daily_First_Mainline_Win, counts as one that a level
    // can move.
    return (type >= Pass_Levels && type <= Use_Shuffle) || type == Unlock_Scenes || type == Unlock_TileSets ||
           type >= Daily_First_Mainline_Win;
}

int CountScenes()
{
    const int level = LevelModel::Instance().Data.Level;
    const std::vector<BGItemData>& rows = DTBGID::Get().BGItemDatas;
    return static_cast<int>(std::count_if(rows.begin(), rows.end(), [level](const BGItemData& row) {
        // Scenes that unlock at level 1 do not count. At level 30, a free scene from level 20
        // counts, one from 25 that is neither free nor owned does not, nor does a free one from
        // 40.
        return row.BGUnlockLevel != 1 && row.BGUnlockLevel <= level &&
               (row.IsFree() || BGModel::Instance().IsOwnBGID(row.ID));
    }));
}

int CountSceneSets()
{
    const auto themes = DTBGID::Get().BGThemeDict();
    return static_cast<int>(std::count_if(themes.begin(), themes.end(), [](const auto& theme) {
        // A set counts only when all its scenes are free or owned; unlike in CountScenes, the
        // player's level plays no part.
        return std::all_of(theme.second.begin(), theme.second.end(),
                           [](const BGItemData& row) { return row.IsFree() || BGModel::Instance().IsOwnBGID(row.ID); });
    }));
}

int CountTileSets()
{
    const std::vector<TileData>& rows = DTTileID::Get().TileDatas;
    return static_cast<int>(std::count_if(rows.begin(), rows.end(), [](const TileData& row) {
        return DTTileID::Get().IsOwn(row.ID) || BGModel::Instance().IsOwnTileID(row.ID);
    }));
}

// Reads a table in the start's own step; until it is there its half of the objectives stands still.
template <class T> void Read(const std::string& name, std::function<void(const T&)> whenRead)
{
    DataTableComponent& tables = GameManager::DataTable();
    IDataTable<T>* table = tables.GetDataTable<T>();
    (table ? *table : tables.CreateDataTable<T>())
        .ReadData(
            name,
            [=](GameEventMessage* message) {
                // The table is taken out of the message before the message goes back to the pool.
                whenRead(*message->Items()[1].As<T*>());
                Log::Info("Read {0} success", name);
                ReferencePool::Release(message);
            },
            [=](GameEventMessage* message) {
                // whenRead is not called, so the component's table pointer stays null and the
                // methods that need it turn back.
                Log::Info("Read {0} fail", name);
                ReferencePool::Release(message);
            });
}

} // namespace

void ObjectiveComponent::Initialize()
{
    Read<DTAllTimeObjective>("DTAllTimeObjective", WhileAlive(this, [this](const DTAllTimeObjective& table) {
                                 allTimeObjectiveData = &table;
                                 RefreshAllTimeObjective(false);
                             }));
    Read<DTDailyObjective>("DTDailyObjective", WhileAlive(this, [this](const DTDailyObjective& table) {
                               dailyObjectiveData = &table;
                               RefreshDailyObjective();
                           }));
}

void ObjectiveComponent::Shutdown()
{
    GameManager::DataTable().DestroyDataTable<DTAllTimeObjective>();
    GameManager::DataTable().DestroyDataTable<DTDailyObjective>();
    // The pointers would dangle after the tables are destroyed; null makes the other methods take
    // their empty paths.
    allTimeObjectiveData = nullptr;
    dailyObjectiveData = nullptr;
    curAllTimeObjectiveIds.clear();
    curDailyObjectiveIds.clear();
    claimedAllTimeObjectiveIds.clear();
    claimedDailyObjectiveIds.clear();
}

bool ObjectiveComponent::CheckObjectiveUnlock()
{
    constexpr long UsualLevel = 24;
    long level = UsualLevel;
    try {
        level = RemoteConfig::Long("Task_Unlock_Level", UsualLevel);
    } catch (const std::exception& error) {
        Log::Warning("Objective unlock remote config unavailable: " + std::string(error.what()));
    }
    // A configured value below 1 works as 1; if reading the config throws, 24 holds.
    return LevelModel::Instance().Data.Level >= std::max(level, 1L);
}

void ObjectiveComponent::Tell()
{
    GameManager::Event().Fire(this, CommonEventArgs::Create(CommonEventType::Objective));
}

// Shared path of relative and absolute changes; change maps the old counter to the new one, for
// the all-time and the daily counter alike. What was complete is noted first, so that only ids
// finished by this change get a popup: with a target of 10, going from 9 to 10 reports the id,
// going from 10 to 11 does not.
template <class Change> void ObjectiveComponent::ChangeAllTime(ObjectiveType type, Change change)
{
    if (type != Change_Avatar && type != Set_Name && type != Accumulated_Login && !CheckObjectiveUnlock())
        return;
    const Ids before = GetCompletedAllTimeIds(type);
    for (bool isAllTime : {true, false})
        ObjectiveStore::SetProgress(type, isAllTime, change(ObjectiveStore::GetProgress(type, isAllTime)));
    Tell();
    EnqueueAllTimeFinishPopup(GetNewlyCompletedAllTimeIds(type, before));
}

void ObjectiveComponent::ChangeObjectiveProgress(ObjectiveType type, int changeNum)
{
    ChangeAllTime(type, [=](int progress) { return progress + changeNum; });
}

void ObjectiveComponent::ChangeQuietly(ObjectiveType type, int changeNum)
{
    // The former value is put back rather than false, so a quiet change inside another one does
    // not turn the popups on for the rest of it.
    const bool wasQuiet = std::exchange(SuppressAllTimeFinishPopup, true);
    Guarded("Objectives", [&] { ChangeObjectiveProgress(type, changeNum); });
    SuppressAllTimeFinishPopup = wasQuiet;
}

void ObjectiveComponent::SetObjectiveProgress(ObjectiveType type, int num)
{
    ChangeAllTime(type, [=](int) { return num; });
}

void ObjectiveComponent::ChangeDailyObjectiveProgress(ObjectiveType type, int changeNum)
{
    if (changeNum != 0)
        SetDailyObjectiveProgress(type, ObjectiveStore::GetProgress(type, false) + changeNum);
}

void ObjectiveComponent::SetDailyObjectiveProgress(ObjectiveType type, int value)
{
    if (!CheckObjectiveUnlock())
        return;
    // Held at zero or more: 2 changed by -5 is stored as 0.
    ObjectiveStore::SetProgress(type, false, std::max(0, value));
    Tell();
}

void ObjectiveComponent::ResetDailyObjectiveProgressIfIncomplete(ObjectiveType type)
{
    if (!dailyObjectiveData || ObjectiveStore::GetProgress(type, false) == 0)
        return;
    // One current goal of this type that is complete keeps the counter for all of them. With
    // targets 3 and 5, a counter of 3 stays and a counter of 2 goes to 0.
    const bool isComplete = std::any_of(curDailyObjectiveIds.begin(), curDailyObjectiveIds.end(), [&](int id) {
        const ObjectiveData* data = GetObjectiveData(id, false);
        return data && data->Type == type && CheckObjectiveCompleted(id, false);
    });
    if (!isComplete)
        SetDailyObjectiveProgress(type, 0);
}

void ObjectiveComponent::ResetDailyObjectiveProgress()
{
    // Must run before the clearing, since TakeDayBack restores what is kept here.
    closedDays.Keep(ObjectiveStore::Today());
    for (ObjectiveType type : AllOf<ObjectiveType>())
        ObjectiveStore::SetProgress(type, false, 0);
    ObjectiveStore::SaveClaimedIds(false, {});
    if (!dailyObjectiveData)
        return;
    RefreshDailyObjective();
    Tell();
}

void ObjectiveComponent::TakeDayBack()
{
    const auto day = closedDays.TakeBack<GoalsOfDay>();
    if (!day)
        return;
    ObjectiveStore::SetToday(*day);
    if (!dailyObjectiveData)
        return;
    RefreshDailyObjective();
    Tell();
}

void ObjectiveComponent::ClearObjectiveProgress(ObjectiveType type, bool isAllTime)
{
    ObjectiveStore::SetProgress(type, isAllTime, 0);
}

void ObjectiveComponent::ClearObjetive(bool isAllTime, ObjectiveType type)
{
    // Goes back to the type's default, where ClearObjectiveProgress goes to 0. Neither fires the
    // event.
    ObjectiveStore::SetProgress(type, isAllTime, ObjectiveStore::GetProgressDefault(type));
}

std::optional<ObjectiveComponent::Ids> ObjectiveComponent::CaptureCompletedAllTimeIds(ObjectiveType type) const
{
    // Serves objectives counted from other data, such as owned scenes, where no counter passes
    // through ChangeAllTime. The caller takes this before its change and hands it to
    // NotifyComputedObjectiveChanged afterwards; without data it is empty and the notice does
    // nothing.
    return IsDataReady() ? std::optional(GetCompletedAllTimeIds(type)) : std::nullopt;
}

void ObjectiveComponent::NotifyComputedObjectiveChanged(ObjectiveType type, const std::optional<Ids>& completedBefore)
{
    if (!completedBefore || !IsDataReady())
        return;
    Tell();
    EnqueueAllTimeFinishPopup(GetNewlyCompletedAllTimeIds(type, *completedBefore));
}

const ObjectiveData* ObjectiveComponent::GetObjectiveData(int id, bool isAllTime) const
{
    if (isAllTime)
        return allTimeObjectiveData ? allTimeObjectiveData->GetData(id) : nullptr;
    return dailyObjectiveData ? dailyObjectiveData->GetData(id) : nullptr;
}

int ObjectiveComponent::GetObjectiveProgress(const ObjectiveData* data, bool isAllTime) const
{
    if (!data)
        return 0;
    // The first three are counted afresh from tables and models, so they ignore isAllTime and the
    // stored counter.
    switch (data->Type) {
    case Unlock_Scenes:
        return CountScenes();
    case Unlock_SceneSet:
        return CountSceneSets();
    case Unlock_TileSets:
        return CountTileSets();
    case LogIntoTheGame:
        return 1;
    default:
        return std::max(0, ObjectiveStore::GetProgress(data->Type, isAllTime));
    }
}

bool ObjectiveComponent::CheckObjectiveCompleted(int id, bool isAllTime) const
{
    if (isAllTime ? !allTimeObjectiveData : !dailyObjectiveData) {
        Log::Error("ObjectiveComponent CheckObjectiveCompleted fail - data is null");
        return false;
    }
    const ObjectiveData* data = GetObjectiveData(id, isAllTime);
    // An id the table does not know is not complete here, whereas GetObjectiveStatus reports it as
    // done.
    return data && GetObjectiveProgress(data, isAllTime) >= data->TargetNum;
}

std::pair<float, bool> ObjectiveComponent::GetObjectiveStatus(int id, bool isAllTime) const
{
    const ObjectiveData* data = GetObjectiveData(id, isAllTime);
    if (!data)
        return {1.0f, true};
    const int progress = GetObjectiveProgress(data, isAllTime);
    // The share is not capped: 15 of 10 gives 1.5. The divisor is at least 1, so a target of 0
    // does not divide by zero.
    return {static_cast<float>(progress) / static_cast<float>(std::max(1, data->TargetNum)),
            progress >= data->TargetNum};
}

int ObjectiveComponent::GetClaimableObjectiveCount() const
{
    // The current list holds no claimed ids, so the complete ones in it are those still to be
    // claimed.
    return static_cast<int>(std::count_if(curAllTimeObjectiveIds.begin(), curAllTimeObjectiveIds.end(),
                                          [this](int id) { return CheckObjectiveCompleted(id, true); }));
}

bool ObjectiveComponent::IsDailyObjectiveClaimed(int id) const
{
    return Contains(claimedDailyObjectiveIds, id);
}

int ObjectiveComponent::GetDailyObjectiveTier(int id) const
{
    const ObjectiveData* data = GetObjectiveData(id, false);
    // Counts the rows of the same group that stand before this one: the third row of a group gives
    // 2, and an unknown id 0. The walk ends at the row's address, so GetData has to return a
    // pointer into ObjectiveDatas itself.
    int tier = 0;
    if (data)
        for (const ObjectiveData* row = dailyObjectiveData->ObjectiveDatas.data(); row != data; ++row)
            tier += row->TypeId == data->TypeId;
    return tier;
}

ObjectiveComponent::Ids ObjectiveComponent::GetDailyDisplayObjectiveIds() const
{
    Ids ids;
    if (!dailyObjectiveData)
        return ids;
    const int group = GetObjectiveTypeId();
    // Claimed goals of today's group stay visible though they left the current list; the table
    // gives the order.
    for (const ObjectiveData& row : dailyObjectiveData->ObjectiveDatas)
        if ((Contains(curDailyObjectiveIds, row.ID) || (row.TypeId == group && IsDailyObjectiveClaimed(row.ID))) &&
            !Contains(ids, row.ID))
            ids.push_back(row.ID);
    return ids;
}

ObjectiveComponent::Ids ObjectiveComponent::GetAllTimeDisplayObjectiveIds() const
{
    const auto place = [this](int id) {
        const auto [progress, isComplete] = GetObjectiveStatus(id, true);
        // Complete ones come first, ordered by id; the rest follow by falling progress, then by
        // id. With 2 and 3 complete, 7 at 0.5 and 9 at 0.8, the order is 2, 3, 9, 7.
        return std::tuple(!isComplete, isComplete ? 0 : -progress, id);
    };
    Ids ids = curAllTimeObjectiveIds;
    std::ranges::sort(ids, {}, place);
    return ids;
}

int ObjectiveComponent::GetObjectiveTypeId() const
{
    if (!dailyObjectiveData) {
        Log::Error("ObjectiveComponent GetObjectiveTypeId fail - data is null");
        return 0;
    }
    // The highest TypeId is the length of the cycle, so the ids must run from 1 without gaps, or
    // some days have no goals.
    int groups = 0;
    for (const ObjectiveData& row : dailyObjectiveData->ObjectiveDatas)
        groups = std::max(groups, row.TypeId);
    // By dates: the board promises today's goals until midnight.
    const int days = (DateTime::Today() - DateModel::Instance().Data.FirstLoginDate.Date()).Days();
    // With 7 groups the day of the first login gives 1, six days later 7, and the day after that 1
    // again. A first login date in the future counts as today. 0 means that the table has no
    // groups.
    return groups < 1 ? 0 : std::max(days, 0) % groups + 1;
}

ObjectiveComponent::Ids ObjectiveComponent::GetCompletedAllTimeIds(ObjectiveType type) const
{
    Ids ids;
    for (int id : curAllTimeObjectiveIds)
        if (const ObjectiveData* data = GetObjectiveData(id, true);
            data && data->Type == type && CheckObjectiveCompleted(id, true))
            ids.push_back(id);
    return ids;
}

ObjectiveComponent::Ids ObjectiveComponent::GetNewlyCompletedAllTimeIds(ObjectiveType type,
                                                                        const Ids& completedBefore) const
{
    Ids ids = GetCompletedAllTimeIds(type);
    std::erase_if(ids, [&](int id) { return Contains(completedBefore, id); });
    return ids;
}

ObjectiveComponent::DailyAndAllTime ObjectiveComponent::GetObjectiveStatusIdByLevel(bool isComplete) const
{
    // With isComplete false this lists what a level may still finish; such a list, taken earlier,
    // is what GetObjectiveCompleteIds expects.
    auto select = [&](const Ids& current, bool isAllTime) {
        Ids ids;
        for (int id : current)
            if (const ObjectiveData* data = GetObjectiveData(id, isAllTime);
                data && CanMoveInALevel(data->Type) && CheckObjectiveCompleted(id, isAllTime) == isComplete)
                ids.push_back(id);
        return ids;
    };
    return {select(curDailyObjectiveIds, false), select(curAllTimeObjectiveIds, true)};
}

ObjectiveComponent::DailyAndAllTime
ObjectiveComponent::GetObjectiveCompleteIds(const DailyAndAllTime& lastNoCompleteIds) const
{
    // Keeps only what is complete now and was in the earlier lists, so ids that appeared in the
    // meantime are left out.
    DailyAndAllTime complete = GetObjectiveStatusIdByLevel(true);
    std::erase_if(complete.first, [&](int id) { return !Contains(lastNoCompleteIds.first, id); });
    std::erase_if(complete.second, [&](int id) { return !Contains(lastNoCompleteIds.second, id); });
    return complete;
}

void ObjectiveComponent::RefreshAllTimeObjective(bool isObjectiveClaim)
{
    if (!allTimeObjectiveData) {
        Log::Error("ObjectiveComponent RefreshAllTimeObjective fail - data is null");
        return;
    }
    // Read from the store, so a claim has to be saved before this is called.
    claimedAllTimeObjectiveIds = ObjectiveStore::LoadClaimedIds(true);
    // After a claim the present order is kept and only new rows are added; otherwise the list is
    // built from nothing.
    if (!isObjectiveClaim)
        curAllTimeObjectiveIds.clear();
    Ids complete, incomplete;
    for (const ObjectiveData& row : allTimeObjectiveData->ObjectiveDatas)
        if (!Contains(curAllTimeObjectiveIds, row.ID) && !Contains(claimedAllTimeObjectiveIds, row.ID) &&
            (row.PreObjective == 0 || Contains(claimedAllTimeObjectiveIds, row.PreObjective)))
            (CheckObjectiveCompleted(row.ID, true) ? complete : incomplete).push_back(row.ID);
    if (isObjectiveClaim) // each goes before the one that came before it
        std::reverse(complete.begin(), complete.end());
    // If 5 is listed and a claim opens 8 and 9, both complete, and 10, which is not, the result is
    // 9, 8, 5, 10.
    curAllTimeObjectiveIds.insert(curAllTimeObjectiveIds.begin(), complete.begin(), complete.end());
    curAllTimeObjectiveIds.insert(curAllTimeObjectiveIds.end(), incomplete.begin(), incomplete.end());
}

void ObjectiveComponent::RefreshDailyObjective()
{
    if (!dailyObjectiveData) {
        Log::Error("ObjectiveComponent RefreshDailyObjective fail - data is null");
        return;
    }
    claimedDailyObjectiveIds = ObjectiveStore::LoadClaimedIds(false);
    curDailyObjectiveIds.clear();
    const int group = GetObjectiveTypeId();
    Ids incomplete;
    for (const ObjectiveData& row : dailyObjectiveData->ObjectiveDatas)
        if (group > 0 && row.TypeId == group && !IsDailyObjectiveClaimed(row.ID))
            (CheckObjectiveCompleted(row.ID, false) ? curDailyObjectiveIds : incomplete).push_back(row.ID);
    curDailyObjectiveIds.insert(curDailyObjectiveIds.end(), incomplete.begin(), incomplete.end());
}

void ObjectiveComponent::OnObjectiveClaim(int id, ObjectiveType type, bool isAllTime)
{
    Ids& current = isAllTime ? curAllTimeObjectiveIds : curDailyObjectiveIds;
    Ids& claimed = isAllTime ? claimedAllTimeObjectiveIds : claimedDailyObjectiveIds;
    // An id that is not current, such as one claimed twice, changes nothing, though the event
    // still fires.
    if (std::erase(current, id)) {
        claimed.push_back(id);
        ObjectiveStore::SaveClaimedIds(isAllTime, claimed);
        // The counter belongs to the type, not to the id, and is reset before the refresh, so a
        // follow-up of the same type is judged by the default and not by the progress just spent.
        if (type != Accumulated_Login) // days with the game stay what they are
            ClearObjetive(isAllTime, type);
        if (isAllTime) {
            RefreshAllTimeObjective(true);
            SyncShownCount();
        }
    }
    Tell();
}

void ObjectiveComponent::EnqueueAllTimeFinishPopup(const Ids& ids)
{
    if (!ids.empty() && !SuppressAllTimeFinishPopup && CheckObjectiveUnlock())
        ShowFinishPopup(ids);
}

CloudMap ObjectiveComponent::GetNeedSaveToServiceDictAllModelVersion()
{
    CloudMap map{{CloudPrefix + ObjectiveStore::ClaimedAllTimeKey,
                  PlayerPrefsPro::GetString(ObjectiveStore::ClaimedAllTimeKey)}};
    for (ObjectiveType type : AllOf<ObjectiveType>())
        map.emplace(CloudPrefix + ObjectiveStore::AllTimeKey(type), ObjectiveStore::GetProgress(type, true));
    return map;
}

Action ObjectiveComponent::ReadServiceData(const CloudMap& document)
{
    // The values are converted before anything is written; the returned action does the writing
    // and must run while the component lives. Absent or empty entries leave the stored ones alone.
    std::vector<std::pair<ObjectiveType, int>> progress;
    for (ObjectiveType type : AllOf<ObjectiveType>())
        if (auto found = document.find(CloudPrefix + ObjectiveStore::AllTimeKey(type));
            found != document.end() && !found->second.IsEmpty())
            progress.emplace_back(type, CloudToInt(found->second));
    std::optional<std::string> claimed;
    if (auto found = document.find(CloudPrefix + ObjectiveStore::ClaimedAllTimeKey);
        found != document.end() && !found->second.IsEmpty())
        claimed = CloudToText(found->second);
    return [this, progress, claimed] {
        for (const auto& [type, value] : progress)
            ObjectiveStore::SetProgress(type, true, value);
        // Reads the login days back from the store, so it has to follow the loop above.
        DateModel::Instance().GoOnFrom(ObjectiveStore::GetProgress(Accumulated_Login, true));
        if (claimed)
            PlayerPrefsPro::SetString(ObjectiveStore::ClaimedAllTimeKey, *claimed);
        // The claimed ids have to be stored by now, since the refresh loads them. Without the
        // table it is left to Initialize, which refreshes after reading.
        if (allTimeObjectiveData)
            RefreshAllTimeObjective(false);
    };
}
