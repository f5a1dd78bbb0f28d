/*
 * Puts a prize's picture and the part reached into one row.
 */
#include "game/ui/screens/NearPrize.h"

#include "game/rewards/NextPrize.h"

COMPONENT(NearPrize)

void NearPrize::Show(const NextPrize& prize)
{
    Picture->SetSprite(prize.picture);
    Bar->SetValue(prize.part);
}
