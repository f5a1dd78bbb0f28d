/*
 * Declares the loss card for levels with a coin pattern: a check of whether it shows, and fixed
 * places in the full and the short order of cards.
 */
#pragma once

#include "game/level/lost/BaseGameFailPanel.h"

// The coin chest of this level is still locked.
class CoinPattern_GameFailPanel : public BaseGameFailPanel {
public:
    bool IsShowFailPanel() override;
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::CoinPatternFailPanel; }
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::CoinPattern;
    }

private:
    FIELDS(CoinPattern_GameFailPanel, BaseGameFailPanel)
};
