#pragma once

#include "game/events/merge/board/Chessboard.h"

// A hole that gets deeper for ever. When hardly any clods are left above its last rows it goes up by some, and new
// ground comes in below. What lay on the upper rows is stored.
class BeachChessboard : public Chessboard {
public:
    explicit BeachChessboard(const MergeActivityBase& activity, Random random = Random::FromEntropy());

    int Depth() const;           // rows that the player has left behind
    int Metres() const;          // down to the last row
    int GetTopClodLayer() const; // the highest row with a clod, counted from the bottom; 0: there is none
    bool TryDescend();           // false: there is enough to dig

protected:
    std::vector<DRPropDistributedMap> FirstLayout() const override { return GetLayout(Depth(), Rows()); }
    // What has been dug up is found, even if a web still holds it.
    bool IsFound(const Prop& prop) const override { return !prop.IsPetrified() && !prop.IsSilenced(); }

private:
    void FreeLastClods();
    std::vector<DRPropDistributedMap> GetLayout(int first, int count) const; // from the top
};
