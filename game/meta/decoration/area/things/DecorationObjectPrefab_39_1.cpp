#include "game/meta/decoration/area/things/DecorationObjectPrefab_39_1.h"

#include "game/meta/decoration/area/things/ThingMotion.h"

COMPONENT(DecorationObjectPrefab_39_1)

void DecorationObjectPrefab_39_1::AnimateOldDecorationObjectPrefab(int)
{
    image->FadeTo(0, 3);
    ThingMotion::RemoveAfter(ThisObject(), 10);
}

float DecorationObjectPrefab_39_1::AnimateNewDecorationObjectPrefab(int)
{
    image->SetAlpha(0);
    image->FadeTo(1, 3);
    return 2;
}
