/*
 * Draws a picture multiplied by the colour, and nothing more.
 */
#include "engine/render/ShaderText.h"

SHADER(Sprite, R"(
vec4 shade()
{
    return pixel(uv) * color;
}
)")
