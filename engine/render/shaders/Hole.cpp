#include "engine/render/ShaderText.h"

// Leaves out a rectangle round _Center that is _Size large, both as parts of the graphic. _Softness is in canvas units.
SHADER(Hole, R"(
uniform vec4 _Center;
uniform vec4 _Size;
uniform vec4 _Softness;

vec4 shade()
{
    vec2 beyond = (abs(part - _Center.xy) - _Size.xy * 0.5) * graphicSize();
    float outside = clamp(max(beyond.x, beyond.y) / max(_Softness.r, 0.5) + 0.5, 0.0, 1.0);
    return pixel(uv) * color * outside;
}
)",
       {"_Center", {0.5f, 0.5f, 0, 0}})
