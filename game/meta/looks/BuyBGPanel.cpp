/*
 * Shows one scene for sale and takes the coins for it. The opener hands over an Opening with
 * scene, price and callback. Buy spends the coins, records the scene as owned, closes the form,
 * runs the callback and then fires an event for other listeners.
 */
#include "game/meta/looks/BuyBGPanel.h"

#include "engine/render/SafeArea.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/meta/shop/CoinShop.h"
#include "game/ui/GameUIComponent.h"

#include <stdexcept>

FORM(BuyBGPanel)

void BuyBGPanel::OnInit(const Value& userData)
{
    if (!userData.Is<Opening>())
        throw std::invalid_argument("BG ID is Null!");
    offer = userData.As<Opening>();
    Coin_Num->SetNumber(offer.coinNum);
    Buy_Btn->SetActive(true);
    Buy_Btn->OnInit([this] { Buy(); });
    Buy_Btn->WaitUntilSeen(); // it comes under a finger that means a photo
    ShowPicture();
}

// The small picture holds its place until the large one is there, which may not be on the device at all.
void BuyBGPanel::ShowPicture()
{
    constexpr Vec2 Designed{1080, 1920};
    const std::string name = Format("BG_{0}", offer.bgIndex);
    BG_Image->SetSize(Designed * SafeArea::GetScaleChangeByScreenHeight());
    BG_Image->SetSprite(Format("BGSmall[{0}]", offer.bgIndex));
    if (!GameManager::Resource().IsHaveAsset(name))
        return;
    // Reached only when the large picture is there: the image goes black while it loads, and the
    // tint returns over 0.2 seconds once it has arrived.
    BG_Image->SetColor({0, 0, 0, 1});
    LoadAssetAsync<Sprite>(name, [this](Sprite picture) {
        BG_Image->SetSprite(std::move(picture));
        BG_Image->ColorTo(Color(), 0.2f);
    });
}

void BuyBGPanel::Buy()
{
    constexpr int EntranceID = 3;
    PlayerDataComponent& player = GameManager::PlayerData();
    // When the coins do not suffice, nothing is given, and this path neither closes the form nor
    // hides its button.
    if (!player.UseItem(TotalItemData::Coin, offer.coinNum)) {
        Analytics::Record("Coin_Not_Enough", {{"EntranceID", EntranceID}, {"Level", player.NowLevel()}});
        return CoinShop::Open(CoinShop::FromMap);
    }
    player.BuyBGID(offer.bgIndex);
    // Copied first, because the form that owns the offer is closed before the callback runs.
    const Action bought = offer.buySuccessAction;
    Buy_Btn->SetActive(false);
    OnClose();
    AnviloUtility::InvokeSafely(bought);
    GameManager::Event().Fire(this, CommonEventArgs::Create(CommonEventType::Objective));
}
