#pragma once

#include "engine/core/Delegate.h"
#include "engine/ui/ScrollView.h"
#include "game/framework/FormWidget.h"
#include "game/ui/widgets/ScrollColumn.h"

#include <memory>
#include <string>
#include <vector>

// A long list of rows that scrolls up and down. Only the rows near the window have content, so that a list of any
// length costs the same. Most lists have one kind of row, which stands in the layout: see FillList. Others bring their
// own columns:
//
//     list->AddColumnLast(std::make_unique<TaskColumn>(*list, task));
//     list->currentIndex = firstOpenTask;
//     list->OnInit(*Frame);
class ScrollArea : public Component, public FormWidget {
public:
    Event<ScrollColumn&> OnSpawnAction; // a row's content was put in its place
    Event<> OnUnspawnAction;

    // Shows that many copies of the row in the layout. Filled again, it stays where the player has scrolled to.
    using RowFiller = std::function<void(SceneObject& row, int index)>;
    void Fill(int count, RowFiller fill);

    void OnInit(const Placed& parent); // fills the parent, less the paddings
    void OnReset();
    void OnRelease();
    void Rest() override;

    // --- The list
    using Column = std::unique_ptr<ScrollColumn>;
    int Count() const { return static_cast<int>(scrollColumnList.size()); }
    const std::vector<Column>& Columns() const { return scrollColumnList; }
    ScrollColumn* GetColumn(const std::string& columnName) const; // the first of that name, or null
    std::vector<ScrollColumn*> GetColumns(const std::string& columnName) const;
    void AddColumnFirst(Column column, bool refreshLayout = false);
    void AddColumnLast(Column column, bool refreshLayout = false);
    bool AddColumnAfter(int index, Column column, bool refreshLayout = false);
    bool RemoveColumnByIndex(int index, bool refreshLayout = false, float lerpTime = 0);
    bool RemoveColumnByID(const std::string& id, bool refreshLayout = false);
    void Refresh();                  // every row
    bool CheckSpawnComplete() const; // no row is still being loaded

    // --- Layout
    void CheckContentHeight(float lerpTime); // after rows have come, gone or grown
    void RefreshMinMaxIndex();
    void RefreshScrollColumnList();
    void RefreshScrollColumnIndex();
    void SetColumnCountDelta(int count) { columnCountDelta = count; }
    void SetCenterDelta(float delta) { centerVerticalDelta = delta; }
    Vec3 GetColumnLocalPosition(int index) const; // of its middle in the content, whether it has content or not
    SceneObject& Content() const { return scrollRect->GetContent(); }
    SceneObject& Viewport() const { return *Content().Parent(); }

    // --- Scrolling. Positions are 1 at the top and 0 at the bottom.
    float CenterTheTargetColumn(float targetIndex, float duration, Action action, Ease ease = Ease::OutQuad);
    float CenterTheTargetColumn(float targetIndex, float duration, Ease ease = Ease::OutQuad)
    {
        return CenterTheTargetColumn(targetIndex, duration, nullptr, ease);
    }
    void AutoMoveScrollRect(int index, float columnHeight, float duration); // down by a row that was added below
    int GetViewportCenterIndex() const;                                     // counted from 1

    // --- Rows that change places
    void DoPanelMove(int startIndex, int targetIndex, Action callback); // past all between, and the list follows
    void ExchangeTwoColumn(int startIndex, int targetIndex, float duration, Ease ease);
    bool IsShowingAnim() const { return static_cast<bool>(movingColumn); }

    Ref<ScrollView> scrollRect;
    float AreaPaddingTop = 0;
    float AreaPaddingBottom = 0;
    float ContentPaddingTop = 0;
    float ContentPaddingBottom = 0;
    float spacing = 0;      // between rows from the layout
    float recycleWidth = 0; // the usual height of a row; 0: all rows keep their content
    int currentIndex = 0;   // the row it opens at

protected:
    void WhenCreated() override;
    void WhenEnabled() override;
    void WhenResized() override;
    void EachFrame() override;

private:
    float ViewportHeight() const { return Viewport().Size().y; }
    float Room() const { return Content().Size().y - ViewportHeight(); } // what can be scrolled through
    float Position() const { return scrollRect->NormalizedPosition().y; }
    void SetPosition(float position) { scrollRect->SetNormalizedPosition({0, position}); }
    void ScrollTo(float position, float duration, Ease ease, Action action);
    void AllowDragging(bool allow) { scrollRect->SetEnabledAxes(false, allow); }
    void SetContentHeight(float height) { Content().SetSizeDelta({Content().SizeDelta().x, height}); }
    bool HasColumn(int index) const { return index >= 0 && index < Count(); }
    ScrollColumn& At(int index) const { return *scrollColumnList[static_cast<size_t>(index)]; }
    void Begin();
    void Insert(int index, Column column, bool refreshLayout);
    void Spawn(ScrollColumn& column);
    void PutInPlace(ScrollColumn& column, bool isNew);
    void Clear(void (ScrollColumn::*farewell)());
    Routine MovePanel(int startIndex);
    void BreakPanelMove();
    void FinishPanelMove();

    std::vector<Column> scrollColumnList;
    struct CopiedRows;
    class CopiedColumn;
    std::shared_ptr<CopiedRows> copiedRows;
    std::vector<Column> retired; // gone from the list, perhaps by a button of their own that is still at work
    bool isInit = false;
    float recycleValue = 0; // how far the position moves for one row
    float lastVerticalNormalizedPosition = 0;
    int minIndex = 0; // the rows that have content
    int maxIndex = 0;
    int maxColumnCount = 0;
    int columnCountDelta = 4;
    float centerVerticalDelta = 0;

    Ref<ScrollColumn> movingColumn;
    int moveTarget = 0;
    Action moveCallback;
    RunningRoutine move;

    FIELDS(ScrollArea, Component, scrollRect, AreaPaddingTop, AreaPaddingBottom, ContentPaddingTop,
           ContentPaddingBottom, spacing, recycleWidth, currentIndex, columnCountDelta, centerVerticalDelta)
};
