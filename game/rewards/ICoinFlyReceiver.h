#pragma once

#include "engine/core/Geometry.h"

class SceneObject;

// Where coins that were won fly to: a counter on the screen. It registers with FlyReceivers.
class ICoinFlyReceiver {
public:
    virtual ~ICoinFlyReceiver() = default;
    virtual SceneObject* GetReceiverGameObject() const = 0;
    virtual Vec3 CoinFlyTargetPos() const = 0; // in the world
    virtual int ShownNum() const { return 0; }
    virtual void SetShownNum(int num) {}
    virtual void ShowForCoins() {} // they are on their way
    virtual void OnCoinFlyHit() = 0;
    virtual void OnCoinFlyEnd() = 0; // the last one has landed
};
