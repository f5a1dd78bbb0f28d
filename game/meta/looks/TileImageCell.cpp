/*
 * Shows one tile skin in a scrolling list and lets the player put it on or get it. Initialize
 * wires the buttons once; UpdateContent then loads the row of a skin into data, which the handlers
 * read at the moment of the tap. Whether it is owned or in use is not kept here but asked of the
 * player's data. A skin that is not owned shows exactly one of four things: the price, the way to
 * its pack, the way to the merge event, or the limited mark.
 */
#include "game/meta/looks/TileImageCell.h"

#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/level/tiles/TileSkins.h"
#include "game/meta/looks/ChangeImagePanel.h"
#include "game/meta/shop/CoinShop.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(TileImageCell)

void TileImageCell::Initialize()
{
    // The skin in use can't be tapped off, and one that is not owned can't be tapped on.
    Toggle->mayChange = [this] { return IsOwn() && !IsInUse(); };
    Toggle->Changed.Add([this](bool isOn) { // a tap on the tray is as good as one on the button
        // The second check breaks a circle: Use stores the skin before it sets the toggle, so the
        // change reported from there finds it in use already.
        if (isOn && !IsInUse())
            Use();
    });
    Use_Btn->OnInit([this] { Use(); });
    Buy_Btn->OnInit([this] { Buy(); });
    JumpToPackBuyBtn->OnInit([this] { OpenPack(); });
    JumpToActivityBtn->OnInit([this] { OpenActivity(); });
}

bool TileImageCell::IsOwn() const
{
    // A price below 1 makes a skin everybody's. A skin from a pack or an event therefore needs a
    // price of at least 1, or its button would never show.
    return data.TilePrice < 1 || GameManager::PlayerData().IsOwnTileID(data.ID);
}

bool TileImageCell::IsInUse() const
{
    return data.ID == GameManager::PlayerData().TileImageIndex();
}

void TileImageCell::UpdateContent(int item)
{
    const TileData* row = DTTileID::Get().GetData(item);
    data = row ? *row : TileData();
    SetName(std::to_string(item));
    const std::string name =
        item == PlinketUtil::Fruit3DTileSkinId ? "Tile.Fruits 3D" : Format("General.Theme{0}", item);
    TileName_Text->SetTerm(name);
    TileName1_Text->SetTerm(name);
    Coin_Text->SetNumber(data.TilePrice);
    ShowTiles();
    ShowButtons();
}

// Most skins are seen here alone, so their pictures are not there yet.
void TileImageCell::ShowTiles()
{
    constexpr int FirstKind = 2;
    for (const Ref<Image>& image : TileImages)
        image->SetActive(false);
    const std::string first = Format("TileIcons{0}[{1}]", PlinketUtil::ResolveTileAtlasId(data.ID), FirstKind);
    // The answer may come when the cell already shows another skin. The id asked for is kept in
    // skin, and the loop doesn't start if data.ID has changed.
    Sprite::Fetch(first, WhileAlive(this, [this, skin = data.ID](const Sprite&) {
                      for (size_t i = 0; i < TileImages.size() && skin == data.ID; ++i) {
                          TileImages[i]->SetActive(true);
                          // Image 0 shows kind 2, image 3 kind 5.
                          PlinketUtil::ApplyTilePreviewToImage(*TileImages[i], FirstKind + static_cast<int>(i), skin);
                      }
                  }));
}

// The order of precedence is pack, merge event, limited, price. Skin 1003, not owned, leads to the
// merge event while that gives it, and otherwise bears the limited mark; it never shows a price.
void TileImageCell::ShowButtons()
{
    const bool isOwn = IsOwn();
    const bool isOfActivity = !IsPack() && IsWonInMergeEvent(data.ID);
    const bool isLimited = data.ID == 1003 || data.ID == 1004;
    Toggle->SetInteractable(isOwn);
    Toggle->SetOn(IsInUse(), false);
    Use_Btn->SetActive(isOwn);
    Buy_Btn->SetActive(!isOwn && !IsPack() && !isLimited && !isOfActivity);
    JumpToPackBuyBtn->SetActive(!isOwn && IsPack());
    JumpToActivityBtn->SetActive(!isOwn && isOfActivity);
    eventLimitedMark->SetActive(!isOwn && !isOfActivity && isLimited);
    newTileMark->SetActive(IsPack());
}

void TileImageCell::Use()
{
    GameManager::PlayerData().SetTileImageIndex(data.ID);
    Toggle->SetOn(true);
    Analytics::Record("Theme_Tile_Use", {{"TileId", data.ID}});
}

void TileImageCell::Buy()
{
    constexpr int EntranceID = 4;
    PlayerDataComponent& player = GameManager::PlayerData();
    // Checks and pays in one step. If the coins don't suffice, the shop opens and the skin is not
    // entered as bought.
    if (!player.UseItem(TotalItemData::Coin, data.TilePrice)) {
        Analytics::Record("Coin_Not_Enough", {{"EntranceID", EntranceID}, {"Level", player.NowLevel()}});
        return CoinShop::Open(CoinShop::FromMap);
    }
    player.BuyTileID(data.ID);
    // Buying doesn't put the skin on; the button for that takes this one's place.
    Buy_Btn->SetActive(false);
    Use_Btn->SetActive(true);
    Use_Btn->SetScale(0.4f);
    Use_Btn->ScaleTo(1, 0.4f).Ease(Ease::OutBack);
    Analytics::Record("Theme_Tile_Buy", {{"TileId", data.ID}});
    GameManager::Event().Fire(this, CommonEventArgs::Create(CommonEventType::Objective));
}

void TileImageCell::OpenPack() const
{
    // The button is shown for the two pack skins only, so what is not the one is the other.
    GameManager::UI().ShowUIForm(data.ID == ValentineSkin ? "ValentinePackMenu" : "ChristmasPackMenu");
}

void TileImageCell::OpenActivity() const
{
    // Asked again at the tap, as the event may have ended since the button was drawn.
    if (IsWonInMergeEvent(data.ID))
        GetAbove<ChangeImagePanel>()->GoOnTo(MergeEventMenu());
}
