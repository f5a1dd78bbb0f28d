#include "game/progression/cards/album/CardSetRulesPanel.h"

#include "engine/ui/Pointer.h"

FORM(CardSetRulesPanel)

void CardSetRulesPanel::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    if (Pointer::Get().WentDown())
        isSwiped = false;
    isSwiped |= scrollRect->IsDragged();
    if (!isSwiped)
        CommonRulesPanel::OnUpdate(elapseSeconds, realElapseSeconds);
}
