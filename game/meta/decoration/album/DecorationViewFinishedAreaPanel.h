#pragma once

#include "game/ui/CenterForm.h"

// A restored place, to be looked at. When it closes, the map shows again what is being restored.
class DecorationViewFinishedAreaPanel : public CenterForm {
public:
    void OnRelease() override;

    FIELDS(DecorationViewFinishedAreaPanel, CenterForm)
};
