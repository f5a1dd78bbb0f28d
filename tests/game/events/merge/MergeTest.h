/*
 * Starts a merge event at the present time of the clock and lets tests fill or read its board as
 * text. Start has to come first, since Board and Saved build on the current activity.
 */
#pragma once

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeManager.h"
#include "tests/GameUnderTest.h"

#include <sstream>

// A merge event that has just begun, and its board without a screen.
class MergeTest : public GameUnderTest {
protected:
    void Start(MergeTheme theme, int period = 10001)
    {
        MergeManager::Start({.Id = period,
                             .StartTime = DateTime::Now(),
                             .EndTime = DateTime::Now().AddHours(MergeSchedule::SubstituteDurationHours),
                             .Theme = theme});
    }
    std::unique_ptr<Chessboard> Board(int rows, int cols)
    {
        // The fixed seed makes the random choices of the board the same in each run.
        return std::make_unique<Chessboard>(*MergeManager::CurActivity(), rows, cols, Random(1));
    }
    std::unique_ptr<Chessboard> Saved()
    {
        const MergeActivityBase& activity = *MergeManager::CurActivity();
        std::unique_ptr<Chessboard> board = Board(activity.BoardRow(), activity.BoardCol());
        // Each call loads a new board from what was saved, so it shows what another board or the
        // screen has stored.
        board->Load();
        return board;
    }
    // Row by row, "10101" or "10101/3" with what lies on it; "-" is empty.
    static void Lay(Chessboard& board, const std::string& props)
    {
        std::istringstream words(props);
        // When the words run out, the remaining squares are left as they are. "10104/1" becomes
        // prop 10104 with attachment 1.
        for (Square& square : board.Squares())
            if (std::string word; words >> word && word != "-") {
                BoardCell cell;
                cell.SetText(word);
                board.GenerateProp(cell.PropId, square, {}, cell.AttachmentId);
            }
    }
    // Writes the form that Lay reads; an attachment of 0 is left out.
    static std::string Laid(Chessboard& board)
    {
        std::string props;
        for (const Square& square : board.Squares()) {
            const Prop* prop = square.FilledProp;
            props += props.empty() ? "" : " ";
            props += prop ? std::to_string(prop->PropId()) : "-";
            if (prop && prop->AttachmentId())
                props += "/" + std::to_string(prop->AttachmentId());
        }
        return props;
    }
};
