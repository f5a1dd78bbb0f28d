#include "engine/render/ShaderText.h"

// A slanting band of light that crosses the graphic while _Progress goes from 0 to 1. _Width is a part of its width.
SHADER(Shine, R"(
uniform vec4 _Progress;
uniform vec4 _Width;
uniform vec4 _Color;

vec4 shade()
{
    const float slant = 0.2;
    vec4 c = pixel(uv) * color;
    float middle = mix(-_Width.r - slant, 1.0 + _Width.r, _Progress.r) + slant * part.y;
    float light = 1.0 - smoothstep(0.0, _Width.r, abs(part.x - middle));
    return vec4(c.rgb + _Color.rgb * _Color.a * light * c.a * c.a, c.a);
}
)",
       {"_Width", {0.2f}}, {"_Color", {1, 1, 1, 0.7f}})
