#pragma once

#include "engine/core/Geometry.h"

#include <functional>
#include <string>

class Placed;
class SceneObject;

// What is there for a moment only, such as a burst or a cloud. All of it waits in one pool.
//
//     Effects::ShowBeside(*tile, "TileDestroyEffect", 1);
struct Effects {
    static constexpr const char* Pool = "TileItemDestroyEffectPool";

    using Shown = std::function<void(SceneObject& effect)>;

    // Where something stands, as its neighbour: it stays when that goes.
    static void ShowBeside(const Placed& thing, const std::string& effect, float seconds, Shown shown = nullptr);
    static void Show(const std::string& effect, float seconds, Vec3 place, const Placed* parent, Shown shown = nullptr);
};
