#pragma once

#include "engine/render/Image.h"
#include "game/framework/graphics/UITrailMesh.h"

// A ribbon behind something that flies across the screen. It starts once the target has really moved, stays right
// below it in the drawing order, and draws in when the flight is over.
//
//     trail->SetTarget(tile);   …   trail->StopFollow(0);
class UITrailRenderer : public Graphic {
public:
    INNER_ENUM(InitMode, Auto = 0, Manual)

    void Init(const Placed& target) { InitInternal(target); }
    void SetTarget(const Placed& newTarget);
    void StopFollow(float retractDuration);

    InitMode mode = InitMode::Auto; // Auto: follows autoTarget from the start
    OptionalRef<SceneObject> autoTarget;
    float width = 30;        // where no image gives one
    float widthPercent = 80; // of that image
    float minDistance = 5;
    int maxPoints = 20;
    float lifetime = 0.22f;
    float startArmDistance = 0; // how far the target moves before the ribbon starts; 0: by the ribbon's width
    float startArmMaxWait = 0.06f;
    std::string trailMaterial = "Ribbon";
    Color trailColor;
    OptionalRef<Image> colorSource; // its width counts, in place of the target's

protected:
    void WhenCreated() override;
    void LateInFrame() override;
    void WhenDisabled() override;
    void FillMesh(Mesh& mesh) override;

private:
    void InitInternal(const Placed& newTarget);
    void ResetRectToNonStretch();
    void CaptureArmOrigin();
    float ResolveTrailWidth() const;
    float ResolveArmDistance(float trailWidth) const;
    static float GetRectWidthInLocalSpace(const Placed& source, const Placed& localSpace);
    bool ShouldArmTrail(Vec3 currentWorldPos, float now) const;
    void SyncToWorldPos(Vec3 worldPos);
    void KeepBehindTarget();
    void RebuildTrailMesh();

    Ref<SceneObject> target;
    UITrailMesh trail;
    std::shared_ptr<Material> ownedMaterial;
    bool initialized = false;
    bool stopFollowing = false;
    bool trailArmed = false;
    bool isBuilt = false;
    Ref<SceneObject> armSpace;
    Vec2 startLocalPos; // of the target, there
    Vec3 pinnedHeadPos;
    float initTime = 0;
    float resolvedArmDistance = 0;

    FIELDS(UITrailRenderer, Graphic, mode, autoTarget, width, widthPercent, minDistance, maxPoints, lifetime,
           startArmDistance, startArmMaxWait, trailMaterial, trailColor, colorSource)
};
