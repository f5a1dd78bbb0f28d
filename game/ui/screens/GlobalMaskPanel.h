#pragma once

#include "engine/ui/Button.h"
#include "game/ui/UIForm.h"

// Blocks all taps while the game passes from one thing to the next. Should it ever get stuck, three quick taps close
// it.
class GlobalMaskPanel : public UIForm {
public:
    bool IsAutoRelease() const override { return false; }
    bool PropagateToChildrenLifecycle() const override { return false; }
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void CountTap();

    Ref<Button> blackBG;
    int recordClickCount = 0;
    double recordTime = 0; // since when taps are counted; 0: not yet
    double initTime = 0;

    FIELDS(GlobalMaskPanel, UIForm, blackBG)
};
