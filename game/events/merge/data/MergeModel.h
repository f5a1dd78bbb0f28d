#pragma once

#include "engine/core/Question.h"
#include "game/events/common/EventModel.h"
#include "game/events/merge/data/MergeTheme.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

// Everything that one merge event leaves behind while it runs: its board, and how far the player has come in it. It
// begins anew with the next event, as a whole.
struct MergePeriodData {
    int period = 0; // 0: none runs
    bool isActivityStart = false;
    std::string savedPropDistributedMap; // the board
    std::string storePropIds;            // what found no room on it, joined by "_"; the newest stands last
    int currentMaxMergeStage = 0;        // of the main line: 0 is the first prop
    int getFinalRewardTime = 0;
    int curMergeOfferLevel = 1;
    int curMergeOfferBoxLevel = 1;
    int curMergeOfferBoxProductIndex = -1; // not chosen yet
    int showAdsGetBubbleTime = 0;          // today
    std::map<std::string, int> values;     // what a theme counts and marks: see PeriodNumber
    std::map<std::string, std::string> texts;
    int leftBoxes = 0;            // that went with the event when it was closed
    std::map<int, int> paidAhead; // by item: it was closed once before, while the clock was ahead

    FIELDS(MergePeriodData, void, period, isActivityStart, savedPropDistributedMap, currentMaxMergeStage, storePropIds,
           getFinalRewardTime, curMergeOfferLevel, curMergeOfferBoxLevel, curMergeOfferBoxProductIndex,
           showAdsGetBubbleTime, values, texts, leftBoxes, paidAhead)
};

struct MergeData : MergePeriodData {
    int lastEndedPeriod = 0;
    int substituteSerial = 0; // of the last period that stood in for a missing one
    int substituteTheme = 0;
    int64_t substituteStartSeconds = 0; // since the year 1
    int64_t substituteEndSeconds = 0;
    int lastPlayedTheme = 0; // 0: none; else one more than its number
    int mergeEnergyBoxLevelCollectNum = 0;
    DateTime bubbleBreakNextAdsReadyTime;
    DateTime getBoxNextAdsReadyTime;
    bool IsHaveEnterActivity = false;
    int goldenElsewhere = 0; // the event whose golden pass was bought on another phone

    FIELDS(MergeData, MergePeriodData, lastEndedPeriod, substituteSerial, substituteTheme, substituteStartSeconds,
           substituteEndSeconds, lastPlayedTheme, mergeEnergyBoxLevelCollectNum, bubbleBreakNextAdsReadyTime,
           getBoxNextAdsReadyTime, IsHaveEnterActivity, goldenElsewhere)
};

// What of the merge event belongs to the player, whatever its theme.
class MergeModel : public EventModel<MergeModel, MergeData, BaseModelService<MergeModel, MergeData>> {
public:
    static constexpr double MinutesBetweenAds = 5;                    // for the same thing
    static inline Question<bool()> IsBoardOpen{[] { return false; }}; // then nothing exchanges what lies on it

    void BeginPeriod(int period, MergeTheme theme); // with a fresh record
    void BeginSubstitute(int period, MergeTheme theme, DateTime start, DateTime end);
    void EndPeriod(); // and all that belonged to it
    using EventModel::Keep;

    std::optional<MergeTheme> LastPlayedTheme() const;
    DateTime SubstituteStart() const { return FromSeconds(Data.substituteStartSeconds); }
    DateTime SubstituteEnd() const { return FromSeconds(Data.substituteEndSeconds); }

    // --- What found no room on the board. The last one in is the first one out.
    std::vector<int> StoredProps() const;
    void StoreProp(int propId);
    void SetStoredProps(const std::vector<int>& propIds);
    int TakeStoredProp(); // 0: there is none
    void RemoveStorePropAt(size_t index);

    // --- Boxes, which the props come out of
    static int EnergyBoxes();
    static int AllBoxes();      // with those that the player has not been shown yet
    static bool UseEnergyBox(); // false: there is none

protected:
    void FollowCalendar(DateTime now) override;
    CloudFields FieldsInCloud(MergeData& record) override;
    void WhenRestored() override { lastLook = DateTime::Max; }

private:
    void TurnBack(DateTime now);
    static DateTime FromSeconds(int64_t seconds) { return DateTime(seconds * TimeSpan::PerSecond); }

    DateTime lastLook = DateTime::Max; // at the clock

    FIELDS(MergeModel, void)
};
