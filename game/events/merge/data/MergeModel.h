#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"
#include "game/data/models/PlayerDataBase.h"

struct MergeData : PlayerDataBase {
    int period = 0;
    int lastEndedPeriod = 0;
    int substituteSerial = 0; // of the last period that stood in for a missing one
    int substituteTheme = 0;
    int64_t substituteStartSeconds = 0; // since the year 1
    int64_t substituteEndSeconds = 0;
    int lastPlayedTheme = 0;
    bool isActivityStart = false;
    std::string savedPropDistributedMap; // the board
    int currentMaxMergeStage = 0;
    std::string storePropIds; // joined by "_"
    int mergeEnergyBoxLevelCollectNum = 0;
    int getFinalRewardTime = 0;
    int curMergeOfferLevel = 1;
    int showAdsGetBubbleTime = 0; // today
    DateTime bubbleBreakNextAdsReadyTime;
    DateTime getBoxNextAdsReadyTime;
    bool IsHaveEnterActivity = false;
    bool dogIsAwake = false;
    int curMergeOfferBoxLevel = 1;
    int curMergeOfferBoxProductIndex = -1; // not chosen yet

    FIELDS(MergeData, void, period, lastEndedPeriod, substituteSerial, substituteTheme, substituteStartSeconds,
           substituteEndSeconds, lastPlayedTheme, isActivityStart, savedPropDistributedMap, currentMaxMergeStage,
           storePropIds, mergeEnergyBoxLevelCollectNum, getFinalRewardTime, curMergeOfferLevel, showAdsGetBubbleTime,
           bubbleBreakNextAdsReadyTime, getBoxNextAdsReadyTime, IsHaveEnterActivity, dogIsAwake, curMergeOfferBoxLevel,
           curMergeOfferBoxProductIndex)
};

// What of the merge event belongs to the player, whatever its theme.
class MergeModel : public BaseModelService<MergeModel, MergeData> {
public:
    void SetLastPlayedTheme(int theme) { Set(Data.lastPlayedTheme, theme); }
    void SetIsActivityStart(bool is) { Set(Data.isActivityStart, is); }
    void SetSavedPropDistributedMap(const std::string& board) { Set(Data.savedPropDistributedMap, board); }
    void SetCurrentMaxMergeStage(int stage) { Set(Data.currentMaxMergeStage, stage); }
    void SetCurMergeOfferLevel(int level) { Set(Data.curMergeOfferLevel, level); }
    void SetCurMergeOfferBoxLevel(int level) { Set(Data.curMergeOfferBoxLevel, level); }
    void SetShowAdsGetBubbleTime(int times) { Set(Data.showAdsGetBubbleTime, times); }
    void SetBubbleBreakNextAdsReadyTime(DateTime time) { Set(Data.bubbleBreakNextAdsReadyTime, time); }
    void SetGetBoxNextAdsReadyTime(DateTime time) { Set(Data.getBoxNextAdsReadyTime, time); }
    void SetDogIsAwake(bool is) { Set(Data.dogIsAwake, is); }
    void SetSubstitute(int serial, int theme, int64_t startSeconds, int64_t endSeconds);
    void ResetData(); // a period is over

protected:
    CloudFields FieldsInCloud(MergeData& record) override;

    FIELDS(MergeModel, void)
};
