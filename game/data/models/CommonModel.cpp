/*
 * Names the three profile fields that travel in the cloud document.
 */
#include "game/data/models/CommonModel.h"

MODEL(10, CommonModel)

CloudFields CommonModel::FieldsInCloud(CommonModelData& record)
{
    return {CLOUD(record, PlayerName), CLOUD(record, HeadPortrait), CLOUD(record, IsZeroBuyRank)};
}
