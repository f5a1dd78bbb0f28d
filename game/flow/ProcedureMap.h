#pragma once

#include "engine/render/Sprite.h"
#include "game/framework/ProcedureBase.h"
#include "game/framework/events/GameEventArgs.h"

#include <vector>

// The player is on the map. It is left for the things that happen on each arrival, and for a level.
class ProcedureMap : public ProcedureBase {
public:
    std::string_view ProcedureName() const override { return "ProcedureMap"; }
    void OnEnter(ProcedureFsm& fsm) override;
    void OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(ProcedureFsm& fsm, bool isShutdown) override;

    static bool IsInFront();   // the player is on the map, nothing lies over it, and nothing happens there
    static bool IsUncovered(); // nothing lies over it
    static bool HasArrived();  // all that was due on the arrival has happened, and nothing else happens

private:
    void CommonEvent(Object* sender, GameEventArgs& e);
    void PrepareForMore();

    bool hasArrived = false;
    bool isToGame = false;
    bool isPreparedForMore = false;
    std::vector<Sprite> interface; // one of each page that popups, prizes and levels share: so it stays
};
