#include "engine/scene/SceneObject.h"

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

SceneObject::SceneObject(std::string name) : name(std::move(name))
{
    object = this;
}

SceneObject::~SceneObject()
{
    for (SceneObject* child : children)
        delete child;
    for (Component* component : components)
        delete component;
}

Component& SceneObject::AddComponent(const ComponentClass& type)
{
    Component& component = Attach(type);
    Scene::NoteTreeChange();
    component.Wake();
    return component;
}

Component& SceneObject::Attach(const ComponentClass& type)
{
    Component& component = *components.emplace_back(type.make().release());
    component.object = this;
    component.type = &type;
    return component;
}

SceneObject& SceneObject::Adopt(std::unique_ptr<SceneObject> child)
{
    child->parent = this;
    return *children.emplace_back(child.release());
}

SceneObject& SceneObject::Take(std::unique_ptr<SceneObject> child)
{
    SceneObject& taken = *child.release();
    taken.Enter(*this);
    return taken;
}

void SceneObject::Enter(SceneObject& newParent)
{
    parent = &newParent;
    parent->children.push_back(this);
    MarkMoved();
    UpdateSize();
    Scene::NoteTreeChange();
    UpdateActivity();
}

void SceneObject::Leave()
{
    if (parent)
        std::erase(parent->children, this);
    parent = nullptr;
    Scene::NoteTreeChange();
}

template <class Visit> void SceneObject::ForEachComponent(Visit visit)
{
    for (size_t i = 0; i < components.size(); ++i) // hooks may add more
        visit(*components[i]);
}

// --- Activity

void SceneObject::MarkActive(bool isActiveAbove, Changed& changed)
{
    bool isActiveNow = isActiveAbove && isActive && !isDying;
    if (isActiveInTree == isActiveNow)
        return;
    isActiveInTree = isActiveNow;
    changed.emplace_back(this);
    for (SceneObject* child : children)
        child->MarkActive(isActiveNow, changed);
}

// Flags first, then hooks, parents before children: whoever hears of it finds everything below as it will be. A hook
// may change it all again, so each is called for what holds by then.
void SceneObject::UpdateActivity()
{
    Changed changed;
    MarkActive(parent ? parent->isActiveInTree : isTop, changed);
    if (changed.empty())
        return;
    Scene::NoteTreeChange();
    auto tell = [&changed](auto what) {
        for (const Ref<SceneObject>& each : changed)
            if (SceneObject* object = each.Get())
                object->ForEachComponent(what);
    };
    if (isActiveInTree)
        tell([](Component& component) { component.Create(); });
    tell([](Component& component) {
        if (component.object->isActiveInTree)
            return component.Wake();
        component.StopRoutines();
        component.Sleep();
    });
}

// --- Place and size

void SceneObject::MarkMoved()
{
    Scene::NoteChange();
    if (isMatrixStale)
        return;
    isMatrixStale = true;
    for (SceneObject* child : children)
        child->MarkMoved();
}

void SceneObject::UpdateSize()
{
    Vec2 newSize = sizeDelta + StretchIn(parent);
    if (newSize == size)
        return;
    size = newSize;
    MarkMoved(); // what hangs on its edges moves with them
    TellResized();
    for (size_t i = 0; i < children.size(); ++i)
        children[i]->UpdateSize();
}

void SceneObject::TellResized()
{
    ForEachComponent([](Component& component) { component.TellResized(); });
}

Vec2 SceneObject::StretchIn(const SceneObject* above) const
{
    return above ? (anchorMax - anchorMin) * above->size : Vec2();
}

Vec2 SceneObject::AnchorPointIn(const SceneObject* above) const
{
    if (!above)
        return {};
    Vec2 part{Mix(anchorMin.x, anchorMax.x, pivot.x), Mix(anchorMin.y, anchorMax.y, pivot.y)};
    return (part - above->pivot) * above->size;
}

Matrix SceneObject::ToParent() const
{
    Matrix turned = Turned(rotation);
    Vec2 place = AnchorPointIn(parent) + position;
    return {turned.a * scale.x, turned.b * scale.x, turned.c * scale.y, turned.d * scale.y, place.x, place.y};
}

// Finds the numbers that give the same picture in the other parent's terms. Where a parent is flat, as one that is just
// growing from nothing, nothing can: then the scale stays.
void SceneObject::KeepPlaceBelow(const SceneObject& newParent)
{
    const Vec2 worldScale = WorldScale();
    const Vec2 outer = newParent.WorldScale();
    const float turn = WorldRotation() - newParent.WorldRotation();
    const Matrix local = newParent.ToWorld().Inverse() * ToWorld();

    if (outer.x != 0 && outer.y != 0)
        scale = Vec3(worldScale.x / outer.x, worldScale.y / outer.y, scale.z);
    rotation.z = turn;
    MatchPicture(local);
    sizeDelta = size - StretchIn(&newParent);
    position = Vec2{local.tx, local.ty} - AnchorPointIn(&newParent);
}

// Scales and turns multiply and add up only while no parent is mirrored or stretched to one side. Otherwise the picture
// says what they have to be.
void SceneObject::MatchPicture(const Matrix& local)
{
    Matrix flat = Turned(Vec3(rotation.x, rotation.y)).Inverse() * local;
    Vec2 right{flat.a, flat.b};
    Vec2 up{flat.c, flat.d};
    if (right == Vec2() || up == Vec2())
        return;
    float turnedFurther = std::remainder(std::atan2(right.y, right.x) / Radian - rotation.z, 360.0f);
    bool isMirrored = std::abs(turnedFurther) > 90;
    if (isMirrored)
        turnedFurther = std::remainder(turnedFurther - 180, 360.0f);
    constexpr float Rounding = 1e-3f;
    if (std::abs(turnedFurther) > Rounding)
        rotation.z += turnedFurther;
    float angle = rotation.z * Radian;
    Vec2 exact{isMirrored ? -right.Length() : right.Length(), up.y * std::cos(angle) - up.x * std::sin(angle)};
    if ((exact - scale.XY()).Length() > Rounding * exact.Length())
        scale = Vec3(exact, scale.z);
}

// --- The end

void SceneObject::Die()
{
    // Whoever is destroyed just while something above falls asleep has not heard of that yet.
    const auto sleep = [](const auto& self, SceneObject& object) -> void {
        object.ForEachComponent([](Component& component) {
            component.StopRoutines();
            component.Sleep();
        });
        for (size_t i = 0; i < object.children.size(); ++i)
            self(self, *object.children[i]);
    };
    MarkDying();
    UpdateActivity();
    sleep(sleep, *this);
    TellEnd();
    ForgetAll();
}

// From now on it can neither wake nor be saved by putting it elsewhere.
void SceneObject::MarkDying()
{
    isDying = true;
    for (SceneObject* child : children)
        child->MarkDying();
}

// From the inside out, while everybody can still be reached.
void SceneObject::TellEnd()
{
    for (size_t i = 0; i < children.size(); ++i)
        children[i]->TellEnd();
    ForEachComponent([](Component& component) { component.TellEnd(); });
}

void SceneObject::ForgetAll()
{
    for (SceneObject* child : children)
        child->ForgetAll();
    for (Component* component : components)
        component->Forget();
    Forget();
}
