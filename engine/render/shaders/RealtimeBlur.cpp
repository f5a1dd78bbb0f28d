#include "engine/render/ShaderText.h"

// One pass of a soft blur, _BlurSize pixels wide.
SHADER(RealtimeBlur, R"(
uniform vec4 _BlurSize;

vec4 shade()
{
    vec2 d = _BlurSize.r / pictureSize;
    vec4 near = pixel(uv + vec2(d.x, 0.0)) + pixel(uv - vec2(d.x, 0.0)) + pixel(uv + vec2(0.0, d.y))
        + pixel(uv - vec2(0.0, d.y));
    vec4 far = pixel(uv + d) + pixel(uv - d) + pixel(uv + vec2(d.x, -d.y)) + pixel(uv + vec2(-d.x, d.y));
    return pixel(uv) * 0.25 + near * 0.125 + far * 0.0625;
}
)",
       {"_BlurSize", {1}})
