/*
 * Keeps the player's way through the offers of the running merge event: which are left, what they
 * cost, and how they are taken or bought. One counter for each kind of event holds the number of
 * the next offer, and All, Left, HasBought and FreeNow are worked out from it. Free offers are
 * given and counted in TakeFree; bought ones come back through the handler registered for
 * "MergeOffer", from the details that Buy sent along. Both end in MoveOn, which saves before it
 * tells the listeners.
 */
#include "game/events/merge/offers/MergeOffers.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeEvents.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/EventComponent.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/ShowThen.h"

#include <sstream>

namespace {

MergeModel& Model()
{
    return MergeModel::Instance();
}

bool HasPacks(MergeTheme theme)
{
    return theme == MergeTheme::Ocean;
}

// Returned by reference, as MoveOn writes through it. The number counts from 1, like the Ids of
// the rows.
int& NextOf(MergeTheme theme)
{
    return HasPacks(theme) ? Model().Data.curMergeOfferBoxLevel : Model().Data.curMergeOfferLevel;
}

// Packs cost less for who has never paid, and their price stays for as long as the event lasts.
ProductNameType ProductOf(const DRMergeOffer& offer)
{
    constexpr int Small = 1, Big = 2;
    if (!HasPacks(MergeManager::Theme()))
        return static_cast<ProductNameType>(offer.ProductID);
    int& chosen = Model().Data.curMergeOfferBoxProductIndex;
    // Below 1 means that nothing has been chosen yet. PriceOf comes through here too, so merely
    // showing a price settles the choice.
    if (chosen < Small)
        Model().Set(chosen, GameManager::PlayerData().IsZeroBuyRank() ? Small : Big);
    return chosen == Small ? ProductNameType::Merge_Offer_Pure_Tool_Small : ProductNameType::Merge_Offer_Pure_Tool_Big;
}

void Report(MergeTheme theme, const DRMergeOffer& offer)
{
    constexpr int Packs = 4; // for each of the two products
    if (HasPacks(theme))
        Analytics::Record("Merge_Offer_Pure_Tool_Buy",
                          {{"ID", offer.Id + Packs * (Model().Data.curMergeOfferBoxProductIndex - 1)}});
    else
        Analytics::Record(MergeManager::ReportName("Merge_Endless_Treasure_Claim"), {{"stage", offer.Id}});
}

// The next one opens.
void MoveOn(MergeTheme theme, const DRMergeOffer& offer)
{
    Report(theme, offer);
    // The counter moves before the events are fired, because their listeners ask Left() and would
    // otherwise still find this offer.
    NextOf(theme) = offer.Id + 1;
    Model().SaveToLocal();
    GameManager::Event().Fire(nullptr, RefreshMergeEnergyBoxEventArgs::Create());
    if (MergeOffers::Left().empty())
        GameManager::Event().Fire(nullptr, MergeOfferCompleteEventArgs::Create());
}

// It was paid for, so it is given, even when its event has ended meanwhile.
REGISTER(PurchaseParts::Extras, 0, MergeOffer, [](const std::string& details) {
    std::istringstream words(details);
    int period = 0, theme = 0, id = 0;
    // The same order as in Buy: period, theme, Id. The rows are those of the theme it was bought
    // in, which need not be the present one.
    words >> period >> theme >> id;
    const DRMergeOffer* offer = MergeTables::Of(static_cast<MergeTheme>(theme)).Get<DRMergeOffer>().Find(id);
    if (!offer)
        return;
    MergeOffers::GiveBought(offer->Rewards());
    // Only if the same event is still on and this offer is still its next one. Otherwise the
    // rewards are given and the chain stays where it is, so an old or repeated purchase can't skip
    // or reopen an offer.
    if (Model().Data.period == period && NextOf(MergeManager::Theme()) == id)
        MoveOn(MergeManager::Theme(), *offer);
})

// The event stays on this phone, but boxes go to the next one with all other things.
class BoughtBoxesInCloud : public IServiceModel {
public:
    CloudMap GetNeedSaveToServiceDictAllModelVersion() override
    {
        const bool isOn = Model().Data.isActivityStart; // else no others have outlived the last event
        return {{Key, isOn ? MergeOffers::BoughtBoxes.Get() : MergeModel::AllBoxes()}};
    }
    Action ReadServiceData(const CloudMap& document) override
    {
        // The number is read from the document now and set when the action runs. A document
        // without the key leaves the present number as it is.
        return [bought = In(document, MergeOffers::BoughtBoxes.Get())] { MergeOffers::BoughtBoxes.Set(bought); };
    }
    static int In(const CloudMap& document, int usual = 0)
    {
        const auto found = document.find(Key);
        return found == document.end() ? usual : CloudToInt(found->second);
    }

private:
    static constexpr const char* Key = "MergeOffers.BoughtBoxes";
};
PerGame<BoughtBoxesInCloud> boxesInCloud;

REGISTER(FirebaseServiceUtil::ModelsOfEvents, 0, MergeOffers, []() -> IServiceModel& { return *boxesInCloud; })
// After the boxes themselves.
REGISTER(FirebaseServiceUtil::PaidFor, 1, MergeOffers, [](const CloudMap& givesWay) {
    MergeOffers::BoughtBoxes.Set(ReceivedItemsModel::Instance().LeftOfBought(
        TotalItemType::MergeEnergyBox, MergeOffers::BoughtBoxes.Get(), BoughtBoxesInCloud::In(givesWay), givesWay));
})

} // namespace

std::span<const DRMergeOffer> MergeOffers::All()
{
    const MergeActivityBase* activity = MergeManager::CurActivity();
    // Without an activity there are no rows, so Left() is empty too and callers need not ask for
    // one first.
    return activity ? std::span(activity->Tables().Get<DRMergeOffer>().Rows) : std::span<const DRMergeOffer>();
}

std::span<const DRMergeOffer> MergeOffers::Left()
{
    const std::span<const DRMergeOffer> all = All();
    // With 5 rows and 3 as the next, the first 2 are skipped and 3 are left. The min keeps a
    // counter beyond the last row from reaching outside the span. This relies on the rows lying in
    // the order of their Ids, from 1 without gaps.
    return all.subspan(std::min(all.size(), static_cast<size_t>(NextOf(MergeManager::Theme()) - 1)));
}

bool MergeOffers::HasBought()
{
    // Looks at the rows before the next one; a ProductID other than 0 marks a paid offer.
    return std::ranges::any_of(All().first(All().size() - Left().size()), &DRMergeOffer::ProductID);
}

int MergeOffers::FreeNow()
{
    const auto left = Left();
    // Counts the free offers up to the first paid one, which can be taken in a row now. If no paid
    // one follows, that is all that are left.
    return static_cast<int>(std::ranges::find_if(left, &DRMergeOffer::ProductID) - left.begin());
}

std::string MergeOffers::Form()
{
    return HasPacks(MergeManager::Theme()) ? "MergeOfferBoxMenu" : MergeManager::GetMergeMenuName("MergeOfferMenu");
}

void MergeOffers::Open()
{
    GameManager::UI().ShowUIForm(Form());
}

void MergeOffers::GetMore()
{
    if (MergeManager::IsOver())
        return;
    const Action tell = [] {
        // Asked when it runs and not when it is made: boxes that the player got from the offers
        // meanwhile make this form needless.
        if (MergeModel::EnergyBoxes() < 1 && MergeManager::CurActivity())
            GameManager::UI().ShowUIForm(MergeManager::GetMergeMenuName("MergeGetBoxMenu"));
    };
    if (Left().empty())
        return tell();
    ShowThen(Form(), tell);
}

std::string MergeOffers::PriceOf(const DRMergeOffer& offer)
{
    const std::string price = offer.ProductID == 0 ? "Reward.Free" : GameManager::Purchase().GetPrice(ProductOf(offer));
    // The shop may have no price to give; then the button has a general word instead of nothing.
    return price.empty() ? "Shop.Buy" : price;
}

bool MergeOffers::TakeFree(const DRMergeOffer& offer)
{
    // Nothing but the front offer can be taken, so a second call with the same one fails and gives
    // nothing twice.
    if (offer.ProductID != 0 || Left().empty() || Left().front().Id != offer.Id)
        return false;
    const Action give = [&offer] {
        for (const ItemData& item : offer.Rewards())
            RewardManager::Instance().SaveRewardData(item.type, item.num, true);
    };
    ReceivedItemsModel::Instance().CountPaid(give, HasBought());
    MoveOn(MergeManager::Theme(), offer);
    return true;
}

void MergeOffers::GiveBought(const std::vector<ItemData>& items)
{
    RewardManager::Instance().AddNeedGetReward(items);
    // Boxes that were paid for are also counted apart from the others, and this count is what goes
    // to the cloud while an event is on.
    for (const ItemData& item : items)
        if (item.type == TotalItemData::MergeEnergyBox)
            BoughtBoxes.Add(item.num);
}

void MergeOffers::Buy(const DRMergeOffer& offer, Action bought, Action notBought)
{
    // The purchase may be completed after this event is over, so the details name all that the
    // handler needs to find the offer again. Offer 3 of theme 2 in period 7 becomes "7 2 3".
    const std::string details = std::to_string(Model().Data.period) + " " +
                                std::to_string(static_cast<int>(MergeManager::Theme())) + " " +
                                std::to_string(offer.Id);
    GameManager::Purchase().BuyProduct(ProductOf(offer), std::move(bought),
                                       [notBought = std::move(notBought)](PurchaseFailureReason) { notBought(); },
                                       {"MergeOffer", details});
}
