#pragma once

#include "engine/core/Delegate.h"
#include "engine/motion/Puppet.h"

#include <deque>
#include <set>

struct DROutfitPiece;

// Somebody who is dressed piece by piece, in any order, and is glad about each. "OutfitPieces" says what there is to
// wear; later pieces lie over earlier ones.
//
//     posy->Wear({1, 2, 3});                 as she is
//     posy->PutOn(4, [this] { Praise(); });  what she gets now
class RigformSkinController : public Puppet {
public:
    void Wear(std::set<int> newPieces);
    void PutOn(int piece, Action then = nullptr); // one after the other; it may be worn already
    void TakeOff(int piece);
    void LogCurrentSkins() const;
    bool IsDressing() const { return !waiting.empty(); }

protected:
    void WhenCreated() override;
    void WhenDisabled() override; // nobody watches: all is on

private:
    struct Request {
        int piece;
        Action then;
    };

    bool Has(int piece) const;
    void Begin();
    void End();
    void PlayIdle();
    std::vector<std::string> Skins(int comingPiece = 0) const;
    bool IsWorn(const DROutfitPiece& row) const;

    std::string who;
    std::string idle;
    std::set<int> pieces;
    std::deque<Request> waiting; // the first of them is being put on

    FIELDS(RigformSkinController, Puppet, who)
};
