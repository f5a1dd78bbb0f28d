/*
 * Declares a component that redraws its bar and text when the polled progress changes.
 */
#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"

// How far the next scene has come.
class MenuLoadingBarManager : public Component {
protected:
    void WhenCreated() override { Show(0); }
    void EachFrame() override;

private:
    void Show(float part);

    Ref<Image> loadingFill;
    Ref<Text> progressText;
    // No real progress is -1, so the first Show(0) counts as a change.
    float shown = -1;

    FIELDS(MenuLoadingBarManager, Component, loadingFill, progressText)
};
