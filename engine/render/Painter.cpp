/*
 * Turns graphics or a single picture into batches, puts their vertices and indices into one pair
 * of buffers and draws batch by batch. Whatever is painted takes the same path: fill the batcher,
 * Upload, then DrawBatches on the surface that Begin has bound. The batcher and the buffers are
 * shared, so the steps of two paintings must not be mixed. The constructor leaves the vertex array
 * and both buffers bound, and the later steps rely on that. Shader programs are kept once they are
 * made.
 */
#include "engine/render/Painter.h"

#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"
#include "engine/render/ShaderText.h"

#include <GLES3/gl3.h>

Painter::Painter() : white(Picture{1, 1, 4, {255, 255, 255, 255}})
{
    MakeBuffers();
    picturePrograms.emplace("Sprite", std::make_unique<ShaderProgram>("Sprite", false)); // every picture needs them
    textPrograms.emplace("Sprite", std::make_unique<ShaderProgram>("Sprite", true));
    glGenFramebuffers(1, &framebuffer);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA); // colours are premultiplied
}

bool Painter::IsLost() const
{
    // The white texture answers for the rest: when the device no longer knows its name, the
    // context went and took the other objects with it.
    return !glIsTexture(white.Name());
}

void Painter::MakeBuffers()
{
    GLuint layout = 0;
    GLuint buffers[2] = {};
    glGenVertexArrays(1, &layout);
    glBindVertexArray(layout);
    glGenBuffers(2, buffers);
    // The vertex array remembers the index buffer, but the binding of the vertex buffer belongs to
    // the context. The attributes below take the buffer bound now, and Upload fills whichever is
    // bound then.
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    auto attribute = [](GLuint index, int count, GLenum type, size_t offset) {
        glEnableVertexAttribArray(index);
        // The fourth argument asks for normalizing: bytes and shorts reach the shader as 0 to 1,
        // so a colour byte of 255 becomes 1, while floats pass unchanged.
        glVertexAttribPointer(index, count, type, type != GL_FLOAT, sizeof(DrawnVertex),
                              reinterpret_cast<const void*>(offset));
    };
    attribute(0, 2, GL_FLOAT, offsetof(DrawnVertex, position));
    attribute(1, 2, GL_FLOAT, offsetof(DrawnVertex, uv));
    attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(DrawnVertex, color));
    attribute(3, 2, GL_UNSIGNED_SHORT, offsetof(DrawnVertex, extra));
    attribute(4, 2, GL_UNSIGNED_SHORT, offsetof(DrawnVertex, part));
}

Painter::Surface Painter::Begin(const Texture* target) const
{
    Surface surface = screen;
    if (target)
        surface = {framebuffer, target->Width(), target->Height()};
    // One framebuffer serves the different target textures. It must be bound before the texture is
    // attached, because attaching works on the bound one.
    glBindFramebuffer(GL_FRAMEBUFFER, surface.framebuffer);
    if (target)
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target->Name(), 0);
    glViewport(0, 0, surface.width, surface.height);
    return surface;
}

void Painter::Clear(Color color)
{
    // The clear colour has to be premultiplied like the rest: red with alpha 0.5 is cleared as
    // 0.5, 0, 0, 0.5.
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Painter::PaintView(Camera& camera, const Texture* target)
{
    GatherBatches(camera);
    Upload();
    const Surface surface = Begin(target);
    // A texture is cleared even with a transparent background, so nothing of its former picture
    // remains. On the screen such a background leaves what earlier cameras drew.
    if (target || camera.Background().a > 0)
        Clear(camera.Background());
    DrawBatches(camera.View(), surface);
}

void Painter::PaintPicture(const Texture& picture, const Material* material, const Texture* target, bool isOver)
{
    const Surface surface = Begin(target);
    if (!isOver)
        Clear({0, 0, 0, 0});
    PaintWhole({0, 0, 1, 1}, picture, material, surface);
}

void Painter::PaintWhole(const Rect& place, const Texture& picture, const Material* material, const Surface& surface)
{
    // One unit square is the view, the bounds and the texture coordinates, so a place of {0, 0, 1,
    // 1} fills the surface and an empty one shows nothing.
    const Rect all{0, 0, 1, 1};
    whole.Clear();
    whole.Use(&picture);
    whole.AddQuad(place, all, 0xffffffff);
    batcher.Begin(all);
    batcher.Add(whole, all, Matrix(), Color(), material, nullptr);
    Upload();
    DrawBatches(all, surface);
}

bool Painter::TryShader()
{
    const std::vector<std::string_view> names = ShaderText::Names();
    if (triedShaders == names.size())
        return false;
    // The counter moves on with each call: with three shaders, three calls return true and the
    // fourth false. A new Painter starts again from the first.
    const Material material{std::string(names[triedShaders++])};
    PaintWhole({}, white, &material, Begin(nullptr));
    return true;
}

void Painter::GatherBatches(const Camera& camera)
{
    DrawList& list = DrawList::Current();
    // Has to come before AlphaOf and ClipOf are asked in the loop.
    list.UpdateAlphasAndClips();
    batcher.Begin(camera.View());
    for (const DrawList::Entry& entry : list.Entries()) {
        Graphic* graphic = entry.graphic.Get();
        if (!graphic || !camera.Sees(entry.layer))
            continue;
        const float alpha = list.AlphaOf(entry);
        // Tested before CurrentMesh, so an invisible graphic is not asked for its mesh.
        if (alpha <= 0 || graphic->Alpha() <= 0)
            continue;
        const Mesh& mesh = graphic->CurrentMesh();
        // The alpha of the list is multiplied in either way: a colour with alpha 0.5 in a group at
        // 0.5 is drawn at 0.25.
        const Color color = mesh.hasOwnColors ? Color() : graphic->GetColor();
        batcher.Add(mesh, graphic->MeshBounds(), graphic->ToWorld(), color.WithAlpha(color.a * alpha),
                    graphic->GetMaterial().get(), list.ClipOf(entry));
    }
}

void Painter::Upload()
{
    vertices.clear();
    indices.clear();
    for (int i = 0; i < batcher.BatchCount(); ++i) {
        const Batcher::Batch& batch = batcher.BatchAt(i);
        // The indices of a batch count from its own first vertex, so they are moved by the
        // vertices before it: after a batch of four, 0, 1, 2 become 4, 5, 6. The sums have 32 bits
        // because several batches together may pass 65535.
        const auto first = static_cast<uint32_t>(vertices.size());
        vertices.insert(vertices.end(), batch.vertices.begin(), batch.vertices.end());
        for (uint32_t index : batch.indices)
            indices.push_back(first + index);
    }
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size() * sizeof(DrawnVertex)), vertices.data(),
                 GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint32_t)), indices.data(),
                 GL_STREAM_DRAW);
}

void Painter::DrawBatches(const Rect& view, const Surface& surface)
{
    // Pixels for one canvas unit: a surface 1920 high that shows 960 canvas units gives 2.
    const float pixelsPerUnit = static_cast<float>(surface.height) / (view.height * Camera::UnitsPerWorldUnit);
    size_t first = 0;
    for (int i = 0; i < batcher.BatchCount(); ++i) {
        const Batcher::Batch& batch = batcher.BatchAt(i);
        ShaderProgram& program = ProgramFor(batch);
        program.Use(view, surface.IsTexture(), pixelsPerUnit);
        program.SetMaterial(batch.material, white);
        // Without a texture the single white pixel stands in, so plain colours need no shader of
        // their own.
        program.SetPicture(batch.texture ? *batch.texture : white);
        batch.isOpaque ? glDisable(GL_BLEND) : glEnable(GL_BLEND);
        // With an index buffer bound, the last argument is an offset in bytes: after a batch of 6
        // indices the next starts at 24.
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.indices.size()), GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(first * sizeof(uint32_t)));
        first += batch.indices.size();
        ++drawCalls;
    }
    triangles += static_cast<int>(indices.size() / 3);
}

ShaderProgram& Painter::ProgramFor(const Batcher::Batch& batch)
{
    const std::string_view shader = batch.material ? std::string_view(batch.material->Shader()) : "Sprite";
    // A texture with one channel marks text, which has its own variant of each shader. The same
    // name may therefore stand in both maps.
    const bool isForText = batch.texture && batch.texture->Channels() == 1;
    auto& programs = isForText ? textPrograms : picturePrograms;
    auto found = programs.find(shader);
    if (found == programs.end())
        found = programs.emplace(shader, std::make_unique<ShaderProgram>(shader, isForText)).first;
    return *found->second;
}
