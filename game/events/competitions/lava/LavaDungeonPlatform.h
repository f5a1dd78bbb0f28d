#pragma once

#include "engine/motion/Puppet.h"
#include "engine/scene/SceneObject.h"

#include <vector>

// A stone in the lava: where eleven stand on it, the player at the last place, and where those who slip fall in. It
// goes under once all have left.
class LavaDungeonPlatform : public Component {
public:
    void Init(); // at rest
    void PlayAnim();

    std::vector<Ref<SceneObject>> success;
    std::vector<Ref<SceneObject>> fail;

private:
    Routine GlowAndDie();
    void HideSunkPlatform() { SetActive(false); }

    Ref<Puppet> platformAnim;
    Ref<SceneObject> effect_back;
    Ref<SceneObject> effect2_font;
    Ref<SceneObject> fire_back;
    Ref<SceneObject> fire_font;
    Ref<SceneObject> fire_bottom;
    Ref<SceneObject> smoke_back;
    Ref<SceneObject> smoke_font;
    int animIndex = 1; // no two neighbours go under alike

    FIELDS(LavaDungeonPlatform, Component, success, fail, platformAnim, effect_back, effect2_font, fire_back, fire_font,
           fire_bottom, smoke_back, smoke_font, animIndex)
};
