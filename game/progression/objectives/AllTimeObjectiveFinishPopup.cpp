/*
 * Fills a card with the words of one objective and moves it down into view and up again. OnInit
 * sets the content, OnShow plays the movement and closes the form at its end.
 */
#include "game/progression/objectives/AllTimeObjectiveFinishPopup.h"

#include "game/framework/Analytics.h"
#include "game/progression/ObjectiveWords.h"
#include "game/ui/widgets/UICommonController.h"

FORM(AllTimeObjectiveFinishPopup)

namespace {

constexpr float Above = 350;

}

void AllTimeObjectiveFinishPopup::OnInit(const Value& id)
{
    const DTAllTimeObjective& table = DTAllTimeObjective::Get();
    // Without an ID the first objective of the table is taken. An unknown ID leaves the card
    // unfilled and records nothing.
    const ObjectiveData* objective = table.GetData(id.Or(table.ObjectiveDatas.front().ID));
    if (!objective)
        return;
    ObjectiveWords::Show(*objective, *m_TaskController->Images.front(),
                         *m_TaskController->GlyphicZorvLocalizes.front());
    Analytics::Record("Task_AllTime_FinishShow", {{"TaskId", objective->ID}});
}

void AllTimeObjectiveFinishPopup::OnShow()
{
    // Old tweens are stopped first, or they would pull against the new ones. The run takes 0.35 +
    // 3 + 0.3 = 3.65 seconds.
    m_TaskController->KillTweens();
    m_TaskController->SetPosition({0, Above});
    Sequence()
        .Append(m_TaskController->MoveYTo(0, 0.35f).Ease(Ease::OutCubic))
        .Wait(3)
        .Append(m_TaskController->MoveYTo(Above, 0.3f).Ease(Ease::InCubic))
        .OwnedBy(&m_TaskController->ThisObject())
        .OnComplete([this] { OnClose(); });
}
