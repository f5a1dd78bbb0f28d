/*
 * Brings a new look in from a set starting position to the place it has in its layout.
 */
#include "game/meta/decoration/area/things/DecorationObjectPrefab.h"

// Something that comes sailing in from aside.
class DecorationObjectPrefab_50_3 : public DecorationObjectPrefab {
public:
    float AnimateNewDecorationObjectPrefab(int index) override;

private:
    Vec3 newStartPos;

    FIELDS(DecorationObjectPrefab_50_3, DecorationObjectPrefab, newStartPos)
};
COMPONENT(DecorationObjectPrefab_50_3)

float DecorationObjectPrefab_50_3::AnimateNewDecorationObjectPrefab(int)
{
    // Read before the look is moved aside, since it is the goal of the way back.
    const Vec3 place = Look().LocalPosition();
    Look().SetLocalPosition(newStartPos);
    ShowLookAfter(0.3f);
    // Visible from 0.3 seconds, it sets off at 0.5 and arrives at 1.5.
    Look().LocalMoveTo(place, 1).Delay(0.5f);
    return 0.03f;
}
