/*
 * Dresses a row as done, now or later by comparing its day with today, and passes on taps unless
 * the day is over.
 */
#include "game/events/merge/carnival/tasks/CarnivalTaskColumn.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/common/Rattle.h"

COMPONENT(CarnivalTaskColumn)

void CarnivalTaskColumn::Init(const DRMergeStageReward& day, int today, const Tapped& tapped)
{
    ApplyLook(*this, day.Id < today ? "done" : day.Id == today ? "now" : "later");
    indexText->SetNumber(day.Id);
    reward->Init(day);
    // The row of the table is captured by reference and must outlive the button.
    rewardButton->OnInit([this, &day, today, tapped] {
        if (day.Id < today)
            return;
        tapped(day, *rewardButton);
        Rattle(*lockImage);
    });
}
