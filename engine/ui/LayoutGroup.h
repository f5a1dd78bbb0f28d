#pragma once

#include "engine/scene/Component.h"

ENUM(Alignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
     LowerRight)

// Places its active children in order. Works when something changed, before drawing; RebuildNow does it at once.
// A child with a LayoutElement may give its own sizes or stay out of it.
class LayoutGroup : public Component {
public:
    void Rebuild(); // before the next drawing
    void RebuildNow();
    virtual Vec2 PreferredSize() const = 0;
    void SetSpacing(Vec2 newSpacing);
    void SetPadding(Margins newPadding);
    Vec2 Spacing() const { return spacing; }
    static void RebuildStale(); // all groups that need it, the inner ones first

protected:
    virtual void Place() = 0;
    std::vector<SceneObject*> Placeable() const;
    void WhenEnabled() override { Rebuild(); }
    void WhenResized() override { Rebuild(); }

    Margins padding;
    Vec2 spacing;
    Alignment alignment = Alignment::MiddleCenter;
    bool fitsWidth = false; // takes the preferred size itself
    bool fitsHeight = false;

private:
    bool isStale = false;
    FIELDS(LayoutGroup, Component, padding, spacing, alignment, fitsWidth, fitsHeight)
};

class RowGroup : public LayoutGroup { // side by side
public:
    Vec2 PreferredSize() const override;

protected:
    void Place() override;
    bool stretches = false; // children share the room and fill the height
    FIELDS(RowGroup, LayoutGroup, stretches)
};

class ColumnGroup : public LayoutGroup { // one below the other
public:
    Vec2 PreferredSize() const override;

protected:
    void Place() override;
    bool stretches = false;
    FIELDS(ColumnGroup, LayoutGroup, stretches)
};

class GridGroup : public LayoutGroup {
public:
    Vec2 PreferredSize() const override;
    void SetCellSize(Vec2 size);

protected:
    void Place() override;
    Vec2 cellSize{100, 100};
    int columns = 0; // 0: as many as fit
    FIELDS(GridGroup, LayoutGroup, cellSize, columns)
};

class LayoutElement : public Component {
public:
    Vec2 minSize;
    Vec2 preferredSize; // 0: the object's own
    Vec2 share;         // of the room that is left, where a group stretches
    bool isIgnored = false;
    FIELDS(LayoutElement, Component, minSize, preferredSize, share, isIgnored)
};
