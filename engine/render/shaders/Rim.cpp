#include "engine/render/ShaderText.h"

// Light that falls into a picture from its edge. Unlike a glow it costs nothing outside of the picture, which matters for
// large ones. _Size is how deep it falls, in canvas units; the greater _Step, the fuller it is.
SHADER(Rim, R"(
uniform vec4 _LightColor;
uniform vec4 _Size;
uniform vec4 _Step;

float coverage(vec2 offset)
{
    offset = (clamp(part + offset / graphicSize(), 0.0, 1.0) - part) * graphicSize(); // where it is cut off is no edge
    return pixel(uv + vec2(offset.x, -offset.y) / pictureSize).a;
}

vec4 shade()
{
    vec4 c = pixel(uv);
    float inside = 0.0;
    for (int i = 0; i < 16; ++i) { // all over a disc, so that the light fades evenly
        float angle = 2.399963 * float(i);
        inside += coverage(2.0 * _Size.r * sqrt((float(i) + 0.5) / 16.0) * vec2(cos(angle), sin(angle)));
    }
    float rim = clamp((1.0 - inside / 16.0 / max(c.a, 0.01)) * 2.0, 0.0, 1.0); // soft pictures have no edge within
    rim = pow(rim, 6.0 / _Step.r);
    return mix(c, vec4(_LightColor.rgb, 1.0) * c.a, rim * _LightColor.a) * color;
}
)",
       {"_LightColor", {0, 0, 0, 0}}, {"_Size", {1}}, {"_Step", {3}})
