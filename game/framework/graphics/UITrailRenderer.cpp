/*
 * Drives a UITrailMesh from the movement of a target. InitInternal measures the width and empties
 * the trail; then LateInFrame moves this object to the target, arms the trail once the target has
 * gone far enough, and adds and expires points. StopFollow pins the head, and the points behind it
 * expire until the trail is disarmed. FillMesh builds the ribbon, and isBuilt keeps whether it
 * gave anything to draw.
 */
#include "game/framework/graphics/UITrailRenderer.h"

#include "engine/core/Clock.h"
#include "engine/render/Canvas.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

COMPONENT(UITrailRenderer)

namespace {

float Now()
{
    return static_cast<float>(Clock::Get().Time());
}

} // namespace

void UITrailRenderer::WhenCreated()
{
    takesTaps = false;
    ResetRectToNonStretch();
    if (!trailMaterial.empty())
        ownedMaterial = Material::Create(trailMaterial);
    if (mode == InitMode::Auto && autoTarget)
        InitInternal(*autoTarget);
}

void UITrailRenderer::InitInternal(const Placed& newTarget)
{
    target = newTarget.ThisObject();
    stopFollowing = trailArmed = false;
    initTime = Now();
    CaptureArmOrigin();
    ResetRectToNonStretch();
    // Place, turn and scale have to be set before the width, which is measured in this object's
    // own space.
    SyncToWorldPos(target->WorldPosition());
    float trailWidth = ResolveTrailWidth();
    resolvedArmDistance = ResolveArmDistance(trailWidth);
    trail.Init(trailWidth, minDistance, maxPoints, lifetime);
    initialized = true;
    Redraw();
}

void UITrailRenderer::SetTarget(const Placed& newTarget)
{
    if (!initialized)
        return InitInternal(newTarget);
    target = newTarget.ThisObject();
    stopFollowing = trailArmed = false;
    trail.Clear();
    CaptureArmOrigin();
}

void UITrailRenderer::StopFollow(float retractDuration)
{
    constexpr float ShortestRetract = 0.05f;
    constexpr float UsualRetract = 0.5f;
    pinnedHeadPos = target ? target->WorldPosition() : WorldPosition();
    SyncToWorldPos(pinnedHeadPos);
    if (trailArmed) {
        // The head needs the present time before the ages are spread between it and the tail.
        trail.AddPoint(pinnedHeadPos, Now());
        float duration = retractDuration > ShortestRetract ? retractDuration : std::max(trail.Lifetime(), UsualRetract);
        trail.PrepareNaturalRetract(Now(), duration);
    }
    stopFollowing = true;
    target = nullptr;
}

void UITrailRenderer::WhenDisabled()
{
    initialized = stopFollowing = trailArmed = isBuilt = false;
    target = nullptr;
    trail.Clear();
    Redraw();
}

// --- Place

void UITrailRenderer::ResetRectToNonStretch()
{
    SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    SetPivot({0.5f, 0.5f});
    SetSizeDelta({300, 300});
    SetScale(1);
    SetRotation(0);
}

void UITrailRenderer::SyncToWorldPos(Vec3 worldPos)
{
    const Canvas* canvas = GetAbove<Canvas>();
    float turned = canvas ? canvas->WorldRotation() : 0;
    SetWorldPosition(worldPos);
    // Cancels the parent's turn, so the object stands as the canvas does: a parent turned by 30
    // under an upright canvas gives -30.
    SetRotation(turned - (Parent() ? Parent()->WorldRotation() : 0));
    SetScale(1);
}

// Moves to just before whatever of the target's line stands beside it.
void UITrailRenderer::KeepBehindTarget()
{
    const SceneObject* beside = target.Get();
    // Climbs to the ancestor that shares this object's parent, since sibling order counts only
    // among children of one parent; there is none when the target hangs elsewhere.
    while (beside && beside->Parent() != Parent())
        beside = beside->Parent();
    if (!beside || beside == &ThisObject())
        return;
    // Taking this object out from before the other moves that one down by 1: from 1 with the other
    // at 4 it goes to 3, from 5 with the other at 2 to 2.
    int place = beside->SiblingIndex() - (SiblingIndex() < beside->SiblingIndex() ? 1 : 0);
    if (place != SiblingIndex())
        SetSiblingIndex(place);
}

void UITrailRenderer::CaptureArmOrigin()
{
    armSpace = Parent() ? Parent() : &ThisObject();
    // Kept in the parent's space, so a move of the parent that carries the target along doesn't
    // count as flight.
    startLocalPos = armSpace->ToLocal(target->WorldPosition().XY());
}

float UITrailRenderer::ResolveTrailWidth() const
{
    const Image* source = colorSource ? colorSource.Get() : target->Get<Image>();
    if (!source)
        return std::max(width, 1.0f);
    return GetRectWidthInLocalSpace(*source, *this) * std::max(widthPercent / 100, 0.01f);
}

float UITrailRenderer::GetRectWidthInLocalSpace(const Placed& source, const Placed& localSpace)
{
    std::array<Vec2, 4> corners = source.WorldCorners();
    Vec2 left = localSpace.ToLocal((corners[0] + corners[1]) / 2);
    Vec2 right = localSpace.ToLocal((corners[2] + corners[3]) / 2);
    return (right - left).Length();
}

// --- The ribbon

float UITrailRenderer::ResolveArmDistance(float trailWidth) const
{
    constexpr float Farthest = 80;
    // With a minDistance of 5 and a width of 30 this is the larger of 6.25 and 10.5, so 10.5.
    float distance = startArmDistance > 0.01f ? startArmDistance : std::max(1.25f * minDistance, 0.35f * trailWidth);
    return std::max(std::min(distance, Farthest), minDistance);
}

bool UITrailRenderer::ShouldArmTrail(Vec3 currentWorldPos, float now) const
{
    constexpr float LeastDistance = 0.5f;
    if (!armSpace)
        return false;
    float distance = (armSpace->ToLocal(currentWorldPos.XY()) - startLocalPos).Length();
    bool hasWaited = now - initTime >= std::max(startArmMaxWait, 0.02f);
    // A slow target gets its ribbon too, once the wait is over and it has moved more than 0.5.
    return distance >= resolvedArmDistance || (distance > LeastDistance && hasWaited);
}

void UITrailRenderer::LateInFrame()
{
    if (!initialized)
        return;
    if (!stopFollowing)
        KeepBehindTarget();
    RebuildTrailMesh();
}

void UITrailRenderer::RebuildTrailMesh()
{
    float now = Now();
    if (stopFollowing && trailArmed) {
        SyncToWorldPos(pinnedHeadPos);
        // Renews the time of the head, so it outlives the others while they expire.
        trail.AddPoint(pinnedHeadPos, now);
    } else if (!stopFollowing && target) {
        Vec3 head = target->WorldPosition();
        SyncToWorldPos(head);
        if (!trailArmed && ShouldArmTrail(head, now)) {
            trailArmed = true;
            trail.SeedHead(head, now);
        }
        if (trailArmed)
            trail.AddPoint(head, now);
    }
    if (trailArmed)
        trail.ExpirePoints(now);
    // While following, a single point is not the end: the trail stays armed and grows again when
    // the target moves on.
    if (stopFollowing && trail.PointCount() < 2)
        trailArmed = false; // it has drawn in altogether
    // isBuilt brings one more Redraw after the trail is disarmed, for FillMesh to leave the ribbon
    // out.
    if (trailArmed || isBuilt)
        Redraw();
}

void UITrailRenderer::FillMesh(Mesh& mesh)
{
    isBuilt = trailArmed && trail.BuildMesh(mesh, *this, Now(), trailColor, ownedMaterial.get());
}
