/*
 * Keeps a graphic's mesh until Redraw marks it stale. The next CurrentMesh then has FillMesh build
 * it and the running mesh effects rework it, in the order of the components.
 */
#include "engine/render/Graphic.h"

#include "engine/core/Log.h"
#include "engine/render/MeshEffect.h"
#include "engine/scene/Scene.h"

void Graphic::SetColor(Color newColor)
{
    if (color == newColor)
        return;
    color = newColor;
    Scene::NoteChange();
}

void Graphic::SetMaterial(std::shared_ptr<Material> newMaterial)
{
    material = std::move(newMaterial);
    Scene::NoteChange();
}

void Graphic::SetIgnoresClipping(bool ignores)
{
    // DrawList stores this in its entries while gathering, so the tree has to count as changed.
    if (std::exchange(ignoresClipping, ignores) != ignores)
        Scene::NoteTreeChange();
}

// What has shrunk to nothing has no place that could be tapped.
bool Graphic::Contains(Vec2 world) const
{
    const Vec2 scale = WorldScale();
    return scale.x != 0 && scale.y != 0 && LocalRect().Contains(ToLocal(world));
}

void Graphic::Redraw()
{
    isStale = true;
    Scene::NoteChange();
}

const Mesh& Graphic::CurrentMesh()
{
    // Cleared before filling: a Redraw during the filling holds for the next call, and a mesh that
    // failed is not tried again every frame.
    if (!std::exchange(isStale, false))
        return mesh;
    mesh.Clear();
    try {
        FillMesh(mesh);
        for (Component* component : Components())
            if (auto* effect = dynamic_cast<MeshEffect*>(component); effect && effect->IsRunning())
                effect->Modify(mesh, LocalRect());
    } catch (...) { // it is not seen, and the frame goes on
        LogException(Path());
        mesh.Clear();
    }
    // Measured after the effects, which may have moved or added vertices.
    meshBounds = mesh.Bounds();
    return mesh;
}

void MeshEffect::RedrawGraphic()
{
    if (Graphic* graphic = Get<Graphic>())
        graphic->Redraw();
}
