#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"

#include <map>

namespace MySelf::Model {

struct TilePassData {
    int currentIndex = 0;
    bool isVIP = false;
    bool isSuperVIP = false;
    int totalTargetNum = 0;        // oil drums of this period
    int levelCollectTargetNum = 0; // won, and not yet flown to the pass
    bool showedGuide = false;
    bool showedStartMenu = false;
    bool showedEndMenu = false;
    DateTime endTime; // local
    std::map<std::string, bool> rewardGetStatus;
    int recordUnclaimedRewardNum = 0;
    int recordShowTilePassPanelCount = 0;
    int lastRecordTargetNum = 0;
    int tilePassSettledPeriodCount = 0;

    FIELDS(TilePassData, void, currentIndex, isVIP, isSuperVIP, totalTargetNum, levelCollectTargetNum, showedGuide,
           showedStartMenu, showedEndMenu, endTime, rewardGetStatus, recordUnclaimedRewardNum,
           recordShowTilePassPanelCount, lastRecordTargetNum, tilePassSettledPeriodCount)
};

} // namespace MySelf::Model

// The player's way through the season pass: oil drums won in levels lead from reward to reward, on a free and on a paid
// track.
class TilePassModel : public BaseModelService<TilePassModel, MySelf::Model::TilePassData> {
public:
    int TemporaryLevelCollectTargetNum = 0; // what the level being played will give

    int CurrentIndex() const { return Data.currentIndex; }
    void SetCurrentIndex(int index) { Set(Data.currentIndex, index); }
    bool IsVIP() const { return Data.isVIP; }
    void SetIsVIP(bool is) { Set(Data.isVIP, is); }
    bool IsSuperVIP() const { return Data.isSuperVIP; }
    void SetIsSuperVIP(bool is) { Set(Data.isSuperVIP, is); }
    int TotalTargetNum() const { return Data.totalTargetNum; }
    void SetTotalTargetNum(int num) { Set(Data.totalTargetNum, num); }
    int LastRecordTargetNum() const { return Data.lastRecordTargetNum; }
    int LevelCollectTargetNum() const { return Data.levelCollectTargetNum; }
    bool ShowedGuide() const { return Data.showedGuide; }
    void SetShowedGuide(bool is) { Set(Data.showedGuide, is); }
    bool ShowedStartMenu() const { return Data.showedStartMenu; }
    void SetShowedStartMenu(bool is) { Set(Data.showedStartMenu, is); }
    bool ShowedEndMenu() const { return Data.showedEndMenu; }
    void SetShowedEndMenu(bool is) { Set(Data.showedEndMenu, is); }
    DateTime EndTime() const { return Data.endTime; }
    void SetEndTime(DateTime time) { Set(Data.endTime, time); }
    int TilePassSettledPeriodCount() const { return Data.tilePassSettledPeriodCount; }

    bool IsUnlockByLevel() const;
    bool IsUnlockByDateTime() const { return Data.endTime > DateTime::Now(); }

    static std::string FreeRewardKey(int tier) { return "TilePassFreeRewardGet" + std::to_string(tier); }
    static std::string VipRewardKey(int tier) { return "TilePassVIPRewardGet" + std::to_string(tier); }
    bool CheckRewardGetStatus(const std::string& key) const { return Data.rewardGetStatus.contains(key); }
    void AddRewardGetStatus(const std::string& key);
    int CheckUnclaimedRewards() const; // reached, and not yet taken
    bool IsNeedOpenTilePassPanelByUnClaimedRewardNum(int unclaimed) const;
    void RecordLastUnClaimedRewardNum() { Set(Data.recordUnclaimedRewardNum, CheckUnclaimedRewards()); }
    void RecordTilePassOpen() { Store(Data.recordShowTilePassPanelCount, Data.recordShowTilePassPanelCount + 1); }

    int GetOilDrumNum(); // of the level about to be played
    void RecordLevelCollectTargetNumByWin();
    void ResetData(); // a period is over

    int GetCurPeriodsIdByEndDateTime() const;
    int GetCurrentPeriodsId() const;

protected:
    CloudFields FieldsInCloud(MySelf::Model::TilePassData& record) override;

    FIELDS(TilePassModel, void)
};
