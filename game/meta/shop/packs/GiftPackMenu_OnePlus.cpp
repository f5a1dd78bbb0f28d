#include "game/meta/shop/packs/GiftPackMenu_OnePlus.h"

#include "game/meta/shop/PurchaseParts.h"
#include "game/meta/shop/packs/GiftPackEntranceBase.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"

#include <algorithm>
#include <sstream>

FORM(GiftPackMenu_OnePlus)

namespace {

// "SpringPackMenu 1 0 148 6": the pack, for whom it was made up, and what comes with it.
void UnlockFreeParts(const std::string& details)
{
    std::istringstream words(details);
    std::string pack;
    PackCustomer customer;
    words >> pack >> customer.isPayer >> customer.isInCardSeason;
    std::vector<ProductNameType> rewards;
    for (int number = 0; words >> number;)
        rewards.push_back(static_cast<ProductNameType>(number));
    if (!GameManager::UI().IsShown(pack)) { // it was paid for later, and nobody looks there for the rest
        std::ranges::for_each(rewards, GiftPackPaidFreePersist::Give);
        return;
    }
    GiftPackPaidFreePersist round(pack, rewards.size());
    for (ProductNameType reward : round.Unclaimed()) // it was bought twice, as the first one came late
        GiftPackPaidFreePersist::Give(reward);
    round.ResetRound();
    round.SetPaid(customer, rewards);
}

REGISTER(PurchaseParts::Extras, 0, FreeParts, UnlockFreeParts)

} // namespace

void GiftPackMenu_OnePlus::OnInit(const Value& userData)
{
    GiftPackMenuBase::OnInit(userData);
    SubscribeEvent(&GiftPackMenu_OnePlus::OnPaidLater);
}

void GiftPackMenu_OnePlus::BindLayout()
{
    freeSlots = GetAllBelow<GiftPackFreeSlot>(true);
    const PackCustomer now = PackCustomer::Now();
    PackCustomer customer = Persist().HasPaid() ? Persist().PaidBy() : now;
    customer.isInCardSeason = customer.isInCardSeason && now.isInCardSeason; // without one, no cards come with it
    for (size_t i = 0; i < freeSlots.size(); ++i) {
        freeSlots[i]->Choose(customer);
        freeSlots[i]->Bind([this, i] { ClaimFree(i); });
    }
    BindPaid(customer);
    RefreshClaimState();
}

void GiftPackMenu_OnePlus::BindPaid(const PackCustomer& customer)
{
    std::string details = Format("{0} {1} {2}", UIFormName(), static_cast<int>(customer.isPayer),
                                 static_cast<int>(customer.isInCardSeason));
    for (const GiftPackFreeSlot* slot : freeSlots)
        details += " " + std::to_string(static_cast<int>(slot->Chosen()));
    GiftPackBuySlot& paid = *BuySlots().front();
    paid.Choose(customer);
    paid.Bind(WhenBought(), {"FreeParts", details});
}

// Where a button sleeps, the tick below it shows.
void GiftPackMenu_OnePlus::RefreshClaimState()
{
    const GiftPackPaidFreePersist round = Persist();
    BuySlots().front()->SetActive(!round.HasPaid());
    for (size_t i = 0; i < freeSlots.size(); ++i) {
        freeSlots[i]->SetActive(!round.HasClaimed(i));
        freeSlots[i]->ShowLock(!round.HasPaid());
    }
}

// The button only hears of the pack that it sells. One that is paid for later may have been ordered when the player was
// offered another size: its free parts are open now, and not those of this one.
void GiftPackMenu_OnePlus::OnPaidLater(const PaidLaterEventArgs&)
{
    if (BuySlots().front()->IsActive() && Persist().HasPaid())
        BindLayout();
}

void GiftPackMenu_OnePlus::OnBuySuccess()
{
    RefreshClaimState();
    ShowRewardsThenReshow([this] {
        if (!Persist().HasPaid()) // the same pack was bought in the shop, where nothing comes with it
            return;
        for (GiftPackFreeSlot* slot : freeSlots)
            slot->PlayUnlock();
    });
}

void GiftPackMenu_OnePlus::ClaimFree(size_t part)
{
    GiftPackPaidFreePersist round = Persist();
    if (!round.HasPaid()) {
        UIExtension::ShowWeakHint("Shop.OnePlusOneFreeTip", Vec3());
        return freeSlots[part]->PlayShake();
    }
    if (round.HasClaimed(part))
        return;
    GiftPackPaidFreePersist::Give(freeSlots[part]->Chosen());
    round.SetClaimed(part);
    if (!round.Unclaimed().empty()) {
        RefreshClaimState();
        return ShowRewardsThenReshow([] {});
    }
    round.ResetRound();
    if (isOnlyOnce)
        GiftPackEntranceBase::Retire(UIFormName());
    GiftPackMenuBase::OnBuySuccess();
}
