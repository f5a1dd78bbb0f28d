/*
 * Ends the motion under way before it starts the next, so a quick release does not fight the
 * press; a release leads back to 1 for every type, even None.
 */
#include "game/ui/widgets/BtnAnimType.h"

#include "engine/scene/Placed.h"

Tween ShowPressed(Placed& body, BtnAnimType animation, bool isPressed)
{
    body.KillTweens();
    if (!isPressed)
        return body.ScaleTo(1, 0.1f).Unscaled();
    if (animation == BtnAnimType::Small)
        return body.ScaleTo(0.88f, 0.1f).Unscaled();
    if (animation == BtnAnimType::Big)
        return body.ScaleTo(1.24f, 0.1f).Ease(Ease::OutBack).Unscaled();
    return {};
}
