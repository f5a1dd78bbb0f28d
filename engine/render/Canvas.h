#pragma once

#include "engine/scene/Component.h"

// Gives the objects below it an order of their own. Everything is drawn by (order, place in the tree), and taps go the
// other way round, so a canvas can lift a button above what covers it without moving it in the tree. Below a canvas
// that is a ground, orders count from there: what is lifted on a popup stays with the popup.
class Canvas : public Component {
public:
    int Order() const { return order; }
    void SetOrder(int newOrder);
    int Layer() const { return layer; } // see Camera::layers
    void SetLayer(int newLayer);
    bool IsGround() const { return isGround; }
    void SetGround(bool ground);
    bool OverridesOrder() const { return overridesOrder; }
    void SetOverridesOrder(bool overrides); // off: drawn at its place, as if there were no canvas

private:
    int order = 0;
    int layer = 0;
    bool overridesOrder = true;
    bool isGround = false;
    FIELDS(Canvas, Component, order, layer, overridesOrder, isGround)
};
