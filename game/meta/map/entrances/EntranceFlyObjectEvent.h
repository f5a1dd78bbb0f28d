#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Geometry.h"
#include "engine/scene/SceneObject.h"

#include <string>
#include <utility>

// What a level has earned for an event, on its way into the event's button. What it changes happens in startAction, so
// that nothing is lost when the rest is skipped. Its endAction lets the button react and then calls
// EntranceFlyObjectManager::EndEntranceFlyEvent: the map waits for that.
struct EntranceFlyObjectEvent {
    std::string spriteKey;
    int objectNum = 1;
    int priority = 21; // the higher flies first
    Ref<SceneObject> targetEntance;
    Action startAction;
    Action endAction;
    Action skipAction;        // in place of all that is to be seen
    bool isDouble = false;    // half of them come first, and are doubled before the player's eyes
    Vec3 startPos{250, 0, 0}; // from the middle of the button, towards that of the screen
    Vec3 endPos;

    void Begin() // once, whichever way it goes
    {
        if (const Action start = std::exchange(startAction, nullptr))
            start();
    }
};
