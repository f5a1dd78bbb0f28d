#pragma once

#include "engine/core/Delegate.h"
#include "engine/ui/HoleMask.h"

// The dark of a guide. It swallows taps except in its hole, and tells what was tapped. Each callback serves once.
class CommonGuideImage : public HoleMask {
public:
    void OnInit(Vec3 center, float radius); // in the world and in canvas units; taps of the first moment do not count
    void OnInit(Vec3 center, float halfWidth, float halfHeight);
    void InitClick() { isInit = true; } // tells of taps without having a hole
    void OnReset();
    bool Contains(Vec2 world) const override;

    Action onAreaClick;
    Action onTargetAreaClick;    // in the hole
    Action onNonTargetAreaClick; // beside it
    bool raycastAll = false;     // swallows them in the hole as well
    Vec3 raycastCenter;          // where taps find the hole, if not where it is seen

protected:
    void EachFrame() override;

private:
    static void CallOnce(Action& action);

    Vec3 highlightAreaCenter;
    bool isInit = false;
    float timer = 0;

    FIELDS(CommonGuideImage, HoleMask)
};
