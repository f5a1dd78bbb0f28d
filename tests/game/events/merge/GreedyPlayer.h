/*
 * Plays a merge board by itself for the tests, one step for each call of Move. A step is a merge,
 * a key for a chest, a tap, a stored prop brought out or a new box, in this order of preference.
 * Callers repeat Move until their own goal is met, then read Boxes for the length of the game and
 * IsStuck for whether it ended on a full board.
 */
#pragma once

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeManager.h"

// Merges what merges, boxes first, takes what can be taken when it gets tight, and opens a box when nothing else is to
// be done.
class GreedyPlayer {
public:
    explicit GreedyPlayer(Chessboard& board) : board(board) {}

    int Boxes = 0;
    bool IsStuck = false;

    bool Move()
    {
        // Tight means fewer than three squares without a prop: of 20 squares, 17 props are not yet
        // tight, 18 are.
        if (Merge() || Unlock() || Tap(board.GetProps().size() + 3 > board.Squares().size()))
            return true;
        Square* square = board.GetEmptySquare();
        IsStuck = !square;
        if (!square)
            return false;
        if (const int stored = MergeModel::Instance().TakeStoredProp())
            return board.GenerateProp(stored, *square);
        ++Boxes;
        // Adds the box that is opened next, so the player's own supply never ends a game.
        MergeManager::AddEnergyBoxes(1);
        return board.OpenBox(*square);
    }

private:
    int Covers(const Square& square)
    {
        int covers = 0;
        for (const Square* next : board.GetSquaresWithinCross(square))
            covers += next->FilledProp && next->FilledProp->IsPetrified();
        return covers;
    }

    bool Merge()
    {
        Prop *bestMoved = nullptr, *bestOnto = nullptr;
        int most = -1;
        // Petrified neighbours count double and an immovable target adds one, so the latter only
        // breaks ties: 2 * 2 + 1 = 5 beats 4, but not three neighbours with 6.
        for (Prop* onto : board.GetProps())
            for (Prop* moved : board.GetProps(onto->PropId()))
                if (const int covers = 2 * Covers(*onto->GetSquare()) + onto->IsImmovable();
                    board.CanMerge(*moved, *onto) && covers > most) {
                    most = covers;
                    bestMoved = moved;
                    bestOnto = onto;
                }
        if (!bestMoved)
            return false;
        Square* quiet = nullptr; // where more boxes stand around: one can be carried there first
        for (Square& square : board.Squares())
            if (square.IsFree() && 2 * Covers(square) > most) {
                quiet = &square;
                // Raised with each better square, so the last one kept is the best.
                most = 2 * Covers(square);
            }
        if (quiet && bestOnto->IsAvailable())
            board.MoveProp(*bestOnto, *quiet);
        // The square is read only now, as the target may just have been moved.
        return board.Drop(*bestMoved, *bestOnto->GetSquare()) == Chessboard::Dropped::Merged;
    }

    bool Unlock() // where there are locked chests
    {
        constexpr int Chest = 70201, Key = 80101;
        Prop *chest = board.GetProp(Chest), *key = board.GetProp(Key);
        return chest && key && board.Drop(*key, *chest->GetSquare()) == Chessboard::Dropped::TakenIn;
    }

    bool Tap(bool isTight)
    {
        for (Prop* prop : board.GetProps())
            if (prop->IsAvailable() && prop->PropId() > 20000 && (prop->IsMaxRank() || isTight)) {
                const size_t before = board.GetProps().size();
                board.Click(*prop);
                // A tap counts only if it made room; otherwise the next prop is tried.
                if (board.GetProps().size() < before)
                    return true;
            }
        return false;
    }

    Chessboard& board;
};
