#include "engine/scene/Placed.h"

#include "engine/core/Log.h"
#include "engine/scene/Scene.h"

#include <numbers>

namespace {

constexpr float Radian = std::numbers::pi_v<float> / 180;

// Turned about z, then x, then y, and looked at from the front.
Matrix Turned(Vec3 degrees)
{
    float z = degrees.z * Radian;
    if (degrees.x == 0 && degrees.y == 0)
        return degrees.z == 0 ? Matrix() : Matrix{std::cos(z), std::sin(z), -std::sin(z), std::cos(z), 0, 0};
    float x = degrees.x * Radian;
    float y = degrees.y * Radian;
    return {std::cos(y) * std::cos(z) + std::sin(y) * std::sin(x) * std::sin(z),
            std::cos(x) * std::sin(z),
            -std::cos(y) * std::sin(z) + std::sin(y) * std::sin(x) * std::cos(z),
            std::cos(x) * std::cos(z),
            0,
            0};
}

} // namespace

// --- The tree

const std::string& Placed::Name() const
{
    return object->name;
}

void Placed::SetName(std::string name)
{
    object->name = std::move(name);
}

std::string Placed::Path() const
{
    return object->parent && object->parent->parent ? object->parent->Path() + "/" + object->name : object->name;
}

SceneObject* Placed::Parent() const
{
    return object->parent;
}

void Placed::SetParent(const Placed* parent, bool keepsWorldPlace)
{
    SceneObject* newParent = parent ? parent->object : &Scene::Get().Root();
    if (newParent->IsBelow(*this))
        throw std::logic_error(Path() + " cannot be put below itself");
    Vec3 place = WorldPosition();
    float turn = WorldRotation();
    Vec2 size = WorldScale();
    object->Leave();
    if (!keepsWorldPlace) {
        object->Enter(newParent, newParent->children.size());
        return;
    }
    // The place is right before any hook looks at it.
    object->parent = newParent;
    object->isMatrixStale = true;
    Vec2 outer = newParent->WorldScale();
    SetScale(Vec3(outer.x == 0 ? 1 : size.x / outer.x, outer.y == 0 ? 1 : size.y / outer.y, object->scale.z));
    SetRotation(Vec3(object->rotation.x, object->rotation.y, turn - newParent->WorldRotation()));
    SetWorldPosition(place);
    object->Enter(newParent, newParent->children.size());
}

std::span<SceneObject* const> Placed::Children() const
{
    return object->children;
}

SceneObject& Placed::Child(int index) const
{
    return *object->children.at(static_cast<size_t>(index));
}

int Placed::SiblingIndex() const
{
    if (!object->parent)
        return 0;
    const auto& siblings = object->parent->children;
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), object) - siblings.begin());
}

void Placed::SetSiblingIndex(int index)
{
    if (!object->parent || SiblingIndex() == index)
        return;
    auto& siblings = object->parent->children;
    std::erase(siblings, object);
    siblings.insert(siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size())), object);
    Scene::NoteTreeChange();
}

void Placed::SetAsLastSibling()
{
    if (object->parent)
        SetSiblingIndex(static_cast<int>(object->parent->children.size()) - 1);
}

bool Placed::IsBelow(const Placed& ancestor) const
{
    for (const SceneObject* at = object; at; at = at->parent)
        if (at == ancestor.object)
            return true;
    return false;
}

SceneObject& Placed::AddChild(std::string name)
{
    auto* child = new SceneObject(std::move(name));
    child->Enter(object, object->children.size());
    return *child;
}

SceneObject* Placed::Find(std::string_view path) const
{
    size_t slash = path.find('/');
    for (SceneObject* child : object->children)
        if (child->name == path.substr(0, slash)) {
            if (slash == path.npos)
                return child;
            if (SceneObject* found = child->Find(path.substr(slash + 1)))
                return found;
        }
    return nullptr;
}

SceneObject* Placed::FindBelow(std::string_view name) const
{
    std::vector<SceneObject*> level(object->children);
    while (!level.empty()) {
        std::vector<SceneObject*> next;
        for (SceneObject* candidate : level) {
            if (candidate->name == name)
                return candidate;
            next.insert(next.end(), candidate->children.begin(), candidate->children.end());
        }
        level = std::move(next);
    }
    return nullptr;
}

bool Placed::IsActive() const
{
    return object->isActive;
}

bool Placed::IsActiveInTree() const
{
    return object->isActiveInTree;
}

void Placed::SetActive(bool isActive)
{
    if (object->isActive == isActive)
        return;
    object->isActive = isActive;
    object->SetActiveInTree(isActive && object->parent && object->parent->isActiveInTree);
}

void Placed::Destroy()
{
    if (!object->IsAlive())
        return;
    SceneObject* dying = object;
    dying->Die();
    dying->Leave();
    Scene::Get().Bury(dying);
}

std::span<Component* const> Placed::Components() const
{
    return object->components;
}

// --- Place and size

Vec2 Placed::Position() const
{
    return object->position;
}

void Placed::SetPosition(Vec2 position)
{
    if (object->position == position)
        return;
    object->position = position;
    object->MarkMoved();
}

Vec3 Placed::LocalPosition() const
{
    return Vec3(object->AnchorPoint() + object->position, object->depth);
}

void Placed::SetLocalPosition(Vec3 position)
{
    object->depth = position.z;
    SetPosition(position.XY() - object->AnchorPoint());
}

Vec3 Placed::WorldPosition() const
{
    const Matrix& matrix = ToWorld();
    return Vec3(matrix.tx, matrix.ty, object->depth);
}

void Placed::SetWorldPosition(Vec3 position)
{
    Vec2 local = object->parent ? object->parent->ToLocal(position.XY()) : position.XY();
    SetLocalPosition(Vec3(local, position.z));
}

Vec3 Placed::Rotation() const
{
    return object->rotation;
}

void Placed::SetRotation(Vec3 degrees)
{
    if (object->rotation == degrees)
        return;
    object->rotation = degrees;
    object->MarkMoved();
}

float Placed::WorldRotation() const
{
    return (object->parent ? object->parent->WorldRotation() : 0) + object->rotation.z;
}

Vec3 Placed::Scale() const
{
    return object->scale;
}

void Placed::SetScale(Vec3 scale)
{
    if (object->scale == scale)
        return;
    object->scale = scale;
    object->MarkMoved();
}

Vec2 Placed::WorldScale() const
{
    Vec2 outer = object->parent ? object->parent->WorldScale() : Vec2{1, 1};
    return outer * object->scale.XY();
}

Vec2 Placed::Size() const
{
    Vec2 size = object->sizeDelta;
    if (object->anchorMin != object->anchorMax)
        size += (object->anchorMax - object->anchorMin) * object->ParentSize();
    return size;
}

void Placed::SetSize(Vec2 size)
{
    Vec2 stretched = (object->anchorMax - object->anchorMin) * object->ParentSize();
    SetSizeDelta(size - stretched);
}

Vec2 Placed::SizeDelta() const
{
    return object->sizeDelta;
}

void Placed::SetSizeDelta(Vec2 delta)
{
    if (object->sizeDelta == delta)
        return;
    object->sizeDelta = delta;
    object->MarkResized();
}

Vec2 Placed::AnchorMin() const
{
    return object->anchorMin;
}

Vec2 Placed::AnchorMax() const
{
    return object->anchorMax;
}

void Placed::SetAnchors(Vec2 min, Vec2 max)
{
    if (object->anchorMin == min && object->anchorMax == max)
        return;
    object->anchorMin = min;
    object->anchorMax = max;
    object->MarkResized();
}

Vec2 Placed::Pivot() const
{
    return object->pivot;
}

void Placed::SetPivot(Vec2 pivot)
{
    if (object->pivot == pivot)
        return;
    object->pivot = pivot;
    object->MarkResized();
}

void Placed::SetOffsets(Vec2 min, Vec2 max)
{
    SetSizeDelta(max - min);
    SetPosition(min + (max - min) * object->pivot);
}

Rect Placed::LocalRect() const
{
    Vec2 size = Size();
    return {-object->pivot.x * size.x, -object->pivot.y * size.y, size.x, size.y};
}

std::array<Vec2, 4> Placed::WorldCorners() const
{
    Rect rect = LocalRect();
    const Matrix& matrix = ToWorld();
    return {matrix * rect.Min(), matrix * Vec2{rect.Left(), rect.Top()}, matrix * Vec2{rect.Right(), rect.Top()},
            matrix * Vec2{rect.Right(), rect.Bottom()}};
}

Rect Placed::WorldBounds() const
{
    return ToWorld().Bounds(LocalRect());
}

const Matrix& Placed::ToWorld() const
{
    if (object->isMatrixStale) {
        Matrix local = Turned(object->rotation);
        Vec2 place = object->AnchorPoint() + object->position;
        local = {local.a * object->scale.x,
                 local.b * object->scale.x,
                 local.c * object->scale.y,
                 local.d * object->scale.y,
                 place.x,
                 place.y};
        object->toWorld = object->parent ? object->parent->ToWorld() * local : local;
        object->isMatrixStale = false;
    }
    return object->toWorld;
}

Vec2 Placed::ToLocal(Vec2 world) const
{
    return ToWorld().Inverse() * world;
}
