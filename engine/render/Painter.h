#pragma once

#include "engine/render/Batcher.h"
#include "engine/render/ShaderProgram.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

class Camera;

// Hands the batches of a view to OpenGL ES: one buffer of vertices, and one call for each batch.
class Painter {
public:
    Painter();           // needs a current context
    bool IsLost() const; // with all that the device held

    // Onto a texture, or onto the screen when that is null.
    void PaintView(Camera& camera, const Texture* target);
    void PaintPicture(const Texture& picture, const Material* material, const Texture* target, bool isOver);
    bool TryShader(); // the next one, on nothing; false when all were tried

    void SetScreen(int width, int height) { screen = {0, width, height}; }
    int DrawCalls() const { return drawCalls; }
    int Triangles() const { return triangles; }
    void ResetCounts() { drawCalls = triangles = 0; }

private:
    struct Surface {
        unsigned framebuffer = 0; // of the graphics device; 0 is the screen
        int width = 1080;
        int height = 1920;

        // The first row of a texture is its upper one, as in those from files, so it is painted upside down.
        bool IsTexture() const { return framebuffer != 0; }
    };

    void MakeBuffers();
    Surface Begin(const Texture* target) const;
    static void Clear(Color color);
    void GatherBatches(const Camera& camera);
    void PaintWhole(const Rect& place, const Texture& picture, const Material* material, const Surface& surface);
    void Upload();
    void DrawBatches(const Rect& view, const Surface& surface);
    ShaderProgram& ProgramFor(const Batcher::Batch& batch);

    std::map<std::string, std::unique_ptr<ShaderProgram>, std::less<>> picturePrograms;
    std::map<std::string, std::unique_ptr<ShaderProgram>, std::less<>> textPrograms;
    const Texture white;
    Surface screen;
    unsigned framebuffer = 0; // for textures that are painted on
    Batcher batcher;
    Mesh whole; // one picture over all of a surface
    std::vector<DrawnVertex> vertices;
    std::vector<uint32_t> indices;
    size_t triedShaders = 0;
    int drawCalls = 0;
    int triangles = 0;
};
