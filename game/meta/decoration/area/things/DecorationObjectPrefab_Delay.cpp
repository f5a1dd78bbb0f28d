/*
 * Holds back both the going and the coming of a look by the same delay, then uses the common
 * shrinking and growing.
 */
#include "game/meta/decoration/area/things/DecorationObjectPrefab.h"
#include "game/meta/decoration/area/things/ThingMotion.h"

// Something that waits until what it belongs to is there.
class DecorationObjectPrefab_Delay : public DecorationObjectPrefab {
public:
    void AnimateOldDecorationObjectPrefab(int index) override;
    float AnimateNewDecorationObjectPrefab(int index) override;

private:
    float delayTime = 0; // seconds

    FIELDS(DecorationObjectPrefab_Delay, DecorationObjectPrefab, delayTime)
};
COMPONENT(DecorationObjectPrefab_Delay)

void DecorationObjectPrefab_Delay::AnimateOldDecorationObjectPrefab(int)
{
    ThingMotion::ShrinkAway(Look(), delayTime);
}

float DecorationObjectPrefab_Delay::AnimateNewDecorationObjectPrefab(int)
{
    // Hidden during the wait, as it would otherwise stand there at full size before it grows.
    Look().SetActive(false);
    After(delayTime, [this] {
        Look().SetActive(true);
        ThingMotion::GrowIn(Look());
        ThingMotion::ResumeSounds(ThisObject());
    });
    // A delay of 0.5 answers 0.53 seconds, when the growth, which takes 0.7, has just begun.
    return delayTime + 0.03f;
}
