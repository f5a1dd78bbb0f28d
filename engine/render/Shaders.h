#pragma once

#include <string_view>

// The fragment part of a named shader: a function `vec4 shade()` that may use
//     uv, color, extra    of the vertex; color is premultiplied
//     picture             the texture, premultiplied, and pictureSize in pixels
//     and its own uniforms, called like the material's values with the underscore: `uniform vec4 _Color;`
// Null when there is none of that name.
const char* FindShader(std::string_view name);
