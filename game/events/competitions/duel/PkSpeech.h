#pragma once

#include "engine/render/Group.h"
#include "engine/scene/Routine.h"

// How somebody in a duel begins to speak: the head pops up, and their words swing in beside it.
Routine BeginToSpeak(Ref<SceneObject> head, Ref<Group> words);
