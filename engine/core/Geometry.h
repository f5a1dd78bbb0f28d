#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <string>
#include <string_view>

struct Vec2 {
    float x = 0;
    float y = 0;

    friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vec2 operator-(Vec2 a) { return {-a.x, -a.y}; }
    friend Vec2 operator*(Vec2 a, float s) { return {a.x * s, a.y * s}; }
    friend Vec2 operator*(float s, Vec2 a) { return a * s; }
    friend Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
    friend Vec2 operator/(Vec2 a, float s) { return {a.x / s, a.y / s}; }
    Vec2& operator+=(Vec2 b) { return *this = *this + b; }
    Vec2& operator-=(Vec2 b) { return *this = *this - b; }
    bool operator==(const Vec2&) const = default;

    float Length() const { return std::hypot(x, y); }
    Vec2 Normalized() const
    {
        float length = Length();
        return length > 0 ? *this / length : Vec2();
    }

    std::string ToText() const;          // "3 4"
    bool SetText(std::string_view text); // one number serves for both
};

struct Vec3 {
    float x = 0;
    float y = 0;
    float z = 0;

    Vec3() = default;
    Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
    Vec2 XY() const { return {x, y}; }

    friend Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend Vec3 operator*(Vec3 a, float s) { return {a.x * s, a.y * s, a.z * s}; }
    bool operator==(const Vec3&) const = default;

    std::string ToText() const;
    bool SetText(std::string_view text);
};

// A rectangle by its lower left corner and size; y points up.
struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    float Left() const { return x; }
    float Bottom() const { return y; }
    float Right() const { return x + width; }
    float Top() const { return y + height; }
    Vec2 Min() const { return {x, y}; }
    Vec2 Size() const { return {width, height}; }
    Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    bool Contains(Vec2 p) const { return p.x >= x && p.y >= y && p.x <= Right() && p.y <= Top(); }
    bool Overlaps(const Rect& o) const { return x < o.Right() && o.x < Right() && y < o.Top() && o.y < Top(); }
    Rect Intersection(const Rect& other) const; // no size when they do not meet
    bool operator==(const Rect&) const = default;
};

struct Margins {
    float left = 0;
    float top = 0;
    float right = 0;
    float bottom = 0;

    bool operator==(const Margins&) const = default;
    std::string ToText() const;          // "left top right bottom"
    bool SetText(std::string_view text); // 1, 2 (sides, ends) or 4 numbers
};

struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    friend Color operator*(Color x, Color y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    bool operator==(const Color&) const = default;

    uint32_t Packed() const;             // premultiplied, red in the lowest byte: what vertices carry
    std::string ToText() const;          // "#RRGGBBAA"
    bool SetText(std::string_view text); // "#RGB", "#RRGGBB", "#RRGGBBAA", or a name of the palette
};

inline float Mix(float a, float b, float t)
{
    return a + (b - a) * t;
}
inline Vec2 Mix(Vec2 a, Vec2 b, float t)
{
    return {Mix(a.x, b.x, t), Mix(a.y, b.y, t)};
}
inline Vec3 Mix(Vec3 a, Vec3 b, float t)
{
    return {Mix(a.x, b.x, t), Mix(a.y, b.y, t), Mix(a.z, b.z, t)};
}
inline Color Mix(Color a, Color b, float t)
{
    return {Mix(a.r, b.r, t), Mix(a.g, b.g, t), Mix(a.b, b.b, t), Mix(a.a, b.a, t)};
}

// Maps points of one plane to another: x' = a x + c y + tx, y' = b x + d y + ty.
struct Matrix {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    Matrix operator*(const Matrix& inner) const;
    Matrix Inverse() const; // of a flat matrix: all zero
    Vec2 Direction(Vec2 v) const { return {a * v.x + c * v.y, b * v.x + d * v.y}; }
    Rect Bounds(const Rect& rect) const; // the upright rectangle round the mapped one
    bool operator==(const Matrix&) const = default;
};
