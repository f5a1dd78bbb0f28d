#pragma once

#include "engine/scene/SceneObject.h"

#include <string>

// A scene object that is parked in a pool between its uses. Features derive their own kind where something is to happen
// on the way in or out.
class ObjectBase : public Object {
public:
    const std::string& Name() const { return name; }     // of the asset
    SceneObject* Target() const { return target.Get(); } // null once somebody has destroyed it
    double LastUseTime() const { return lastUseTime; }   // seconds of real time
    int SpawnCount() const { return spawnCount; }        // how often it was taken so far
    bool IsInUse() const { return isInUse; }

protected:
    virtual void OnSpawn() {}
    virtual void OnUnspawn() {}
    virtual void Release(bool isShutdown); // lets the scene object go for good

private:
    friend class ObjectPool;
    std::string name;
    Ref<SceneObject> target;
    double lastUseTime = 0;
    int spawnCount = 0;
    bool isInUse = false;
};

class EffectObject : public ObjectBase {};
class TileItemObject : public ObjectBase {};
class ColumnObject : public ObjectBase {}; // a row of a list
