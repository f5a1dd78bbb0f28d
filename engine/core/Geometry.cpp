/*
 * Does the longer arithmetic of the plane types and turns vectors, margins and colours into text
 * and back. Join writes numbers in the shortest digits that read back the same, and ReadNumbers
 * takes such texts apart again. Each SetText checks the whole text before it assigns, so a refused
 * one leaves the old value in place. Colours that do not begin with # are looked up in a palette,
 * which is built on first use.
 */
#include "engine/core/Geometry.h"

#include <array>
#include <charconv>
#include <cstdio>
#include <map>
#include <vector>

namespace {

std::string Join(std::initializer_list<float> numbers)
{
    std::string text;
    for (float number : numbers) {
        char part[32];
        auto end = std::to_chars(part, part + sizeof part, number).ptr;
        if (!text.empty())
            text += ' ';
        text.append(part, end);
    }
    return text;
}

// As many numbers as stand there, or none when something else does.
std::vector<float> ReadNumbers(std::string_view text)
{
    std::vector<float> numbers;
    const char* at = text.data();
    const char* end = at + text.size();
    while (true) {
        while (at != end && (*at == ' ' || *at == ',' || *at == '\n'))
            ++at;
        if (at == end)
            return numbers;
        float number = 0;
        auto [next, error] = std::from_chars(at, end, number);
        // A number must end at a separator or at the end of the text, so 1.5px yields nothing
        // rather than 1.5.
        if (error != std::errc() || (next != end && *next != ' ' && *next != ',' && *next != '\n'))
            return {};
        numbers.push_back(number);
        at = next;
    }
}

const std::map<std::string, Color, std::less<>>& Palette()
{
    // Built once, on the first lookup. The texts inside must begin with #: a name would call
    // Palette again while it is still being built.
    static const std::map<std::string, Color, std::less<>> palette = [] {
        const std::pair<const char*, std::array<const char*, 5>> families[] = {
            {"lagoon", {"#7CE7DA", "#3CC9C8", "#1AA2B4", "#0E7391", "#0A4766"}},
            {"orchid", {"#DDB4FF", "#B57BF5", "#8A4BE0", "#5E2BB0", "#3A1A78"}},
            {"ember", {"#FFB38A", "#FF7A5C", "#E63E4E", "#AB1F45", "#6A0F3C"}},
            {"leaf", {"#D2F86B", "#8FE03F", "#4DBB32", "#25863A", "#12543A"}},
            {"honey", {"#FFF08A", "#FFCF3A", "#FFA41C", "#D96A0E", "#8A3A10"}},
            {"sky", {"#A9E4FF", "#5CBCFF", "#2E8CF0", "#1F5FC4", "#173B84"}},
            {"stone", {"#E9E2EA", "#C9BECD", "#A597AC", "#77687F", "#4C3D55"}},
            {"wood", {"#FFD9A0", "#EFAF6B", "#D98A48", "#A85B2E", "#6B3020"}},
        };
        const char* shades[] = {"-highlight", "-light", "-mid", "-dark", "-outline"};
        std::map<std::string, Color, std::less<>> colors{
            {"white", {1, 1, 1, 1}}, {"black", {0, 0, 0, 1}}, {"clear", {0, 0, 0, 0}}};
        for (const auto& [name, hex] : std::initializer_list<std::pair<const char*, const char*>>{
                 {"ink", "#45204A"}, {"paper", "#FFF7E6"}, {"paper-dark", "#FBE6C3"}, {"night", "#1A0A30"}})
            colors[name].SetText(hex);
        for (const auto& [name, hexes] : families) {
            for (size_t i = 0; i < hexes.size(); ++i)
                colors[std::string(name) + shades[i]].SetText(hexes[i]);
            // The bare name is the middle shade: ember equals ember-mid.
            colors[name] = colors[std::string(name) + "-mid"];
        }
        return colors;
    }();
    return palette;
}

} // namespace

std::string Vec2::ToText() const
{
    return Join({x, y});
}

bool Vec2::SetText(std::string_view text)
{
    std::vector<float> n = ReadNumbers(text);
    if (n.empty() || n.size() > 2)
        return false;
    *this = {n.front(), n.back()};
    return true;
}

std::string Vec3::ToText() const
{
    return Join({x, y, z});
}

bool Vec3::SetText(std::string_view text)
{
    // One number fills all three, while two leave z at 0: "5" is 5 5 5 and "3 4" is 3 4 0.
    std::vector<float> n = ReadNumbers(text);
    if (n.empty() || n.size() > 3)
        return false;
    *this = n.size() == 1 ? Vec3(n[0], n[0], n[0]) : Vec3(n[0], n[1], n.size() > 2 ? n[2] : 0);
    return true;
}

std::string Margins::ToText() const
{
    return Join({left, top, right, bottom});
}

bool Margins::SetText(std::string_view text)
{
    std::vector<float> n = ReadNumbers(text);
    // With one number, front and back are the same; two go to the sides and the ends, so "8 4" is
    // 8 4 8 4. Three are refused.
    if (n.size() == 4)
        *this = {n[0], n[1], n[2], n[3]};
    else if (n.size() == 1 || n.size() == 2)
        *this = {n.front(), n.back(), n.front(), n.back()};
    else
        return false;
    return true;
}

Rect Rect::Intersection(const Rect& other) const
{
    float left = std::max(x, other.x);
    float bottom = std::max(y, other.y);
    // Each axis is cut to 0 on its own, so rectangles that are apart in x alone still keep a
    // height.
    return {left, bottom, std::max(0.0f, std::min(Right(), other.Right()) - left),
            std::max(0.0f, std::min(Top(), other.Top()) - bottom)};
}

uint32_t Color::Packed() const
{
    // Adding a half rounds instead of cutting off: white with alpha 0.5 gives 128 in all four
    // bytes.
    auto part = [](float value) { return static_cast<uint32_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
    return part(r * a) | part(g * a) << 8 | part(b * a) << 16 | part(a) << 24;
}

std::string Color::ToText() const
{
    // Not premultiplied, unlike Packed, so that SetText gets the colour itself back, to the
    // nearest 255th.
    auto part = [](float value) { return static_cast<unsigned>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
    char text[10];
    std::snprintf(text, sizeof text, "#%02X%02X%02X%02X", part(r), part(g), part(b), part(a));
    return text;
}

bool Color::SetText(std::string_view text)
{
    if (!text.starts_with('#')) {
        auto found = Palette().find(text);
        if (found != Palette().end())
            *this = found->second;
        return found != Palette().end();
    }
    text.remove_prefix(1);
    uint32_t bits = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), bits, 16);
    if (error != std::errc() || end != text.data() + text.size())
        return false;
    // Spreads the three digits over three bytes, and 17 doubles each digit: F80 becomes 0F0800 and
    // then FF8800.
    if (text.size() == 3)
        bits = (((bits >> 8 & 15) << 16) | ((bits >> 4 & 15) << 8) | (bits & 15)) * 17;
    if (text.size() == 3 || text.size() == 6)
        bits = bits << 8 | 255;
    else if (text.size() != 8)
        return false;
    auto part = [bits](int shift) { return static_cast<float>(bits >> shift & 255) / 255; };
    *this = {part(24), part(16), part(8), part(0)};
    return true;
}

Matrix Matrix::operator*(const Matrix& inner) const
{
    // The inner matrix acts first. Its axes are directions, which the shift must not touch; only
    // its origin is mapped as a point.
    Vec2 x = Direction({inner.a, inner.b});
    Vec2 y = Direction({inner.c, inner.d});
    Vec2 origin = *this * Vec2{inner.tx, inner.ty};
    return {x.x, x.y, y.x, y.y, origin.x, origin.y};
}

Matrix Matrix::Inverse() const
{
    float determinant = a * d - b * c;
    if (determinant == 0)
        return {0, 0, 0, 0, 0, 0};
    Matrix inverse{d / determinant, -b / determinant, -c / determinant, a / determinant, 0, 0};
    // The inverse has to take the old shift back to zero, hence the minus: scale 2 with tx 10
    // gives scale 0.5 and tx -5, which takes 16 back to 3.
    Vec2 origin = inverse.Direction({tx, ty});
    inverse.tx = -origin.x;
    inverse.ty = -origin.y;
    return inverse;
}

Rect Matrix::Bounds(const Rect& rect) const
{
    Vec2 corner = *this * rect.Min();
    Vec2 min = corner;
    Vec2 max = corner;
    // All four corners count, as turning or mirroring may make any of them outermost: a quarter
    // turn to the left of 4 by 2 at the origin covers x -2 to 0 and y 0 to 4.
    for (Vec2 other : {Vec2{rect.width, 0}, Vec2{0, rect.height}, Vec2{rect.width, rect.height}}) {
        Vec2 point = corner + Direction(other);
        min = {std::min(min.x, point.x), std::min(min.y, point.y)};
        max = {std::max(max.x, point.x), std::max(max.y, point.y)};
    }
    return {min.x, min.y, max.x - min.x, max.y - min.y};
}
