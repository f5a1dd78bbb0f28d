#pragma once

#include "engine/tween/Tween.h"
#include "engine/render/Image.h"
#include "game/ui/UIForm.h"

// A popup: it pops in, and waits hidden while a newer one lies over it.
class PopupMenuForm : public UIForm {
public:
    void Clear() override;
    void OnReset() override;
    void OnShowInit(UIFormAction showInitSuccessAction, const Value& userData) override;
    void OnShow(UIFormAction showSuccessAction, const Value& userData) override;
    void OnHide(Action hideSuccessAction, const Value& userData) override;
    void OnCover() override;
    void OnReveal() override;
    bool PlayEntry(Action onFinished) override;

protected:
    void WhenCreated() override;

    Ref<SceneObject> cachedTransform; // what pops
    Ref<Image> bgImage;

private:
    void StopPopping();
    void RestBody();

    Tween popping;

    FIELDS(PopupMenuForm, UIForm, cachedTransform, bgImage)
};
