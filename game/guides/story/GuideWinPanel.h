#pragma once

#include "engine/render/Image.h"
#include "game/ui/UIForm.h"

// Three of a kind have met, and what was missing is there: it pops up, and the story goes on. It is told which level
// was won.
class GuideWinPanel : public UIForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    bool UseEntryAnim() const override { return false; }

private:
    Routine PopUp();

    Ref<Image> image;
    Ref<SceneObject> Prize; // what grows
    RunningRoutine popping;

    FIELDS(GuideWinPanel, UIForm, image, Prize)
};
