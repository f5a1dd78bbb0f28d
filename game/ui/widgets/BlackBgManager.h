#pragma once

#include "engine/render/Image.h"
#include "engine/ui/Button.h"

// The darkness that reward panels and popups let in behind themselves. Its taps belong to the owner.
//
//     blackBg->ClickButton().OnClick([this] { Collect(); });
//     blackBg->OnShow(0.6f, true, 0.9f);
class BlackBgManager : public Component {
public:
    Button& ClickButton() const;
    bool IsShowing() const { return isShowing; } // it is still getting darker
    void OnShow(float fadeTime, bool interactable, float bgAlpha);
    void OnHide(float fadeTime); // 0: at once

private:
    void SetDarkness(float alpha);
    void FinishHiding();
    void CancelHideFallback();

    bool isLocked = false; // stays as it is
    bool isShowing = false;
    bool isHiding = false;
    int hideFallbackTaskId = 0;

    FIELDS(BlackBgManager, Component, isLocked)
};
