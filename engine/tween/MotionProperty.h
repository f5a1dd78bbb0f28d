#pragma once

#include "engine/core/Geometry.h"
#include "engine/core/Object.h"

#include <type_traits>

// Up to four numbers that change together: a position, a scale, a colour.
struct alignas(16) Numbers {
    float x = 0;
    float y = 0;
    float z = 0;
    float w = 0;

    Numbers() = default;
    Numbers(float x, float y, float z, float w) : x(x), y(y), z(z), w(w) {}
    Numbers(float value) : x(value) {}
    Numbers(Vec2 v) : x(v.x), y(v.y) {}
    Numbers(Vec3 v) : x(v.x), y(v.y), z(v.z) {}
    Numbers(Color c) : x(c.r), y(c.g), z(c.b), w(c.a) {}

    template <class T> T As() const
    {
        if constexpr (std::is_same_v<T, float>)
            return x;
        else if constexpr (std::is_same_v<T, Vec2>)
            return Vec2{x, y};
        else if constexpr (std::is_same_v<T, Vec3>)
            return Vec3(x, y, z);
        else
            return Color{x, y, z, w};
    }

    friend Numbers operator+(const Numbers& a, const Numbers& b)
    {
        return {a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w};
    }
    friend Numbers operator-(const Numbers& a, const Numbers& b)
    {
        return {a.x - b.x, a.y - b.y, a.z - b.z, a.w - b.w};
    }
    friend Numbers operator*(const Numbers& a, float s) { return {a.x * s, a.y * s, a.z * s, a.w * s}; }
};

// Something about an object that can be tweened. Plain functions, because thousands are called each frame.
struct MotionProperty {
    Numbers (*read)(Object& target) = nullptr;
    void (*write)(Object& target, const Numbers& value) = nullptr;
};

// By a getter and a setter of its class.
template <class Target, auto Get, auto Set>
inline constexpr MotionProperty PropertyOf{
    [](Object& target) { return Numbers((static_cast<Target&>(target).*Get)()); },
    [](Object& target, const Numbers& value) {
        using Value = std::decay_t<decltype((static_cast<Target&>(target).*Get)())>;
        (static_cast<Target&>(target).*Set)(value.As<Value>());
    }};

// One number of another property; the others stay as they are at that moment.
template <const MotionProperty& Whole, float Numbers::*Axis>
inline constexpr MotionProperty AxisOf{[](Object& target) { return Numbers(Whole.read(target).*Axis); },
                                       [](Object& target, const Numbers& value) {
                                           Numbers whole = Whole.read(target);
                                           whole.*Axis = value.x;
                                           Whole.write(target, whole);
                                       }};
