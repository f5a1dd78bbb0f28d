#include "game/guides/LiftedControl.h"

namespace {

// Its scale and turn are its own: it may be in motion when it is lifted, and go on meanwhile.
void StandLike(SceneObject& object, const SceneObject& model)
{
    object.SetAnchors(model.AnchorMin(), model.AnchorMax());
    object.SetPivot(model.Pivot());
    object.SetSizeDelta(model.SizeDelta());
    object.SetPosition(model.Position());
}

// Else it would also follow the edges of what it lies on now, which is as large as the screen.
void LetGoOfEdges(SceneObject& object)
{
    constexpr Vec2 Middle{0.5f, 0.5f};
    const Vec2 size = object.Size();
    const Vec3 place = object.WorldPosition();
    object.SetAnchors(Middle, Middle);
    object.SetSize(size);
    object.SetWorldPosition(place);
}

} // namespace

LiftedControl::LiftedControl(Placed& lifted, const Placed& above)
    : control(&lifted.ThisObject()), place(&control->Parent()->AddChild(control->Name() + "'s place"))
{
    StandLike(*place, *control);
    place->SetSiblingIndex(control->SiblingIndex());
    control->SetParent(&above);
    LetGoOfEdges(*control);
    control->SetAsLastSibling();
    home = place->WorldPosition();
}

Vec3 LiftedControl::Follow()
{
    if (!control || !place)
        return {};
    const Vec3 way = place->WorldPosition() - home;
    home = place->WorldPosition();
    if (way != Vec3())
        control->SetWorldPosition(control->WorldPosition() + way);
    return way;
}

void LiftedControl::PutBack()
{
    if (control && !place)
        control->Destroy();
    if (!control || !place)
        return;
    control->SetParent(place->Parent());
    control->SetSiblingIndex(place->SiblingIndex());
    StandLike(*control, *place);
    place->Destroy();
}
