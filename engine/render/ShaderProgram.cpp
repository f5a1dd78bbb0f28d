/*
 * Builds a program for the graphics device from a shader's shade() text and the parts put around
 * it, then feeds it the view, the picture and the material's values. The constructor compiles,
 * links and looks up the uniforms once. For drawing, Use has to come before SetPicture and
 * SetMaterial, because glUniform calls write to the program in use.
 */
#include "engine/render/ShaderProgram.h"

#include "engine/core/Log.h"
#include "engine/render/ShaderText.h"

#include <GLES3/gl3.h>
#include <stdexcept>

namespace {

// The text starts right behind the bracket because GLSL ES 3.00 wants #version on the first line.
// The view holds an origin and a factor for each axis: the origin lands on -1, the opposite side
// on 1. As edge is flat, a triangle takes it from a single vertex, so its corners should agree in
// vertexExtra.
constexpr const char* VertexShader = R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 vertexUv;
layout(location = 2) in vec4 vertexColor;
layout(location = 3) in vec2 vertexExtra;
layout(location = 4) in vec2 vertexPart;
uniform vec4 view;
uniform highp float pixelsPerUnit;
out vec2 uv;
out vec4 color;
out vec2 part;
flat out vec2 edge;

void main()
{
    uv = vertexUv;
    color = vertexColor;
    part = vertexPart;
    edge = vec2(vertexExtra.x, max(vertexExtra.y * 256.0 * pixelsPerUnit, 1.0));
    gl_Position = vec4((place - view.xy) * view.zw - 1.0, 0.0, 1.0);
}
)";

// graphicSize() inverts how much part changes from one pixel to the next: a change of 0.01 at 2
// pixels per unit gives 1 / (0.01 * 2) = 50 units. Taking the length of both derivatives keeps
// this right for turned graphics, and the lower limit avoids a division by 0 where part is
// constant.
constexpr const char* FragmentHead = R"(#version 300 es
precision highp float;
in vec2 uv;
in vec4 color;
in vec2 part;
flat in vec2 edge;
uniform sampler2D picture;
uniform vec2 pictureSize;
uniform highp float pixelsPerUnit;
out vec4 result;

vec2 graphicSize()
{
    vec2 across = vec2(dFdx(part.x), dFdy(part.x));
    vec2 up = vec2(dFdx(part.y), dFdy(part.y));
    return 1.0 / (max(vec2(length(across), length(up)), 0.00001) * pixelsPerUnit);
}
)";

// Has the same signature as the variant for letters, so one shade() works with either.
constexpr const char* PixelOfPicture = R"(
vec4 pixel(vec2 at)
{
    return texture(picture, at);
}
)";

// Letters are kept as the distance to their edge: 0.5 on it, more inside. The vertex says where to cut, and how steeply
// for the edge to be one pixel wide at every size.
constexpr const char* PixelOfText = R"(
vec4 pixel(vec2 at)
{
    return vec4(clamp((texture(picture, at).r - edge.x) * edge.y + 0.5, 0.0, 1.0));
}
)";

constexpr const char* FragmentEnd = R"(
void main()
{
    result = shade();
}
)";

GLuint Compile(GLenum kind, const std::string& text, std::string_view name)
{
    GLuint shader = glCreateShader(kind);
    const char* source = text.c_str();
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint isFine = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isFine);
    if (!isFine) {
        char message[1024] = {};
        glGetShaderInfoLog(shader, sizeof message, nullptr, message);
        glDeleteShader(shader);
        throw std::runtime_error("The shader " + std::string(name) + " does not compile: " + message);
    }
    return shader;
}

} // namespace

ShaderProgram::ShaderProgram(std::string_view shader, bool isForText)
{
    const ShaderText* found = ShaderText::Find(shader);
    if (!found)
        LogOnce(LogLevel::Error, "There is no shader " + std::string(shader) + "; the plain one is used.");
    auto fragment = [&](const ShaderText* used) {
        return std::string(FragmentHead) + (isForText ? PixelOfText : PixelOfPicture) + used->text + FragmentEnd;
    };
    // Sprite has to be registered: it stands in for an unknown name and for a shader that does not
    // compile.
    const ShaderText* plain = ShaderText::Find("Sprite");
    try {
        Link(shader, fragment(found ? found : plain));
    } catch (const std::exception& error) {
        // When Sprite itself was asked for, there is nothing left to fall back on.
        if (found == plain)
            throw;
        LogOnce(LogLevel::Error, error.what());
        Link(shader, fragment(plain));
    }
    FindUniforms();
}

void ShaderProgram::Link(std::string_view name, const std::string& fragment)
{
    // The fragment goes first: if it does not compile, this throws before the vertex shader and
    // the program are made, and the constructor can link again.
    GLuint pixels = Compile(GL_FRAGMENT_SHADER, fragment, name);
    GLuint vertices = Compile(GL_VERTEX_SHADER, VertexShader, name);
    program = glCreateProgram();
    glAttachShader(program, vertices);
    glAttachShader(program, pixels);
    glLinkProgram(program);
    glDeleteShader(vertices);
    glDeleteShader(pixels);
}

void ShaderProgram::FindUniforms()
{
    view = glGetUniformLocation(program, "view");
    pixelsPerUnit = glGetUniformLocation(program, "pixelsPerUnit");
    pictureSize = glGetUniformLocation(program, "pictureSize");
    // glUniform1i below needs the program in use. The units it sets stay with the program, so once
    // is enough.
    glUseProgram(program);
    GLint count = 0;
    glGetProgramiv(program, GL_ACTIVE_UNIFORMS, &count);
    int textures = 0;
    for (GLint i = 0; i < count; ++i) {
        char name[128];
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(program, static_cast<GLuint>(i), sizeof name, nullptr, &size, &type, name);
        if (name[0] != '_')
            continue;
        const bool isTexture = type == GL_SAMPLER_2D;
        // Unit 0 is left to the picture, whose sampler keeps its initial value 0; the first
        // texture of the shader's own gets 1, the next 2.
        own.push_back({name, glGetUniformLocation(program, name), isTexture ? ++textures : -1});
        if (isTexture)
            glUniform1i(own.back().place, own.back().unit);
    }
}

void ShaderProgram::Use(const Rect& seen, bool isUpsideDown, float pixels)
{
    glUseProgram(program);
    // Upside down, the origin is the top and the factor negative: the top lands on -1 and the
    // bottom on 1.
    if (isUpsideDown)
        glUniform4f(view, seen.x, seen.Top(), 2 / seen.width, -2 / seen.height);
    else
        glUniform4f(view, seen.x, seen.y, 2 / seen.width, 2 / seen.height);
    glUniform1f(pixelsPerUnit, pixels);
}

void ShaderProgram::SetPicture(const Texture& picture) const
{
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, picture.Name());
    glUniform2f(pictureSize, static_cast<float>(picture.Width()), static_cast<float>(picture.Height()));
}

// Without a material its numbers are all 0 and its textures white. Another unit than 0 may stay
// active afterwards, so SetPicture has to select its own.
void ShaderProgram::SetMaterial(const Material* material, const Texture& white) const
{
    for (const Uniform& uniform : own)
        if (uniform.unit < 0) {
            const Color value = material ? material->GetColor(uniform.name) : Color{0, 0, 0, 0};
            glUniform4f(uniform.place, value.r, value.g, value.b, value.a);
        } else {
            const Texture* texture = material ? material->GetTexture(uniform.name) : nullptr;
            glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(uniform.unit));
            glBindTexture(GL_TEXTURE_2D, (texture ? *texture : white).Name());
        }
}
