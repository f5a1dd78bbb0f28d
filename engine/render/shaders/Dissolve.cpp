#include "engine/render/ShaderText.h"

// Crumbles away while _Amount goes from 0 to 1. What is about to go glows in _Color, _Width of the way ahead.
SHADER(Dissolve, R"(
uniform vec4 _Amount;
uniform vec4 _Width;
uniform vec4 _Softness;
uniform vec4 _Color;

float noise(vec2 p)
{
    vec2 i = floor(p);
    vec2 f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    vec4 corners = fract(sin(vec4(0.0, 1.0, 57.0, 58.0) + dot(i, vec2(1.0, 57.0))) * 43758.5453);
    return mix(mix(corners.x, corners.y, f.x), mix(corners.z, corners.w, f.x), f.y);
}

vec4 shade()
{
    vec4 c = pixel(uv) * color;
    vec2 at = part * graphicSize();
    float grain = noise(at / 24.0) * 0.7 + noise(at / 9.0) * 0.3;
    float soft = max(_Softness.r * 0.2, 0.01);
    float left = grain - mix(-_Width.r - soft, 1.0 + soft, _Amount.r);
    float kept = clamp(left / soft + 0.5, 0.0, 1.0);
    float burning = clamp(1.0 - left / max(_Width.r, 0.001), 0.0, 1.0) * _Color.a;
    return vec4(mix(c.rgb, _Color.rgb * c.a, burning), c.a) * kept;
}
)",
       {"_Width", {0.15f}}, {"_Softness", {0.2f}}, {"_Color", {1, 0.81f, 0.23f, 1}})
