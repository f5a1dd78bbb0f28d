/*
 * Works out where the copies of a silhouette go and in which colour: one ring for an outline, four
 * weaker ones inside each other for a glow.
 */
#include "engine/render/Halo.h"

#include "engine/render/ShaderText.h"

#include <cmath>
#include <numbers>

namespace {

constexpr const char* PictureItself = "vec4 shade() { return pixel(uv) * color; }";

} // namespace

SHADER(Outline, PictureItself, {"_Color", {1, 1, 1, 1}}, {"_Size", {6}})
SHADER(Glow, PictureItself, {"_Color", {1, 0.94f, 0.54f, 1}}, {"_Size", {16}})

bool Halo::IsMadeBy(const Material& material)
{
    return material.Shader() == "Outline" || material.Shader() == "Glow";
}

const Material& Halo::Silhouette()
{
    static const Material silhouette("Silhouette");
    return silhouette;
}

void Halo::Fill(const Material& material)
{
    const float size = material.Float("_Size");
    color = material.GetColor("_Color");
    offsets.clear();
    if (material.Shader() == "Outline")
        return AddRing(size, 16);
    color.a *= 0.1f; // many copies add up to a soft edge
    // Size 16 gives radii 4, 8, 12 and 16 with 8, 9, 10 and 11 copies, 38 in all.
    for (int ring = 1; ring <= 4; ++ring)
        AddRing(size * static_cast<float>(ring) / 4, 7 + ring);
}

void Halo::AddRing(float radius, int count)
{
    for (int i = 0; i < count; ++i) {
        // Adding the radius to the angle turns the rings against each other, so their copies do
        // not line up in rays.
        float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(count) + radius;
        offsets.push_back(Vec2{std::cos(angle), std::sin(angle)} * radius);
    }
}
