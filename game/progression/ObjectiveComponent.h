#pragma once

#include "engine/core/Question.h"
#include "game/data/models/ClosedRecords.h"
#include "game/data/models/IServiceModel.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/progression/ObjectiveTables.h"

#include <optional>
#include <utility>
#include <vector>

// GameManager::Objective(): counts what players do, knows which objectives are on and which were claimed, and tells
// when one is reached. Who shows an objective gives its reward and then records the claim here. A counter belongs to a
// kind of objective, and begins anew with each claim.
class ObjectiveComponent : public GameFrameworkComponent, public IServiceModel {
public:
    using Ids = std::vector<int>;
    using DailyAndAllTime = std::pair<Ids, Ids>;

    void Initialize(); // reads the tables
    void Shutdown();
    bool IsDataReady() const { return allTimeObjectiveData && dailyObjectiveData; }
    static bool CheckObjectiveUnlock();

    // --- What was done
    void ChangeObjectiveProgress(ObjectiveType type, int changeNum);
    void ChangeQuietly(ObjectiveType type, int changeNum); // the caller shows what was reached by it
    void SetObjectiveProgress(ObjectiveType type, int num);
    void ChangeDailyObjectiveProgress(ObjectiveType type, int changeNum);
    void SetDailyObjectiveProgress(ObjectiveType type, int value);
    void ResetDailyObjectiveProgressIfIncomplete(ObjectiveType type);
    void ResetDailyObjectiveProgress(); // a new day
    void TakeDayBack();                 // it has not come yet: the clock was ahead
    void ClearObjectiveProgress(ObjectiveType type, bool isAllTime);
    void ClearObjetive(bool isAllTime, ObjectiveType type);

    // Around a change of what the player owns, for kinds that are counted from it.
    std::optional<Ids> CaptureCompletedAllTimeIds(ObjectiveType type) const;
    void NotifyComputedObjectiveChanged(ObjectiveType type, const std::optional<Ids>& completedBefore);

    // --- How far it has come
    const ObjectiveData* GetObjectiveData(int id, bool isAllTime) const;
    int GetObjectiveProgress(const ObjectiveData* data, bool isAllTime) const;
    bool CheckObjectiveCompleted(int id, bool isAllTime) const;
    std::pair<float, bool> GetObjectiveStatus(int id, bool isAllTime) const;
    int GetClaimableObjectiveCount() const;
    bool IsDailyObjectiveClaimed(int id) const;
    int GetDailyObjectiveTier(int id) const; // its place in the day's group
    Ids GetDailyDisplayObjectiveIds() const;
    Ids GetAllTimeDisplayObjectiveIds() const; // reached ones first, then those that are nearly done
    int GetObjectiveTypeId() const;            // the day's group
    Ids GetCompletedAllTimeIds(ObjectiveType type) const;
    Ids GetNewlyCompletedAllTimeIds(ObjectiveType type, const Ids& completedBefore) const;
    DailyAndAllTime GetObjectiveStatusIdByLevel(bool isComplete) const; // of what can move in a level
    DailyAndAllTime GetObjectiveCompleteIds(const DailyAndAllTime& lastNoCompleteIds) const;
    const Ids& CurAllTimeObjectiveIds() const { return curAllTimeObjectiveIds; }
    const Ids& CurDailyObjectiveIds() const { return curDailyObjectiveIds; }

    // --- Which are on
    void RefreshAllTimeObjective(bool isObjectiveClaim);
    void RefreshDailyObjective();
    void OnObjectiveClaim(int id, ObjectiveType type, bool isAllTime);

    bool SuppressAllTimeFinishPopup = false; // as ChangeQuietly, for longer
    void EnqueueAllTimeFinishPopup(const Ids& ids);
    static inline Question<bool()> IsFinishPopupBlocked{[] { return false; }}; // it waits until this is over
    static inline Question<void(const Ids& ids)> ShowFinishPopup{[](const Ids&) {}};
    static inline Question<void()> SyncShownCount{[] {}}; // of the entrance on the map

    // --- The cloud
    CloudMap GetNeedSaveToServiceDictAllModelVersion() override;
    Action ReadServiceData(const CloudMap& document) override;

private:
    void Tell();
    template <class Change> void ChangeAllTime(ObjectiveType type, Change change);

    const DTAllTimeObjective* allTimeObjectiveData = nullptr;
    const DTDailyObjective* dailyObjectiveData = nullptr;
    Ids curAllTimeObjectiveIds;
    Ids curDailyObjectiveIds;
    Ids claimedAllTimeObjectiveIds;
    Ids claimedDailyObjectiveIds;
    ClosedRecords closedDays{"GoalsOfDay"};

    FIELDS(ObjectiveComponent, GameFrameworkComponent)
};
