/*
 * Lays out the slots in a box held between its smallest and largest size, and puts a plus between
 * neighbours in a row. Its own kind of slot gives coins another picture and another place for
 * their number.
 */
#include "game/ui/widgets/NewItemPromptBox.h"

#include "game/framework/AnviloExtension.h"

#include <algorithm>
#include <cmath>

COMPONENT(NewItemPromptBox)
COMPONENT(NewPromptItemSlot)

void NewItemPromptBox::Arrange()
{
    const Vec2 cell = itemSlots[0]->Size();
    const float sides = boxHorizontalPadding + std::max(itemOffsetX, 0.0f);
    const float lineHeight = cell.y + spaceY;
    // One gap is added because n slots have only n - 1: with 320 free, slots of 100 and gaps of
    // 10, 330 / 110 gives 3.
    const Grid grid = Spread((boxMaxWidth + spaceX - sides) / (cell.x + spaceX));
    const float height = boxVerticalPadding + lineHeight * static_cast<float>(grid.rows) - spaceY;
    ResizeBox({std::clamp(sides + WidthOf(grid.columns), boxMinWidth, boxMaxWidth),
               std::clamp(height + 2 * std::abs(itemOffsetY), boxMinHeight, boxMaxHeight)});
    Place(grid, lineHeight);
    // No plus at the end of a row or after the last item: 5 items in 3 columns get one after the
    // first, second and fourth. Slots of another kind are passed over.
    for (int i = 0; i < rewardCount; ++i)
        if (auto* slot = dynamic_cast<NewPromptItemSlot*>(itemSlots[static_cast<size_t>(i)].Get()))
            slot->ShowPlus((i + 1) % grid.columns != 0 && i + 1 < rewardCount);
}

void NewPromptItemSlot::ShowAmount()
{
    const bool areCoins = ItemType() == TotalItemData::Coin;
    itemNumText->SetLocalPosition(areCoins ? Vec3(0, -32) : Vec3(37, -27));
    AnviloExtension::SetItemText(*itemNumText, ItemNum(), ItemType());
}

std::string NewPromptItemSlot::PictureKey() const
{
    // Coins have one key whatever their amount.
    return ItemType() == TotalItemData::Coin ? "Coin" : ItemSlot::PictureKey();
}
