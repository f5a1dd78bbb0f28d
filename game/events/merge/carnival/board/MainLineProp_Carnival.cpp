#include "game/events/merge/board/Prop.h"
#include "game/events/merge/data/PeriodValue.h"

// Something that the guests of the fair order. With luck, making it brings something more.
class MainLineProp_Carnival : public Prop {
public:
    void OnGeneratedByMerge() override;
};
PROP_KIND(MainLineProp_Carnival)

void MainLineProp_Carnival::OnGeneratedByMerge()
{
    constexpr PeriodMarks Made{"CarnivalMade_"};
    constexpr int Dust = 60101;
    RaiseStage(Rank() - 1);
    BringBubble();
    BringExtras(PropId(), Made.Note(PropId()), Dust);
}
