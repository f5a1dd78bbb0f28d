#pragma once

#include "game/events/merge/board/Chessboard.h"

// One of the four gardens behind the hedge, each with a board of its own. When its last plant has grown, its gate
// stands open and its basket gives nothing more: everything comes along into the next garden.
class GardenChessboard : public Chessboard {
public:
    static constexpr int GatePropId = 70101;
    static constexpr int MaxBoardStage = 4;

    // --- The garden that the player has come to
    static int BoardStage(); // from 1
    static void SetBoardStage(int stage);
    static int GoalStage(int boardStage = BoardStage()); // of the plants: that of its last one
    static bool IsGateOpen();
    static const std::vector<DRPropDistributedMap>& Layout(const MergeTables& tables);

    explicit GardenChessboard(const MergeActivityBase& activity, Random random = Random::FromEntropy());
    void EnsureGate();
    bool GoThroughGate(); // false: it is closed. Afterwards this garden is only a picture
    bool IsOver() const override { return isLeft || Chessboard::IsOver(); }

protected:
    std::vector<DRPropDistributedMap> FirstLayout() const override;

private:
    std::vector<int> WhatComesAlong() const;

    bool isLeft = false;
};
