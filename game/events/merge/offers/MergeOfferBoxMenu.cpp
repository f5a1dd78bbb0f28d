#include "game/events/merge/offers/MergeOfferBoxItem.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/PopupMenuForm.h"

// Packs of boxes, each larger than the last and all at one price. They are bought one after the other.
class MergeOfferBoxMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void ShowPanel();
    void Buy(const DRMergeOffer& pack, MergeOfferBoxItem& item);
    void ShowBought();
    void OnPaidLater(const PaidLaterEventArgs&) { ShowPanel(); } // or it would be paid for again

    std::vector<Ref<MergeOfferBoxItem>> MergeOfferBoxItems;

    FIELDS(MergeOfferBoxMenu, PopupMenuForm, MergeOfferBoxItems)
};
FORM(MergeOfferBoxMenu)

void MergeOfferBoxMenu::OnInit(const Value&)
{
    SubscribeEvent(&MergeOfferBoxMenu::OnPaidLater);
    ShowPanel();
}

void MergeOfferBoxMenu::ShowPanel()
{
    const auto packs = MergeOffers::All();
    const int next = static_cast<int>(packs.size() - MergeOffers::Left().size()) + 1;
    for (size_t i = 0; i < MergeOfferBoxItems.size(); ++i) {
        MergeOfferBoxItems[i]->SetActive(i < packs.size());
        if (i >= packs.size())
            continue;
        MergeOfferBoxItem& item = *MergeOfferBoxItems[i];
        item.Init(packs[i], next);
        item.OnBuy([this, &pack = packs[i], &item] { Buy(pack, item); });
    }
}

// It gets its tick at once: nobody pays for it again while its boxes fly, and the next one opens.
void MergeOfferBoxMenu::Buy(const DRMergeOffer& pack, MergeOfferBoxItem& item)
{
    const Action tick = WhileAlive(this, [&pack, &item] { item.Init(pack, pack.Id + 1); });
    const Action showBought = WhileAlive(this, [this] { ShowBought(); });
    MergeOffers::Buy(
        pack,
        [tick, showBought] {
            tick();
            RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel,
                                                         {.autoGetReward = true, .onGetRewardComplete = showBought});
        },
        [] {});
}

void MergeOfferBoxMenu::ShowBought()
{
    const auto left = MergeOffers::Left();
    if (left.empty())
        return ShowPanel();
    const size_t next = MergeOffers::All().size() - left.size();
    MergeOfferBoxItems.at(next)->PlayUnLockAnim(WhileAlive(this, [this] { ShowPanel(); }));
}
