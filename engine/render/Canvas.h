#pragma once

#include "engine/scene/Component.h"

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
