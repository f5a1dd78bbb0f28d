/*
 * Makes textures in the graphics device, fills them at once or some rows at a time, and restores
 * them after the device was lost. Every texture enters itself in a shared list when it is made and
 * leaves it when it is destroyed. After a loss ForgetAll has to run before MakeAll, which only
 * makes textures whose name is 0. Without a renderer the name stays 0 and the calls to the device
 * are left out.
 */
#include "engine/render/Texture.h"

#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"

#include <GLES3/gl3.h>
#include <algorithm>
#include <span>
#include <utility>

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

bool CoversAll(std::span<const uint8_t> pixels, int channels)
{
    if (channels != 4 || pixels.empty())
        return false;
    for (size_t i = 3; i < pixels.size(); i += 4)
        if (pixels[i] != 255)
            return false;
    return true;
}

// The texture that was just made. Some rows at a time: memory for all of them would take longer than the copying.
void Empty(int width, int height, int channels)
{
    // 1000 rows take 32 steps, the last one from row 992 with 8 rows.
    constexpr int Rows = 32;
    const std::vector<uint8_t> nothing(static_cast<size_t>(Rows) * static_cast<size_t>(width * channels));
    for (int row = 0; row < height; row += Rows)
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, row, width, std::min(Rows, height - row), FormatOf(channels),
                        GL_UNSIGNED_BYTE, nothing.data());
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

Texture::Texture(const Picture& picture, Gradually)
    : width(picture.width), height(picture.height), channels(picture.channels)
{
    Living().push_back(this);
    // Without pixels the name stays 0, and MakeAll can make the texture later from its source.
    if (!picture.pixels.empty())
        Allocate(nullptr);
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
    // A picture whose pixels do not fit the size counts as having none, so the device never reads
    // past their end.
    const bool isWhole = picture.pixels.size() == size;
    isOpaque = isWhole && CoversAll(picture.pixels, channels);
    Allocate(isWhole ? picture.pixels.data() : nullptr);
    if (name && !isWhole)
        Empty(width, height, channels);
}

void Texture::Allocate(const uint8_t* pixels)
{
    if (!Renderer::Exists())
        return;
    glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D, name);
    // Rows lie close together here. With the default of 4, a row of 5 bytes would be read as 8.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexImage2D(GL_TEXTURE_2D, 0, channels == 1 ? GL_R8 : GL_RGBA8, width, height, 0, FormatOf(channels),
                 GL_UNSIGNED_BYTE, pixels);
    GLint wrap = repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    // The default filter wants mipmaps, and without them the texture would be incomplete.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
}

void Texture::Update(int x, int y, const Picture& part)
{
    // The new part may let something through, and it is not checked.
    isOpaque = false;
    if (!name)
        return;
    glBindTexture(GL_TEXTURE_2D, name);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.width, part.height, FormatOf(channels), GL_UNSIGNED_BYTE,
                    part.pixels.data());
    Scene::NoteChange();
}

// The picture is the whole one at every call, not just the next rows. With 60 of 100 rows known, a
// count of 50 adds the last 40 and answers false.
bool Texture::AddRows(const Picture& picture, int count)
{
    if (picture.pixels.empty())
        return false; // unseen: they come when a picture is wanted
    const size_t row = static_cast<size_t>(width) * static_cast<size_t>(channels);
    const int first = std::exchange(knownRows, std::min(knownRows + count, height));
    const std::span<const uint8_t> rows(picture.pixels.data() + static_cast<size_t>(first) * row,
                                        static_cast<size_t>(knownRows - first) * row);
    // Starts afresh with row 0; after that, one batch that is not opaque settles it for all later
    // ones.
    isOpaque = (isOpaque || first == 0) && CoversAll(rows, channels);
    if (name) {
        glBindTexture(GL_TEXTURE_2D, name);
        glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, first, width, knownRows - first, FormatOf(channels), GL_UNSIGNED_BYTE,
                        rows.data());
    }
    return knownRows < height;
}

void Texture::MakeAll()
{
    for (Texture* texture : Living())
        if (!texture->name)
            texture->Make(texture->source ? texture->source() : Picture());
}

void Texture::ForgetAll()
{
    // Not deleted, as the names went with the device. A name kept here could later delete another
    // texture in the new one.
    for (Texture* texture : Living())
        texture->name = 0;
}
