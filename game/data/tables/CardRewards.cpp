#include "game/data/tables/CardRewards.h"

#include "game/data/models/CardModel.h"

bool IsInCardActivity()
{
    return CardModel::Instance().IsInCardActivity();
}
