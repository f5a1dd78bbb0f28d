#pragma once

#include "engine/render/Graphic.h"

// Gives the objects below it an order of their own. Everything is drawn by (order, place in the tree), and taps go the
// other way round, so a canvas can lift a button above a popup without moving it in the tree.
class Canvas : public Component {
public:
    int Order() const { return order; }
    void SetOrder(int newOrder);
    int Layer() const { return layer; } // see Camera::layers
    void SetLayer(int newLayer);
    bool OverridesOrder() const { return overridesOrder; }
    void SetOverridesOrder(bool overrides); // off: drawn at its place, as if there were no canvas

private:
    int order = 0;
    int layer = 0;
    bool overridesOrder = true;
    FIELDS(Canvas, Component, order, layer, overridesOrder)
};

// Fades and locks everything below it together.
class Group : public Component {
public:
    float Alpha() const { return alpha; }
    void SetAlpha(float newAlpha);
    bool TakesTaps() const { return takesTaps; } // off: taps go through to what lies behind
    void SetTakesTaps(bool takes) { takesTaps = takes; }
    bool IsInteractable() const { return isInteractable; } // off: buttons below catch taps and do nothing
    void SetInteractable(bool interactable) { isInteractable = interactable; }
    bool IgnoresParents() const { return ignoresParents; }
    void SetIgnoresParents(bool ignores);

private:
    float alpha = 1;
    bool takesTaps = true;
    bool isInteractable = true;
    bool ignoresParents = false;
    FIELDS(Group, Component, alpha, takesTaps, isInteractable, ignoresParents)
};

// Shows what is below it only inside its rectangle; taps outside miss it too.
class ClipArea : public Component {
public:
    Rect WorldClip() const;

private:
    Margins padding;
    FIELDS(ClipArea, Component, padding)
};
