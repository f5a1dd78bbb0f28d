/*
 * Keeps the numbers of a material in one map of colours: a float sits in the red channel, a Vec2
 * in red and green, so the float and Vec2 setters end in the Color one. That one notes a change of
 * the scene only when the value differs, whereas a texture is noted with each call. The tweens go
 * through the same getters and setters, so a step that alters a value is noted as well.
 */
#include "engine/render/Material.h"

#include "engine/render/ShaderText.h"
#include "engine/render/Texture.h"
#include "engine/scene/Scene.h"

Material::Material(std::string name) : shader(std::move(name))
{
    // A shader name that ShaderText does not know leaves the map empty, and its values read as
    // zero until they are set.
    if (const ShaderText* known = ShaderText::Find(shader))
        for (const auto& [value, usual] : known->values)
            values.emplace(value, usual);
}

float Material::Float(std::string_view name) const
{
    return GetColor(name).r;
}

Color Material::GetColor(std::string_view name) const
{
    auto found = values.find(name);
    return found == values.end() ? Color{0, 0, 0, 0} : found->second;
}

const Texture* Material::GetTexture(std::string_view name) const
{
    auto found = textures.find(name);
    return found == textures.end() ? nullptr : found->second.get();
}

Material& Material::Set(std::string_view name, float value)
{
    return Set(name, Color{value, 0, 0, 0});
}

Material& Material::Set(std::string_view name, Vec2 value)
{
    return Set(name, Color{value.x, value.y, 0, 0});
}

Material& Material::Set(std::string_view name, Color value)
{
    auto found = values.find(name);
    // A new entry starts as what GetColor gives for a missing name, so setting zero on a missing
    // name adds it but notes no change.
    if (found == values.end())
        found = values.emplace(name, Color{0, 0, 0, 0}).first;
    if (found->second != value) {
        found->second = value;
        Scene::NoteChange();
    }
    return *this;
}

Material& Material::Set(std::string_view name, std::shared_ptr<const Texture> texture)
{
    textures.insert_or_assign(std::string(name), std::move(texture));
    Scene::NoteChange();
    return *this;
}

Tween Material::FloatTo(std::string_view name, float value, float seconds, const Object* owner)
{
    // The two functions share ownership, so the material outlives its other users while the tween
    // holds them. This needs a material that a shared_ptr owns, as Create makes it;
    // shared_from_this throws for one on the stack. The name is copied because the view may be
    // gone when the tween runs.
    std::shared_ptr<Material> self = shared_from_this();
    std::string key(name);
    return TweenValue(
        owner, [=] { return self->Float(key); }, [=](float now) { self->Set(key, now); }, value, seconds);
}

Tween Material::ColorTo(std::string_view name, Color value, float seconds, const Object* owner)
{
    std::shared_ptr<Material> self = shared_from_this();
    std::string key(name);
    return TweenValue(
        owner, [=] { return self->GetColor(key); }, [=](Color now) { self->Set(key, now); }, value, seconds);
}
