/*
 * Turns one side of a duel into document fields and back; both ways must use the same three keys.
 */
#include "game/events/competitions/duel/PkGamePlayerData.h"

#include "game/events/common/NameOfRival.h"

#include <algorithm>

DocumentFields PkGamePlayerData::GetDict() const
{
    return {{"PlayerName", PlayerName}, {"PlayerHeadPortrait", PlayerHeadPortrait}, {"ItemNum", ItemNum}};
}

PkGamePlayerData PkGamePlayerData::Read(const DocumentFields& fields)
{
    // A glove count that is missing or negative is read as 0.
    return {.PlayerName = NameOfRival(fields, "PlayerName"),
            .PlayerHeadPortrait = FieldOf(fields, "PlayerHeadPortrait", 0),
            .ItemNum = std::max(0, FieldOf(fields, "ItemNum", 0))};
}
