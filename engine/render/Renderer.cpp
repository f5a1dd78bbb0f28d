#include "engine/render/Renderer.h"

#include "engine/core/Log.h"
#include "engine/render/Batcher.h"
#include "engine/render/Camera.h"
#include "engine/render/CameraEffect.h"
#include "engine/render/DrawList.h"
#include "engine/render/Shaders.h"
#include "engine/scene/Scene.h"

#include <GLES3/gl3.h>
#include <chrono>
#include <map>
#include <stdexcept>

namespace {

constexpr const char* VertexShader = R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 vertexUv;
layout(location = 2) in vec4 vertexColor;
layout(location = 3) in vec2 vertexExtra;
uniform vec4 view;
uniform float pixelsPerUnit;
out vec2 uv;
out vec4 color;
out vec2 extra;
void main() {
    uv = vertexUv;
    color = vertexColor;
    extra = vec2(vertexExtra.x, max(vertexExtra.y * 256.0 * pixelsPerUnit, 1.0));
    gl_Position = vec4((place - view.xy) * view.zw - 1.0, 0.0, 1.0);
}
)";

constexpr const char* FragmentHead = R"(#version 300 es
precision highp float;
in vec2 uv;
in vec4 color;
in vec2 extra;
uniform sampler2D picture;
uniform vec2 pictureSize;
out vec4 result;
)";

GLuint Compile(GLenum kind, const std::string& text, const std::string& name)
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
        throw std::runtime_error("The shader " + name + " does not compile: " + message);
    }
    return shader;
}

struct Program {
    GLuint name = 0;
    GLint view = -1;
    GLint pictureSize = -1;
    GLint pixelsPerUnit = -1;
    std::map<std::string, GLint, std::less<>> uniforms;

    explicit Program(const std::string& shader)
    {
        const char* body = FindShader(shader);
        if (!body) {
            LogOnce(LogLevel::Error, "There is no shader " + shader + "; the plain one is used.");
            body = FindShader("Sprite");
        }
        GLuint vertex = Compile(GL_VERTEX_SHADER, VertexShader, shader);
        GLuint fragment = Compile(GL_FRAGMENT_SHADER,
                                  FragmentHead + std::string(body) + "\nvoid main() { result = shade(); }\n", shader);
        name = glCreateProgram();
        glAttachShader(name, vertex);
        glAttachShader(name, fragment);
        glLinkProgram(name);
        glDeleteShader(vertex);
        glDeleteShader(fragment);
        view = glGetUniformLocation(name, "view");
        pictureSize = glGetUniformLocation(name, "pictureSize");
        pixelsPerUnit = glGetUniformLocation(name, "pixelsPerUnit");
    }

    GLint Uniform(const std::string& uniform)
    {
        auto found = uniforms.find(uniform);
        if (found == uniforms.end())
            found = uniforms.emplace(uniform, glGetUniformLocation(name, uniform.c_str())).first;
        return found->second;
    }
};

// What a frame is drawn into: the screen, or a texture.
struct Surface {
    GLuint framebuffer = 0;
    int width = 0;
    int height = 0;
};

} // namespace

struct Renderer::Device : RenderTarget {
    Vec2 screen{1080, 1920};
    std::map<std::string, std::unique_ptr<Program>, std::less<>> programs;
    std::unique_ptr<Texture> white;
    GLuint vertexArray = 0;
    GLuint vertexBuffer = 0;
    GLuint indexBuffer = 0;
    GLuint framebuffer = 0; // for textures that are drawn into
    Batcher batcher;
    std::vector<uint32_t> indices;
    RenderStatistics statistics;
    unsigned drawnChanges = 0;

    Surface effectTarget;
    std::map<std::pair<int, int>, std::vector<std::shared_ptr<Texture>>> temporaries;
    std::vector<std::shared_ptr<Texture>> lent;

    void Begin()
    {
        glGenVertexArrays(1, &vertexArray);
        glBindVertexArray(vertexArray);
        glGenBuffers(1, &vertexBuffer);
        glGenBuffers(1, &indexBuffer);
        glGenFramebuffers(1, &framebuffer);
        glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
        auto attribute = [](GLuint index, int count, GLenum type, GLboolean isNormalized, size_t offset) {
            glEnableVertexAttribArray(index);
            glVertexAttribPointer(index, count, type, isNormalized, sizeof(Vertex),
                                  reinterpret_cast<const void*>(offset));
        };
        attribute(0, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, position));
        attribute(1, 2, GL_FLOAT, GL_FALSE, offsetof(Vertex, uv));
        attribute(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Vertex, color));
        attribute(3, 2, GL_UNSIGNED_SHORT, GL_TRUE, offsetof(Vertex, extra));
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        programs.clear();
    }

    Program& ProgramFor(std::string_view shader)
    {
        auto found = programs.find(shader);
        if (found == programs.end())
            found = programs.emplace(shader, std::make_unique<Program>(std::string(shader))).first;
        return *found->second;
    }

    void Use(const Surface& surface)
    {
        glBindFramebuffer(GL_FRAMEBUFFER, surface.framebuffer);
        glViewport(0, 0, surface.width, surface.height);
    }

    Surface SurfaceOf(const Texture& texture)
    {
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture.Name(), 0);
        return {framebuffer, texture.Width(), texture.Height()};
    }

    void Prepare(const Texture* texture, const Material* material, const Rect& view, const Surface& surface,
                 float turned)
    {
        std::string_view shader = material                              ? std::string_view(material->Shader())
                                  : texture && texture->Channels() == 1 ? "Text"
                                                                        : "Sprite";
        Program& program = ProgramFor(shader);
        glUseProgram(program.name);
        glUniform4f(program.view, view.x, turned > 0 ? view.y : view.Top(), 2 / view.width, turned * 2 / view.height);
        glUniform1f(program.pixelsPerUnit,
                    static_cast<float>(surface.height) / (view.height * Camera::UnitsPerWorldUnit));
        const Texture& bound = texture ? *texture : *white;
        glActiveTexture(GL_TEXTURE0);
        glBindTexture(GL_TEXTURE_2D, bound.Name());
        glUniform2f(program.pictureSize, static_cast<float>(bound.Width()), static_cast<float>(bound.Height()));
        if (material)
            material->ForEachValue([&](const std::string& name, Color value) {
                glUniform4f(program.Uniform(name), value.r, value.g, value.b, value.a);
            });
    }

    // Textures are drawn into upside down, so that their first row is the top one, as in those from files.
    void DrawView(Camera& camera, const Surface& surface, float turned)
    {
        auto start = std::chrono::steady_clock::now();
        const Rect view = camera.View();
        DrawList& list = DrawList::Current();
        list.UpdateAlphasAndClips();
        batcher.Begin(view);
        for (const DrawList::Entry& entry : list.Entries()) {
            Graphic* graphic = entry.graphic.Get();
            if (!graphic || !(camera.layers >> entry.layer & 1))
                continue;
            float alpha = list.AlphaOf(entry) * graphic->Alpha();
            if (alpha <= 0)
                continue;
            const Mesh& mesh = graphic->CurrentMesh();
            Color tint =
                mesh.hasOwnColors ? Color().WithAlpha(list.AlphaOf(entry)) : graphic->GetColor().WithAlpha(alpha);
            batcher.Add(mesh, graphic->MeshBounds(), graphic->ToWorld(), tint, graphic->GetMaterial().get(),
                        list.ClipOf(entry));
        }
        Upload();
        Use(surface);
        Color back = camera.background;
        glClearColor(back.r * back.a, back.g * back.a, back.b * back.a, back.a);
        glClear(GL_COLOR_BUFFER_BIT);
        glEnable(GL_BLEND);
        DrawBatches(view, surface, turned);
        statistics.cpuMilliseconds +=
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    }

    void Upload()
    {
        indices.clear();
        for (int i = 0; i < batcher.BatchCount(); ++i) {
            const std::vector<uint32_t>& part = batcher.BatchAt(i).indices;
            indices.insert(indices.end(), part.begin(), part.end());
        }
        const std::vector<Vertex>& vertices = batcher.Vertices();
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size() * sizeof(Vertex)), vertices.data(),
                     GL_STREAM_DRAW);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint32_t)),
                     indices.data(), GL_STREAM_DRAW);
    }

    void DrawBatches(const Rect& view, const Surface& surface, float turned)
    {
        size_t first = 0;
        for (int i = 0; i < batcher.BatchCount(); ++i) {
            const Batcher::Batch& batch = batcher.BatchAt(i);
            Prepare(batch.texture, batch.material, view, surface, turned);
            if (batch.isClipped)
                Clip(batch.clip, view, surface, turned);
            glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.indices.size()), GL_UNSIGNED_INT,
                           reinterpret_cast<const void*>(first * sizeof(uint32_t)));
            if (batch.isClipped)
                glDisable(GL_SCISSOR_TEST);
            first += batch.indices.size();
            ++statistics.drawCalls;
        }
        statistics.triangles += static_cast<int>(indices.size() / 3);
    }

    static void Clip(const Rect& clip, const Rect& view, const Surface& surface, float turned)
    {
        auto width = static_cast<float>(surface.width);
        auto height = static_cast<float>(surface.height);
        float from = turned > 0 ? clip.y - view.y : view.Top() - clip.Top();
        auto x = static_cast<int>(std::round((clip.x - view.x) / view.width * width));
        auto y = static_cast<int>(std::round(from / view.height * height));
        auto right = static_cast<int>(std::round((clip.Right() - view.x) / view.width * width));
        auto top = static_cast<int>(std::round((from + clip.height) / view.height * height));
        glEnable(GL_SCISSOR_TEST);
        glScissor(x, y, std::max(0, right - x), std::max(0, top - y));
    }

    void DrawOnScreen(Camera& camera)
    {
        Surface window{0, static_cast<int>(screen.x), static_cast<int>(screen.y)};
        std::vector<CameraEffect*> effects;
        for (Component* component : camera.Components())
            if (auto* effect = dynamic_cast<CameraEffect*>(component); effect && effect->IsRunning())
                effects.push_back(effect);
        if (effects.empty()) {
            DrawView(camera, window, 1);
            return;
        }
        std::shared_ptr<Texture> picture = Temporary(window.width, window.height);
        DrawView(camera, SurfaceOf(*picture), -1);
        for (CameraEffect* effect : effects) {
            bool isLast = effect == effects.back();
            std::shared_ptr<Texture> next = isLast ? nullptr : Temporary(window.width, window.height);
            effectTarget = isLast ? window : SurfaceOf(*next);
            nextPicture = next;
            Guarded(effect->Path(), [&] { effect->Apply(*picture, *this); });
            picture = next;
        }
        GiveBackTemporaries();
    }

    // --- What camera effects draw with
    std::shared_ptr<Texture> nextPicture;

    int Width() const override { return effectTarget.width; }
    int Height() const override { return effectTarget.height; }

    void Draw(const Texture& picture, const Material* material) override
    {
        if (nextPicture)
            effectTarget = SurfaceOf(*nextPicture);
        Cover(effectTarget, picture, material, nextPicture ? -1.0f : 1.0f);
    }

    void DrawInto(Texture& temporary, const Texture& picture, const Material* material) override
    {
        Cover(SurfaceOf(temporary), picture, material, -1);
    }

    std::shared_ptr<Texture> Temporary(int width, int height) override
    {
        auto& free = temporaries[{width, height}];
        std::shared_ptr<Texture> texture;
        if (free.empty()) {
            texture = std::make_shared<Texture>(width, height, 4);
        } else {
            texture = free.back();
            free.pop_back();
        }
        lent.push_back(texture);
        return texture;
    }

    void GiveBackTemporaries()
    {
        for (std::shared_ptr<Texture>& texture : lent)
            temporaries[{texture->Width(), texture->Height()}].push_back(std::move(texture));
        lent.clear();
        nextPicture = nullptr;
    }

    void Cover(const Surface& surface, const Texture& picture, const Material* material, float turned)
    {
        Use(surface);
        const Rect view{0, 0, 1, 1};
        Mesh mesh;
        mesh.Use(&picture);
        mesh.AddQuad(view, view, 0xffffffff);
        batcher.Begin(view);
        batcher.Add(mesh, view, Matrix(), Color(), material, nullptr);
        Upload();
        glDisable(GL_BLEND);
        if (material && material->Shader() == "Reveal") // lets the other camera's picture through
            glEnable(GL_BLEND);
        DrawBatches(view, surface, turned);
        glEnable(GL_BLEND);
    }
};

Renderer::Renderer() : device(std::make_unique<Device>())
{
    device->Begin();
    device->white = std::make_unique<Texture>(Picture{1, 1, 4, {255, 255, 255, 255}});
}

Renderer::~Renderer()
{
    device->white.reset();
    device->temporaries.clear();
}

Vec2 Renderer::ScreenSize()
{
    return Exists() ? Get().device->screen : Vec2{1080, 1920};
}

void Renderer::Resize(int width, int height)
{
    device->screen = {static_cast<float>(width), static_cast<float>(height)};
    device->temporaries.clear();
    Scene::NoteChange();
}

bool Renderer::DrawFrame()
{
    if (device->drawnChanges == Scene::Changes())
        return false;
    device->statistics = {};
    Camera::Main(); // there is always one
    std::vector<Camera*> cameras;
    for (SceneObject* top : {&Scene::Get().Root(), &Scene::Get().Lasting()})
        for (Camera* camera : top->GetAllBelow<Camera>())
            cameras.push_back(camera);
    std::stable_sort(cameras.begin(), cameras.end(),
                     [](const Camera* a, const Camera* b) { return a->order < b->order; });
    for (Camera* camera : cameras)
        if (camera->Target())
            DrawCamera(*camera, *camera->Target());
    for (Camera* camera : cameras)
        if (!camera->Target())
            device->DrawOnScreen(*camera);
    device->drawnChanges = Scene::Changes();
    return true;
}

void Renderer::DrawCamera(Camera& camera, Texture& target)
{
    device->DrawView(camera, device->SurfaceOf(target), -1);
}

const RenderStatistics& Renderer::Statistics() const
{
    return device->statistics;
}

Picture Renderer::ReadScreen() const
{
    Picture picture{static_cast<int>(device->screen.x), static_cast<int>(device->screen.y), 4, {}};
    size_t row = static_cast<size_t>(picture.width) * 4;
    std::vector<uint8_t> upward(row * static_cast<size_t>(picture.height));
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, upward.data());
    picture.pixels.reserve(upward.size());
    for (int y = picture.height - 1; y >= 0; --y)
        picture.pixels.insert(picture.pixels.end(), upward.begin() + static_cast<long>(row) * y,
                              upward.begin() + static_cast<long>(row) * (y + 1));
    return picture;
}

void Renderer::Invalidate()
{
    device->drawnChanges = 0;
}

void Renderer::Restore()
{
    device->Begin();
    RestoreTextures();
    Invalidate();
}
