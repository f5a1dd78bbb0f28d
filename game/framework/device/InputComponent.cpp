/*
 * Follows one press from frame to frame. Going down picks the target and notes the place; after
 * that, either wandering too far or letting go ends the press. The target is the one found at the
 * press, whatever lies under the finger at the release.
 */
#include "engine/ui/Pointer.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/framework/device/ISimpleClick.h"
#include "game/framework/device/ScreenPositionUtil.h"

// Makes a click of a press and a release at about the same place.
class InputComponent : public GameFrameworkComponent {
protected:
    void EachFrame() override;

private:
    float clickDeltaAble = 50; // pixels that the finger may wander
    Vec2 firstV;
    bool isPressing = false;
    Ref<ISimpleClick> target;

    FIELDS(InputComponent, GameFrameworkComponent, clickDeltaAble)
};
COMPONENT(InputComponent)

void InputComponent::EachFrame()
{
    const Pointer& pointer = Pointer::Get();
    if (pointer.WentDown()) {
        target = ScreenPositionUtil::RaycastFindClick<ISimpleClick>(pointer.Screen());
        firstV = pointer.Screen();
        isPressing = true;
        return;
    }
    if (!isPressing)
        return;
    // Tested before the release, so letting go too far away is no click. Exactly 50 pixels still
    // counts, and coming back after going beyond does not revive the press.
    if ((pointer.Screen() - firstV).Length() > clickDeltaAble) {
        isPressing = false;
    } else if (pointer.WentUp()) {
        isPressing = false;
        // Null when nothing was hit, or when what was on top had no ISimpleClick.
        if (target)
            target->OnClickComplete();
    }
}
