#include "engine/render/ShaderText.h"

// Light along the inside of a picture's edge. Unlike a glow it costs nothing outside of the picture, which matters for
// large ones. _Size is its width in canvas units; the greater _Step, the fuller it is.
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
        inside += coverage(_Size.r * vec2(cos(angle), sin(angle)));
    }
    float rim = clamp((1.0 - inside / 8.0 / max(c.a, 0.01)) * _Step.r, 0.0, 1.0); // soft pictures have no edge within
    return mix(c, vec4(_LightColor.rgb, 1.0) * c.a, rim * _LightColor.a) * color;
}
)",
       {"_LightColor", {0, 0, 0, 0}}, {"_Size", {1}}, {"_Step", {3}})
