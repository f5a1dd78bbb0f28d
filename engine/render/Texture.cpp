#include "engine/render/Texture.h"

#include "engine/render/Renderer.h"

#include <GLES3/gl3.h>
#include <algorithm>

namespace {

std::vector<Texture*> living;

GLenum FormatOf(int channels)
{
    return channels == 1 ? GL_RED : GL_RGBA;
}

} // namespace

Texture::Texture(const Picture& picture, bool repeats)
    : width(picture.width), height(picture.height), channels(picture.channels), repeats(repeats)
{
    living.push_back(this);
    Create(picture.pixels.data());
}

Texture::Texture(int width, int height, int channels) : width(width), height(height), channels(channels)
{
    living.push_back(this);
    Create(nullptr);
}

Texture::~Texture()
{
    std::erase(living, this);
    if (Renderer::Exists())
        glDeleteTextures(1, &name);
}

void Texture::Create(const uint8_t* pixels)
{
    if (!Renderer::Exists())
        return;
    glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D, name);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexImage2D(GL_TEXTURE_2D, 0, channels == 1 ? GL_R8 : GL_RGBA8, width, height, 0, FormatOf(channels),
                 GL_UNSIGNED_BYTE, pixels);
    GLint wrap = repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
}

void Texture::Update(int x, int y, const Picture& part)
{
    if (!name)
        return;
    glBindTexture(GL_TEXTURE_2D, name);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.width, part.height, FormatOf(channels), GL_UNSIGNED_BYTE,
                    part.pixels.data());
}

void Renderer::RestoreTextures()
{
    for (Texture* texture : living) {
        Picture picture = texture->source ? texture->source() : Picture();
        texture->Create(picture.pixels.empty() ? nullptr : picture.pixels.data());
    }
}
