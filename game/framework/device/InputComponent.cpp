#include "game/framework/device/InputComponent.h"

#include "engine/ui/Pointer.h"
#include "game/framework/device/ScreenPositionUtil.h"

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
    if ((pointer.Screen() - firstV).Length() > clickDeltaAble) {
        isPressing = false;
    } else if (pointer.WentUp()) {
        isPressing = false;
        if (target)
            target->OnClickComplete();
    }
}
