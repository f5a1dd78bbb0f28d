#pragma once

#include "engine/render/Image.h"
#include "game/guides/LiftedControl.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/DelayButton.h"

#include <optional>

// Everything goes dark but one button, and an arrow points at it. The tap on it, which counts as any other, ends that.
class CardSetGuideMenu : public UIForm {
public:
    static void PointAt(DelayButton& button, Action whenOver = nullptr); // also when it cannot be shown

    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnReset() override;

private:
    void End() { OnClose(); }
    void PlaceArrow();

    Ref<Image> guideImage;
    Ref<SceneObject> guideArrow;
    Ref<DelayButton> target;
    std::optional<LiftedControl> lifted; // the same, over the dark

    FIELDS(CardSetGuideMenu, UIForm, guideImage, guideArrow)
};
