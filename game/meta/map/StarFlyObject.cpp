#include "game/meta/map/StarFlyObject.h"

COMPONENT(StarFlyObject)

void StarFlyObject::SetLayers(int star)
{
    starCanvas->SetOrder(star);
    ps->SetOrder(star - 1);
    tr->SetOrder(star - 2);
}
