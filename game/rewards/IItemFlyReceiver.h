#pragma once

#include "engine/core/Geometry.h"
#include "game/framework/TotalItemData.h"
#include "game/rewards/ReceiverType.h"

class SceneObject;

// Where prizes other than coins fly to: a counter, a button, a whole screen. It registers with FlyReceivers.
class IItemFlyReceiver {
public:
    virtual ~IItemFlyReceiver() = default;
    virtual ::ReceiverType ReceiverType() const { return ::ReceiverType::Common; }
    virtual SceneObject* GetReceiverGameObject() const = 0;
    virtual void ShowForItem(const TotalItemData& type) {}              // they are on their way
    virtual Vec3 GetItemTargetPos(const TotalItemData& type) const = 0; // in the world
    virtual void OnFlyHit(const TotalItemData& type) {}                 // one of several has arrived
    virtual void OnFlyEnd(const TotalItemData& type) {}                 // the last one has
};
