#include "game/meta/decoration/area/things/DecorationObjectPrefab_Delay.h"

#include "game/meta/decoration/area/things/ThingMotion.h"

COMPONENT(DecorationObjectPrefab_Delay)

void DecorationObjectPrefab_Delay::AnimateOldDecorationObjectPrefab(int)
{
    ThingMotion::ShrinkAway(Look(), delayTime);
}

float DecorationObjectPrefab_Delay::AnimateNewDecorationObjectPrefab(int)
{
    Look().SetActive(false);
    After(delayTime, [this] {
        Look().SetActive(true);
        ThingMotion::GrowIn(Look());
        ThingMotion::ResumeSounds(ThisObject());
    });
    return delayTime + 0.03f;
}
