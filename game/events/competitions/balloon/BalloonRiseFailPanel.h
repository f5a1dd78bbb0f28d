/*
 * Declares the panel of a lost level that sets the race score against the stage target; both
 * priorities are fixed, and the numbers come from the model when ShowFailPanel runs.
 */
#pragma once

#include "engine/text/Text.h"
#include "game/level/lost/BaseGameFailPanel.h"

// A lost level brings the balloon down again.
class BalloonRiseFailPanel : public BaseGameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::BalloonRiseLosePanel; }
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::BalloonRise;
    }
    void ShowFailPanel() override;

private:
    Ref<Text> score;
    Ref<Text> target;

    FIELDS(BalloonRiseFailPanel, BaseGameFailPanel, score, target)
};
