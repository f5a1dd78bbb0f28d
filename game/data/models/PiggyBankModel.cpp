/*
 * Fills a bank with the coins of won levels and decides when its panel opens by itself. A win only
 * notes its coins as pending; RecordAddCoinToTotalCoin moves them into the total, which is cut at
 * the cap of the bank's level. Filling the bank sets the marks that the panel checks read, and a
 * purchase starts the next level with an empty record.
 */
#include "game/data/models/PiggyBankModel.h"

#include "game/data/models/AdsModel.h"
#include "game/data/models/LevelModel.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/framework/Constant.h"
#include "game/framework/Log.h"

#include <algorithm>

MODEL(23, PiggyBankModel)

bool PiggyBankModel::IsCanShow() const
{
    return LevelModel::Instance().Data.Level >= Constant::GameConfig::UnlockPiggyBankLevel &&
           AdsModel::Instance().IsCanShowPiggyBank();
}

const PiggyBankModel::Thresholds& PiggyBankModel::PiggyBankDataByCurLevel() const
{
    const int last = static_cast<int>(PiggyBankContentDict.size());
    // Levels start at 1 and the table at 0. A level outside the table uses the nearest entry, so 0
    // reads the first and 5 the last.
    return PiggyBankContentDict[static_cast<size_t>(std::clamp(Data.PigLevel, 1, last) - 1)];
}

float PiggyBankModel::CurSliderNum() const
{
    return std::min(1.0f, static_cast<float>(Data.PigTotalCoins) / static_cast<float>(std::max(1, Cap())));
}

float PiggyBankModel::ActiveBuyBtnSliderValue() const
{
    // The mark for buying on the slider: 1000 of 3000 is about 0.33 at level 1, and 3000 of 5000
    // is 0.6 at level 2.
    return static_cast<float>(PiggyBankDataByCurLevel().second) / static_cast<float>(Cap());
}

ProductNameType PiggyBankModel::PiggyBankProductNameType() const
{
    return Data.PigLevel < 2 ? ProductNameType::Coffer_Bank_1 : ProductNameType::Coffer_Bank_2;
}

int PiggyBankModel::GetBankStatus() const
{
    return IsPiggyBankFull() ? 3 : Data.PigTotalCoins < 1 ? 1 : 2;
}

void PiggyBankModel::RecordCoinByLevelWin(int level)
{
    if (!IsCanShow())
        return;
    const int coins = 100 * DTLevelUtil::GetLevelHard(LevelModel::Instance().RealLevel(level)) + 100;
    Log::Info("PiggyBank: RecordCoinByLevelWin||CoinNum:{0}", coins);
    // This must come before the next line, which overwrites the pending coins, and before the
    // check for a full bank, which needs the current total.
    RecordAddCoinToTotalCoin(); // of the win before, when the player went on without seeing them fly in
    Data.AddCoinByCurLevel = coins;
    // Holds only for the win that fills the bank: 2900 and 100 reach 3000. The total itself rises
    // later.
    if (!IsPiggyBankFull() && Data.PigTotalCoins + coins >= Cap()) {
        Data.IsMapShowPigPanel = true;
        Data.DateTimeUTC = DateTime::UtcNow();
    }
    SaveToLocal();
}

void PiggyBankModel::RecordAddCoinToTotalCoin()
{
    // The pending coins are zeroed as they are added, so a second call adds nothing. What exceeds
    // the cap is lost: 2950 and 100 give 3000.
    Data.PigTotalCoins = std::min(Data.PigTotalCoins + std::exchange(Data.AddCoinByCurLevel, 0), Cap());
    SaveToLocal();
}

void PiggyBankModel::AddCoinPigTotalCoinsByNum(int coins)
{
    if (coins > 0)
        Store(Data.PigTotalCoins, std::min(Data.PigTotalCoins + coins, Cap()));
}

void PiggyBankModel::ClampPigTotalCoinsToCap()
{
    if (Data.PigTotalCoins <= Cap())
        return;
    Data.RecordLastBankSliderValue = std::min(1.0f, Data.RecordLastBankSliderValue);
    Store(Data.PigTotalCoins, Cap());
}

void PiggyBankModel::ReduceCoins(int coins)
{
    if (coins <= 0)
        return;
    // The count before the withdrawal has to be taken first. Taking 150 from 100 leaves 0, not a
    // debt.
    RvRollbackFromCoins = Data.PigTotalCoins;
    IsPendingRvRollback = true;
    Data.PigTotalCoins = std::max(0, Data.PigTotalCoins - coins);
    RecordLastSliderValue();
}

void PiggyBankModel::ClearPendingRvRollback()
{
    IsPendingRvRollback = false;
    RvRollbackFromCoins = 0;
}

void PiggyBankModel::RecordGameToMapCountWithFullStatus()
{
    if (IsCanShow() && IsPiggyBankFull())
        Store(Data.GameToMapCountWithFullStatus, Data.GameToMapCountWithFullStatus + 1);
}

bool PiggyBankModel::IsShowAutoOpenPanelByMenuToMap() const
{
    // The day the bank filled counts as recorded too, so this path waits until a later day.
    return IsCanShow() && IsPiggyBankFull() && !IsHaveRecordToDay();
}

bool PiggyBankModel::IsShowAutoOpenPanelByGameToMap() const
{
    constexpr int ReturnsBetweenPanels = 5;
    if (!IsCanShow() || IsHaveShownByGameToMapToday())
        return false;
    const int returns = Data.GameToMapCountWithFullStatus;
    // Opens at 5, 10, 15 returns; zero is excluded because it also divides evenly.
    return (returns > 0 && returns % ReturnsBetweenPanels == 0) || Data.IsMapShowPigPanel;
}

void PiggyBankModel::UpgradePigLevelByBuySuccess()
{
    PiggyBankModelData next;
    next.PigLevel = std::min(Data.PigLevel + 1, static_cast<int>(PiggyBankContentDict.size()));
    // The date is carried over so that a panel already shown today is not shown again after the
    // purchase.
    next.LastGameToMapShowDateUTC = Data.LastGameToMapShowDateUTC;
    Data = next;
    ClearPendingRvRollback();
    SaveToLocal();
}
