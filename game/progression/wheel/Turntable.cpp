/*
 * Decides whether a spin may happen, draws the field, takes the payment and hands out the prizes.
 * Its memory is the player's TurntableData, which the questions asked by the buttons and the spin
 * itself read alike. Spin goes in a fixed order: check, draw, pay, save, give, and last fire the
 * event by which others learn of the new state.
 */
#include "game/progression/wheel/Turntable.h"

#include "engine/core/ChooseByWeight.h"
#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/FirebaseExtension.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/overrides/RemoteConfigDebugForceOn.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/Dice.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/progression/wheel/DTNormalTurntable.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>
#include <array>

namespace {

constexpr double MinutesBetweenAds = 5;
constexpr const char* Source = "Spin";

TurntableData& Record()
{
    return PlayerBehaviorModel::Instance().Data.TurntableData;
}

// By when the first field must come again: at once for a new player, then ever more seldom.
int SpinsToJackpot(int level)
{
    // Indexed by level minus one, with the level held between 1 and 4: level 2 gives 5, and level
    // 9 still gives 30.
    constexpr std::array Spins{1, 5, 10, 30};
    return Spins.at(static_cast<size_t>(std::clamp(level, 1, static_cast<int>(Spins.size())) - 1));
}

} // namespace

bool Turntable::IsOpen()
{
    return GameManager::PlayerData().NowLevel() >= Constant::GameConfig::UnlockNormalTurntableLevel;
}

bool Turntable::IsFree()
{
    return Record().IsFirstFreeByDaliy && !RemoteConfigDebugForceOn::GetBool("Spin_Cancel_Daily_Free", false);
}

bool Turntable::HasAdSpins()
{
    return Record().NormalTurntableAdsSpinTime <
           RemoteConfig::Long("SpinAdTimesLimit", Constant::GameConfig::AdsSpinLimitTime);
}

// Never later than in some minutes: the clock may have been ahead.
DateTime Turntable::NextAdSpin()
{
    // The earlier time is written back into the record, not just returned. If 18:00 is stored and
    // the clock now says 12:00, the record becomes 12:05; asked again at 12:01 it stays 12:05, so
    // the wait does run out.
    DateTime& next = Record().TurntableNextAdsSpinReadyTime;
    return next = std::min(next, DateTime::Now().AddMinutes(MinutesBetweenAds));
}

bool Turntable::IsAdSpinDue()
{
    return HasAdSpins() && DateTime::Now() >= NextAdSpin();
}

bool Turntable::CanWatchAd()
{
    return IsAdSpinDue() && RewardedAd::IsReady();
}

bool Turntable::IsForCoins()
{
    constexpr int MostInADay = 1'000'000;
    return Record().NormalTurntableCoinSpinTime < MostInADay &&
           !RemoteConfigDebugForceOn::GetBool("Spin_Hide_Coin_Button", false);
}

int Turntable::CoinPrice()
{
    constexpr std::array Prices{100, 200, 300, 400, 800};
    // The count of coin spins already made today picks the price: 0 gives 100, 2 gives 300, and
    // from 4 on it stays at 800. A negative count is taken as 0.
    return Prices.at(
        std::min(static_cast<size_t>(std::max(0, Record().NormalTurntableCoinSpinTime)), Prices.size() - 1));
}

const TurntableReward* Turntable::Spin(Payment payment)
{
    // Asked again here, whatever the buttons showed, because from Draw on the record changes.
    if (!IsPossible(payment))
        return nullptr;
    // Drawn before paying, so that an empty prize table costs the player nothing. The result
    // points into the table's own data; the caller does not own it.
    const TurntableReward* won = Draw();
    if (!won) {
        Log::Error("Spin Reward is null");
        return nullptr;
    }
    Log::Info("Turntable Random Reward is {0}", won->Index);
    Pay(payment);
    ++Record().NormalTurntableDailySpinTime;
    // One save covers what Draw and Pay changed in the record as well as the daily count, so it
    // has to come after all three.
    PlayerBehaviorModel::Instance().SaveToLocal();
    const std::vector<ItemData> prizes = PrizesOf(*won);
    // It holds the prizes by reference and is therefore valid only until Spin returns; nobody may
    // keep it for later.
    const Action give = [&prizes] { RewardManager::Instance().AddNeedGetReward(prizes); };
    if (payment == Payment::Free)
        ReceivedItemsModel::Instance().LeaveOut(give);
    else if (payment == Payment::Coins)
        ReceivedItemsModel::Instance().CountBought(give);
    else
        give();
    FirebaseExtension::RecordGet(Source, prizes);
    // Fired last, so that listeners who read the record again find the spin already paid for.
    GameManager::Event().Fire(nullptr, TurntableAdsStateChangedEventArgs::Create());
    return won;
}

std::vector<ItemData> Turntable::PrizesOf(const TurntableReward& field)
{
    return Cells::Rewards(field.RewardTypeList(), field.RewardNumList());
}

// An ad was asked for while one was due, and has been seen.
bool Turntable::IsPossible(Payment payment)
{
    switch (payment) {
    case Payment::Free:
        return IsFree();
    case Payment::Ad:
        return HasAdSpins();
    case Payment::Coins:
        return IsForCoins() && GameManager::PlayerData().GetItemNum(TotalItemData::Coin) >= CoinPrice();
    }
    return false;
}

void Turntable::Pay(Payment payment)
{
    TurntableData& record = Record();
    if (payment == Payment::Coins) {
        // Read before the counter goes up, since the price depends on it: with two coin spins made
        // this takes 300, while after the increment it would be 400.
        const int price = CoinPrice();
        GameManager::PlayerData().UseItem(TotalItemData::Coin, price, true);
        ++record.NormalTurntableCoinSpinTime;
        Analytics::Record("Spin_Play_ByCoins_Normal", {{"CoinCost", price}});
        return FirebaseExtension::RecordCoinSpend(Source, price);
    }
    Analytics::Record("Spin_Play_ByAds");
    if (payment == Payment::Free) {
        record.IsFirstFreeByDaliy = false;
        return;
    }
    ++record.NormalTurntableAdsSpinTime;
    // Asked after the increment, so the last ad spin of the limit starts no new pause: there is
    // nothing left to wait for.
    if (HasAdSpins())
        record.TurntableNextAdsSpinReadyTime = DateTime::Now().AddMinutes(MinutesBetweenAds);
}

// Gives the first field when it is due, otherwise one by weight. Both counters move with every way
// of paying, free and ad spins included, whatever their names say.
const TurntableReward* Turntable::Draw()
{
    const std::vector<TurntableReward>& fields = DTNormalTurntable::Get().turntableRewardData;
    if (fields.empty())
        return nullptr;
    TurntableData& record = Record();
    int& level = record.TurntableCoinSpinGuaranteeLevel;
    int& spins = record.TurntableCoinSpinCumulativeNumber; // since the first field came
    // The present spin counts too. With level 1 and no spins so far, 1 >= 1 gives the first field
    // at once; level 2 then leaves four spins to the weights, and the fifth is certain.
    if (++spins >= SpinsToJackpot(level)) {
        Log::Info("Turntable  触发保底");
        // The level rises only here and has no upper bound in the record; SpinsToJackpot limits it
        // when reading.
        ++level;
        spins = 0;
        return &fields.front();
    }
    const TurntableReward* won = ChooseByWeight(Dice(), fields, &TurntableReward::Probability);
    if (!won) {
        Log::Error("Get Random Spin Reward Error");
        // Without a choice by weight it falls back on the second field, or on the only one if
        // there is just one. The count of spins stays as it is.
        return &fields[std::min<size_t>(1, fields.size() - 1)];
    }
    Log::Info("Turntable  State:{0}   Reward:{1}    Count:{2}   Probability:{3}", level, won - fields.data(), spins,
              won->Probability);
    // A first field won by weight starts the count anew but leaves the level alone, so the next
    // certain one is as far off as before. Addresses are compared, which works because the choice
    // points into the table.
    if (won == &fields.front())
        spins = 0;
    return won;
}
