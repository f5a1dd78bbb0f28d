#pragma once

#include "engine/core/Geometry.h"
#include "engine/tween/Tween.h"

#include <map>
#include <memory>
#include <string>
#include <string_view>

class Texture;

// How a graphic is coloured: the name of a shader and its numbers, colours and textures. Graphics that share a
// material are drawn together, so take a Copy only for one that is to change by itself. Works on pictures and texts.
//
//     "Grey"      _Amount
//     "Shine"     _Progress, _Width, _Color          a band of light crosses it
//     "Dissolve"  _Amount, _Width, _Softness, _Color
//     "Hole"      _Center, _Size, _Softness
//     "Reveal"    _Center, _Progress                 a growing circle
//     "Outline"   _Color, _Size                      round whatever shape it has, _Size canvas units wide
//     "Glow"      _Color, _Size                      the same, soft
//     "Add"                                          as light on what is behind
//     "Bar"       _StarAmount, _GlowBarAmount, _ImageFlash
//
// More shaders are a file each: see ShaderText.
class Material : public std::enable_shared_from_this<Material> {
public:
    explicit Material(std::string shader); // with the values the shader suggests
    static std::shared_ptr<Material> Create(std::string shader)
    {
        return std::make_shared<Material>(std::move(shader));
    }
    std::shared_ptr<Material> Copy() const { return std::make_shared<Material>(*this); }

    const std::string& Shader() const { return shader; }
    float Float(std::string_view name) const;
    Color GetColor(std::string_view name) const;
    const Texture* GetTexture(std::string_view name) const; // null when none was set
    Material& Set(std::string_view name, float value);
    Material& Set(std::string_view name, Vec2 value);
    Material& Set(std::string_view name, Color value);
    Material& Set(std::string_view name, std::shared_ptr<const Texture> texture);
    Tween FloatTo(std::string_view name, float value, float seconds, const Object* owner);
    Tween ColorTo(std::string_view name, Color value, float seconds, const Object* owner);

private:
    std::string shader;
    std::map<std::string, Color, std::less<>> values;
    std::map<std::string, std::shared_ptr<const Texture>, std::less<>> textures;
};
