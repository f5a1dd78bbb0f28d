#pragma once

#include "engine/core/Geometry.h"

#include <string_view>
#include <utility>
#include <vector>

// The fragment part of a named shader, and the values its materials start with. It stands in a .cpp of its own,
// anywhere:
//
//     SHADER(Grey, R"(
//     uniform vec4 _Amount;
//     vec4 shade() { … }
//     )",
//            {"_Amount", {1}})
//
// shade() answers a premultiplied colour. Besides its own uniforms, vec4 or sampler2D, it may use
//     uv, color        of the vertex; color is premultiplied
//     pixel(uv)        of the picture, premultiplied; of a text, white as far as the letter covers it
//     picture          the texture itself, and pictureSize in pixels
//     part             where in the graphic it is: 0 0 lower left, 1 1 upper right
//     graphicSize()    of the whole graphic, in canvas units
struct ShaderText {
    using Values = std::vector<std::pair<const char*, Color>>;

    const char* text;
    Values values;

    static const ShaderText* Find(std::string_view name); // null when there is none
    static std::vector<std::string_view> Names();
};

struct ShaderRegistration {
    ShaderRegistration(const char* name, const char* text, ShaderText::Values values = {});
};

#define SHADER(name, text, ...) static const ShaderRegistration name##Shader(#name, text, {__VA_ARGS__});
