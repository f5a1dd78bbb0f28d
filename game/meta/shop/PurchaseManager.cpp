/*
 * Carries a purchase from the request to a saved and confirmed grant. BuyProduct() files a buyer
 * under the store's product name and asks the store; the delivery passes through ProcessPurchase()
 * and Grant(), and the buyer is called a little later from Update(). A delivery without a buyer is
 * announced to the sellers by an event instead. Update() is the clock for all of it: it ends the
 * wait for the store, tries again after a time offline, tells sellers and buyers, shows leftover
 * rewards and gives up on a silent store.
 */
#include "engine/device/Device.h"
#include "game/ads/AdsComponent.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/AppsFlyerComponent.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/DTProductID.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/flow/ProcedureGame.h"
#include "game/flow/ProcedureMap.h"
#include "game/framework/Analytics.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/GameFrameworkModule.h"
#include "game/framework/Log.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/meta/shop/IPurchaseManager.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/meta/shop/PurchaseModel.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/resources/NetworkUtil.h"
#include "game/rewards/RewardManager.h"
#include "services/store/PriceTag.h"
#include "services/store/Store.h"

#include <map>
#include <vector>

// Talks to the store. What it delivers, whenever that is, is given to the player, then saved, and only then confirmed:
// a game that ends anywhere on the way gets it again, and knows what it has given already.
class PurchaseManager : public GameFrameworkModule, public IPurchaseManager {
public:
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override {}

    bool IsInitialized() const override { return isInitialized; }
    bool IsPurchasing() const override { return !buyers.empty(); }
    bool IsInitOverTime() const override { return isInitOverTime; }
    void InitializePurchasing(float newOverTime) override;
    void BuyProduct(ProductNameType productType, Action successAction, NotBought failAction,
                    const std::string& note) override;
    std::string GetPrice(ProductNameType productType) const override;
    void OnPurchaseSuccessByEditor(const std::string& productName, Action finishAction) override;
    void OnPurchaseSuccess(const std::string& productName) override;
    bool IsSubscription(ProductNameType productNameType) const override;
    bool IsValidSubscription(ProductNameType) const override { return true; }
    DateTime SubscriptionStartDateTime(ProductNameType) const override { return DateTime::Now(); }
    void OnRestorePurchaseButtonClick(std::function<void(bool isWell)> callback) override;

private:
    // Somebody waiting for one product. The entry is moved out and erased before its action is
    // called, so that action may ask for the same product again.
    struct Buyer {
        Action successAction;
        NotBought failAction;
        float waited = 0; // seconds without a word from the store
    };

    void ProcessPurchase(const StorePurchase& purchase);
    PurchaseParts Grant(ProductNameType product, const std::string& note, PurchaseParts parts);
    void OnPurchaseFailed(const std::string& product, PurchaseFailureReason failureReason);
    void RestorePurchases();
    void GiveUpWaiting(float seconds);
    void TellSoon(const std::string& product, bool hasRewards);
    void TellBuyers();
    void TellSellers();

    bool isInitialized = false;
    bool isInitOverTime = false;
    bool startInit = false;
    bool wasOffline = false; // since the store was last asked
    // In seconds. It is kept because Update() uses it again when it repeats the attempt.
    float overTime = 2;
    float timer = 0;
    std::map<std::string, Buyer> buyers;    // by the store's name of what they want
    std::vector<std::string> arrived;       // their buyers are told together
    std::vector<ProductNameType> paidLater; // whoever sells them hears of it once nothing is being bought
    bool isAddReward = false;               // nobody else shows it: it waits for the map or a level
    float untilTold = 0;
};

MODULE_BEHIND(IPurchaseManager, PurchaseManager)

namespace {

// What the store sells, at the prices of the player's country.
std::vector<StoreProduct> Products(const std::string& currency)
{
    std::vector<StoreProduct> products;
    for (const ProductIDData& row : DTProductID::Get().ProductIDDatas) {
        const auto name = FromText<ProductNameType>(row.ProductName);
        // A row without a known name, a package or a term is still offered, under the general
        // title.
        const ShopPackageData* package = name ? DTShopPackageData::Get().GetShopPackageData(*name) : nullptr;
        products.push_back({row.ProductID, row.ProductType,
                            package && !package->ProductNameTerm.empty() ? package->ProductNameTerm : "Plinket!",
                            row.GetPriceByCode(currency), currency});
    }
    return products;
}

std::optional<ProductNameType> ProductOf(const std::string& productName)
{
    const auto product = FromText<ProductNameType>(productName);
    if (!product)
        Log::Error("productName " + productName + " is invalid");
    return product;
}

void ReportRevenue(const StorePurchase& purchase)
{
    // The two reports take their price from different places: the first from the store's own
    // product, the second from the table, for the same currency.
    const StoreProduct* product = Store::Get().Find(purchase.product);
    if (!product)
        return;
    const std::string revenue = Format("{0}", product->price);
    GameManager::AppsFlyer().SendPurchaseEvent({{"af_currency", product->currency},
                                                {"af_revenue", revenue},
                                                {"af_quantity", "1"},
                                                {"af_content_type", ToText(product->type)},
                                                {"af_content_id", product->id},
                                                {"af_order_id", purchase.id}});
    Log::Info("ProcessPurchase:af_revenue:{0}", revenue);
    const double price = DTProductID::Get().GetProductPriceByCode(product->id, product->currency);
    Analytics::Record("IAPrevenue", {{"quantity", "1"},
                                     {"currency", product->currency},
                                     {"value", price},
                                     {"price", price},
                                     {"product_id", product->id}});
}

// Not before the map has told its news: they would open over the prizes.
bool CanShowRewards()
{
    return ProcedureMap::HasArrived() ||
           dynamic_cast<const ProcedureGame*>(GameManager::Procedure().CurrentProcedure());
}

} // namespace

// --- The store

void PurchaseManager::InitializePurchasing(float newOverTime)
{
    // Being offline counts as having waited long enough, so whoever polls IsInitOverTime() can go
    // on. Update() makes another attempt when the network is back.
    if (!NetworkUtil::IsNetwork()) {
        Log::Warning("Network not reachable");
        isInitOverTime = true;
        return;
    }
    overTime = newOverTime;
    timer = 0;
    // isInitialized is left as it is: asking a store that is already there again does not take the
    // prices away meanwhile.
    startInit = true;
    isInitOverTime = false;
    Store& store = Store::Get();
    store.Connect(Products(store.Currency()),
                  {.delivered = [this](const StorePurchase& purchase) { ProcessPurchase(purchase); },
                   .notBought = [this](const std::string& product,
                                       PurchaseFailureReason reason) { OnPurchaseFailed(product, reason); }},
                  [this](bool isWell) {
                      // Failure changes no state here. The clock in Update() runs out by itself
                      // and sets isInitOverTime.
                      if (!isWell)
                          return Log::Error("In-App Purchasing initialize failed: {0}",
                                            ToText(PurchaseFailureReason::PurchasingUnavailable));
                      Log::Info("In-App Purchasing successfully initialized");
                      isInitialized = true;
                      RestorePurchases();
                  });
}

void PurchaseManager::Update(float elapseSeconds, float realElapseSeconds)
{
    // The wait ends with the store or with the clock. With an overTime of 1 and frames of 0.4
    // seconds, the third frame reaches 1.2 and ends it.
    if (startInit && (isInitialized || (timer += elapseSeconds) >= overTime)) {
        startInit = false;
        isInitOverTime = !isInitialized;
        if (isInitOverTime)
            Log::Warning("In-App Purchasing initialize over time");
    }
    // Whoever has started offline would see no prices before leaving the game once.
    const bool isOnline = NetworkUtil::IsNetwork();
    wasOffline |= !isOnline;
    // The exchange comes last in the condition, so the mark is kept until an attempt is really
    // made. Clearing it then gives one attempt for each time offline, not one in each frame.
    if (isOnline && isInitOverTime && !isInitialized && std::exchange(wasOffline, false))
        InitializePurchasing(overTime);
    TellSellers(); // first: they show the rewards themselves, and what comes next waits for that
    // The time counts down only while something has arrived, since the second half is not
    // evaluated for an empty list.
    if (!arrived.empty() && (untilTold -= elapseSeconds) <= 0)
        TellBuyers();
    // As long as something in arrived is untold, its buyer may still show the rewards and clear
    // isAddReward, so this waits for an empty list.
    if (isAddReward && arrived.empty() && CanShowRewards()) {
        isAddReward = false;
        RewardManager& rewards = RewardManager::Instance(); // others may wait there for a show of their own
        rewards.ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, rewards.PaidAndUnseen(),
                                   {.isGiven = true, .onGetRewardComplete = MapEntrance::BringAll}); // they count it
    }
    // This wait counts real seconds, while the two above count elapseSeconds.
    GiveUpWaiting(realElapseSeconds);
}

std::string PurchaseManager::GetPrice(ProductNameType productType) const
{
    constexpr double ForNothing = 0.01; // what stores say when they do not know
    if (!isInitialized) {
        Log::Info("get price fail because not initialize");
        return {};
    }
    const StoreProduct* product = Store::Get().Find(DTProductID::Get().GetProductID(productType));
    if (!product)
        Log::Warning("get price fail because product {0} is null", ToText(productType));
    // A price of 0.01 or less gives an empty text, just like an unknown product, and callers put
    // their own words in its place. 0.99 is shown.
    return product && product->price > ForNothing
               ? PriceTag(product->price, product->currency, Device::Get().facts.region)
               : "";
}

void PurchaseManager::RestorePurchases()
{
    // One receipt is enough and ends the search. Finding none changes nothing, so ads removed for
    // another reason stay removed.
    for (ProductNameType product : ProductsAgainstAds)
        if (Store::Get().HasReceipt(DTProductID::Get().GetProductID(product)))
            return GameManager::Ads().SetIsRemovePopupAds(true);
}

void PurchaseManager::OnRestorePurchaseButtonClick(std::function<void(bool)> callback)
{
    Store::Get().Restore([this, callback = std::move(callback)](bool isWell) {
        // The receipts are looked through before the callback, so that whoever is called already
        // finds the ads switched off.
        if (isWell)
            RestorePurchases();
        callback(isWell);
    });
}

bool PurchaseManager::IsSubscription(ProductNameType productNameType) const
{
    const std::string id = DTProductID::Get().GetProductID(productNameType);
    const StoreProduct* product = Store::Get().Find(id);
    // The type alone is not enough: without a receipt the answer is no, also for a product sold as
    // a subscription.
    return product && product->type == StoreProductType::Subscription && Store::Get().HasReceipt(id);
}

// --- Buying

void PurchaseManager::BuyProduct(ProductNameType productType, Action successAction, NotBought failAction,
                                 const std::string& note)
{
    const std::string product = DTProductID::Get().GetProductID(productType);
    const int number = static_cast<int>(productType);
    // The buyer is filed before the store is asked, so even an answer from within Buy() finds him.
    // A second request for the same product would replace the first; PurchaseComponent lets one
    // through at a time.
    buyers[product] = {std::move(successAction), std::move(failAction)};
    Analytics::Record("In_App_Purchase", {{"ProductName", number}});
    Analytics::Record("Purchase_Level", {{"ProductName", number}, {"LevelNum", GameManager::PlayerData().NowLevel()}});
    GameManager::CurState = "BuyProduct";
    Store::Get().Buy(product, note);
}

void PurchaseManager::OnPurchaseFailed(const std::string& product, PurchaseFailureReason failureReason)
{
    Log::Info("Purchase failed - Product: '{0}', PurchaseFailureReason: {1}", product, ToText(failureReason));
    const auto found = buyers.find(product);
    // There may be no buyer: the purchase can stem from an earlier run, or the wait for it was
    // given up.
    if (found == buyers.end())
        return;
    const Buyer buyer = std::move(found->second);
    buyers.erase(found);
    AnviloUtility::InvokeSafely(buyer.failAction, failureReason);
}

// A store that says nothing holds nobody up. What it delivers later still arrives.
void PurchaseManager::GiveUpWaiting(float seconds)
{
    constexpr float Patience = 20;
    // While the store is asking, the count stands still: 15 seconds of silence before and 6 after
    // make 21 and end the wait, however long the asking took.
    if (buyers.empty() || Store::Get().IsAsking())
        return;
    for (auto& [product, buyer] : buyers)
        if ((buyer.waited += seconds) > Patience)
            return OnPurchaseFailed(std::string(product), PurchaseFailureReason::Unknown);
}

// --- Getting it

void PurchaseManager::ProcessPurchase(const StorePurchase& purchase)
{
    const std::string productName = DTProductID::Get().GetProductName(purchase.product);
    if (productName.empty()) {
        Log::Error("product id not match {0}", purchase.product);
        // A product the tables do not know is neither granted nor confirmed; just its buyer, if
        // there is one, is told.
        return OnPurchaseFailed(purchase.product, PurchaseFailureReason::ProductUnavailable);
    }
    const auto product = ProductOf(productName);
    if (!product)
        return OnPurchaseFailed(purchase.product, PurchaseFailureReason::ProductUnavailable);
    PurchaseModel& known = PurchaseModel::Instance();
    // A known purchase skips the grant but is still saved and confirmed below. That happens when
    // the game ended after saving and before the confirmation.
    const bool isNew = !known.IsGranted(purchase.id);
    if (isNew) {
        const PurchaseParts parts = Grant(*product, purchase.note, known.PartsOf(purchase.id));
        // Parts are recorded even when some are missing, so that the next delivery starts from
        // PartsOf() and gives what is left instead of the whole again.
        known.Record(purchase.id, parts);
        if (!parts.IsWhole()) // it comes again at the next start
            return OnPurchaseFailed(purchase.product, PurchaseFailureReason::Unknown);
    }
    // The buyer is not told of a failure here: Grant() has already given the goods and queued the
    // good news for him.
    if (!PlayerPrefsPro::SaveImmediate())
        return; // it comes again at the next start
    // Once it is confirmed it never comes again: damaged saves must not cost it.
    PlayerPrefsPro::KeepCopy();
    Store::Get().Confirm(purchase.id);
    // A repeated delivery is confirmed again but not reported again, so its revenue counts once.
    if (isNew)
        ReportRevenue(purchase);
    Log::Info("Purchase Complete - Product: {0}", purchase.product);
}

void PurchaseManager::OnPurchaseSuccess(const std::string& productName)
{
    // No purchase id is involved, and empty parts mean that nothing was given yet: each call gives
    // the whole package.
    if (const auto product = ProductOf(productName))
        Grant(*product, "", {});
}

PurchaseParts PurchaseManager::Grant(ProductNameType product, const std::string& note, PurchaseParts parts)
{
    const std::string productName = ToText(product);
    Log::Debug("OnPurchaseSuccess :{0} ", productName);
    RewardManager& rewards = RewardManager::Instance();
    // It holds references to the locals of Grant(), so it has to be run before Grant() returns.
    // What it gives is noted in parts, the copy that is handed back.
    const Action give = [&] {
        parts.Give("package", [&] { rewards.AddNeedGetReward(product); });
        parts.GiveBesides(productName, note);
    };
    ReceivedItemsModel::Instance().CountPaid([&] { rewards.GivePaid(give); });
    GameManager::PlayerData().SetIsZeroBuyRank(false);
    // Whatever was bought removes the popup ads, not just the products that RestorePurchases()
    // looks for.
    GameManager::Ads().SetIsRemovePopupAds(true);
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::IsRemovePopupAds));
    const std::string id = DTProductID::Get().GetProductID(product);
    // Buyers are filed under the store's name, hence the id. A buyer who was given up on is no
    // longer there, so his purchase counts as paid later.
    if (!buyers.contains(id))
        paidLater.push_back(product);
    // With parts missing, nobody hears of a success; ProcessPurchase() tells the buyer of a
    // failure instead.
    if (parts.IsWhole()) {
        Analytics::Record("Buy_Purchase_Success", {{"ProductName", productName}});
        TellSoon(id, rewards.NeedGetRewardCount() > 0);
    }
    return parts;
}

void PurchaseManager::OnPurchaseSuccessByEditor(const std::string& productName, Action finishAction)
{
    const auto product = ProductOf(productName);
    if (!product)
        return;
    // Filed as a buyer first, so that Grant() does not take it for something paid later. Calling
    // TellBuyers() directly saves the short wait in Update().
    buyers[DTProductID::Get().GetProductID(*product)] = {std::move(finishAction), nullptr};
    Grant(*product, "", {});
    TellBuyers();
}

// What arrives together is shown together.
void PurchaseManager::TellSoon(const std::string& product, bool hasRewards)
{
    constexpr float Soon = 0.2f;
    // Just the first arrival sets the clock: one at 0 and another at 0.15 seconds are both told at
    // about 0.2, and the second does not put off the first.
    if (arrived.empty())
        untilTold = Soon;
    arrived.push_back(product);
    // Once set it stays set, so a later arrival without rewards cannot hide those of an earlier
    // one.
    isAddReward = isAddReward || hasRewards;
}

void PurchaseManager::TellBuyers()
{
    // The list is emptied before the first action runs. What arrives during an action goes into
    // the new list and is told in a later round.
    for (const std::string& product : std::exchange(arrived, {}))
        if (const auto found = buyers.find(product); found != buyers.end()) {
            const Buyer buyer = std::move(found->second);
            buyers.erase(found);
            isAddReward = false; // the buyer shows all of it
            AnviloUtility::InvokeSafely(buyer.successAction);
        }
}

void PurchaseManager::TellSellers()
{
    // While somebody still waits for a purchase, paidLater is left untouched and looked at again
    // in the next frame.
    if (IsPurchasing())
        return;
    // Here too the list is taken out first, as a listener may cause another grant that adds to it
    // during the loop.
    for (ProductNameType product : std::exchange(paidLater, {}))
        GameManager::Event().FireNow(nullptr, PaidLaterEventArgs::Create(product));
}
