#pragma once

#include "game/ui/UIForm.h"

// A small overlay that lives by itself: a hint, a mask, a loading sign.
class SimpleForm : public UIForm {
public:
    bool PropagateToChildrenLifecycle() const override { return false; }

    FIELDS(SimpleForm, UIForm)
};
