#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

#include <vector>

// A place at home with all its things, as the map and the decoration screen see it. Things are counted from 0, in the
// order of their rows in the table.
class IDecorationArea : public Component {
public:
    // Called once. onFinished comes exactly once, when everything is there or has failed to come.
    virtual void InitArea(Action onFinished) = 0;
    virtual void OnRelease() = 0;                               // it is not used afterwards
    virtual std::vector<Vec3> GetAllObjectPosition() const = 0; // where the buttons of its things float, in the world

    // What could be bought now glows.
    virtual void ChangeAllDecorationObjectPrefabMaterial() = 0;
    virtual void ChangeAllDecorationObjectPrefabToNormalMaterial() = 0;

    // A thing that was just paid for appears. Without an override the area then does what follows: progress, words,
    // sounds.
    virtual void FirstTimeDecorate(int positionFlag, bool isQuick, Action afterAnimOverride) = 0;
    virtual void PlayCharacterAction() = 0;

    FIELDS(IDecorationArea, Component)
};
