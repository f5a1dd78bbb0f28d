#include "engine/render/ShaderText.h"

// A progress bar with something to celebrate: _StarAmount makes it glitter, a streak of light stands where
// _GlowBarAmount is between 0 and 1, and _ImageFlash whitens all of it.
SHADER(Bar, R"(
uniform vec4 _StarAmount;
uniform vec4 _GlowBarAmount;
uniform vec4 _ImageFlash;

float star(vec2 at)
{
    vec2 cell = floor(at);
    vec2 chance = fract(sin(vec2(dot(cell, vec2(127.1, 311.7)), dot(cell, vec2(269.5, 183.3)))) * 43758.5453);
    vec2 off = abs(fract(at) - 0.3 - 0.4 * chance);
    float rays = clamp(0.02 / (off.x * off.y + 0.01) - 0.4, 0.0, 1.0);
    return step(0.6, chance.x) * rays * clamp(1.2 - length(off) * 3.2, 0.0, 1.0);
}

vec4 shade()
{
    vec4 c = pixel(uv) * color;
    float glow = clamp(1.0 - abs(part.x - _GlowBarAmount.r) / 0.12, 0.0, 1.0);
    glow *= 0.7 * step(0.001, _GlowBarAmount.r) * step(_GlowBarAmount.r, 0.999);
    float light = star(part * graphicSize() / 28.0) * _StarAmount.r + glow + _ImageFlash.r;
    return vec4(mix(c.rgb, vec3(c.a), clamp(light, 0.0, 1.0) * c.a), c.a);
}
)")
