#pragma once

#include "engine/scene/SceneObject.h"
#include "game/BuiltInServices.h"
#include "services/content/ContentDelivery.h"

#include <string>
#include <vector>

// The game on a running engine: the root object with all services and layers, made from the layout "Game". One at a
// time; it goes before the engine does.
class Game {
public:
    // What the splash waits for, so that it can be read before there is a game.
    static std::vector<std::string> FirstPictures() { return {"home_scene", "logo"}; }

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
