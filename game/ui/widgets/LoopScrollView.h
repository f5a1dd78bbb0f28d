#pragma once

#include "engine/core/Enums.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/ScrollView.h"

#include <vector>

class LoopCell;

// A long list of numbers, each shown by a cell. Only the cells in the window exist; they are bound to other items as
// the list is scrolled. The cell stands in the layout as "cellPrefab":
//
//     <LoopScrollView with="ScrollView Image ClipArea" cellSize="300" Image.color="clear" size="860 900">
//         <Object name="Content" anchor="top" pivot="0.5 1" wide="0"/>
//         <TileImageCell name="cellPrefab"/>
//     </LoopScrollView>
//
// Where each row is filled by a few lines of the form, a ScrollArea with FillList is simpler.
class LoopScrollView : public Component {
public:
    INNER_ENUM(Alignment, Upper = 0, Middle, Lower) // the part of the window in which an item ends up

    // What the cells know of their list.
    struct Context {
        int SelectedIndex = -1;
        ActionOf<int> OnCellClicked; // by the item's place in the list
    };
    const Context& GetContext() const { return context; }
    void OnCellClicked(ActionOf<int> callback) { context.OnCellClicked = std::move(callback); }

    void UpdateData(std::vector<int> newItems);
    void UpdateData(std::vector<int> newItems, int index); // and begins there
    void UpdateSelection(int index);
    void JumpTo(int index, Alignment alignment = Alignment::Middle);
    void ScrollTo(int index, float duration, Ease easing, Alignment alignment = Alignment::Middle);
    static float GetAlignment(Alignment alignment) { return static_cast<float>(alignment) / 2; }

    float PaddingTop() const { return paddingTop; }
    float PaddingBottom() const { return paddingBottom; }
    float Spacing() const { return spacing; }
    void SetPaddingTop(float padding) { Lay(paddingTop, padding); }
    void SetPaddingBottom(float padding) { Lay(paddingBottom, padding); }
    void SetSpacing(float newSpacing) { Lay(spacing, newSpacing); }
    float CellStep() const { return cellSize + spacing; }
    int DataCount() const { return static_cast<int>(items.size()); }

protected:
    void WhenCreated() override;
    void WhenResized() override;
    virtual int CellsInLine() const { return 1; }
    virtual float PlaceInLine(int index) const { return 0; } // across the list, from its middle
    void Lay(float& measure, float value);

private:
    ScrollView& Scroller() const;
    bool IsHorizontal() const { return isHorizontal; }
    float Window() const;
    float Room() const; // what can be scrolled through
    float Offset() const;
    Vec2 PositionAt(float offset) const;
    float OffsetOf(int index, Alignment alignment) const;
    void Resize();
    void MakeRoom();
    void Follow(Vec2) { ShowCells(false); }
    void ShowCells(bool bindsAnew);
    void ShowCell(LoopCell& cell, int index, bool bindsAnew);

    Ref<LoopCell> cellPrefab;
    float cellSize = 100;
    float paddingTop = 0;
    float paddingBottom = 0;
    float spacing = 0;
    bool isHorizontal = false;
    std::vector<int> items;
    std::vector<Ref<LoopCell>> cells; // an item's cell is that of its place, by remainder
    Context context;

    FIELDS(LoopScrollView, Component, cellPrefab, cellSize, paddingTop, paddingBottom, spacing, isHorizontal)
};

// Shows one item of the list at a time.
class LoopCell : public Component {
public:
    virtual void Initialize() {}              // once
    virtual void UpdateContent(int item) = 0; // each time it stands for another one, or the same is to be shown anew
    virtual void UpdatePosition(float position) {} // of its middle in the window, 0 to 1

protected:
    const LoopScrollView::Context& Context() const { return list->GetContext(); }
    int Index() const { return index; } // of the item in the list

private:
    friend class LoopScrollView;
    Ref<LoopScrollView> list;
    int index = -1;

    FIELDS(LoopCell, Component)
};
