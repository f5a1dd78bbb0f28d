#pragma once

#include "engine/core/Fields.h"
#include "engine/core/Geometry.h"
#include "engine/tween/Curve.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

// One source of particles: numbers in the object's units, seconds and degrees. Where there are two, each particle takes
// one from between them.
struct ParticlePreset {
    std::vector<std::string> sprites; // one of them each; none: small rectangles
    std::vector<Color> colors;
    float delay = 0;
    float duration = 1;
    bool loops = false;
    float rate = 0; // a second
    int burst = 0;  // at the start
    Vec2 area;      // born within
    float ring = 0; // or on a circle, flying outwards
    Vec2 life{0.5f, 1};
    Vec2 speed;
    float angle = 90;
    float spread = 360;
    Vec2 gravity;
    float drag = 0; // the part of its speed that it loses in a second, at first
    Vec2 size{40, 40};
    Curve growth;             // over its life
    Curve fading{SoftEnd};    // alpha over its life
    Vec2 tilt;                // at birth
    Vec2 turn;                // a second
    float flutter = 0;        // flips over so often a second, as paper does
    bool isAimed = false;     // points where it flies
    bool isGlow = false;      // adds its light to what is behind
    bool staysBehind = false; // when the object moves on
    bool ignoresTimeScale = false;

    static const std::vector<Curve::Key> SoftEnd;

    FIELDS(ParticlePreset, void, sprites, colors, delay, duration, loops, rate, burst, area, ring, life, speed, angle,
           spread, gravity, drag, size, growth, fading, tilt, turn, flutter, isAimed, isGlow, staysBehind,
           ignoresTimeScale)
};

// An effect is made of one or more sources that start together. Written in content/effects/, a field a line:
//
//     source
//         sprites  Kit[star]
//         burst    12
//         speed    200 400
using ParticleEffect = std::vector<ParticlePreset>;

ParticleEffect ParseEffect(std::string_view text, std::string_view name); // throws with line and word
std::shared_ptr<const ParticleEffect> LoadEffect(std::string_view name);  // cached; throws, too
