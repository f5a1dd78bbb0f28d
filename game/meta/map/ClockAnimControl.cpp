#include "game/meta/map/ClockAnimControl.h"

COMPONENT(ClockAnimControl)

void ClockAnimControl::WhenEnabled()
{
    ClockPointer->RotateBy({0, 0, -90}, 1).Ease(Ease::InOutSine).Delay(1).Loops(-1, LoopKind::Incremental);
}
