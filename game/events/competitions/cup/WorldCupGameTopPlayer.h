#pragma once

#include "game/events/competitions/cup/WorldCupPlayerFace.h"

// One of the two in a match. Grey, with a padlock, while the points are locked.
class WorldCupGameTopPlayer : public WorldCupPlayerFace {
public:
    void ShowLock(bool isLocked);

private:
    Ref<SceneObject> NormalBg;
    Ref<SceneObject> LockBg;
    Ref<SceneObject> LockImage;

    FIELDS(WorldCupGameTopPlayer, WorldCupPlayerFace, NormalBg, LockBg, LockImage)
};
