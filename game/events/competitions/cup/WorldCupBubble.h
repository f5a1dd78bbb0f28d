#pragma once

#include "engine/scene/SceneObject.h"
#include "game/ui/OnceAction.h"

// Shows one thing at a time that explains another, until the next tap. A tap on what has opened it only closes it.
class WorldCupBubble {
public:
    void Show(Placed& wanted, Action whenGone = nullptr, Action whenRead = nullptr);
    void Hide();   // whoever waits for it goes on
    void Follow(); // each frame: a tap says that it was read

private:
    Ref<SceneObject> shown, last;
    double shownAt = 0, hiddenAt = 0;
    OnceAction gone, read;
};
