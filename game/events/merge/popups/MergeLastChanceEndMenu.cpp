#include "game/events/merge/popups/MergeLastChanceEndMenu.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeEnding.h"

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
