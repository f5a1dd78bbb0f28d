#pragma once

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/scrolling/board/BoardLayoutProvider.h"

struct SavedProp;

// A board that goes on for ever. The player sees a few layers of it. When the lower ones are cleared it goes down, and
// new ones come in above. Clouds lie over some layers, and nothing moves as long as one is in sight: a key opens it.
//
// It goes on one step at a time, when the screen asks because it has shown the one before. Each step is saved as a
// whole, so that a player who leaves in between finds the board as it was.
class ScrollingChessboard : public Chessboard {
public:
    explicit ScrollingChessboard(const MergeActivityBase& activity, Random random = Random::FromEntropy());

    // --- Clouds
    int GetCloud(const Square& square) const; // that lies over it; 0: none
    int NextCloud() const;                    // the one that the next key opens; 0: none is in sight
    bool IsCloudOpening() const;              // its key has been used, and it still lies there
    struct KeyUse {
        bool IsDone = false;
        const Square* From = nullptr; // where it lay; null: it was stored
    };
    KeyUse UseKey();
    void LiftCloud(); // the one that is opening

    int KeyPropId() const { return layout.Board().KeyPropId; }

    // --- Layers
    int Depth() const;      // that the player has left behind
    int LayersToGo() const; // 0: the board stays where it is
    bool TryScroll();

    int DrawProp() override;
    static bool IsInReach(const MergeTables& tables, const SavedProp& prop); // of a board that was saved

protected:
    std::vector<DRPropDistributedMap> FirstLayout() const override { return GetLayout(Rows()); }
    void StoreProp(int propId) override;

private:
    std::vector<DRPropDistributedMap> GetLayout(int rows) const; // so many from the top
    void LockClouds();
    int LowestBox() const;
    int LowestBoxAfter(int lowest, int layers) const;
    bool HasCloud(int layer) const;
    bool CutsCloud(int topLayer) const;

    BoardLayoutProvider layout;
};
