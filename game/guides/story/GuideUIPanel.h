#pragma once

#include "engine/motion/Puppet.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/DelayButton.h"

// What is missing this evening, as a large button. Whoever taps it goes to the tiles.
class GuideUIPanel : public UIForm {
public:
    void OnInit(const Value& userData) override;
    bool UseEntryAnim() const override { return false; }

private:
    void OnButtonClick();

    Ref<DelayButton> button;
    Ref<Puppet> buttonRigform;
    Ref<Puppet> fingerRigform;

    FIELDS(GuideUIPanel, UIForm, button, buttonRigform, fingerRigform)
};
