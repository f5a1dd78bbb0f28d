#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/BaseModel.h"
#include "game/data/tables/ProductNameType.h"

#include <array>

struct PiggyBankModelData {
    int PigLevel = 1;
    int PigTotalCoins = 0;
    int AddCoinByCurLevel = 0;      // won, and not yet flown to the bank
    bool IsMapShowPigPanel = false; // not saved: the last win filled it
    float RecordLastBankSliderValue = 0;
    int GameToMapCountWithFullStatus = 0;
    DateTime DateTimeUTC;
    DateTime LastGameToMapShowDateUTC;

    FIELDS(PiggyBankModelData, void, PigLevel, PigTotalCoins, AddCoinByCurLevel, RecordLastBankSliderValue,
           GameToMapCountWithFullStatus, DateTimeUTC, LastGameToMapShowDateUTC)
};

// A bank that fills as levels are won; the player gets its coins by buying it.
class PiggyBankModel : public BaseModel<PiggyBankModel, PiggyBankModelData> {
public:
    static constexpr int RvWithdrawCoinNum = 150; // what an advertisement takes out
    struct Thresholds {
        int first, second, cap;
    };
    static constexpr std::array<Thresholds, 2> PiggyBankContentDict{{{0, 1000, 3000}, {0, 3000, 5000}}}; // by level

    bool IsPendingRvRollback = false; // a withdrawal whose animation was not shown yet
    int RvRollbackFromCoins = 0;

    bool IsCanShow() const;
    const Thresholds& PiggyBankDataByCurLevel() const;
    float CurSliderNum() const;
    float ActiveBuyBtnSliderValue() const;
    bool IsPiggyBankFull() const { return Data.PigTotalCoins >= Cap(); }
    bool IsCanBuy() const { return Data.PigTotalCoins >= PiggyBankDataByCurLevel().first; }
    ProductNameType PiggyBankProductNameType() const;
    int GetBankStatus() const; // 1 empty, 2 filling, 3 full
    static int GetBankStatusBySliderValue(float fill) { return fill >= 1 ? 3 : fill > 0 ? 2 : 1; }

    void RecordCoinByLevelWin(int level);
    void RecordAddCoinToTotalCoin(); // they have flown in
    void AddCoinPigTotalCoinsByNum(int coins);
    void AddCoinPigTotalCoins() { AddCoinPigTotalCoinsByNum(1000); }
    void ClampPigTotalCoinsToCap();
    void ReduceCoins(int coins);
    void ClearPendingRvRollback();
    void RecordLastSliderValue() { Store(Data.RecordLastBankSliderValue, CurSliderNum()); }
    void UpgradePigLevelByBuySuccess();

    bool IsHaveRecordToDay() const { return IsToday(Data.DateTimeUTC); }
    bool IsHaveShownByGameToMapToday() const { return IsToday(Data.LastGameToMapShowDateUTC); }
    void RecordGameToMapCountWithFullStatus();
    bool IsShowAutoOpenPanelByMenuToMap() const;
    bool IsShowAutoOpenPanelByGameToMap() const;

private:
    static bool IsToday(DateTime utc) { return utc.ToLocal().Date() == DateTime::Today(); }
    int Cap() const { return PiggyBankDataByCurLevel().cap; }

    FIELDS(PiggyBankModel, void)
};
