#include "engine/render/ShaderText.h"

// Shows a growing circle round _Center, a part of the graphic: nothing when _Progress is 0, everything when it is 1.
SHADER(Reveal, R"(
uniform vec4 _Center;
uniform vec4 _Progress;

vec4 shade()
{
    vec2 size = graphicSize();
    vec2 farthest = max(_Center.xy, 1.0 - _Center.xy) * size;
    float radius = _Progress.r * (length(farthest) + 1.0);
    float inside = clamp(radius - length((part - _Center.xy) * size), 0.0, 1.0);
    return pixel(uv) * color * inside;
}
)",
       {"_Center", {0.5f, 0.5f, 0, 0}}, {"_Progress", {1}})
