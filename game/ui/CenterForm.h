#pragma once

#include "game/ui/UIForm.h"

// A screen that fills the centre layer. The newest one is seen; those below it are hidden until it goes.
class CenterForm : public UIForm {
public:
    void OnHide(Action hideSuccessAction, const Value& userData) override;
    void OnCover() override;
    void OnReveal() override;

protected:
    void WhenCreated() override;

    FIELDS(CenterForm, UIForm)
};
