/*
 * Declares the card that gathers threatened event rewards when asked whether to appear, and shows
 * them when its turn comes.
 */
#pragma once

#include "game/level/lost/BaseGameFailPanel.h"
#include "game/level/lost/LoseReward.h"

class LocalizedText;
class RowGroup;

// What the running events would take back, up to three of them.
class LoseReward_GameFailPanel : public BaseGameFailPanel {
public:
    // Not a plain query: each call replaces canShowItems.
    bool IsShowFailPanel() override;
    GameFailPanelPriorityType PriorityType() const override
    {
        return GameFailPanelPriorityType::LoseReward_GameFailPanel;
    }
    // By this value the short way finds the card for its third place, after the World Cup one.
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::Simple_LoseReward;
    }
    void ShowFailPanel() override;

private:
    Ref<RowGroup> layoutGroup;
    Ref<LocalizedText> desText;
    // Holds one to three entries whenever the card is shown.
    std::vector<LoseReward> canShowItems;

    FIELDS(LoseReward_GameFailPanel, BaseGameFailPanel, layoutGroup, desText)
};
