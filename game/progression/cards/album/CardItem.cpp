/*
 * Shows one card of the album page as found or missing, with a mark if it is unseen, and opens it
 * in a panel when tapped. Init must come first, as the other methods use the card and the mark it
 * sets.
 */
#include "game/progression/cards/album/CardItem.h"

#include "game/framework/AnviloUtility.h"
#include "game/progression/cards/CardUtil.h"
#include "game/progression/cards/album/ShowCardPanel.h"

COMPONENT(CardItem)

void CardItem::Init(const CardInfo& shown)
{
    info = shown;
    SetName("Card" + std::to_string(info.CardID));
    isFound = CardUtil::IsCollected(shown);
    ShowAs(isFound);
    newTag->SetActive(CardUtil::IsNew(shown));
    rigformLight->SetActive(false);
    AnviloUtility::SetBtnEvent(*button, [this] { TakeOut(); });
}

void CardItem::ShowAs(bool found)
{
    Show(info, found ? "found" : "missing");
    // Must follow Show, which sets the lettering of the card's set and would overwrite the grey.
    if (!found)
        cardName->SetMaterialPreset(MaterialPresetName::New_CardBanner_Grey);
}

void CardItem::Glow()
{
    // Follows the mark, so after Settle this lights nothing.
    rigformLight->SetActive(newTag->IsActive());
}

void CardItem::Settle()
{
    newTag->SetActive(false);
    rigformLight->SetActive(false);
}

// Its place stays empty until it comes back.
void CardItem::TakeOut()
{
    ShowCardPanel::Open(info, WorldPosition(),
                        WhileAlive(this,
                                   [this] {
                                       Settle();
                                       // Changes only the look; isFound is untouched, so the
                                       // second callback can restore the right one.
                                       ShowAs(false);
                                   }),
                        WhileAlive(this, [this] { ShowAs(isFound); }));
}
