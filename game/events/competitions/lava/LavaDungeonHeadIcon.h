#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/render/ClipArea.h"
#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"

// One of the hundred: a face with arms and feet, which can run, wave, jump, and go under.
class LavaDungeonHeadIcon : public Component {
public:
    void SetHeadIcon(Sprite portrait) { headIcon->SetSprite(std::move(portrait)); }
    void ReInit(); // whole and upright
    void Act(const char* clip, float speed = 1);
    void HoldStill();
    void Tumble(float seconds); // on its way down
    void Sink();                // where it is, and is gone

    Ref<Image> headIcon;

private:
    Ref<Puppet> skele;
    Ref<Particles> effect;
    Ref<ClipArea> mask; // its lower edge is the lava
    Ref<SceneObject> Moving;

    FIELDS(LavaDungeonHeadIcon, Component, headIcon, skele, effect, mask, Moving)
};
