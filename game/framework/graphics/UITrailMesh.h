#pragma once

#include "engine/render/Mesh.h"
#include "engine/scene/Placed.h"

#include <vector>

// The recent places of something that flies, and the ribbon through them: narrow at its tail, full at its head, soft at
// its edges. Places are in the world, lengths in canvas units.
class UITrailMesh {
public:
    void Init(float newWidth, float newMinDistance, int newMaxPoints, float newLifetime);
    float Lifetime() const { return lifetime; }
    void SetLifetime(float value);
    void Clear();
    void SeedHead(Vec3 worldPos, float now);
    void AddPoint(Vec3 worldPos, float now); // one close to the newest moves that one
    void ExpirePoints(float now);
    void PrepareNaturalRetract(float now, float duration); // from here on it draws in from its tail to its head
    int PointCount() const { return static_cast<int>(points.size()); }

    // False, and nothing in the mesh, when there is no ribbon.
    bool BuildMesh(Mesh& mesh, const Placed& localSpace, float now, Color color, const Material* material = nullptr);

private:
    struct TrailPoint {
        Vec3 worldPos;
        float time = 0;
    };

    void DropOldest();
    void Measure(const Placed& localSpace, float now);
    void AddCrossSection(Mesh& mesh, size_t index, Color color) const;

    static constexpr float MiterLimit = 1.35f;
    static constexpr float CoreWidthRatio = 0.55f;

    std::vector<TrailPoint> points; // the oldest first
    std::vector<Vec2> localPoints;  // these are kept, since the ribbon is built every frame
    std::vector<float> ageFade;
    std::vector<float> distFromTail;
    float minDistance = 5;
    int maxPoints = 20;
    float width = 30;
    float lifetime = 0.22f;
};
