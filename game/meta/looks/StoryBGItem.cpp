/*
 * Fills the list with count photos, numbered from 1: index 0 becomes chapter 1.
 */
#include "game/meta/looks/StoryBGItem.h"

#include "game/framework/AnviloUtility.h"
#include "game/meta/looks/BGStoryCell.h"

COMPONENT(StoryBGItem)

void StoryBGItem::Fill(int count)
{
    AnviloUtility::FillGameObjectWithFirstChild<BGStoryCell>(
        *BGParent_Rect, count, [](int index, BGStoryCell& cell) { cell.Init(index + 1); });
}
