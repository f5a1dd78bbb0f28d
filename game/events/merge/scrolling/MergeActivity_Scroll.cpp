#include "game/events/merge/scrolling/MergeActivity_Scroll.h"

#include "game/events/merge/scrolling/board/ScrollingChessboard.h"

MERGE_ACTIVITY(MergeActivity_Scroll)

int MergeActivity_Scroll::BoardRow() const
{
    return BoardLayoutProvider(Tables()).Board().Rows;
}

// Coins, stars and chests pay for themselves.
bool MergeActivity_Scroll::CheckIsNeedUnlockProp(int propId) const
{
    constexpr int Family = 10000, FirstPay = 3, LastPay = 5;
    const int family = propId / Family;
    return family < FirstPay || family > LastPay;
}

bool MergeActivity_Scroll::IsInReach(const SavedProp& prop) const
{
    return ScrollingChessboard::IsInReach(Tables(), prop);
}

MergeEndForms MergeActivity_Scroll::EndForms() const
{
    return {.Settled = {"MergeReservedRewardMenu"}, .NothingWon = "MergeSimpleEndMenu"};
}
