#pragma once

#include "engine/render/Mesh.h"
#include "engine/scene/Component.h"

#include <memory>

// The base of everything visible. A class of its own fills a mesh when asked, in the object's units round its pivot,
// and calls Redraw when that mesh would come out differently. Colour and the alpha of the groups above are applied when
// drawing, so fading costs no new mesh.
class Graphic : public Component {
public:
    const Color& GetColor() const { return color; }
    void SetColor(Color newColor);
    float Alpha() const { return color.a; }
    void SetAlpha(float alpha) { SetColor(color.WithAlpha(alpha)); }
    const std::shared_ptr<Material>& GetMaterial() const { return material; }
    void SetMaterial(std::shared_ptr<Material> newMaterial); // null: the usual one
    bool TakesTaps() const { return takesTaps; }
    void SetTakesTaps(bool takes) { takesTaps = takes; }
    bool IgnoresClipping() const { return ignoresClipping; } // on: seen beyond the clip areas above, as while it flies
    void SetIgnoresClipping(bool ignores);
    virtual bool Contains(Vec2 world) const; // whether a tap there is meant for this; by default its rectangle
    void Redraw();
    const Mesh& CurrentMesh(); // filled and reworked, if need be
    const Rect& MeshBounds() const { return meshBounds; }

protected:
    virtual void FillMesh(Mesh& mesh) = 0;
    void WhenResized() override { Redraw(); }
    void WhenDressed() override { Redraw(); }

    Color color;
    bool takesTaps = true;

private:
    Mesh mesh;
    Rect meshBounds;
    std::shared_ptr<Material> material;
    bool isStale = true;
    bool ignoresClipping = false;

    FIELDS(Graphic, Component, color, takesTaps, ignoresClipping)
};
