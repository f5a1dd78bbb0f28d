#include "engine/text/Text.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/ui/PopupMenuForm.h"

// The time is up, and there are boxes left: back to the board, or is that all?
class MergeLastChanceMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> m_MergeButton;
    Ref<Text> m_NumText;

    FIELDS(MergeLastChanceMenu, PopupMenuForm, m_MergeButton, m_NumText)
};
FORM(MergeLastChanceMenu)

void MergeLastChanceMenu::OnInit(const Value&)
{
    m_NumText->SetFormat("x {0}", MergeModel::EnergyBoxes());
    m_MergeButton->OnInit([this] { MergeEnding::Answer(*this, MergeAnswer::Merge); });
}
