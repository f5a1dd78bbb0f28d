/*
 * Keeps a vertical list of columns of which those inside an index window hold content.
 * CheckContentHeight sums the heights, sizes the content and sets the window;
 * RefreshScrollColumnList then spawns the rows within it and unspawns the rest, and EachFrame
 * shifts the window once the list has scrolled by a row. The columns have to be in the list before
 * Begin runs, since it measures them and scrolls to currentIndex. An animated row move reorders
 * the same list step by step, so inserting or removing a row ends it first.
 */
#include "game/ui/widgets/ScrollArea.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/Log.h"
#include "game/framework/sound/SoundExtension.h"

#include <algorithm>
#include <cmath>

COMPONENT(ScrollArea)

namespace {

int RoundToEven(float value)
{
    // In the default rounding mode halves go to the even neighbour: 2.5 gives 2 and 3.5 gives 4.
    return static_cast<int>(std::nearbyint(value));
}

} // namespace

// The row that stands in the layout, and its copies. Those that have left the window serve again. What else stands in
// the layout goes along with the list.
struct ScrollArea::CopiedRows {
    explicit CopiedRows(SceneObject& content) : original(content.Child(0))
    {
        for (SceneObject* example : content.Children())
            if (example->Name() == original->Name())
                Return(*example);
        // The first entry is the original itself. It stays hidden as the pattern for clones and is
        // never handed out; other children of the same name serve as ready-made copies.
        idle.erase(idle.begin());
    }

    SceneObject& Take()
    {
        if (idle.empty())
            return original->Clone();
        SceneObject& row = *idle.back();
        idle.pop_back();
        return row;
    }
    void Return(SceneObject& row)
    {
        row.SetActive(false);
        idle.push_back(row);
    }

    Ref<SceneObject> original;
    std::vector<Ref<SceneObject>> idle;
    RowFiller fill;
};

class ScrollArea::CopiedColumn : public ScrollColumn {
public:
    CopiedColumn(ScrollArea& area, int number)
        : ScrollColumn(area, std::to_string(number), area.copiedRows->original->Size().y + area.spacing),
          rows(area.copiedRows), number(number)
    {
    }

    void Spawn(ActionOf<bool> callback) override
    {
        // The filler runs only when a row has just been taken from the pool. A row that already
        // has content is merely reported back, so spawning it again on each pass is cheap.
        const bool isNew = !instance;
        if (isNew) {
            instance = rows->Take();
            Refresh();
        }
        callback(isNew);
    }
    void Unspawn() override
    {
        if (instance)
            rows->Return(*std::exchange(instance, nullptr));
    }
    void Release() override { Unspawn(); }
    void Refresh() override
    {
        if (instance)
            Guarded(scrollArea->Path(), [this] { rows->fill(*instance, number); });
    }

private:
    // Shared, so that the pool outlives the area's own pointer for as long as a retired column may
    // still give a row back.
    std::shared_ptr<CopiedRows> rows;
    int number;
};

void ScrollArea::WhenCreated()
{
    if (!scrollRect)
        scrollRect = GetBelow<ScrollView>(true);
}

void ScrollArea::WhenEnabled()
{
    BreakPanelMove(); // it was hidden while a row was on its way
}

// A phone that is folded shows more rows.
void ScrollArea::WhenResized()
{
    if (isInit)
        CheckContentHeight(0);
}

void ScrollArea::Fill(int count, RowFiller fill)
{
    if (!copiedRows) {
        if (Content().Children().empty())
            throw std::logic_error(Path() + " has no row in its layout");
        copiedRows = std::make_shared<CopiedRows>(Content());
    }
    // Read before Clear, which resets isInit.
    const bool goesOn = isInit;
    // Gives the old rows back to the pool, so the new columns take them again instead of cloning.
    Clear(&ScrollColumn::Release);
    copiedRows->fill = std::move(fill);
    for (int i = 0; i < count; ++i)
        scrollColumnList.push_back(std::make_unique<CopiedColumn>(*this, i));
    recycleWidth = copiedRows->original->Size().y + spacing;
    if (!goesOn)
        return Begin();
    // Set before measuring, so that the window is laid round the row now in the middle and not
    // round currentIndex.
    isInit = true;
    CheckContentHeight(0);
}

void ScrollArea::OnInit(const Placed& parent)
{
    retired.clear();
    isInit = false;
    recycleWidth = std::max(recycleWidth, 0.0f);
    float height = parent.Size().y;
    // The paddings become fractions of the parent: with a height of 1000, 100 below and 50 above,
    // the anchors run from 0.1 to 0.95.
    SetAnchors({0, AreaPaddingBottom / height}, {1, (height - AreaPaddingTop) / height});
    SetOffsets({}, {});

    Begin();
}

void ScrollArea::Begin()
{
    // Comes before centring, which needs the final content height. isInit is still false here, so
    // the window is built round currentIndex.
    CheckContentHeight(0);
    lastVerticalNormalizedPosition = CenterTheTargetColumn(static_cast<float>(currentIndex), 0);
    scrollRect->SetEnabled(true);
    AllowDragging(true);
    isInit = true;
}

void ScrollArea::EachFrame()
{
    retired.clear();
    if (!isInit || recycleValue <= 0)
        return;
    float moved = lastVerticalNormalizedPosition - Position();
    if (moved < recycleValue && moved >= -recycleValue)
        return;
    // Steps by whole rows and keeps the remainder. With a recycleValue of 0.1, a move of 0.23
    // takes off 0.2, and the other 0.03 counts towards the next step.
    lastVerticalNormalizedPosition -= recycleValue * std::nearbyint(moved / recycleValue);

    const int center = GetViewportCenterIndex() - 1, half = (maxColumnCount + 1) / 2;
    minIndex = std::max(0, center - half);
    // May be one past the last row; RefreshScrollColumnList stops at the end of the list by
    // itself.
    maxIndex = std::min(Count(), center + half);
    RefreshScrollColumnList();
}

void ScrollArea::OnReset()
{
    scrollRect->Scrolled.Clear();
    scrollRect->SetEnabled(false);
    recycleValue = 0;
    lastVerticalNormalizedPosition = 0;
    OnSpawnAction.Clear();
    OnUnspawnAction.Clear();
    Clear(&ScrollColumn::Unspawn);
}

void ScrollArea::OnRelease()
{
    Clear(&ScrollColumn::Release);
}

void ScrollArea::Rest()
{
    // Releases first, so the list is already empty when OnReset comes to unspawn it.
    OnRelease();
    OnReset();
}

void ScrollArea::Clear(void (ScrollColumn::*farewell)())
{
    isInit = false;
    move.Stop();
    movingColumn = nullptr;
    moveCallback = nullptr;
    Tween::KillAll(this);
    // The list is emptied before the farewells run. The columns then wait in retired until the
    // next frame or OnInit, since one of them may have started this call.
    for (Column& column : std::exchange(scrollColumnList, {})) {
        (*column.*farewell)();
        retired.push_back(std::move(column));
    }
}

// --- The list

ScrollColumn* ScrollArea::GetColumn(const std::string& columnName) const
{
    for (const Column& column : scrollColumnList)
        if (column->ColumnName() == columnName)
            return column.get();
    return nullptr;
}

std::vector<ScrollColumn*> ScrollArea::GetColumns(const std::string& columnName) const
{
    std::vector<ScrollColumn*> columns;
    for (const Column& column : scrollColumnList)
        if (column->ColumnName() == columnName)
            columns.push_back(column.get());
    return columns;
}

void ScrollArea::Insert(int index, Column column, bool refreshLayout)
{
    // Settles the order first, so index counts in the finished list. Without refreshLayout the new
    // row has no place or content yet; after adding several, one CheckContentHeight does for all.
    BreakPanelMove();
    scrollColumnList.insert(scrollColumnList.begin() + index, std::move(column));
    if (refreshLayout)
        CheckContentHeight(0);
}

void ScrollArea::AddColumnFirst(Column column, bool refreshLayout)
{
    Insert(0, std::move(column), refreshLayout);
}

void ScrollArea::AddColumnLast(Column column, bool refreshLayout)
{
    // Read now, because the column is moved away in the next step.
    float height = column->Height();
    Insert(Count(), std::move(column), refreshLayout);
    if (refreshLayout)
        AutoMoveScrollRect(Count() - 1, height, 0.2f);
}

bool ScrollArea::AddColumnAfter(int index, Column column, bool refreshLayout)
{
    if (!HasColumn(index))
        return false;
    float height = column->Height();
    Insert(index + 1, std::move(column), refreshLayout);
    if (refreshLayout)
        AutoMoveScrollRect(index + 1, height, 0.2f);
    return true;
}

bool ScrollArea::RemoveColumnByIndex(int index, bool refreshLayout, float lerpTime)
{
    if (!HasColumn(index))
        return false;
    BreakPanelMove();
    Column column = std::move(scrollColumnList[static_cast<size_t>(index)]);
    scrollColumnList.erase(scrollColumnList.begin() + index);
    column->Release();
    retired.push_back(std::move(column));
    if (refreshLayout)
        CheckContentHeight(lerpTime);
    return true;
}

bool ScrollArea::RemoveColumnByID(const std::string& id, bool refreshLayout)
{
    for (int i = 0; i < Count(); ++i)
        if (At(i).ID() == id)
            return RemoveColumnByIndex(i, refreshLayout);
    return false;
}

void ScrollArea::Refresh()
{
    for (const Column& column : scrollColumnList)
        column->Refresh();
}

bool ScrollArea::CheckSpawnComplete() const
{
    // An empty list counts as complete.
    return std::all_of(scrollColumnList.begin(), scrollColumnList.end(),
                       [](const Column& column) { return column->CheckSpawnComplete(); });
}

// --- Layout

void ScrollArea::CheckContentHeight(float lerpTime)
{
    float total = ContentPaddingTop + ContentPaddingBottom;
    for (const Column& column : scrollColumnList)
        total += column->Height();
    float room = total - ViewportHeight();
    // The share of the scroll range that one row takes: 150 of a room of 1500 gives 0.1. Zero,
    // when everything fits, keeps EachFrame from shifting the window.
    recycleValue = room > 0 ? recycleWidth / room : 0;
    lastVerticalNormalizedPosition = Position();

    if (lerpTime > 0) {
        std::function<float()> get = [this] { return Content().Size().y; };
        std::function<void(float)> set = [this](float height) { SetContentHeight(height); };
        // While the height glides, rows keep their places and content; the call at the end lays
        // them out and sets the window.
        TweenValue(this, std::move(get), std::move(set), total, lerpTime).OnComplete([this] { CheckContentHeight(0); });
        return;
    }
    SetContentHeight(total);
    RefreshMinMaxIndex();
    RefreshScrollColumnList();
}

// Before the list is shown its window lies round the row it will open at, later round the row in the middle.
void ScrollArea::RefreshMinMaxIndex()
{
    minIndex = 0;
    maxIndex = Count() - 1;
    maxColumnCount = Count();
    if (recycleWidth <= 0)
        return;
    // A view of 800 with rows of 150 fits 6, and with a delta of 4 maxColumnCount is 10. Of 50
    // rows, a middle up to 3 gives 0 to 8, a middle of 20 gives 15 to 25, and one from 47 on gives
    // 42 to 49. In a short list the bounds may lie outside it, which does no harm because they are
    // only compared with.
    int fitting = static_cast<int>(std::ceil(ViewportHeight() / recycleWidth));
    maxColumnCount = fitting + columnCountDelta;
    int middle = isInit ? GetViewportCenterIndex() - 1 : currentIndex;
    if (middle <= fitting / 2) {
        maxIndex = fitting + columnCountDelta / 2;
    } else if (middle + fitting / 2 >= Count()) {
        minIndex = Count() - (fitting + columnCountDelta / 2);
    } else {
        minIndex = middle - maxColumnCount / 2;
        maxIndex = middle + maxColumnCount / 2;
    }
}

void ScrollArea::RefreshScrollColumnList()
{
    float y = ContentPaddingTop;
    for (int i = 0; i < Count(); ++i) {
        ScrollColumn& column = At(i);
        column.index = i;
        column.centre = y + column.Height() / 2;
        y += column.Height();
        if (i >= minIndex && i <= maxIndex) {
            Spawn(column);
        } else if (movingColumn != &column) {
            column.Unspawn();
            // Raised for every such row on each pass, whether or not it had content to give back.
            OnUnspawnAction();
        }
    }
}

void ScrollArea::Spawn(ScrollColumn& column)
{
    // The content may arrive later, when the column is already gone; the callback is then dropped.
    column.Spawn(WhileAlive(&column, [this, &column](bool isNew) { PutInPlace(column, isNew); }));
}

void ScrollArea::PutInPlace(ScrollColumn& column, bool isNew)
{
    SceneObject* instance = column.Instance();
    if (!instance) // given back while it was being loaded
        return;
    // During a move, rows that already have content may be gliding and must not be snapped. Fresh
    // ones have no place yet and always get one.
    if (isNew || !movingColumn) {
        instance->SetAnchors({instance->AnchorMin().x, 1}, {instance->AnchorMax().x, 1}); // stays when the list grows
        instance->SetLocalPosition({0, -column.centre, 0});
    }
    instance->SetActive(true);
    if (movingColumn)
        movingColumn->Instance()->SetAsLastSibling(); // above those that it passes
    OnSpawnAction(column);
}

void ScrollArea::RefreshScrollColumnIndex()
{
    for (int i = 0; i < Count(); ++i)
        At(i).index = i;
}

Vec3 ScrollArea::GetColumnLocalPosition(int index) const
{
    if (index < 0)
        return {0, -ContentPaddingTop, 0};
    if (index >= Count())
        return {0, ContentPaddingBottom - Content().Size().y, 0};
    // Summed from the heights and not read from centre, so it is right in the middle of a reorder
    // too. With a padding of 20 and rows of 100, index 2 lies at -270.
    float y = ContentPaddingTop;
    for (int i = 0; i < index; ++i)
        y += At(i).Height();
    return {0, -y - At(index).Height() / 2, 0};
}

// --- Scrolling

float ScrollArea::CenterTheTargetColumn(float targetIndex, float duration, Action action, Ease ease)
{
    float position = 1;
    if (Room() > 0) {
        // What lies above the view when the row is in its middle. For row 10 of 21 at 150 each in
        // a view of 800 that is 1175 of a room of 2350, so the position is 0.5. It counts each row
        // as recycleWidth high, so rows of other heights are centred only roughly.
        float above = ContentPaddingTop + (targetIndex + 0.5f) * recycleWidth - ViewportHeight() / 2;
        position = std::clamp(centerVerticalDelta + 1 - above / Room(), 0.0f, 1.0f);
    }
    ScrollTo(position, duration, ease, std::move(action));
    return position;
}

void ScrollArea::AutoMoveScrollRect(int index, float columnHeight, float duration)
{
    // Scrolls by the share the new row takes: 100 of a room of 1000 brings 0.4 to 0.3. Nothing
    // moves if the row is not below the middle or the list is at its end.
    if (Room() > 0 && GetViewportCenterIndex() < index && Position() > 0)
        ScrollTo(Position() - columnHeight / Room(), duration, Ease::OutQuad, nullptr);
}

// Not left to the scroll view, whose own motion ends when a finger touches it: somebody waits for this one.
void ScrollArea::ScrollTo(float position, float duration, Ease ease, Action action)
{
    if (duration <= 0) {
        SetPosition(position);
        AnviloUtility::InvokeSafely(action);
        return;
    }
    AllowDragging(false);
    std::function<float()> get = [this] { return Position(); };
    std::function<void(float)> set = [this](float value) { SetPosition(value); };
    TweenValue(this, std::move(get), std::move(set), position, duration)
        .Ease(ease)
        .OnComplete([this, action = std::move(action)] {
            // A row move keeps dragging locked until FinishPanelMove, even if this scroll ends
            // sooner.
            AllowDragging(!movingColumn);
            AnviloUtility::InvokeSafely(action);
        });
}

int ScrollArea::GetViewportCenterIndex() const
{
    if (recycleWidth <= 0)
        return 0;
    float middle = (1 - Position()) * Room() + ViewportHeight() / 2 - ContentPaddingTop;
    // The half turns rounding into counting from 1: 1575 down with rows of 150 is 10.5, which
    // gives 11, the row with index 10.
    return RoundToEven(middle / recycleWidth + 0.5f);
}

// --- Rows that change places

void ScrollArea::DoPanelMove(int startIndex, int targetIndex, Action callback)
{
    bool isSame = startIndex == targetIndex;
    // The callback runs even when the move is refused, so a caller that waits for it is not left
    // hanging.
    if (isSame || !HasColumn(startIndex) || !HasColumn(targetIndex)) {
        Log::Error(isSame ? "Can not move to the same index" : "Target index out of range");
        AnviloUtility::InvokeSafely(callback);
        return;
    }
    // An earlier move is finished first, and both indices then refer to the order it leaves
    // behind.
    BreakPanelMove();
    movingColumn = At(startIndex);
    moveTarget = targetIndex;
    moveCallback = std::move(callback);
    if (movingColumn->Instance())
        move = Start(MovePanel(startIndex));
    else
        BreakPanelMove(); // nobody could see it go
}

// The row flies to its new place while the list follows it. Those between step aside one by one, each into the place
// that the one before has left.
Routine ScrollArea::MovePanel(int startIndex)
{
    AllowDragging(false);
    movingColumn->Instance()->SetAsLastSibling();
    RefreshScrollColumnIndex();
    int count = std::abs(moveTarget - startIndex);
    int direction = moveTarget > startIndex ? 1 : -1;
    Ease ease = count < 8 ? Ease::Linear : Ease::OutQuad;
    // From row 2 to row 6 is 4 steps of 0.25 seconds, a flight of 1 second at even speed. From 8
    // steps on each counts 0.15 and the flight slows towards its end.
    float stepTime = count < 4 ? 0.3f : count < 8 ? 0.25f : 0.15f;
    co_await Seconds(0.5f);

    float flight = stepTime * static_cast<float>(count);
    CenterTheTargetColumn(static_cast<float>(moveTarget), flight, ease);
    Tween flying = movingColumn->Instance()->LocalMoveTo(GetColumnLocalPosition(moveTarget), flight).Ease(ease);

    for (int left = count, index = startIndex; left > 0; --left, index += direction) {
        // The passed row now stands at index and the moving one a step further. Swapping one pair
        // at a time keeps the list valid, so a break can finish from wherever the row has come to.
        std::iter_swap(scrollColumnList.begin() + index, scrollColumnList.begin() + index + direction);
        RefreshScrollColumnIndex();
        movingColumn->Refresh(); // its rank counts along, and that of the one it passes
        At(index).Refresh();
        SoundExtension::PlayAudio(SoundType::FPX_Champion_Stage_1);
        // Grows with each step, for ten rows from 1/11 to 10/11, so the later rows lean more
        // towards stepTime as the flight slows.
        float late = 1 - static_cast<float>(left) / static_cast<float>(count + 1);
        float time = ease == Ease::Linear ? stepTime : Mix(0.07f, stepTime, late);
        if (SceneObject* passed = At(index).Instance())
            co_await passed->LocalMoveTo(GetColumnLocalPosition(index), time).Ease(Ease::Linear);
        else
            co_await Seconds(time);
    }
    // The steps need not add up to the flight time, so the row has to land before the move is
    // closed.
    co_await flying;
    FinishPanelMove();
}

// The row ends where it was meant to, only sooner.
void ScrollArea::BreakPanelMove()
{
    if (!movingColumn)
        return;
    // Stopped before the order is settled, or the routine would go on swapping rows in the
    // finished list.
    move.Stop();
    FinishPanelMove();
    // With movingColumn cleared, PutInPlace snaps the rows in the window to their final places.
    RefreshScrollColumnList();
}

void ScrollArea::FinishPanelMove()
{
    auto isMoving = [this](const Column& column) { return movingColumn == column.get(); };
    auto at = std::find_if(scrollColumnList.begin(), scrollColumnList.end(), isMoving);
    auto target = scrollColumnList.begin() + moveTarget;
    // Carries the row over what is left and shifts those between by one. From 3 to 6, rows 4 to 6
    // each move up one place; if the row has already arrived, nothing changes.
    if (at < target)
        std::rotate(at, at + 1, target + 1);
    else
        std::rotate(target, at, at + 1);
    movingColumn = nullptr;
    AllowDragging(true);
    RefreshScrollColumnIndex();
    Refresh();
    // Runs last, with movingColumn already cleared, so the callback may start another move.
    AnviloUtility::InvokeSafely(std::exchange(moveCallback, nullptr));
}

void ScrollArea::ExchangeTwoColumn(int startIndex, int targetIndex, float duration, Ease ease)
{
    // References to the places in the list, not to the columns: after the swap, start holds the
    // column that came from targetIndex. An index outside the list throws.
    Column& start = scrollColumnList.at(static_cast<size_t>(startIndex));
    Column& target = scrollColumnList.at(static_cast<size_t>(targetIndex));
    std::swap(start, target);
    // The columns took their old indices along; this makes each index match its place again.
    std::swap(start->index, target->index);
    auto glide = [&](const ScrollColumn& column, int index) {
        if (SceneObject* instance = column.Instance())
            instance->LocalMoveTo(GetColumnLocalPosition(index), duration).Ease(ease);
    };
    glide(*start, startIndex);
    glide(*target, targetIndex);
    // Either column may be removed while the rows glide, so each is checked before it is
    // refreshed.
    DelayedCall(this, duration, [first = Ref(start.get()), second = Ref(target.get())] {
        for (const Ref<ScrollColumn>& column : {first, second})
            if (column)
                column->Refresh();
    });
}
