#pragma once

#include "game/meta/decoration/area/IDecorationArea.h"
#include "game/meta/decoration/area/things/VariantObject.h"

// What both kinds of areas have in common: things that show the player's progress, and load all at the same time.
class AreaOfThings : public IDecorationArea {
public:
    void InitArea(Action onFinished) override;
    void OnRelease() override;
    std::vector<Vec3> GetAllObjectPosition() const override;

protected:
    virtual std::vector<VariantObject*> Things() const = 0;
    virtual void WhenAllAreThere() {}
    static void TellStarNum();

    int areaId = 0;

private:
    size_t totalWaitingInitObjectCount = 0;

    FIELDS(AreaOfThings, IDecorationArea, areaId)
};
