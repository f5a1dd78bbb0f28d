#include "game/events/competitions/cup/WorldCupPlayer.h"

#include "engine/scene/SceneObject.h"

COMPONENT(WorldCupPlayer)
