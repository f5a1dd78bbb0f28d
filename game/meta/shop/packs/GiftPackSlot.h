#pragma once

#include "game/data/tables/ProductNameType.h"
#include "game/meta/shop/packs/CommonBuyButton.h"

#include <stdexcept>
#include <vector>

class Puppet;
class RowGroup;

// A layout that lacks something to sell or the button for it. Such a menu does not open, and whoever waits for it goes
// on.
struct IncompletePack : std::runtime_error {
    IncompletePack() : std::runtime_error("商品信息不全，或者购买商品按钮信息不全！") {}
};

// For whom a pack is made up, now or when it was bought.
struct PackCustomer {
    bool isPayer = false; // has bought something before
    bool isInCardSeason = false;

    static PackCustomer Now();
};

// One column's part in a timed offer. Which product that is depends on the player; the layout lists the products.
class GiftPackSlot : public Component {
public:
    void Choose(const PackCustomer& customer); // and shows in its column what it holds
    ProductNameType Chosen() const { return chosen; }

protected:
    std::optional<ProductNameType> original; // what the same things cost one by one

private:
    using Products = std::vector<ProductNameType>; // the product, and one that bears the old price
    const Products& For(const PackCustomer& customer) const;
    bool HasNewTiles() const;

    Products Product;
    Products CardProduct; // while a season of cards runs; where there is none, the others serve
    Products PayerProduct;
    Products PayerCardProduct;
    Products TilesProduct; // as long as the player lacks the tiles in it
    ProductNameType chosen{};

    FIELDS(GiftPackSlot, Component, Product, CardProduct, PayerProduct, PayerCardProduct, TilesProduct)
};

// The part that is sold.
class GiftPackBuySlot : public GiftPackSlot {
public:
    void Bind(Action bought, const PurchaseExtra& extra = {});

private:
    Ref<CommonBuyButton> BuyButton;

    FIELDS(GiftPackBuySlot, GiftPackSlot, BuyButton)
};

// A part that comes for nothing once another was bought. Until then a padlock hangs on its button.
class GiftPackFreeSlot : public GiftPackSlot {
public:
    void Bind(Action claim);
    void ShowLock(bool isLocked);
    void PlayShake();
    void PlayUnlock();

private:
    Ref<SceneObject> FreeLockMark; // the grey face of the button
    Ref<Puppet> LockAnim;
    Ref<RowGroup> freeLayout;

    FIELDS(GiftPackFreeSlot, GiftPackSlot, FreeLockMark, LockAnim, freeLayout)
};

// What a column shows: the goods for everybody, and others for those who get something else.
class GiftPackColumnView : public Component {
public:
    void Show(ProductNameType product, bool isPayer, bool hasNewTiles);
    void ShowSaving(ProductNameType product, std::optional<ProductNameType> original);

private:
    Ref<SceneObject> NormalRoot;
    OptionalRef<SceneObject> PayerNormalRoot;
    OptionalRef<SceneObject> TilesRoot;
    OptionalRef<Text> SavingText; // on a sticker of its own

    FIELDS(GiftPackColumnView, Component, NormalRoot, PayerNormalRoot, TilesRoot, SavingText)
};
