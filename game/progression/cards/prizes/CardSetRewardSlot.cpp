/*
 * Gives coins a centred number and a fixed picture, and leaves the rest of the slot to the base
 * class.
 */
#include "game/progression/cards/prizes/CardSetRewardSlot.h"

COMPONENT(CardSetRewardSlot)

void CardSetRewardSlot::ShowAmount()
{
    itemNumText->SetLocalPosition({ItemType() == TotalItemData::Coin ? 0.0f : 36.0f, -47});
    ItemSlot::ShowAmount();
}

std::string CardSetRewardSlot::PictureKey() const
{
    return ItemType() == TotalItemData::Coin ? "Coin" : ItemSlot::PictureKey();
}
