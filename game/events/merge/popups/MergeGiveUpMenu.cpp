#include "game/events/merge/popups/MergeGiveUpMenu.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeEnding.h"

FORM(MergeGiveUpMenu)

void MergeGiveUpMenu::OnInit(const Value&)
{
    if (!wordsWithoutBoxes.empty() && MergeModel::EnergyBoxes() == 0) {
        Words->SetTerm(wordsWithoutBoxes);
        Boxes->SetSprite(pictureWithoutBoxes);
    }
    m_GiveUpButton->OnInit([this] { MergeEnding::Answer(*this, MergeAnswer::Leave); });
    m_MergeButton->OnInit([this] { MergeEnding::Answer(*this, MergeAnswer::Merge); });
}
