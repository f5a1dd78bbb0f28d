/*
 * Plays the putting out of a fire from both sides. The old look fades its flames and falls silent,
 * while the new look sends an extinguisher along its road and calls WhenPutOut at the end, which
 * derived looks can override. Without an extinguisher or with fewer than four points, the new look
 * plays nothing and just answers 2 seconds.
 */
#include "game/meta/decoration/area/things/DecorationObjectPrefab_24_10.h"

#include "game/framework/sound/SoundExtension.h"
#include "game/meta/decoration/area/things/ThingMotion.h"

COMPONENT(DecorationObjectPrefab_24_10)

void DecorationObjectPrefab_24_10::PutOut(float seconds)
{
    if (particleRendererRoot)
        ThingMotion::FadeOut(*particleRendererRoot, seconds);
}

void DecorationObjectPrefab_24_10::AnimateOldDecorationObjectPrefab(int)
{
    constexpr float Seconds = 3;
    PutOut(Seconds);
    // The sounds last as long as the flames take to fade; the instance itself goes at 10 seconds.
    After(Seconds, [this] { ThingMotion::MuteSounds(ThisObject()); });
    ThingMotion::RemoveAfter(ThisObject(), 10);
}

// The first leg of the road sets the pace.
float DecorationObjectPrefab_24_10::AnimateNewDecorationObjectPrefab(int index)
{
    constexpr float FirstLeg = 0.3f, Rest = 1;
    if (!fireExtinguisher || roadPoints.size() < 4)
        return 2;
    auto length = [this](int leg) {
        return (roadPoints[leg + 1]->WorldPosition() - roadPoints[leg]->WorldPosition()).XY().Length();
    };
    // Seconds per unit: a first leg of 2 units gives 0.15, so a second leg of 4 units takes 0.6
    // seconds. The lower bound avoids a division by zero when the first two points coincide.
    const float pace = FirstLeg / std::max(length(0), 0.001f);
    const float times[] = {FirstLeg, pace * length(1), pace * length(2)};

    SoundExtension::PlayAudio("SFX_Decoration_Extinguisher");
    fireExtinguisher->SetActive(true);
    if (water)
        water->SetActive(true);
    fireExtinguisher->SetWorldPosition(roadPoints[0]->WorldPosition());
    Sequence road;
    for (int leg = 0; leg < 3; ++leg)
        road.Append(fireExtinguisher->WorldMoveTo(*roadPoints[leg + 1], times[leg]).Ease(Ease::InOutSine));
    road.Then([this, index] { WhenPutOut(index); }).OwnedBy(this);
    // Rest is as long as WhenPutOut here waits before it hides the extinguisher.
    return times[0] + times[1] + times[2] + Rest;
}

void DecorationObjectPrefab_24_10::WhenPutOut(int)
{
    After(1, [this] { fireExtinguisher->SetActive(false); });
}
