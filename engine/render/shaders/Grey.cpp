/*
 * Draws a picture in shades of its weighted brightness, as far as _Amount says.
 */
#include "engine/render/ShaderText.h"

SHADER(Grey, R"(
uniform vec4 _Amount;

vec4 shade()
{
    vec4 c = pixel(uv) * color;
    float light = dot(c.rgb, vec3(0.299, 0.587, 0.114));
    return vec4(mix(c.rgb, vec3(light), _Amount.r), c.a);
}
)",
       {"_Amount", {1}})
