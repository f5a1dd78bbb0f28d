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
    void SetAlpha(float alpha);
    const std::shared_ptr<Material>& GetMaterial() const { return material; }
    void SetMaterial(std::shared_ptr<Material> newMaterial); // null: the usual one
    bool TakesTaps() const { return takesTaps; }
    void SetTakesTaps(bool takes) { takesTaps = takes; }
    virtual bool Contains(Vec2 world) const; // whether a tap there is meant for this; by default its rectangle
    void Redraw();

protected:
    virtual void FillMesh(Mesh& mesh) = 0;
    void WhenEnabled() override;
    void WhenDisabled() override;
    void WhenResized() override;

    Color color;
    bool takesTaps = true;

private:
    friend class DrawList;
    Mesh mesh;
    std::shared_ptr<Material> material;
    bool isStale = true;

    FIELDS(Graphic, Component, color, takesTaps)
};

// Reworks the mesh of the graphic on the same object: gradients, curves, outlines. Several work in their order.
class MeshEffect : public Component {
public:
    virtual void Modify(Mesh& mesh, const Rect& rect) = 0;

protected:
    void RedrawGraphic();
    void WhenEnabled() override { RedrawGraphic(); }
    void WhenDisabled() override { RedrawGraphic(); }

    FIELDS(MeshEffect, Component)
};
