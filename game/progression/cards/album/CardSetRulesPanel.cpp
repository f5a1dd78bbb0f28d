#include "engine/text/Text.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/ScrollView.h"
#include "game/ui/screens/CommonRulesPanel.h"

// How the album works, on sheets beside each other. A swipe moves them, a tap closes them.
class CardSetRulesPanel : public CommonRulesPanel {
public:
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    Ref<ScrollView> scrollRect;
    bool isSwiped = false;

    FIELDS(CardSetRulesPanel, CommonRulesPanel, scrollRect)
};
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
