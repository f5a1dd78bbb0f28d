/*
 * Answers two questions about cards: whether their season runs, and whether an item is a pack.
 */
#include "game/data/tables/CardRewards.h"

#include "game/progression/cards/CardModel.h"

bool IsInCardActivity()
{
    return CardModel::Instance().IsInCardActivity();
}

bool IsCardPack(const TotalItemData& type)
{
    // A range test, so the five pack types must stay next to each other in TotalItemType.
    return type.Type() >= TotalItemType::CardPack1 && type.Type() <= TotalItemType::CardPack5;
}
