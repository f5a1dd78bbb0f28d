#pragma once

#include "engine/text/Text.h"
#include "game/ui/PopupMenuForm.h"

// The snow melts, but there are hammers left with which something can be built.
class ChristmasSmallTownQuitMenu : public PopupMenuForm {
public:
    struct Opening {
        Action quit;
    };
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> quitBtn;
    Ref<Text> hammerNumText;

    FIELDS(ChristmasSmallTownQuitMenu, PopupMenuForm, quitBtn, hammerNumText)
};
