#include "game/events/merge/scrolling/board/kinds/MakeupPropBase.h"

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/scrolling/board/DRMergeAdditionalKey.h"
#include "game/framework/Analytics.h"

void MakeupPropBase::OnOutOfBox()
{
    constexpr int Lucky = 5;
    ReachStage();
    if (Rank() >= Lucky)
        Board().Tell(&ChessboardWitness::OnLuckyFind, *this);
}

void MakeupPropBase::OnGeneratedByMerge()
{
    const bool isFirst = ReachStage();
    BringBubble();
    BringKey();
    if (BringsExtras())
        BringExtras(PropId(), isFirst);
}

bool MakeupPropBase::ReachStage()
{
    const bool isFirst = RaiseStage(Rank() - 1);
    if (isFirst)
        Analytics::Record("Makeup_Merge_Main_Item_Unlock", {{"stage", Rank()}});
    return isFirst;
}

void MakeupPropBase::BringKey()
{
    constexpr int FirstKey = 60101, Percent = 100;
    const DRMergeAdditionalKey* row = Tables().Get<DRMergeAdditionalKey>().Find(PropId());
    if (row && Board().Chance().Range(0, Percent) < row->Weight)
        Board().GenerateOrStore(*this, FirstKey);
}
