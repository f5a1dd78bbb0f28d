#pragma once

#include "engine/scene/Component.h"

#include <vector>

ENUM(Alignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
     LowerRight)

// Places its active children in order, and from the right where that is how people read. It notices by itself when one
// comes, goes, moves in the order or changes its size, and works before the next drawing; RebuildNow does it at once. A
// child with a LayoutElement may give its own sizes or stay out of it.
class LayoutGroup : public Component {
public:
    void Rebuild() { isStale = true; } // before the next drawing; needed only after changing a LayoutElement
    void RebuildNow();                 // with all groups below
    void RebuildIfChanged();           // the same, where something has changed
    virtual Vec2 PreferredSize() const = 0;
    void SetSpacing(Vec2 newSpacing);
    void SetPadding(Margins newPadding);
    Vec2 Spacing() const { return spacing; }
    static void RebuildStale(); // all groups that need it, the inner ones first

protected:
    struct Item {
        SceneObject* object;
        Vec2 size;
        Vec2 minSize;
        Vec2 share;
        bool givesWay = false; // a text, which can be written smaller
    };

    virtual void Place() = 0;
    std::vector<Item> Items() const;               // the children that are to be placed
    Vec2 Room() const;                             // inside the padding
    Vec2 WithPadding(Vec2 content) const;          // what a group needs round it
    Vec2 Slack(Vec2 free) const;                   // how much of the free room goes before the content
    void Put(const Item& item, Vec2 corner) const; // by its upper left corner, counted right and down from the room's
    void WhenEnabled() override;
    void WhenDisabled() override;

    Margins padding;
    Vec2 spacing;
    Alignment alignment = Alignment::MiddleCenter;
    bool fitsWidth = false; // takes the preferred size itself
    bool fitsHeight = false;
    bool keepsSides = false; // in every language, as a picture does

private:
    // What the last placing went by.
    struct Seen {
        const SceneObject* object;
        Vec2 size;
        bool operator==(const Seen&) const = default;
    };

    static void Settle(const std::vector<Ref<LayoutGroup>>& outerFirst);
    bool HasChanged() const;
    void Remember();
    void Fit();

    bool isStale = true;
    Vec2 seenSize;
    std::vector<Seen> seen;

    FIELDS(LayoutGroup, Component, padding, spacing, alignment, fitsWidth, fitsHeight, keepsSides)
};
