#include "game/events/merge/scrolling/MergeActivity_Scroll.h"

#include "game/events/merge/scrolling/board/ScrollingChessboard.h"

MERGE_ACTIVITY(MergeActivity_Scroll)

int MergeActivity_Scroll::BoardRow() const
{
    return BoardLayoutProvider(Tables()).Board().Rows;
}

// The main line, its helpers, keys, and boxes full of things. What pays for itself needs no place in a book.
bool MergeActivity_Scroll::CheckIsNeedUnlockProp(int propId) const
{
    constexpr int Lines[] = {101, 201, 601, 701}, Ranks = 100;
    return std::ranges::find(Lines, propId / Ranks) != std::end(Lines);
}

bool MergeActivity_Scroll::IsInReach(const SavedProp& prop) const
{
    return ScrollingChessboard::IsInReach(Tables(), prop);
}

MergeEndForms MergeActivity_Scroll::EndForms() const
{
    return {.Settled = {"MergeReservedRewardMenu"}, .NothingWon = "MergeSimpleEndMenu"};
}
