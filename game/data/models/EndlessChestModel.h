#pragma once

#include "game/data/items/ItemData.h"
#include "game/data/models/BaseModel.h"
#include "game/data/models/ClosedRecords.h"

#include <map>
#include <vector>

struct EndlessChestData {
    bool IsAutoOpenPanel = false;
    int ActivityId = 0;
    int CurChestId = 1;    // the next one to open
    int CurBuyChestId = 0; // being bought
    std::vector<int> RecordOverActivityIds;
    int LastActivityId = 0;
    std::map<int, int> RecordFreeRewardDict; // reached, and still to be granted: item and count
    std::map<int, int> CardFreeRewardDict;   // the same while a season of cards runs

    bool IsPurchase() const { return CurBuyChestId > 0; }

    FIELDS(EndlessChestData, void, IsAutoOpenPanel, ActivityId, CurChestId, CurBuyChestId, RecordOverActivityIds,
           LastActivityId, RecordFreeRewardDict, CardFreeRewardDict)
};

// A ladder of chests for a week, some free and some sold, opened one after the other.
class EndlessChestModel : public BaseModel<EndlessChestModel, EndlessChestData> {
public:
    bool IsEndlessUnlock() const;
    bool IsHaveOverById(int activityId) const;
    void RecordActivityId(int activityId);
    void RecordAutoOpen() { Store(Data.IsAutoOpenPanel, true); }
    void RecordBuyChestId(int productId) { Store(Data.CurBuyChestId, productId); }
    void RecordGetRewardChestId(int layer);
    void RecordCanGetRewards(const std::vector<ItemData>& rewards, const std::vector<ItemData>& cardRewards);
    std::vector<ItemData> GetRecordFreeRewards() const;
    static std::map<int, int> GetDictBy(const std::vector<ItemData>& rewards);
    void Balance(); // the week is over
    bool GoOn();    // false: it is over indeed, and not closed by a clock that was ahead

private:
    ClosedRecords closed{PrefName()};

    FIELDS(EndlessChestModel, void)
};
