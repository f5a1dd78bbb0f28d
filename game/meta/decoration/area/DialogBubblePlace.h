#pragma once

#include "engine/core/Ref.h"
#include "engine/scene/SceneObject.h"

// Where somebody's words appear, and how their bubble is drawn.
struct DialogBubblePlace {
    Ref<SceneObject> dialogBubblePosRef; // the tail points there
    bool dialogFaceLeft = false;         // else the bubble is mirrored
    bool useTriangleEdge = false;        // a triangle in place of the round tail
    bool useEdgeUp = false;              // the tail is above, and the bubble hangs below it
};
