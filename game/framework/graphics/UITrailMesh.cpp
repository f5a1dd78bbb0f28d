/*
 * Turns a short history of timed places into a tapering, fading strip of triangles. Points come in
 * at the back through SeedHead and AddPoint and leave at the front through ExpirePoints, so the
 * oldest go first. BuildMesh has Measure fill three arrays parallel to the points, then lays four
 * vertices across each point and joins neighbours. Init sets the limits and empties the trail.
 */
#include "game/framework/graphics/UITrailMesh.h"

#include "engine/render/Camera.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float Tiny = 0.000001f; // of a squared length

float SquaredLength(Vec2 v)
{
    return v.x * v.x + v.y * v.y;
}

Vec2 DirectionOf(Vec2 v)
{
    return SquaredLength(v) > Tiny ? v.Normalized() : v;
}

} // namespace

void UITrailMesh::Init(float newWidth, float newMinDistance, int newMaxPoints, float newLifetime)
{
    width = std::max(newWidth, 1.0f);
    minDistance = std::max(newMinDistance, 0.001f);
    maxPoints = std::max(newMaxPoints, 4);
    SetLifetime(newLifetime);
    Clear();
}

void UITrailMesh::SetLifetime(float value)
{
    lifetime = std::max(value, 0.05f);
}

void UITrailMesh::Clear()
{
    points.clear();
    localPoints.clear();
    ageFade.clear();
    distFromTail.clear();
}

void UITrailMesh::SeedHead(Vec3 worldPos, float now)
{
    // Two points at one place, as BuildMesh needs two; the next AddPoint then carries the newer
    // one along or adds a third.
    points = {{worldPos, now - 0.0001f}, {worldPos, now}};
}

void UITrailMesh::AddPoint(Vec3 worldPos, float now)
{
    Vec3 way = points.empty() ? Vec3() : worldPos - points.back().worldPos;
    float distance = std::hypot(way.x, way.y, way.z) * Camera::UnitsPerWorldUnit;
    if (!points.empty() && distance <= minDistance)
        points.back() = {worldPos, now};
    else
        points.push_back({worldPos, now});
    DropOldest();
}

void UITrailMesh::ExpirePoints(float now)
{
    auto living = std::find_if(points.begin(), points.end(),
                               [&](const TrailPoint& point) { return now - point.time < lifetime; });
    points.erase(points.begin(), living);
    DropOldest();
}

void UITrailMesh::DropOldest()
{
    if (static_cast<int>(points.size()) > maxPoints)
        points.erase(points.begin(), points.end() - maxPoints);
}

void UITrailMesh::PrepareNaturalRetract(float now, float duration)
{
    if (points.size() < 2)
        return;
    float whole = std::max(duration, 0.05f);
    float first = points.front().time;
    float span = std::max(points.back().time - first, 0.0001f);
    // Spreads the ages over the new lifetime: times 1.0, 1.1 and 1.2 with now at 1.2 and a
    // duration of 0.5 become 0.7, 0.95 and 1.2, so the points run out at 1.2, 1.45 and 1.7.
    for (TrailPoint& point : points)
        point.time = now - whole * (1 - (point.time - first) / span);
    lifetime = whole;
}

bool UITrailMesh::BuildMesh(Mesh& mesh, const Placed& localSpace, float now, Color color, const Material* material)
{
    mesh.Clear();
    if (points.size() < 2)
        return false;
    Measure(localSpace, now);
    mesh.Use(nullptr, material);
    for (size_t i = 0; i < points.size(); ++i)
        AddCrossSection(mesh, i, color);
    // Two triangles for each strip between neighbours: point 1 and strip 2 give 6, 10, 7 and 7,
    // 10, 11.
    for (size_t i = 0; i + 1 < points.size(); ++i)
        for (int strip = 0; strip < 3; ++strip) // outer edge, core, outer edge
            for (int corner : {0, 4, 1, 1, 4, 5})
                mesh.indices.push_back(static_cast<uint16_t>(static_cast<int>(i) * 4 + strip + corner));
    mesh.runs.back().indexCount = static_cast<int>(mesh.indices.size());
    return true;
}

void UITrailMesh::Measure(const Placed& localSpace, float now)
{
    localPoints.clear();
    ageFade.clear();
    distFromTail.clear();
    for (const TrailPoint& point : points) {
        Vec2 local = localSpace.ToLocal(point.worldPos.XY());
        // Reads the place before this one, so it has to run before local is added.
        distFromTail.push_back(localPoints.empty() ? 0 : distFromTail.back() + (local - localPoints.back()).Length());
        localPoints.push_back(local);
        ageFade.push_back(std::clamp(1 - (now - point.time) / lifetime, 0.0f, 1.0f));
    }
}

void UITrailMesh::AddCrossSection(Mesh& mesh, size_t i, Color color) const
{
    size_t last = localPoints.size() - 1;
    Vec2 incoming = DirectionOf(i == 0 ? localPoints[1] - localPoints[0] : localPoints[i] - localPoints[i - 1]);
    Vec2 outgoing = DirectionOf(i == last ? localPoints[i] - localPoints[i - 1] : localPoints[i + 1] - localPoints[i]);
    Vec2 tangent = incoming + outgoing;
    // A full turn back cancels the sum; then the way onward decides, or straight up if that has no
    // length either.
    if (SquaredLength(tangent) < Tiny)
        tangent = SquaredLength(outgoing) < Tiny ? Vec2{0, 1} : outgoing;
    tangent = tangent.Normalized();

    float length = distFromTail[last];
    // From 0.2 at the tail to 1 at the head: halfway it is 0.6, and with an ageFade of 0.5 the
    // strength is 0.3, so a width of 30 shrinks to 9.
    float taper = length > 0.0001f ? 0.2f + 0.8f * std::clamp(distFromTail[i] / length, 0.0f, 1.0f) : 1;
    float strength = taper * ageFade[i];
    float cosine = incoming.x * tangent.x + incoming.y * tangent.y;
    // Widens corners to keep the ribbon from pinching: a right angle has a cosine of 0.707 and
    // asks for 1.414, cut to 1.35.
    float miter = std::abs(cosine) > 0.05f ? std::clamp(1 / cosine, -MiterLimit, MiterLimit) : 1;
    Vec2 side = Vec2{-tangent.y, tangent.x} * (strength * width / 2 * miter);

    uint32_t core = color.Packed();
    // The same colour but clear, so the blend from the core outwards makes the soft edge.
    uint32_t edge = color.WithAlpha(0).Packed();
    Vec2 at = localPoints[i];
    mesh.vertices.push_back({at - side, {strength, 0}, edge});
    mesh.vertices.push_back({at - side * CoreWidthRatio, {strength, CoreWidthRatio}, core});
    mesh.vertices.push_back({at + side * CoreWidthRatio, {strength, 1 - CoreWidthRatio}, core});
    mesh.vertices.push_back({at + side, {strength, 1}, edge});
}
