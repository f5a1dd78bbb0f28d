#pragma once

#include "game/meta/decoration/area/IDecorationArea.h"
#include "game/meta/decoration/area/things/AnimSlot.h"

// What both kinds of areas have in common: things that show the player's progress, and load all at the same time, and
// figures among them whose clips follow the number of things that are restored.
class AreaOfThings : public IDecorationArea {
public:
    void InitArea(Action onFinished) override;
    void OnRelease() override;
    std::vector<Vec3> GetAllObjectPosition() const override;

protected:
    virtual std::vector<VariantObject*> Things() const = 0;
    void PlayAnimOfStep(); // of the one that the restoration has come to
    static void TellStarNum();

    int areaId = 0;

private:
    void WhenAllAreThere();
    int FinishedCount() const;
    template <class Play> void ForSlots(int currentProgress, Play play);

    size_t totalWaitingInitObjectCount = 0;
    std::vector<OptionalRef<AnimSlot>> animSlots;

    FIELDS(AreaOfThings, IDecorationArea, areaId, animSlots)
};
