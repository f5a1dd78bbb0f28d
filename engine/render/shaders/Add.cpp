#include "engine/render/ShaderText.h"

// Light on what is behind: a colour that covers nothing.
SHADER(Add, R"(
vec4 shade()
{
    return vec4((pixel(uv) * color).rgb, 0.0);
}
)")
