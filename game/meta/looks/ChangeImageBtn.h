#pragma once

#include "game/framework/events/CommonEventArgs.h"
#include "game/ui/Borrower.h"

// The sign on the map's button to the album of looks: something in there is new.
class ChangeImageBtn : public Borrower {
protected:
    void WhenEnabled() override;
    void WhenDisabled() override { GiveBack(); }

private:
    void CommonEvent(const CommonEventArgs& e);
    void Refresh();

    Ref<SceneObject> WarningSign;

    FIELDS(ChangeImageBtn, Borrower, WarningSign)
};
