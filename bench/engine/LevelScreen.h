#pragma once

#include "engine/platform/Engine.h"

#include <vector>

// A level as full as they come: the background, 150 tiles of three pictures each in five layers, 60 labels, 30 sliced
// panels and 200 particles, with 200 tweens that move tiles and panels without end.
class LevelScreen {
public:
    LevelScreen();

    Engine engine;

private:
    void AddTiles(SceneObject& canvas);
    void AddPanels(SceneObject& canvas);
    void AddParticles(SceneObject& canvas);
};
