/*
 * Picks the product of each column for the player at hand and draws its goods, saving and button.
 * Choose comes first: it sets the product and the old price, which GiftPackBuySlot::Bind then
 * hands to the buy button, and passes both to the column view above, if there is one. The free
 * slot has a claim button instead, with a padlock that can be shown, shaken or opened.
 */
#include "game/meta/shop/packs/GiftPackSlot.h"

#include "engine/motion/Puppet.h"
#include "engine/ui/RowGroup.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/CardRewards.h"
#include "game/data/tables/DTProductID.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/framework/Log.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/shop/packs/PackGoods.h"

#include <algorithm>
#include <cmath>

COMPONENT(GiftPackBuySlot)
COMPONENT(GiftPackFreeSlot)
COMPONENT(GiftPackColumnView)

PackCustomer PackCustomer::Now()
{
    return {!GameManager::PlayerData().IsZeroBuyRank(), IsInCardActivity()};
}

// --- The product

const GiftPackSlot::Products& GiftPackSlot::For(const PackCustomer& customer) const
{
    // Tiles the player lacks go before everything else. After that a payer's lists win over the
    // common ones, and in season the card list serves if it is filled: a payer in season with both
    // payer lists empty gets CardProduct, or Product if that is empty too.
    if (HasNewTiles())
        return TilesProduct;
    const Products& payers = customer.isInCardSeason && !PayerCardProduct.empty() ? PayerCardProduct : PayerProduct;
    if (customer.isPayer && !payers.empty())
        return payers;
    return customer.isInCardSeason && !CardProduct.empty() ? CardProduct : Product;
}

bool GiftPackSlot::HasNewTiles() const
{
    // One tile not yet owned is enough; an empty list or a product without a package row counts as
    // none.
    const ShopPackageData* package =
        TilesProduct.empty() ? nullptr : DTShopPackageData::Get().GetShopPackageData(TilesProduct.front());
    return package && std::ranges::any_of(package->GetItemDatas(), [](const ItemData& item) {
               return item.type.Type() == TotalItemType::Item_TileID &&
                      !GameManager::PlayerData().IsOwnTileID(item.type.RefID);
           });
}

void GiftPackSlot::Choose(const PackCustomer& customer)
{
    const Products& products = For(customer);
    // Nothing has been changed yet when this throws, and front() needs an entry.
    if (products.empty())
        throw IncompletePack();
    chosen = products.front();
    original = products.size() > 1 ? std::optional(products[1]) : std::nullopt;
    if (auto* column = GetAbove<GiftPackColumnView>()) {
        column->Show(chosen, customer.isPayer, HasNewTiles());
        column->ShowSaving(chosen, original);
    }
}

void GiftPackColumnView::Show(ProductNameType product, bool isPayer, bool hasNewTiles)
{
    // New tiles go before payers, as in For; a root that the layout lacks leaves the normal one
    // shown.
    SceneObject* shown = &*NormalRoot;
    if (hasNewTiles && TilesRoot)
        shown = TilesRoot.Get();
    else if (isPayer && PayerNormalRoot)
        shown = PayerNormalRoot.Get();
    for (SceneObject* root : {NormalRoot.Get(), PayerNormalRoot.Get(), TilesRoot.Get()})
        if (root)
            root->SetActive(root == shown);
    shown->Get<PackGoods>()->Show(product);
}

void GiftPackColumnView::ShowSaving(ProductNameType product, std::optional<ProductNameType> original)
{
    if (!SavingText)
        return;
    const ProductIDData* now = DTProductID::Get().GetData(product);
    const ProductIDData* before = original ? DTProductID::Get().GetData(*original) : nullptr;
    // Without an old price, a table row or a real saving the sticker is hidden. With prices of 6.0
    // and 10.0 it reads 40%.
    const bool isCheaper = now && before && now->Price < before->Price;
    SavingText->Parent()->Parent()->SetActive(isCheaper);
    if (isCheaper)
        SavingText->SetFormat("{0}%", static_cast<int>(std::lround(100 * (1 - now->Price / before->Price))));
}

// --- Buttons

void GiftPackBuySlot::Bind(Action bought, const PurchaseExtra& extra)
{
    BuyButton->Init(
        Chosen(), std::move(bought),
        [](PurchaseFailureReason reason) { Log::Info("GiftPack buy fail: {0}", ToText(reason)); }, extra);
    BuyButton->ShowOldPrice(original);
}

void GiftPackFreeSlot::Bind(Action claim)
{
    Get<DelayButton>()->OnInit(std::move(claim));
}

void GiftPackFreeSlot::ShowLock(bool isLocked)
{
    constexpr Margins WithLock{14, 0, 84, 15}, Alone{14, 0, 14, 15};
    FreeLockMark->SetActive(isLocked);
    LockAnim->SetActive(isLocked);
    freeLayout->SetPadding(isLocked ? WithLock : Alone);
    if (isLocked)
        LockAnim->SetClip("idle_lock", true);
}

void GiftPackFreeSlot::PlayShake()
{
    LockAnim->PlayThenLoop("shake_lock", "idle_lock");
}

void GiftPackFreeSlot::PlayUnlock()
{
    // Makes the lock visible and starts its idle clip, so it must precede the unlock clip, whose
    // end hides the lock again.
    ShowLock(true);
    SoundExtension::PlayAudio(SoundType::SFX_Help_Chapter_Unlock);
    LockAnim->SetClip("active_lock", false, {.onComplete = WhileAlive(this, [this] { ShowLock(false); })});
}
