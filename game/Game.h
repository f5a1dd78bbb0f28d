#pragma once

#include "engine/scene/SceneObject.h"
#include "game/BuiltInServices.h"
#include "services/content/ContentDelivery.h"

#include <string>

// The game on a running engine: the root object with all services and layers, made from the layout "Game". One at a
// time; it goes before the engine does.
class Game {
public:
    Game();
    ~Game();

    void Start(); // as the player sees it
    // One form, opened as the game does; a stage for prizes, with some; or any other layout by itself.
    void Show(const std::string& layout);

private:
    BuiltInServices services;
    ContentDelivery content;
    Ref<SceneObject> root;
};
