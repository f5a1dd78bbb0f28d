#pragma once

#include "game/ui/UIForm.h"

// A small overlay that lives by itself: a hint, a mask, a loading sign. What happens to the forms around it leaves it
// alone.
class SimpleForm : public UIForm {
public:
    bool PropagateToChildrenLifecycle() const override { return false; }
    void OnPause() override {}
    void OnResume() override {}
    void OnCover() override {}
    void OnReveal() override {}
    void OnRefocus() override {}
    void OnClose() override {}
    void OnUpdate(float, float) override {}

    FIELDS(SimpleForm, UIForm)
};
