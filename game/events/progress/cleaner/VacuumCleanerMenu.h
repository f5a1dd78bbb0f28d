#pragma once

#include "engine/motion/Puppet.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/motion/SimpleSlider.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/DelayButton.h"

// The robot's room. Ten won levels wake him; until then he sleeps among all the tiles he would love to put away.
class VacuumCleanerMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;

private:
    void Play();
    void ExplainRules();
    Routine Fill(int from, int to);

    Ref<DelayButton> tipButton;
    Ref<DelayButton> playButton;
    Ref<DelayButton> greyButton;
    Ref<SceneObject> lockImg;
    Ref<Puppet> robot;
    Ref<Puppet> girl;
    Ref<SimpleSlider> slider;

    FIELDS(VacuumCleanerMenu, CenterForm, tipButton, playButton, greyButton, lockImg, robot, girl, slider)
};
