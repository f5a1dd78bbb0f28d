/*
 * Warns in one card of the things that running events would take back. IsShowFailPanel collects
 * them into canShowItems, and ShowFailPanel turns that same list into a row of items and a
 * sentence, so the question must come before the showing.
 */
#include "engine/ui/RowGroup.h"
#include "game/framework/language/LocalizedText.h"
#include "game/level/lost/BaseGameFailPanel.h"
#include "game/level/lost/GiveUpForm.h"
#include "game/level/lost/LoseReward.h"
#include "game/level/lost/LoseRewardItemView.h"
#include "game/ui/FillList.h"

#include <array>

// What the running events would take back, up to three of them.
class LoseReward_GameFailPanel : public BaseGameFailPanel {
public:
    bool IsShowFailPanel() override;
    GameFailPanelPriorityType PriorityType() const override
    {
        return GameFailPanelPriorityType::LoseReward_GameFailPanel;
    }
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::Simple_LoseReward;
    }
    void ShowFailPanel() override;

private:
    Ref<RowGroup> layoutGroup;
    Ref<LocalizedText> desText;
    std::vector<LoseReward> canShowItems;

    FIELDS(LoseReward_GameFailPanel, BaseGameFailPanel, layoutGroup, desText)
};
COMPONENT(LoseReward_GameFailPanel)

bool LoseReward_GameFailPanel::IsShowFailPanel()
{
    // Events that have a due card of their own are passed as already told, so that a loss is not
    // announced twice.
    canShowItems = LoseReward::WhatIsLost(GiveUpForm::CardsOfEvents());
    return !canShowItems.empty();
}

void LoseReward_GameFailPanel::ShowFailPanel()
{
    // One sentence for each possible count, so the array must grow along with
    // LoseReward::MaxShowCount.
    constexpr std::array Sentences{"ShopBuyItem.You will lose {0}!", "ShopBuyItem.You will lose {0} and {1}!",
                                   "ShopBuyItem.You will lose {0}, {1} and {2}!"};
    FillList(*layoutGroup, canShowItems, [](LoseRewardItemView& item, const LoseReward& reward) { item.Bind(reward); });
    // The parameter names are the places in the sentence: the first item fills {0}, the second
    // {1}.
    for (size_t i = 0; i < canShowItems.size(); ++i)
        desText->SetParameterValue(std::to_string(i), canShowItems[i].GetText(), false);
    // Two items pick index 1, the sentence with {0} and {1}. An empty list would wrap around and
    // make at() throw, which is why the card is shown just after IsShowFailPanel said yes.
    desText->SetTerm(Sentences.at(canShowItems.size() - 1));
}
