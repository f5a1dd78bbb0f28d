#pragma once

#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// The bunch of clovers that grows now, and all the others above and below it.
class MapTaskMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> tipButton;
    Ref<ClockBar> clockBar;

    FIELDS(MapTaskMenu, PopupMenuForm, tipButton, clockBar)
};
