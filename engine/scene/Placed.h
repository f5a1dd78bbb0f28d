#pragma once

#include "engine/core/Geometry.h"
#include "engine/core/Ref.h"
#include "engine/tween/Tween.h"

#include <array>
#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

class Component;
class SceneObject;
struct ComponentClass;

// What can be asked of anything that stands in the scene. A scene object answers for itself, a component for the
// object it belongs to, so that game code moves, shows and searches without asking for the object first:
// Close_Btn->SetActive(false), tile->MoveTo(slot, 0.4f).
//
// Lengths are in the parent's units: canvas units below a canvas, world units elsewhere. y points up, angles are in
// degrees and turn anticlockwise.
class Placed {
public:
    SceneObject& ThisObject() const { return *object; }

    // --- The tree
    const std::string& Name() const;
    void SetName(std::string name);
    std::string Path() const; // names from the root, for messages
    SceneObject* Parent() const;
    void SetParent(const Placed* parent, bool keepsWorldPlace = true); // null: the scene's root
    std::span<SceneObject* const> Children() const;
    SceneObject& Child(int index) const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling();
    bool IsBelow(const Placed& ancestor) const; // also true of itself
    SceneObject& AddChild(std::string name);
    SceneObject* Find(std::string_view path) const;      // a child, or "Child/Grandchild"; null when there is none
    SceneObject* FindBelow(std::string_view name) const; // the nearest of that name at any depth, inactive ones too

    bool IsActive() const;       // its own flag
    bool IsActiveInTree() const; // and that of all above it
    void SetActive(bool isActive);
    void Destroy(); // every reference turns false now; the memory goes at the end of the frame
    SceneObject& Clone(const Placed* parent = nullptr) const; // with all below it; beside the original when null

    // --- Components: searches look at active objects unless told otherwise
    template <class T> T& Add();
    template <class T> T* Get() const;
    template <class T> T& GetOrAdd();
    template <class T> T* GetBelow(bool alsoInactive = false) const; // itself first, then depth first
    template <class T> T* GetAbove() const;                          // itself first
    template <class T> std::vector<T*> GetAllBelow(bool alsoInactive = false) const;
    std::span<Component* const> Components() const;

    // --- Place and size
    Vec2 Position() const; // of the pivot, from the anchors
    void SetPosition(Vec2 position);
    Vec3 LocalPosition() const; // of the pivot, from the parent's pivot
    void SetLocalPosition(Vec3 position);
    Vec3 WorldPosition() const;
    void SetWorldPosition(Vec3 position);
    Vec3 Rotation() const; // about x, y and z, beyond a full turn as it was set
    void SetRotation(Vec3 degrees);
    void SetRotation(float degrees) { SetRotation(Vec3(0, 0, degrees)); }
    float WorldRotation() const; // about z
    Vec3 Scale() const;
    void SetScale(Vec3 scale);
    void SetScale(float scale) { SetScale(Vec3(scale, scale, scale)); }
    Vec2 WorldScale() const;
    Vec2 Size() const;
    void SetSize(Vec2 size);
    Vec2 SizeDelta() const; // what the size exceeds the distance between the anchors by
    void SetSizeDelta(Vec2 delta);
    Vec2 AnchorMin() const; // as parts of the parent's rectangle, 0 0 lower left, 1 1 upper right
    Vec2 AnchorMax() const;
    void SetAnchors(Vec2 min, Vec2 max);
    Vec2 Pivot() const;
    void SetPivot(Vec2 pivot);
    void SetOffsets(Vec2 min, Vec2 max);      // of the corners from the anchors' corners
    Rect LocalRect() const;                   // round the pivot
    std::array<Vec2, 4> WorldCorners() const; // lower left, upper left, upper right, lower right
    Rect WorldBounds() const;
    const Matrix& ToWorld() const;
    Vec2 ToLocal(Vec2 world) const;

    // --- Motion. Every tween started here is linked to the object and dies with it; see Tween for what may follow.
    Tween MoveTo(Vec2 position, float seconds); // anchored
    Tween MoveXTo(float x, float seconds);
    Tween MoveYTo(float y, float seconds);
    Tween MoveBy(Vec2 distance, float seconds);
    Tween LocalMoveTo(Vec3 position, float seconds);
    Tween WorldMoveTo(Vec3 position, float seconds);
    Tween WorldMoveTo(const Placed& goal, float seconds); // wherever it goes meanwhile
    Tween WorldMoveXTo(float x, float seconds);
    Tween WorldMoveYTo(float y, float seconds);
    Tween ScaleTo(float scale, float seconds);
    Tween ScaleTo(Vec3 scale, float seconds);
    Tween ScaleXTo(float scale, float seconds);
    Tween ScaleYTo(float scale, float seconds);
    Tween RotateTo(float degrees, float seconds); // about z, through all the turns there are on the way
    Tween RotateTo(Vec3 degrees, float seconds);
    Tween RotateBy(Vec3 degrees, float seconds);
    Tween SizeTo(Vec2 size, float seconds);
    Tween FadeTo(float alpha, float seconds); // of its group, else of its graphic
    Tween ColorTo(Color color, float seconds);
    Tween FillTo(float amount, float seconds); // of an image or a slider
    Tween JumpTo(Vec2 position, float height, int jumps, float seconds);
    Tween WorldJumpTo(Vec3 position, float height, int jumps, float seconds);
    Tween WorldJumpTo(const Placed& goal, float height, float seconds);
    Tween WorldPathTo(std::vector<Vec3> points, float seconds); // a smooth line through all points
    Tween PunchPosition(Vec3 amount, float seconds, int vibrato = 10, float elasticity = 1);
    Tween PunchScale(Vec3 amount, float seconds, int vibrato = 10, float elasticity = 1);
    Tween PunchRotation(Vec3 amount, float seconds, int vibrato = 10, float elasticity = 1);
    Tween ShakePosition(float seconds, Vec3 strength, int vibrato = 10, const ShakeOptions& options = {});
    Tween ShakeRotation(float seconds, Vec3 strength, int vibrato = 10, const ShakeOptions& options = {});
    Tween Pop(float scale = 1.15f, float seconds = 0.25f); // swells and settles back, whatever the scale was
    Tween Land(float seconds = 0.2f);                      // is squashed by the ground and settles
    Tween TweenNumber(float from, float to, float seconds, std::function<void(float)> setter);
    Tween After(float seconds, std::function<void()> action);
    void KillTweens(bool completing = false);

protected:
    Placed() = default;
    SceneObject* object = nullptr;
};
