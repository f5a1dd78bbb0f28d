#include "game/events/merge/carnival/board/MainLineProp_Carnival.h"

#include "game/events/merge/data/PeriodValue.h"

PROP_KIND(MainLineProp_Carnival)

void MainLineProp_Carnival::OnGeneratedByMerge()
{
    constexpr PeriodMarks Made{"CarnivalMade_"};
    constexpr int Dust = 60101;
    RaiseStage(Rank() - 1);
    BringBubble();
    BringExtras(PropId(), Made.Note(PropId()), Dust);
}
