/*
 * Puts the states of a duel within reach of the cheat menu: forced open, begun against a chosen
 * rival, a level won, time up. The cheats go through the same model methods as the game does, so
 * stake, seat and stage change as they would in play.
 */
#include "game/events/common/NeighbourFaces.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/duel/PkPairing.h"
#include "game/framework/Cheats.h"
#include "game/framework/Dice.h"
#include "game/framework/Log.h"
#include "game/meta/map/entrances/MapEntrance.h"

namespace {

PkGameModel& Duel()
{
    return PkGameModel::Instance();
}

// Against somebody with that many gloves, who stays like that.
void Begin(int gloves)
{
    constexpr int Unused = 9999999; // no duel draws as many numbers
    // Has to come first: it fills in the group, week and stage that the path below is built from,
    // and it clears seat and rival, which the later lines set.
    Duel().PayStake();
    const PkGameModelData& duel = Duel().Data;
    const PkGamePlayerData rival{"Marigold", NeighbourFaces::Deal(Dice(), 1).front(), gloves};
    const std::string group = PkPairing::GroupPath(duel.GroupPath, duel.RecordVersionNew, duel.LastRankNum);
    DocumentStore::Get().Set(PkPairing::PlayerPath(group, PkPairing::PartnerOf(Unused)), rival.GetDict(), nullptr);
    Duel().Set(Duel().Data.PlayerPosNum, Unused);
    Duel().MeetRival(rival);
    Duel().Open();
    MapEntrance::BringAll();
}

void End()
{
    // With no time left Status() says Over, but the duel stays open until it is settled.
    Duel().Data.EndDateTime = DateTime::UtcNow();
    Duel().SaveToLocal();
}

// Also while the remote switch is off.
void ToggleForced()
{
    const bool isForced = !PkGameModel::IsForceOpenPkGame();
    PkGameModel::SetForceOpenPkGame(isForced);
    Log::Info(" {0}", isForced ? "强制开启pk赛[需要重启]" : "关闭强制开启pk赛");
}

} // namespace

CHEATS(Activity, {{10, "DuelForced", "设置Pk赛强制开启", ToggleForced}})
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
