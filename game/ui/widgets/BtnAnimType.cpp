#include "game/ui/widgets/BtnAnimType.h"

#include "engine/scene/Placed.h"

void ShowPressed(Placed& body, BtnAnimType animation, bool isPressed)
{
    body.KillTweens();
    if (!isPressed)
        body.ScaleTo(1, 0.1f).Unscaled();
    else if (animation == BtnAnimType::Small)
        body.ScaleTo(0.88f, 0.1f).Unscaled();
    else if (animation == BtnAnimType::Big)
        body.ScaleTo(1.24f, 0.1f).Ease(Ease::OutBack).Unscaled();
}
