/*
 * Plays a store whose purchases are rows in a database, going from promised or paid to delivered.
 * Buy leads through Serve, and through Ask if there is a sheet, to Pay, which writes the row
 * before it delivers. Connect has to come first, as it sets the products and the customer. Paid
 * rows are delivered again by Connect and Restore until Confirm marks them. What the customer
 * hears goes through Replies, not straight from the call that caused it.
 */
#include "services/store/LocalStore.h"

#include "engine/assets/PreparedLayouts.h"
#include "engine/core/HexDigits.h"
#include "engine/core/Log.h"
#include "engine/platform/Script.h"
#include "services/Replies.h"
#include "services/network/Network.h"

#include <algorithm>

namespace {

const std::string Service = "store";

// What became of a purchase.
constexpr const char *Promised = "promised", *Paid = "paid", *Delivered = "delivered";

std::string NewId()
{
    Random random = Random::FromEntropy();
    return "order-" + HexDigits(20, random);
}

// A step for scripts:
//
//     store declines    how the next purchases go: also paysLater, late, twice, and well for all as usual
const Registration orders = Script::OwnSteps.Add(0, "store", [](Engine&, const std::string& order) {
    auto* store = dynamic_cast<LocalStore*>(&Store::Get());
    if (!store)
        throw std::runtime_error("another store is in use");
    // Orders add up: "late" after "declines" leaves both in force. "well" puts all manners back to
    // their defaults, the currency and the sheet too.
    if (order == "declines")
        store->manners.declines = true;
    else if (order == "paysLater")
        store->manners.paysLater = true;
    else if (order == "late")
        store->manners.deliveries = 0;
    else if (order == "twice")
        store->manners.deliveries = 2;
    else if (order == "well")
        store->manners = {};
    else
        throw std::runtime_error("the store knows well, declines, paysLater, late and twice, not " + order);
});

} // namespace

LocalStore::LocalStore(const std::string& file)
{
    Guarded("Receipts cannot be kept", [&] {
        Database::OpenAnyhow(database, file,
                             "CREATE TABLE IF NOT EXISTS purchases (id TEXT PRIMARY KEY, product "
                             "TEXT, note TEXT, state TEXT) WITHOUT ROWID");
    });
}

// Throws without a database, so callers stand inside Guarded or come after it went well.
std::vector<StorePurchase> LocalStore::Load(const char* state) const
{
    std::vector<StorePurchase> purchases;
    for (const auto& row : database.value().Run("SELECT id, product, note FROM purchases WHERE state = ?", {state}))
        purchases.push_back(
            {std::get<std::string>(row[0]), std::get<std::string>(row[1]), std::get<std::string>(row[2])});
    return purchases;
}

void LocalStore::Connect(std::vector<StoreProduct> newProducts, Customer newCustomer, Done done)
{
    Replies::Get().Give(Service, [=, this](bool isWell) {
        isWell = isWell && Guarded("receipts", [&] {
                     // Connecting is the moment when promised money arrives; DeliverAll below then
                     // finds these rows as paid. The update comes first: if it throws, products
                     // and customer stay as they were.
                     database.value().Run("UPDATE purchases SET state = ? WHERE state = ?", {Paid, Promised});
                     products = newProducts;
                     customer = newCustomer;
                 });
        // The answer comes before the deliveries are queued.
        done(isWell);
        if (isWell)
            DeliverAll();
    });
}

// Points into `products`, so it holds only until the next Connect replaces them.
const StoreProduct* LocalStore::Find(const std::string& product) const
{
    const auto found = std::ranges::find(products, product, &StoreProduct::id);
    return found == products.end() ? nullptr : &*found;
}

// --- Buying

void LocalStore::Buy(const std::string& product, const std::string& note)
{
    // The product is looked up when the reply comes, not when Buy is called. One sheet at a time:
    // a second purchase is turned down while one is up.
    const Replies::Reply serve = [=, this](bool isWell) {
        const StoreProduct* known = Find(product);
        if (!isWell)
            Leave(product, PurchaseFailureReason::PurchasingUnavailable);
        else if (!known)
            Leave(product, PurchaseFailureReason::ProductUnavailable);
        else if (sheet)
            Leave(product, PurchaseFailureReason::ExistingPurchasePending);
        else if (!Guarded("a purchase", [&] { Serve(*known, note); })) {
            if (sheet)
                sheet->Close(); // nobody else would
            Leave(product, PurchaseFailureReason::Unknown);
        }
    };
    const Action ask = [serve] { Replies::Get().Give(Service, serve); };
    // Serve opens the sheet at once, so its layout has to be prepared before the store is asked.
    manners.asks ? PrepareLayouts({"StorePurchaseSheet"}, ask) : ask();
}

void LocalStore::Serve(const StoreProduct& product, const std::string& note)
{
    // Opened before the checks, so that Refuse has a sheet to tell the reason on.
    if (manners.asks)
        sheet = Ref<StorePurchaseSheet>(&StorePurchaseSheet::Open(product));
    // Has to come before HasReceipt, which is also true for a paid NonConsumable. Bought under
    // "late", a product stays paid; buying it again takes no second payment but brings the
    // delivery that was held back.
    if (IsOpen(product.id)) {
        Refuse(product.id, StoreNotice::Pending, PurchaseFailureReason::ExistingPurchasePending);
        DeliverAll();
    } else if (HasReceipt(product.id)) {
        Refuse(product.id, StoreNotice::Owned, PurchaseFailureReason::DuplicateTransaction);
    } else if (sheet) {
        Ask(product, note);
    } else {
        Pay(product.id, note);
    }
}

void LocalStore::Ask(const StoreProduct& product, const std::string& note)
{
    // Keeps a copy of the id, since `product` lies in a list that Connect may replace while the
    // player thinks.
    sheet->Ask([this, product = product.id, note](bool buys) {
        if (buys)
            return sheet->Work(manners.secondsToPay, [=, this] { Pay(product, note); });
        sheet->Close();
        Leave(product, PurchaseFailureReason::UserCancelled);
    });
}

// Offline and declined come before the insert, so such a refusal leaves no row behind. The receipt
// is written before delivery, so that a paid purchase can be delivered after a restart.
void LocalStore::Pay(const std::string& product, const std::string& note)
{
    if (!Network::IsOnline())
        return Refuse(product, StoreNotice::Offline, PurchaseFailureReason::PurchasingUnavailable);
    if (manners.declines)
        return Refuse(product, StoreNotice::Declined, PurchaseFailureReason::PaymentDeclined);
    const StorePurchase purchase{NewId(), product, note};
    const bool isKept = Guarded("a receipt", [&] {
        database.value().Run("INSERT INTO purchases VALUES (?, ?, ?, ?)",
                             {purchase.id, product, note, manners.paysLater ? Promised : Paid});
    });
    if (!isKept)
        return Refuse(product, StoreNotice::Declined, PurchaseFailureReason::Unknown);
    // The row is kept although the buyer hears notBought; after the next Connect it is delivered.
    if (manners.paysLater)
        return Refuse(product, StoreNotice::Pending, PurchaseFailureReason::ExistingPurchasePending);
    if (sheet)
        sheet->Close();
    // With 0 deliveries the row stays paid and waits for DeliverAll. With 2 the customer gets the
    // same id twice and can tell by it.
    Deliver(purchase, manners.deliveries);
}

void LocalStore::Refuse(const std::string& product, StoreNotice notice, PurchaseFailureReason reason)
{
    // With a sheet, the customer hears of it only after the player has read the notice.
    if (sheet)
        sheet->Tell(notice, [=, this] { Leave(product, reason); });
    else
        Leave(product, reason);
}

void LocalStore::Leave(const std::string& product, PurchaseFailureReason reason)
{
    Replies::Get().Call([=, this] {
        // Looked at when the call runs; before the first Connect there is nobody to tell.
        if (customer.notBought)
            customer.notBought(product, reason);
    });
}

// --- Delivering

void LocalStore::Deliver(const StorePurchase& purchase, int times)
{
    for (int i = 0; i < times; ++i)
        Replies::Get().Call([this, purchase] {
            if (customer.delivered)
                customer.delivered(purchase);
        });
}

void LocalStore::DeliverAll()
{
    for (const StorePurchase& purchase : Load(Paid))
        Deliver(purchase, 1);
}

// An unknown id changes no row, and confirming twice changes nothing more.
void LocalStore::Confirm(const std::string& purchase)
{
    Guarded("a receipt", [&] {
        database.value().Run("UPDATE purchases SET state = ? WHERE id = ?", {Delivered, purchase});
    });
}

bool LocalStore::IsOpen(const std::string& product) const
{
    // Promised and paid both count as open.
    return !database.value()
                .Run("SELECT id FROM purchases WHERE product = ? AND state <> ?", {product, Delivered})
                .empty();
}

bool LocalStore::HasReceipt(const std::string& product) const
{
    const StoreProduct* known = Find(product);
    // A paid product counts before it is confirmed, a promised one does not. Before Connect no
    // product is known, so the answer is false.
    return known && known->type == StoreProductType::NonConsumable && database &&
           !database->Run("SELECT id FROM purchases WHERE product = ? AND state <> ?", {product, Promised}).empty();
}

void LocalStore::Restore(Done done)
{
    Replies::Get().Give(Service, [this, done = std::move(done)](bool isWell) {
        // If the receipts cannot be read, `done` is still called, with false.
        if (isWell)
            isWell = Guarded("receipts", [&] { DeliverAll(); });
        Replies::Get().Call([done, isWell] { done(isWell); }); // behind what has been found
    });
}
