#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/rewards/panels/RewardPanel.h"

// The gloves of a won level, and what brings the most of them.
class PkGameRewardPanel : public RewardPanel {
public:
    void OnInit() override;
    Routine OnHide() override;

private:
    Ref<LocalizedText> contentText2;

    FIELDS(PkGameRewardPanel, RewardPanel, contentText2)
};
