/*
 * Fills a shelf with its product's price, slides it in and passes a finished purchase to the shop
 * menu above it.
 */
#include "game/meta/shop/ShopBar.h"

#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/ShopMenuManager.h"

COMPONENT(ShopBar)

void ShopBar::OnInit(const ShopPackageData& shopPackageData)
{
    productNameType = shopPackageData.Type;
    SetName(shopPackageData.ProductName);
    const std::string price = GameManager::Purchase().GetPrice(productNameType);
    buyText->SetTerm(price.empty() ? "Shop.Buy" : price);
    buyButton->OnInit([this] { OnBuyButtonClick(); });
}

void ShopBar::OnShow(float delayTime)
{
    constexpr float FromRight = 1010, TooFar = -40, Time = 0.2f;
    // A slide still under way would pull against the new one.
    root->KillTweens();
    root->SetPosition({FromRight, 0});
    // After the delay it runs from 1010 past its place to -40 and back to 0, 0.2 seconds each way.
    Sequence().Wait(delayTime).Append(root->MoveXTo(TooFar, Time)).Append(root->MoveXTo(0, Time)).OwnedBy(root.Get());
}

void ShopBar::OnReset()
{
    root->KillTweens();
    root->SetPosition({});
    buyButton->OnReset();
}

void ShopBar::OnBuyButtonClick()
{
    GameManager::Purchase().BuyProduct(productNameType, WhileAlive(this, [this] {
                                           // A shelf that has no shop menu above it still buys,
                                           // but reports to nobody.
                                           if (auto* shop = GetAbove<ShopMenuManager>())
                                               shop->Bought(productNameType, Stage());
                                       }));
}
