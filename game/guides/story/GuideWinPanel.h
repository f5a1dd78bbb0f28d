#pragma once

#include "engine/render/Image.h"
#include "game/ui/UIForm.h"

// Three of a kind have met, and what was missing is there: it pops up, and the story goes on.
class GuideWinPanel : public UIForm {
public:
    void OnInit(const Value& userData) override;
    bool UseEntryAnim() const override { return false; }

private:
    static void SetData(int level);
    Routine Show();

    Ref<Image> image;
    Ref<SceneObject> Prize; // what grows

    FIELDS(GuideWinPanel, UIForm, image, Prize)
};
