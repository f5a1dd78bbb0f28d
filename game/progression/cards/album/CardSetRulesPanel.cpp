#include "game/progression/cards/album/CardSetRulesPanel.h"

#include "engine/text/Text.h"
#include "engine/ui/Pointer.h"

FORM(CardSetRulesPanel)

void CardSetRulesPanel::OnShow()
{
    if (Text::IsReadFromRight())
        scrollRect->SetNormalizedPosition({1, 0}); // there the first sheet lies
    CommonRulesPanel::OnShow();
}

void CardSetRulesPanel::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    if (Pointer::Get().WentDown())
        isSwiped = false;
    isSwiped |= scrollRect->IsDragged();
    if (!isSwiped)
        CommonRulesPanel::OnUpdate(elapseSeconds, realElapseSeconds);
}
