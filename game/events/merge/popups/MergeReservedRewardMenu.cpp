#include "game/events/merge/popups/MergeEndMenu.h"
#include "game/ui/GameUIComponent.h"

// What was put aside for the player during the event, with a way to the rules.
class MergeReservedRewardMenu : public MergeEndMenu {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> m_TipButton;

    FIELDS(MergeReservedRewardMenu, MergeEndMenu, m_TipButton)
};
FORM(MergeReservedRewardMenu)

void MergeReservedRewardMenu::OnInit(const Value& userData)
{
    MergeEndMenu::OnInit(userData);
    m_TipButton->OnInit([this] { GameManager::UI().ShowUIForm(NameIn(settlement.Theme, "MergeHowToPlayMenu")); });
}
