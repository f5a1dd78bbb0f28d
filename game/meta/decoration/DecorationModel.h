#pragma once

#include "engine/core/DateTime.h"
#include "game/data/items/ItemData.h"
#include "game/data/models/BaseModel.h"
#include "game/data/tables/DTDecorateItem.h"
#include "game/framework/Constant.h"

#include <map>
#include <vector>

struct DecorationModelData {
    int DecorationAreaID = 1; // the highest unlocked chapter
    std::map<int, bool> areaGetRewardDic;
    std::map<int, int> decorateIDTypeDic; // by thing: above 0 when it is there
    std::map<int, int64_t> areaFinishedTimeStampDic;
    int DecorationOperatingAreaID = 0; // chosen in the album
    bool NeedToShowDecorationViewAnim = false;
    bool areaSequenceIsPermenant = false;
    bool exchangeArea_9_11 = false;
    int tryToOverrideDecorationID = 0; // the chapter that is just being unlocked

    FIELDS(DecorationModelData, void, DecorationAreaID, areaGetRewardDic, decorateIDTypeDic, areaFinishedTimeStampDic,
           DecorationOperatingAreaID, NeedToShowDecorationViewAnim, areaSequenceIsPermenant, exchangeArea_9_11,
           tryToOverrideDecorationID)
};

// How far the player's home is restored. Chapters are numbered as the player meets them; an area is what is shown in
// one, which differs when chapters 9 and 11 have changed places.
class DecorationModel : public BaseModelService<DecorationModel, DecorationModelData> {
public:
    static constexpr int LastChapter = Constant::GameConfig::MaxDecorationArea;

    bool inAreaCompleteAnim = false; // the celebration is under way; not saved

    // --- Chapters
    void SetDecorationAreaID(int chapter);
    int GetDecorationOperatingAreaIDByNoAlter(); // the one being decorated
    int GetDecorationOperatingAreaID() { return GetAlteredDecorationAreaID(GetDecorationOperatingAreaIDByNoAlter()); }
    void SetDecorationOperatingAreaID(int chapter);
    void SetTempDecoratingOperatingAreaID(int chapter); // shown for a while
    void ClearTempDecoratingOperatingAreaID();
    int GetTryToOverrideDecorationAreaID() const { return Data.tryToOverrideDecorationID; }
    void SetTryToOverrideDecorationAreaID(int chapter) { Store(Data.tryToOverrideDecorationID, chapter); }
    void SetNeedToShowDecorationViewAnim(bool is) { Store(Data.NeedToShowDecorationViewAnim, is); }
    int GetAlteredDecorationAreaID(int chapter); // its area
    int GetHighestFinishedDecorationAreaID() const;
    static int GetMinCommingSoonAreaID() { return LastChapter + 1; }

    // --- Things, by their area and place in it
    const DecorateItem* GetTargetDecorationItem(int areaId, int position) const;
    const DecorateItem* GetTargetDecorationItem(int itemId) const;
    int GetTargetDecorationType(int areaId, int position); // above 0 when it is restored; -1: there is none
    int GetTargetDecorationType(const DecorateItem& item) { return GetTargetDecorationType(item.ID); }
    int GetTargetDecorationType(int itemId) { return Data.decorateIDTypeDic[itemId]; }
    void SetDecorationType(int areaId, int position, int value);
    // Spends the stars for these things, and they are there: one step, whatever is shown of it later. False, and
    // nothing happens, when there are not enough.
    bool Restore(int areaId, const std::vector<int>& positions);
    bool GetTargetDecorationItemIsUnlocked(const DecorateItem& item) const; // could be bought now
    int GetTargetAreaMaxDecorationCount(int areaId) const;
    int GetTargetAreaFinishedDecorationCount(int areaId) const;
    int GetOperatingAreaFinishDecortionCount();
    int GetOperatingAreaRemainingDecorationStarCost();
    void FillOperatingAreaRemainingDecorationIndexes(std::vector<int>& result);
    int GetOperatingAreaCanDecorateObjectNum(); // with the player's stars

    // --- Completed chapters
    bool CheckTargetAreaIsComplete(int chapter);
    static std::vector<ItemData> RewardOf(int chapter);
    void CompleteNowArea(); // gives the reward of the highest unlocked one, which waits to be shown
    bool GetTargetAreaGetReward(int chapter) const;
    void SetTargetAreaGetReward(int chapter, bool value);
    int64_t GetTargetAreaGetRewardTime(int chapter); // -1: not taken
    void UpdateAllAreaFinishedTimeStamp();
    static int64_t GetRecentTimeStampInSecounds();

    // --- Their content
    static std::string GetAreaNameById(int areaId);
    std::string GetNowAreaResourceName();
    std::vector<std::string> GetNeedDownloadByMenu();
    std::vector<std::string> GetNeedDownNameList(bool isContainNext, int addIndex);

protected:
    CloudFields FieldsInCloud(DecorationModelData& record) override;
    void WhenRestored() override;

private:
    void PrepareDecorationSequenceInfo();
    void TellChange(int areaId);
    bool IsThere(int itemId) const;

    int tempDecoratingOperatingAreaID = 0;
    bool everGetRemoteConfigForAreaSequence = false;

    FIELDS(DecorationModel, void)
};
