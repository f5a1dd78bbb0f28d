#pragma once

#include "engine/scene/SceneObject.h"

// A clock whose hand moves on by a quarter every second.
class ClockAnimControl : public Component {
protected:
    void WhenEnabled() override;
    void WhenDisabled() override { ClockPointer->KillTweens(); }

private:
    Ref<SceneObject> ClockPointer;

    FIELDS(ClockAnimControl, Component, ClockPointer)
};
