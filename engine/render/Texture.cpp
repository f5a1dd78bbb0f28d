#include "engine/render/Texture.h"

#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"

#include <GLES3/gl3.h>
#include <algorithm>

namespace {

std::vector<Texture*>& Living()
{
    static auto* living = new std::vector<Texture*>; // outlives whatever static keeps a texture
    return *living;
}

GLenum FormatOf(int channels)
{
    return channels == 1 ? GL_RED : GL_RGBA;
}

bool CoversAll(const Picture& picture)
{
    if (picture.channels != 4 || picture.pixels.empty())
        return false;
    for (size_t i = 3; i < picture.pixels.size(); i += 4)
        if (picture.pixels[i] != 255)
            return false;
    return true;
}

} // namespace

Texture::Texture(const Picture& picture, bool repeats)
    : width(picture.width), height(picture.height), channels(picture.channels), repeats(repeats)
{
    Living().push_back(this);
    Make(picture);
}

Texture::Texture(int width, int height, int channels) : width(width), height(height), channels(channels)
{
    Living().push_back(this);
    Make({});
}

Texture::~Texture()
{
    std::erase(Living(), this);
    if (name)
        glDeleteTextures(1, &name);
}

void Texture::Make(const Picture& picture)
{
    const size_t size = static_cast<size_t>(width) * static_cast<size_t>(height) * static_cast<size_t>(channels);
    const bool isWhole = picture.pixels.size() == size;
    isOpaque = isWhole && CoversAll(picture);
    if (!Renderer::Exists())
        return;
    const std::vector<uint8_t> empty(isWhole ? 0 : size);
    glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D, name);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexImage2D(GL_TEXTURE_2D, 0, channels == 1 ? GL_R8 : GL_RGBA8, width, height, 0, FormatOf(channels),
                 GL_UNSIGNED_BYTE, isWhole ? picture.pixels.data() : empty.data());
    GLint wrap = repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
}

void Texture::Update(int x, int y, const Picture& part)
{
    isOpaque = false;
    if (!name)
        return;
    glBindTexture(GL_TEXTURE_2D, name);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.width, part.height, FormatOf(channels), GL_UNSIGNED_BYTE,
                    part.pixels.data());
    Scene::NoteChange();
}

void Texture::MakeAll()
{
    for (Texture* texture : Living())
        texture->Make(texture->source ? texture->source() : Picture());
}

void Texture::ForgetAll()
{
    for (Texture* texture : Living())
        texture->name = 0;
}
