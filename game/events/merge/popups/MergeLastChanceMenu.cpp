#include "game/events/merge/popups/MergeLastChanceMenu.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeEnding.h"

FORM(MergeLastChanceMenu)

void MergeLastChanceMenu::OnInit(const Value&)
{
    m_NumText->SetFormat("x {0}", MergeModel::EnergyBoxes());
    m_MergeButton->OnInit([this] { MergeEnding::Answer(*this, MergeAnswer::Merge); });
}
