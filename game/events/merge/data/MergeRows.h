#pragma once

#include "engine/core/DateTime.h"
#include "game/data/tables/Cells.h"
#include "game/events/merge/data/MergeTheme.h"

#include <string>
#include <vector>

// The rows of the merge events' tables. A theme's tables have the same columns in other files: MergeTables reads them.

// A themed event that comes at a certain time.
struct DRMergeSchedule {
    static constexpr const char* File = "MergeScheduleData";
    int Id = 0;
    DateTime StartTime, EndTime; // local; the end is no longer part of it
    MergeTheme Theme = MergeTheme::Ocean;
    int MaxPropId = 0;                // the great prize; 0: the last of the main line
    int TileId = 0, TileRewardId = 0; // a skin to be won, and what it is called among the rewards
    bool IsInBuild = false;

    FIELDS(DRMergeSchedule, void, Id, StartTime, EndTime, Theme, MaxPropId, TileId, TileRewardId, IsInBuild)
};

// What the game has of a theme. One without a row has not been built, and never comes.
struct DRMergeTheme {
    static constexpr const char* File = "MergeThemes";
    MergeTheme Theme = MergeTheme::Ocean;
    std::string Activity; // the class with its own rules; "-" when its tables say everything
    std::string BgMusicName;
    float MusicVolume = 1;

    FIELDS(DRMergeTheme, void, Theme, Activity, BgMusicName, MusicVolume)
};

// What the boxes of a theme are called when a level that would give some is lost.
struct DRMergeBoxWords {
    static constexpr const char* File = "MergeBoxWords";
    MergeTheme Theme = MergeTheme::Ocean;
    std::string LoseReward = "LoseReward.{0}boxes{1}"; // one of several losses
    std::string LoseCard = "Merge.You will lose your {0}Boxes{1}!";

    FIELDS(DRMergeBoxWords, void, Theme, LoseReward, LoseCard)
};

// Which class lies behind which props.
struct DRPropKind {
    static constexpr const char* File = "PropKinds";
    MergeTheme Theme = MergeTheme::Ocean;
    int From = 0, To = 0;
    std::string Kind;
    std::vector<int> Worth; // of each of them: coins, stars, points, or its level

    FIELDS(DRPropKind, void, Theme, From, To, Kind, Worth)
};

struct DRProp {
    static constexpr const char* File = "PropData";
    int Id = 0;
    std::string AssetName; // of its picture and its layout

    FIELDS(DRProp, void, Id, AssetName)
};

struct DRAttachment {
    static constexpr const char* File = "AttachmentData";
    int Id = 0;
    std::string AssetName; // begins with its kind

    FIELDS(DRAttachment, void, Id, AssetName)
};

// Two alike become the next of their line.
struct DRPropMerge {
    static constexpr const char* File = "PropMergeData";
    static constexpr int MainLine = 1;
    int Id = 0;
    std::vector<int> MergeRoute;

    FIELDS(DRPropMerge, void, Id, MergeRoute)
};

// What a merge brings besides. Rows are stages in most themes, and props in others.
struct DRMergeAdditionalOutput {
    static constexpr const char* File = "MergeAdditionalOutput";
    int Id = 0;
    std::vector<int> AdditionalPropIds;

    FIELDS(DRMergeAdditionalOutput, void, Id, AdditionalPropIds)
};

// What a merge may leave in a bubble, by what was made.
struct DRMergeGenerateBubble {
    static constexpr const char* File = "MergeGenerateBubble";
    int Id = 0;
    int GenerateBubble = 0;
    int GenerateBubbleProbability = 0; // in percent
    int BubbleCostCoinNum = 0;
    bool CanBreakByAds = false;

    FIELDS(DRMergeGenerateBubble, void, Id, GenerateBubble, GenerateBubbleProbability, BubbleCostCoinNum, CanBreakByAds)
};

// What a row gives.
struct DRMergePrize {
    std::vector<int> RewardPropIds, RewardPropNums;

    std::vector<ItemData> Rewards() const { return Cells::Rewards(Cells::Items(RewardPropIds), RewardPropNums); }

    FIELDS(DRMergePrize, void, RewardPropIds, RewardPropNums)
};

struct DRMergeOffer : DRMergePrize {
    static constexpr const char* File = "MergeOfferData";
    int Id = 0;
    int ProductID = 0; // 0: it is free

    FIELDS(DRMergeOffer, DRMergePrize, Id, ProductID)
};

// "10102/2/1": a prop, what lies on it, and the number of the cloud over both.
struct BoardCell {
    int PropId = 0, AttachmentId = 0, CloudId = 0;

    std::string ToText() const;
    bool SetText(std::string_view text);
};

// A board as it begins, row by row from the top.
struct DRPropDistributedMap {
    static constexpr const char* File = "PropDistributedMap";
    int Id = 0;
    std::vector<BoardCell> Cells;

    FIELDS(DRPropDistributedMap, void, Id, Cells)
};

struct DRChestPropReward : DRMergePrize {
    static constexpr const char* File = "ChestPropRewardData";
    int Id = 0;

    FIELDS(DRChestPropReward, DRMergePrize, Id)
};

// The odds of what a box holds: the first of the main line, the second … by the stage that was reached.
struct DRGeneratePropWeights {
    static constexpr const char* File = "GeneratePropWeights";
    int Id = 0;
    std::vector<float> GenerateWeights;

    FIELDS(DRGeneratePropWeights, void, Id, GenerateWeights)
};

// The great prize, the first time, the second …
struct DRMergeFinalChestReward : DRMergePrize {
    static constexpr const char* File = "MergeFinalChestRewardData";
    int Id = 0;

    FIELDS(DRMergeFinalChestReward, DRMergePrize, Id)
};

// What a prop gives when it is tapped, one after the other.
struct DRCanGenerateProp {
    static constexpr const char* File = "CanGenerateProp";
    int Id = 0;
    std::vector<int> CanGeneratePropIds, CanGeneratePropNum;

    FIELDS(DRCanGenerateProp, void, Id, CanGeneratePropIds, CanGeneratePropNum)
};

// The prizes of a bar that fills up. Its file is called differently in each theme.
struct DRMergeStageReward : DRMergePrize {
    static constexpr const char* File = "MergeStageRewardData";
    int Id = 0;
    int TargetNum = 0;

    FIELDS(DRMergeStageReward, DRMergePrize, Id, TargetNum)
};

// A page of an event's book: the finds on it, what each of them pays, and what the full page does. A row without finds
// is the prize for the whole book.
struct DRItemManualRewards {
    static constexpr const char* File = "ItemManualRewards";
    int Id = 0;
    std::vector<int> RewardsId, RewardsNum;
    std::vector<int> PropIds;
    int PropRewardId = 0, PropRewardNum = 0;

    std::vector<ItemData> Rewards() const { return Cells::Rewards(Cells::Items(RewardsId), RewardsNum); }
    ItemData PropReward() const { return {TotalItemData::FromInt(PropRewardId), PropRewardNum}; }

    FIELDS(DRItemManualRewards, void, Id, RewardsId, RewardsNum, PropIds, PropRewardId, PropRewardNum)
};

// What a partner in trade asks for at each stage.
struct DRMerchantInventory {
    static constexpr const char* File = "MerchantInventoryData";
    int Id = 0;
    std::vector<int> UnitValueArray; // of each part
    std::vector<int> ReduceRange;    // of a single trade
    float CriticalHitProbability = 0;

    FIELDS(DRMerchantInventory, void, Id, UnitValueArray, ReduceRange, CriticalHitProbability)
};

// What a partner in trade gives: for each part, and for the whole stage.
struct DRMerchantReward {
    static constexpr const char* File = "MerchantRewardData";
    int Id = 0;
    std::vector<int> ChestRewardIds, ChestRewardNums, UnitRewardIds, UnitRewardNums;

    FIELDS(DRMerchantReward, void, Id, ChestRewardIds, ChestRewardNums, UnitRewardIds, UnitRewardNums)
};
