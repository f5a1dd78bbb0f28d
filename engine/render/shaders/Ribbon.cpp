#include "engine/render/ShaderText.h"

// Behind something that flies: u runs from its tail to its head.
SHADER(Ribbon, R"(
vec4 shade()
{
    return color * clamp(uv.x * 1.2, 0.0, 1.0);
}
)")
