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
COMPONENT(ClockAnimControl)

void ClockAnimControl::WhenEnabled()
{
    ClockPointer->RotateBy({0, 0, -90}, 1).Ease(Ease::InOutSine).Delay(1).Loops(-1, LoopKind::Incremental);
}
