/*
 * Answers questions about one scene object and changes it through the pointer it holds. Setters
 * such as SetPosition and SetAnchors return early when nothing changes; otherwise they store the
 * value and have the object note the move or update its size. World places come from ToWorld,
 * which works out a matrix only when it is stale. A change of parent is a Leave followed by an
 * Enter.
 */
#include "engine/scene/Placed.h"

#include "engine/scene/Copier.h"
#include "engine/scene/Scene.h"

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
    // The scene's root is left out unless it is the object itself: Close below Menu below the root
    // gives "Menu/Close".
    return object->parent && object->parent->parent ? object->parent->Path() + "/" + object->name : object->name;
}

SceneObject* Placed::Parent() const
{
    return object->parent;
}

void Placed::SetParent(const Placed* parent, bool keepsWorldPlace)
{
    SceneObject& newParent = parent ? *parent->object : Scene::Get().Root();
    if (object->isDying || &newParent == object->parent)
        return;
    // IsBelow is also true of the object itself. With a loop in the tree, walks up through the
    // parents would never end. Nothing has been changed yet when this throws.
    if (newParent.IsBelow(*this))
        throw std::logic_error(Path() + " cannot be put below itself");
    // Comes before Leave, while the old parent still determines where the object stands in the
    // world.
    if (keepsWorldPlace)
        object->KeepPlaceBelow(newParent);
    object->Leave();
    object->Enter(newParent);
}

std::span<SceneObject* const> Placed::Children() const
{
    return object->children;
}

SceneObject& Placed::Child(int index) const
{
    // A negative index becomes a huge size_t, so at() throws std::out_of_range for it too.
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
    // The index counts without the object, which has just been taken out: in A B C, moving A to 1
    // gives B A C. An index of 9 would be clamped to 2, the end.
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
    return object->Take(std::make_unique<SceneObject>(std::move(name)));
}

SceneObject* Placed::Find(std::string_view path) const
{
    size_t slash = path.find('/');
    for (SceneObject* child : object->children)
        if (child->name == path.substr(0, slash)) {
            if (slash == path.npos)
                return child;
            // Siblings may share a name: when the rest of the path is not found below this one,
            // the search goes on with the next.
            if (SceneObject* found = child->Find(path.substr(slash + 1)))
                return found;
        }
    return nullptr;
}

SceneObject* Placed::FindBelow(std::string_view name) const
{
    // Goes down level by level, so a grandchild is found before a deeper object of the same name.
    // The object itself is not looked at.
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
    object->UpdateActivity();
}

void Placed::Destroy()
{
    if (object->isDying)
        return;
    SceneObject* dying = object;
    dying->Die();
    dying->Leave();
    Scene::Get().Bury(dying);
}

SceneObject& Placed::Clone(const Placed* parent) const
{
    SceneObject* beside = object->parent ? object->parent : &Scene::Get().Root();
    return (parent ? *parent->object : *beside).Take(Copier().Copy(*object));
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
    return Vec3(object->AnchorPointIn(object->parent) + object->position, object->depth);
}

void Placed::SetLocalPosition(Vec3 position)
{
    // Stored apart from x and y, since SetPosition returns early when those stay the same.
    object->depth = position.z;
    SetPosition(position.XY() - object->AnchorPointIn(object->parent));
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
    return object->size;
}

void Placed::SetSize(Vec2 size)
{
    SetSizeDelta(size - object->StretchIn(object->parent));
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
    object->UpdateSize();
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
    // The anchors decide both where the position is measured from and how much of the parent is
    // spanned, so place and size are both out of date.
    object->MarkMoved();
    object->UpdateSize();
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
    object->MarkMoved();
    // The size stays, but LocalRect is laid round the pivot: at a width of 100, going from 0.5 to
    // 0 moves its left edge from -50 to 0.
    object->TellResized();
}

void Placed::SetOffsets(Vec2 min, Vec2 max)
{
    SetSizeDelta(max - min);
    // Along one axis, offsets of 10 and -30 give a delta of -40 and, with the pivot at 0.5, a
    // position of -10.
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
    // Only the object's own flag is checked, so whatever moves a parent must have marked
    // everything below it as well. Stale parents are brought up to date by the recursion.
    if (object->isMatrixStale) {
        object->toWorld = object->parent ? object->parent->ToWorld() * object->ToParent() : object->ToParent();
        object->isMatrixStale = false;
    }
    return object->toWorld;
}

Vec2 Placed::ToLocal(Vec2 world) const
{
    return ToWorld().Inverse() * world;
}
