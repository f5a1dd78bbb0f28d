/*
 * Builds on the extinguisher's road to change a burning thing into a new one. The old look fades
 * its flames, then shrinks and is hidden. The new look keeps its furniture hidden while the
 * extinguisher travels, and shows and grows it from WhenPutOut, which the base calls at the end of
 * the road.
 */
#include "game/meta/decoration/area/things/DecorationObjectPrefab_24_10.h"
#include "game/meta/decoration/area/things/ThingMotion.h"

// A burning thing: the fire is put out, what is left of it goes, and the new one grows in its place.
class DecorationObjectPrefab_31_1 : public DecorationObjectPrefab_24_10 {
public:
    void AnimateOldDecorationObjectPrefab(int index) override;
    float AnimateNewDecorationObjectPrefab(int index) override;

protected:
    void WhenPutOut(int index) override;

private:
    SceneObject& Furniture() const { return Look().Child(0); }

    FIELDS(DecorationObjectPrefab_31_1, DecorationObjectPrefab_24_10)
};
COMPONENT(DecorationObjectPrefab_31_1)

void DecorationObjectPrefab_31_1::AnimateOldDecorationObjectPrefab(int)
{
    constexpr float Seconds = 1.42f;
    PutOut(Seconds);
    After(Seconds, [this] {
        ThingMotion::MuteSounds(ThisObject());
        // Shrinks after the flames have faded, at 1.42 seconds, and is then hidden; the release
        // comes later, at 10 seconds.
        Look().ScaleTo(0.1f, 0.1f).OnComplete([this] { SetActive(false); });
    });
    ThingMotion::RemoveAfter(ThisObject(), 10);
}

float DecorationObjectPrefab_31_1::AnimateNewDecorationObjectPrefab(int index)
{
    // Without an extinguisher the base never calls WhenPutOut, which is what shows the furniture
    // again, so it is left visible.
    if (fireExtinguisher)
        Furniture().SetActive(false);
    return DecorationObjectPrefab_24_10::AnimateNewDecorationObjectPrefab(index);
}

void DecorationObjectPrefab_31_1::WhenPutOut(int index)
{
    fireExtinguisher->SetActive(false);
    Furniture().SetActive(true);
    // The furniture is a child of the look and grows with it, so it has to be active by now.
    ThingMotion::GrowIn(Look());
    ThingMotion::ResumeSounds(ThisObject());
    // A thing with several slots gets one burst of sparks, from its first slot, while the look is
    // still growing.
    if (index == 0)
        After(0.25f, [this] {
            const SceneObject* slot = Parent();
            ThingMotion::Celebrate(Furniture().WorldPosition(), slot ? slot->Parent() : nullptr);
        });
}
