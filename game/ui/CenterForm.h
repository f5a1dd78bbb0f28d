#pragma once

#include "game/ui/UIForm.h"
#include "game/ui/widgets/DelayButton.h" // hardly one is without

// A screen that fills the centre layer. The newest one is seen; those below it are hidden until it goes.
class CenterForm : public UIForm {
protected:
    void WhenCreated() override;
    void Disappear() override;
    void GoBelow() override;
    void ComeBack() override;

    FIELDS(CenterForm, UIForm)
};
