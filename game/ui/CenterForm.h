#pragma once

#include "game/ui/UIForm.h"

// A screen that fills the centre layer. The newest one is seen; those below it are hidden until it goes.
class CenterForm : public UIForm {
protected:
    void WhenCreated() override;
    void Disappear() override;
    void GoBelow() override;
    void ComeBack() override;

    FIELDS(CenterForm, UIForm)
};
