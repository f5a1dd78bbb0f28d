#include "game/events/merge/data/MergeModel.h"

#include "game/data/PlayerDataComponent.h"

MODEL(20, MergeModel)

REGISTER(PlayerDataComponent::NewDays, 10, MergeModel, [] { MergeModel::Instance().SetShowAdsGetBubbleTime(0); })

void MergeModel::SetSubstitute(int serial, int theme, int64_t startSeconds, int64_t endSeconds)
{
    Data.substituteSerial = serial;
    Data.substituteTheme = theme;
    Data.substituteStartSeconds = startSeconds;
    Store(Data.substituteEndSeconds, endSeconds);
}

void MergeModel::ResetData()
{
    MergeData next;
    next.lastEndedPeriod = Data.lastEndedPeriod;
    next.substituteSerial = Data.substituteSerial;
    next.substituteTheme = Data.substituteTheme;
    next.substituteStartSeconds = Data.substituteStartSeconds;
    next.substituteEndSeconds = Data.substituteEndSeconds;
    next.lastPlayedTheme = Data.lastPlayedTheme;
    next.mergeEnergyBoxLevelCollectNum = Data.mergeEnergyBoxLevelCollectNum;
    next.bubbleBreakNextAdsReadyTime = Data.bubbleBreakNextAdsReadyTime;
    next.getBoxNextAdsReadyTime = Data.getBoxNextAdsReadyTime;
    next.IsHaveEnterActivity = Data.IsHaveEnterActivity;
    Data = next;
    SaveToLocal();
}

CloudFields MergeModel::FieldsInCloud(MergeData& record)
{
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
            CLOUD(record, curMergeOfferBoxProductIndex)};
}
