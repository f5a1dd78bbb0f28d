#pragma once

#include "engine/core/Delegate.h"
#include "engine/render/Sprite.h"

// The small pictures of all scenes. They stay in memory while somebody shows them; whoever does so lets them go with
// its own screen.
class BGSmallUtil {
public:
    static void Prepare(Action done); // all of them and the scene in use, beside the game
    static Sprite GetSprite(int id);  // none when there is none
    static void ClearRes();
};
