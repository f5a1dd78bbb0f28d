#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"
#include "game/data/models/ClosedRecords.h"
#include "game/progression/pass/DTTilePassData.h"

#include <map>

namespace MySelf::Model {

struct PaidTicket {
    int stops = 0;        // that were paid when its season was closed; 0: the whole golden side
    bool isSpent = false; // the prizes went into this garden, and are not counted as bought

    FIELDS(PaidTicket, void, stops, isSpent)
};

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
    std::map<int, PaidTicket> paidSeasons; // by their numbers

    FIELDS(TilePassData, void, currentIndex, isVIP, isSuperVIP, totalTargetNum, levelCollectTargetNum, showedGuide,
           showedStartMenu, showedEndMenu, endTime, rewardGetStatus, recordUnclaimedRewardNum,
           recordShowTilePassPanelCount, lastRecordTargetNum, tilePassSettledPeriodCount, paidSeasons)
};

} // namespace MySelf::Model

// The player's way through the season pass: oil drums won in levels lead from reward to reward, on a free and on a paid
// track. What is taken here is marked as taken: whoever takes it gives it to the player in the same step.
class TilePassModel : public BaseModelService<TilePassModel, MySelf::Model::TilePassData> {
public:
    int TemporaryLevelCollectTargetNum = 0; // what the level being played will give

    int CurrentIndex() const { return Data.currentIndex; } // stops reached, as the player has seen it
    void SetCurrentIndex(int index) { Set(Data.currentIndex, index); }
    bool IsVIP() const { return Data.isVIP; }
    void SetIsVIP(bool is);
    bool IsSuperVIP() const { return Data.isSuperVIP; }
    void SetIsSuperVIP(bool is) { Set(Data.isSuperVIP, is); }
    int TotalTargetNum() const { return Data.totalTargetNum; }
    void SetTotalTargetNum(int num) { Set(Data.totalTargetNum, num); }
    int LastRecordTargetNum() const { return Data.lastRecordTargetNum; } // what the bar has shown
    void SetLastRecordTargetNum(int num) { Set(Data.lastRecordTargetNum, num); }
    bool ShowedGuide() const { return Data.showedGuide; }
    void SetShowedGuide(bool is) { Set(Data.showedGuide, is); }
    bool ShowedStartMenu() const { return Data.showedStartMenu; }
    void SetShowedStartMenu(bool is) { Set(Data.showedStartMenu, is); }
    bool ShowedEndMenu() const { return Data.showedEndMenu; }
    void SetShowedEndMenu(bool is) { Set(Data.showedEndMenu, is); }
    int TilePassSettledPeriodCount() const { return Data.tilePassSettledPeriodCount; }
    void RecordTilePassOpen() { Store(Data.recordShowTilePassPanelCount, Data.recordShowTilePassPanelCount + 1); }

    // --- The season
    static constexpr int LastDays = 3; // in which it is hardly worth a ticket
    DateTime EndTime() const { return Data.endTime; }
    void SetEndTime(DateTime time) { Set(Data.endTime, time); }
    bool IsUnlockByLevel() const;
    bool IsUnlockByDateTime() const { return Data.endTime > DateTime::Now(); }
    bool IsSeasonOver() const { return Data.endTime != DateTime::Min && Data.endTime < DateTime::Now(); }
    int GetCurPeriodsIdByEndDateTime() const; // 0: there is none
    static int GetCurrentPeriodsId();         // of the season that runs, whether the player is in it or not
    void BeginSeason(DateTime end);
    void LookAtClock() { closed.Look(); }
    bool GoesOn() { return closed.HasEarly(); } // with a season that was closed too early
    std::vector<ItemData> CloseSeason();        // takes what was left at the stops
    void ResetData();

    // --- Fuel
    int GetOilDrumNum(); // of the level about to be played
    void RecordLevelCollectTargetNumByWin();
    int LevelCollectTargetNum() const { return Data.levelCollectTargetNum; }
    bool IsAtEnd() const; // of the way: more fuel leads nowhere
    void CollectFuel();   // what was won fills the tank

    // --- Prizes, by the number of their stop
    static std::string FreeRewardKey(int row) { return "TilePassFreeRewardGet" + std::to_string(row); }
    static std::string VipRewardKey(int row) { return "TilePassVIPRewardGet" + std::to_string(row); }
    bool CheckRewardGetStatus(const std::string& key) const { return Data.rewardGetStatus.contains(key); }
    void AddRewardGetStatus(const std::string& key);
    bool IsTaken(int row, PassTrack track) const { return CheckRewardGetStatus(KeyOf(row, track)); }
    bool CanTake(int row, PassTrack track) const;
    int ReachedRows() const; // as far as the fuel lasts
    int CheckUnclaimedRewards() const;
    std::vector<ItemData> TakeReward(int row, PassTrack track); // nothing when it cannot be taken
    std::vector<ItemData> TakeAllRewards();
    static std::vector<ItemData> WholeVIPTrack(int period); // of that season, reached or not
    std::vector<ItemData> TakeWholeVIPTrack(int period);
    // For a ticket of another phone: its golden side was given there or here.
    bool IsPaid(const MySelf::Model::TilePassData& ticket) const;
    int PaidStops(const MySelf::Model::TilePassData& ticket) const; // when its season was closed here
    // For one that was not paid, and whose season is over.
    std::vector<ItemData> TakeMissedVIPTrack(const MySelf::Model::TilePassData& ticket);
    // For those of another phone whose prizes went into its garden, which gives way.
    std::vector<ItemData> TakeSpentVIPTracks(const MySelf::Model::TilePassData& tickets);
    bool IsNeedOpenTilePassPanelByUnClaimedRewardNum(int unclaimed) const;
    void RecordLastUnClaimedRewardNum() { Set(Data.recordUnclaimedRewardNum, CheckUnclaimedRewards()); }

protected:
    CloudFields FieldsInCloud(MySelf::Model::TilePassData& record) override;

private:
    void PayTicket(); // what it would have opened
    std::vector<ItemData> TakenFromVIPTrack() const;
    static std::string KeyOf(int row, PassTrack track)
    {
        return track == PassTrack::Free ? FreeRewardKey(row) : VipRewardKey(row);
    }

    ClosedRecords closed{PrefName()};

    FIELDS(TilePassModel, void)
};
