/*
 * Remembers in the player prefs that a pack was paid for and which free parts were taken, and
 * later hands out what was left. An object holds only a key prefix and the number of free parts,
 * so copies of it work on the same saved round. SetPaid opens a round, Unclaimed reads what is
 * still owed, and ResetRound wipes it. HandOut registers a process step for each round with
 * something owed, in which ShowLeftovers gives the rewards and ends the step.
 */
#include "game/meta/shop/packs/GiftPackPaidFreePersist.h"

#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/CardRewards.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Log.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/rewards/RewardManager.h"

namespace {

// Packs of cards are worth nothing once their season is over.
ProductNameType WithoutCards(ProductNameType product)
{
    using enum ProductNameType;
    if (IsInCardActivity())
        return product;
    return product == Summertide_Bundle_Card_Big     ? Summertide_Bundle_Big
           : product == Summertide_Bundle_Card_Small ? Summertide_Bundle_Small
                                                     : product;
}

std::string KindOf(size_t freeParts)
{
    // The text becomes part of the saved keys, so another spelling would lose touch with rounds
    // already stored.
    return freeParts == 1 ? "OnePlusOne" : "OnePlusTwo";
}

void ShowLeftovers(const std::string& kind, const std::string& step, GiftPackPaidFreePersist round)
{
    const std::vector<ProductNameType> rewards = round.Unclaimed(); // they may have been taken meanwhile
    for (ProductNameType reward : rewards)
        GiftPackPaidFreePersist::Give(reward);
    // Comes after Unclaimed, which reads the keys deleted here, and before the panel, so that the
    // same rewards are not found as owed a second time.
    round.ResetRound();
    // No panel opens for an empty list, so no callback would end the step; it is ended here.
    if (rewards.empty())
        return (void)GameManager::Process().EndProcess(step);
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::TilePassRewardPanel,
                                                 {.onGetRewardComplete = [kind, step] {
                                                     Log::Info("{0}：领取奖励已成功", kind);
                                                     GameManager::Process().EndProcess(step);
                                                 }});
}

} // namespace

GiftPackPaidFreePersist::GiftPackPaidFreePersist(const std::string& pack, size_t freeParts)
    : prefix("GiftPack." + KindOf(freeParts) + "." + pack + "."), freeParts(freeParts)
{
}

std::string GiftPackPaidFreePersist::Slot(size_t part) const
{
    // A single free part is saved as "Reward", two as "RewardA" and "RewardB".
    return freeParts == 1 ? "" : std::string(1, static_cast<char>('A' + part));
}

bool GiftPackPaidFreePersist::Get(const std::string& suffix) const
{
    return PlayerPrefsPro::GetInt(Key(suffix)) == 1;
}

void GiftPackPaidFreePersist::Set(const std::string& suffix, int value)
{
    PlayerPrefsPro::SetInt(Key(suffix), value);
}

// The rewards stand in the order of the free parts, since their index is the part number in
// HasClaimed. Claimed marks are not touched here: without a ResetRound in between, those of an
// earlier round would hide new rewards from Unclaimed.
void GiftPackPaidFreePersist::SetPaid(const PackCustomer& customer, const std::vector<ProductNameType>& rewards)
{
    Set("Paid", 1);
    Set("Tier", customer.isPayer);
    Set("Card", customer.isInCardSeason);
    for (size_t i = 0; i < rewards.size(); ++i)
        Set("Reward" + Slot(i), static_cast<int>(rewards[i]));
}

std::vector<ProductNameType> GiftPackPaidFreePersist::Unclaimed() const
{
    std::vector<ProductNameType> rewards;
    for (size_t i = 0; HasPaid() && i < freeParts; ++i)
        if (!HasClaimed(i))
            rewards.push_back(static_cast<ProductNameType>(PlayerPrefsPro::GetInt(Key("Reward" + Slot(i)))));
    return rewards;
}

void GiftPackPaidFreePersist::ResetRound()
{
    for (const char* suffix : {"Paid", "Tier", "Card"})
        PlayerPrefsPro::DeleteKey(Key(suffix));
    for (size_t i = 0; i < freeParts; ++i) {
        PlayerPrefsPro::DeleteKey(Key("Free" + Slot(i)));
        PlayerPrefsPro::DeleteKey(Key("Reward" + Slot(i)));
    }
}

void GiftPackPaidFreePersist::Give(ProductNameType reward)
{
    ReceivedItemsModel::Instance().CountPaid(
        [reward] { RewardManager::Instance().AddNeedGetReward(WithoutCards(reward)); });
}

bool GiftPackPaidFreePersist::HandOut(const std::string& pack)
{
    bool isAllTaken = true;
    for (size_t freeParts : {1, 2}) {
        const GiftPackPaidFreePersist round(pack, freeParts);
        const std::string kind = KindOf(freeParts), step = pack + "." + kind + "Reissue";
        if (round.Unclaimed().empty())
            continue;
        // Stays false while the step is still waiting, so the pack counts as settled only once
        // nothing is owed.
        isAllTaken = false;
        if (GameManager::Process().IsContainProcess(step))
            continue;
        Log::Info("{0}：需要补发礼包奖励", kind);
        // The step copies round, which reads the prefs afresh when it runs.
        GameManager::Process().Register(step, 0, [=] { ShowLeftovers(kind, step, round); });
    }
    return isAllTaken;
}
