#pragma once

#include "engine/core/Geometry.h"
#include "game/data/items/ItemData.h"

#include <optional>
#include <vector>

class Prop;
struct AttachmentKind;
struct Square;
struct TradeDeal;

// How a prop comes to its square.
enum class PropMovementState { Static, Bouncing, Flying, Hide };
struct PropEntry {
    PropMovementState How = PropMovementState::Static;
    const Square* From = nullptr;             // out of what lies there
    std::optional<Vec3> Place = std::nullopt; // or from somewhere else in the world
};

// Why one leaves.
enum class PropExit { Taken, Burst, Emptied, PutAway };

// Hears what happens on a board, to show it or to draw conclusions. All of it is decided and saved by then.
class ChessboardWitness {
public:
    virtual ~ChessboardWitness() = default;

    virtual void OnPropCame(Prop& prop, const PropEntry& entry) {}
    virtual void OnPropMoved(Prop& prop) {}
    virtual void OnPropsMerged(Prop& moved, Prop& onto, Prop& made) {} // the first two are about to go
    virtual void OnPropLeaves(Prop& prop, PropExit exit) {}
    virtual void OnAttachmentChanged(Prop& prop, const AttachmentKind* before) {}
    virtual void OnPropStored(int propId, const Square& from) {} // there was no room for it
    virtual void OnPropFound(Prop& prop) {}                      // for the first time, of those that a theme lists
    virtual void OnPropChanged(Prop& prop) {}                    // it is still there, but shows something else
    virtual void OnStageUpgrade(Prop& prop) {}                   // the best of the main line so far
    virtual void OnLuckyFind(Prop& prop) {}                      // a box held far more than boxes do
    virtual void OnBoardScrolled(int layers) {}                  // all went down so many rows; new ones came in above
    virtual void OnPaid(const Square& from, const std::vector<ItemData>& items) {}
    virtual void OnPropLeftBehind(Prop& prop, int rowsBefore, bool isStored) {}  // by a board that goes on
    virtual void OnGreatPrize(Prop& prop, const std::vector<ItemData>& items) {} // they wait to be shown
    virtual void OnTraded(const TradeDeal& deal) {}
    virtual void OnBoardIsFull() {}
    virtual void OnBoardChanged() {} // after any of these, once
};
