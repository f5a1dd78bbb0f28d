#include "game/events/merge/scrolling/MergeActivity_Scroll.h"

#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/scrolling/board/ScrollingChessboard.h"
#include "game/framework/Analytics.h"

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

// The smallest things are known from the start.
void MergeActivity_Scroll::OnStart()
{
    constexpr int First = 10101, Key = 60101;
    for (int propId : {First, Key})
        FoundProps.Note(propId);
    Analytics::Record("Makeup_Merge_Main_Item_Unlock", {{"stage", 1}});
}

MergeEndForms MergeActivity_Scroll::EndForms() const
{
    return {.Settled = {"MergeReservedRewardMenu"}, .NothingWon = "MergeSimpleEndMenu"};
}
