#pragma once

#include "engine/core/Geometry.h"
#include "engine/render/Material.h"
#include "engine/render/Texture.h"

#include <string>
#include <string_view>
#include <vector>

// A named shader as the graphics device knows it, with the part that all of them share: where a vertex comes to lie,
// and how a pixel is read from a picture or from letters.
class ShaderProgram {
public:
    ShaderProgram(std::string_view shader, bool isForText); // an unknown one is logged and looks plain

    // The view is what the target shows; its upper edge comes out at the bottom where a texture is drawn into.
    void Use(const Rect& view, bool isUpsideDown, float pixelsPerUnit);
    void SetPicture(const Texture& picture) const;
    void SetMaterial(const Material* material, const Texture& white) const; // white: for textures it has not set

private:
    struct Uniform {
        std::string name;
        int place;
        int unit; // of a texture; -1: numbers
    };

    void Link(std::string_view name, const std::string& fragment);
    void FindUniforms();

    unsigned program = 0;
    int view = -1;
    int pixelsPerUnit = -1;
    int pictureSize = -1;
    std::vector<Uniform> own; // the shader's
};
