/*
 * Each setter notes a tree change, because DrawList copies a canvas's order, layer and ground into
 * its entries only while gathering.
 */
#include "engine/render/Canvas.h"

#include "engine/scene/Scene.h"

COMPONENT(Canvas)

void Canvas::SetOrder(int newOrder)
{
    order = newOrder;
    Scene::NoteTreeChange();
}

void Canvas::SetLayer(int newLayer)
{
    layer = newLayer;
    Scene::NoteTreeChange();
}

void Canvas::SetGround(bool ground)
{
    isGround = ground;
    Scene::NoteTreeChange();
}

void Canvas::SetOverridesOrder(bool overrides)
{
    overridesOrder = overrides;
    Scene::NoteTreeChange();
}
