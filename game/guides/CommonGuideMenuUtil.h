#pragma once

#include "game/level/boosters/GuideType.h"
#include "game/ui/widgets/DelayButton.h"

// Teaches a booster by letting the player use it: the tap that ends the guide is the one on its button.
class CommonGuideMenuUtil {
public:
    static void ShowSkillGuide(GuideType type, DelayButton& btn, Action showFinishAction = nullptr);
};
