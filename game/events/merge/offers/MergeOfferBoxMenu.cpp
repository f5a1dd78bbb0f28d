#include "game/events/merge/offers/MergeOfferBoxItem.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/PopupMenuForm.h"

// Packs of boxes, each larger than the last and all at one price. They are bought one after the other.
class MergeOfferBoxMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override { ShowPanel(); }

private:
    void ShowPanel();
    void Buy(const DRMergeOffer& pack);
    void ShowBought();

    std::vector<Ref<MergeOfferBoxItem>> MergeOfferBoxItems;

    FIELDS(MergeOfferBoxMenu, PopupMenuForm, MergeOfferBoxItems)
};
FORM(MergeOfferBoxMenu)

void MergeOfferBoxMenu::ShowPanel()
{
    const auto packs = MergeOffers::All();
    const int next = static_cast<int>(packs.size() - MergeOffers::Left().size()) + 1;
    for (size_t i = 0; i < MergeOfferBoxItems.size(); ++i) {
        MergeOfferBoxItems[i]->SetActive(i < packs.size());
        if (i >= packs.size())
            continue;
        MergeOfferBoxItems[i]->Init(packs[i], next);
        MergeOfferBoxItems[i]->OnBuy([this, &pack = packs[i]] { Buy(pack); });
    }
}

void MergeOfferBoxMenu::Buy(const DRMergeOffer& pack)
{
    const Action showBought = WhileAlive(this, [this] { ShowBought(); });
    MergeOffers::Buy(
        pack,
        [showBought] {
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
