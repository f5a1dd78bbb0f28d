#pragma once

#include "engine/render/Image.h"
#include "engine/tween/Tween.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/DelayButton.h" // hardly one is without

// A popup: it pops in, and waits hidden while a newer one lies over it.
class PopupMenuForm : public UIForm {
public:
    bool PlayEntry(Action onFinished) override;

protected:
    void WhenCreated() override;
    void Appear() override;
    void Disappear() override;
    void GoBelow() override;
    void ComeBack() override { Show(); }

    OptionalRef<SceneObject> cachedTransform; // what pops
    OptionalRef<Image> bgImage;

private:
    void StopPopping();

    Tween popping;

    FIELDS(PopupMenuForm, UIForm, cachedTransform, bgImage)
};
