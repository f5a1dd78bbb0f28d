#include "engine/render/ShaderText.h"

// A shape in one colour: what outlines and glows are made of.
SHADER(Silhouette, R"(
vec4 shade()
{
    return color * pixel(uv).a;
}
)")
