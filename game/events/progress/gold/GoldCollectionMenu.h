#pragma once

#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ClockBar.h"

// The mine itself: the cart that fills, and all twelve on their rails.
class GoldCollectionMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> tipButton;
    Ref<ClockBar> clockBar;

    FIELDS(GoldCollectionMenu, CenterForm, tipButton, clockBar)
};
