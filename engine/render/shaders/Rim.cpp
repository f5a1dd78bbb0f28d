#include "engine/render/ShaderText.h"

// Light that falls on a picture from its edge inwards, and brightens its own colours. Unlike a glow it costs nothing
// outside of the picture, which matters for large ones. _Size is its width in canvas units; the greater _Step, the
// fuller it is.
SHADER(Rim, R"(
uniform vec4 _LightColor;
uniform vec4 _Size;
uniform vec4 _Step;

float coverage(vec2 offset)
{
    vec2 place = part + offset / graphicSize();
    if (any(lessThan(place, vec2(0.0))) || any(greaterThan(place, vec2(1.0))))
        return 0.0;
    return pixel(uv + vec2(offset.x, -offset.y) / pictureSize).a;
}

vec4 shade()
{
    vec4 c = pixel(uv);
    float inside = 0.0;
    for (int i = 0; i < 8; ++i) {
        float angle = 0.785398 * float(i);
        float reach = _Size.r * (i % 2 == 0 ? 2.0 : 1.0); // two rings, so that it fades
        inside += coverage(reach * vec2(cos(angle), sin(angle)));
    }
    float rim = clamp((1.0 - inside / 8.0 / max(c.a, 0.01)) * _Step.r, 0.0, 1.0); // soft pictures have no edge within
    c.rgb += (c.a - c.rgb) * _LightColor.rgb * (rim * _LightColor.a);
    return c * color;
}
)",
       {"_LightColor", {0, 0, 0, 0}}, {"_Size", {1}}, {"_Step", {3}})
