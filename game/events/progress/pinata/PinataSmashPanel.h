#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/DelayButton.h"

// A curtain falls, the piñata comes down on its rope, and one tap smashes it. What is inside is the player's with the
// tap.
class PinataSmashPanel : public UIForm, public ICustomOnEscapeBtnClicked {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override {} // it has to be smashed
    void OnEscapeBtnClicked() override {}

private:
    Routine Enter();
    void Smash();
    void ShowRewards();

    Ref<SceneObject> bg;
    Ref<Puppet> pinata;
    Ref<DelayButton> smashButton;
    Ref<Particles> effect;

    FIELDS(PinataSmashPanel, UIForm, bg, pinata, smashButton, effect)
};
