#pragma once

#include "game/events/merge/beach/BeachChessboard.h"
#include "game/events/merge/scrolling/screen/MovingBoard.h"

// The hole as it is seen: it goes up, with smoke and falling stones.
class MergeBoard_BeachAdventure : public MovingBoard {
public:
    void OnBoardScrolled(int layers) override { Move(layers, static_cast<BeachChessboard&>(Rules()).Depth()); }

private:
    FIELDS(MergeBoard_BeachAdventure, MovingBoard)
};
