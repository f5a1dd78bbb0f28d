#pragma once

#include "engine/scene/SceneObject.h"

// The base of every service component: what the rest of the game calls, in front of a module that does the work. It
// registers itself when it is created; a derived class that overrides WhenCreated calls this one first.
class GameFrameworkComponent : public Component {
protected:
    void WhenCreated() override;
    void WhenDestroyed() override;

    FIELDS(GameFrameworkComponent, Component)
};
