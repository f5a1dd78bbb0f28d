/*
 * Changes a painting by fading a single image: the old look fades to nothing, the new one from
 * nothing to full, each in 3 seconds.
 */
#include "engine/render/Image.h"
#include "game/meta/decoration/area/things/DecorationObjectPrefab.h"
#include "game/meta/decoration/area/things/ThingMotion.h"

// A painting: the old one pales, the new one comes out of the white.
class DecorationObjectPrefab_39_1 : public DecorationObjectPrefab {
public:
    void AnimateOldDecorationObjectPrefab(int index) override;
    float AnimateNewDecorationObjectPrefab(int index) override;

private:
    Ref<Image> image;

    FIELDS(DecorationObjectPrefab_39_1, DecorationObjectPrefab, image)
};
COMPONENT(DecorationObjectPrefab_39_1)

void DecorationObjectPrefab_39_1::AnimateOldDecorationObjectPrefab(int)
{
    image->FadeTo(0, 3);
    // The fade does not release the instance, so that is arranged here, well after its end.
    ThingMotion::RemoveAfter(ThisObject(), 10);
}

float DecorationObjectPrefab_39_1::AnimateNewDecorationObjectPrefab(int)
{
    image->SetAlpha(0);
    image->FadeTo(1, 3);
    // Counts as there one second before the fade is over.
    return 2;
}
