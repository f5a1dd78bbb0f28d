#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/ui/PopupMenuForm.h"

// The time is up, whether boxes are left or not: one more look at the board, or home?
class MergeLastChanceEndMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> m_OkButton;
    OptionalRef<DelayButton> m_cuButton; // in its place when there is nothing left to do

    FIELDS(MergeLastChanceEndMenu, PopupMenuForm, m_OkButton, m_cuButton)
};
FORM(MergeLastChanceEndMenu)

void MergeLastChanceEndMenu::OnInit(const Value&)
{
    m_OkButton->OnInit([this] { MergeEnding::Answer(*this, MergeAnswer::Merge); });
    if (!m_cuButton)
        return;
    const bool hasBoxes = MergeModel::EnergyBoxes() > 0;
    m_OkButton->SetActive(hasBoxes);
    m_cuButton->SetActive(!hasBoxes);
    m_cuButton->OnInit([this] { OnClose(); });
}
