#include "game/events/merge/period/MergeEnding.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"

// The last boxes stay behind with who leaves now, and the event is over. Whoever just closes this one keeps them, and
// nobody loses those that were bought.
class MergeGiveUpMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> m_GiveUpButton;
    Ref<DelayButton> m_MergeButton;
    Ref<LocalizedText> Words;
    Ref<Image> Boxes;
    std::string pictureWithoutBoxes; // where somebody who has none left can still go on

    FIELDS(MergeGiveUpMenu, PopupMenuForm, m_GiveUpButton, m_MergeButton, Words, Boxes, pictureWithoutBoxes)
};
FORM(MergeGiveUpMenu)

void MergeGiveUpMenu::OnInit(const Value&)
{
    if (MergeManager::BoxesToLeave() == 0) {
        Words->SetTerm("Merge.Over when you leave");
        if (!pictureWithoutBoxes.empty())
            Boxes->SetSprite(pictureWithoutBoxes);
    }
    m_GiveUpButton->OnInit([this] { MergeEnding::Answer(*this, MergeAnswer::Leave); });
    m_MergeButton->OnInit([this] { MergeEnding::Answer(*this, MergeAnswer::Merge); });
}
