/*
 * Fills in the front of a card from its record, choosing the layout look by its stars.
 */
#include "game/progression/cards/CardView.h"

#include "engine/scene/LayoutLook.h"
#include "game/progression/cards/CardLook.h"

#include <array>

void CardView::Show(const CardInfo& shown, const std::string& look)
{
    // The star count is the index: 3 turns "found" into "found three", 1 adds nothing, and above 5
    // at() throws.
    constexpr std::array Stars{"", "", " two", " three", " four", " five"};
    info = shown;
    ApplyLook(*this, look + Stars.at(static_cast<size_t>(info.CardStar)));
    cardImage->SetSprite(CardLook::Card(info.CardID));
    bannerImage->SetSprite(CardLook::CardBanner(info.CardSetID));
    cardName->SetTerm(CardLook::Card(info.CardID));
    cardName->SetMaterialPreset(CardLook::Letters(info.CardSetID));
}
