#include "game/events/competitions/duel/PkGameModel.h"
#include "game/tools/cheats/Cheats.h"

namespace {

PkGameModel& Duel()
{
    return PkGameModel::Instance();
}

// Against somebody with that many gloves.
void Begin(int gloves)
{
    Duel().PayStake();
    Duel().MeetRival({.PlayerName = "Marigold", .PlayerHeadPortrait = 7, .ItemNum = gloves});
    Duel().Open();
}

void End()
{
    Duel().Data.EndDateTime = DateTime::UtcNow();
    Duel().SaveToLocal();
}

} // namespace

CHEATS(Resource, {{.order = 110,
                   .name = "Duel",
                   .label = "Duel: against {0} gloves",
                   .pressWith = Begin,
                   .number = {.usual = [] { return 9; }}},
                  {111, "DuelWin", "Duel: a level won",
                   [] {
                       int gloves = 0;
                       Duel().Win(gloves);
                   }},
                  {112, "DuelEnd", "Duel: time is up", End}})
