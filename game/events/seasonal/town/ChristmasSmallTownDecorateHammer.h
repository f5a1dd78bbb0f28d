#pragma once

#include "engine/text/Text.h"
#include "game/ui/widgets/DelayButton.h"

// What the next stage of a building costs. It goes when there is none.
class ChristmasSmallTownDecorateHammer : public Component {
public:
    void Show(int building);
    DelayButton& Button() const { return *hammerButton; }

private:
    Ref<DelayButton> hammerButton;
    Ref<Text> consumeNumText;

    FIELDS(ChristmasSmallTownDecorateHammer, Component, hammerButton, consumeNumText)
};
