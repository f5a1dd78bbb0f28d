#include "game/events/merge/scrolling/board/ScrollingChessboard.h"

#include "game/events/merge/board/SavedProp.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/events/merge/scrolling/board/kinds/MakeupGeneratorProp.h"
#include "game/framework/Analytics.h"
#include "game/framework/Log.h"

namespace {

constexpr PeriodNumber CurDepth{"MakeupCurDepth"};               // layers that the player has left behind
constexpr PeriodNumber UnlockedCloudId{"MakeupUnlockedCloudId"}; // clouds are opened in their order
constexpr int FirstMovingRow = 5;                                // from the bottom: a box below it holds the board

bool IsClosed(const BoardCell& cell)
{
    return cell.CloudId > UnlockedCloudId.Get();
}

} // namespace

ScrollingChessboard::ScrollingChessboard(const MergeActivityBase& activity, Random random)
    : Chessboard(activity, activity.BoardRow(), activity.BoardCol(), random), layout(activity.Tables())
{
    LockClouds();
}

std::vector<DRPropDistributedMap> ScrollingChessboard::GetLayout(int rows) const
{
    std::vector<DRPropDistributedMap> all;
    for (int row = 0; row < rows; ++row)
        all.push_back({.Id = row, .Cells = layout.GetLayer(Depth() + Rows() - 1 - row)});
    return all;
}

bool ScrollingChessboard::IsInReach(const MergeTables& tables, const SavedProp& prop)
{
    const BoardLayoutProvider layout(tables);
    return prop.AttachmentId == 0 &&
           !IsClosed(layout.GetCell(CurDepth.Get() + layout.Board().Rows - 1 - prop.Row, prop.Col));
}

// Of the smallest prop there should be two.
int ScrollingChessboard::DrawProp()
{
    constexpr int Smallest = 10101;
    return GetProps(Smallest, false).size() == 1 ? Smallest : Chessboard::DrawProp();
}

// Keys come out first, the best of them before all others.
void ScrollingChessboard::StoreProp(int propId)
{
    constexpr int Keys = 6, Family = 10000;
    Chessboard::StoreProp(propId);
    MergeModel& model = MergeModel::Instance();
    std::vector<int> stored = model.StoredProps();
    std::ranges::stable_sort(stored, {}, [](int id) { return id / Family == Keys ? id : 0; });
    model.SetStoredProps(stored);
}

// --- Clouds

void ScrollingChessboard::LockClouds()
{
    for (const DRPropDistributedMap& row : GetLayout(Rows()))
        for (size_t col = 0; col < row.Cells.size(); ++col)
            if (Square* square = GetSquare(row.Id, static_cast<int>(col)))
                square->IsLocked = IsClosed(row.Cells[col]);
}

int ScrollingChessboard::GetCloud(const Square& square) const
{
    return square.IsLocked ? layout.GetCell(Depth() + Rows() - 1 - square.Row, square.Col).CloudId : 0;
}

int ScrollingChessboard::NextCloud() const
{
    int next = 0;
    for (const Square& square : Squares())
        if (const int cloud = GetCloud(square); cloud > UnlockedCloudId.Get() && (next == 0 || cloud < next))
            next = cloud;
    return next;
}

bool ScrollingChessboard::IsCloudOpening() const
{
    return std::ranges::any_of(Squares(), [this](const Square& square) {
        return square.IsLocked && GetCloud(square) <= UnlockedCloudId.Get();
    });
}

ScrollingChessboard::KeyUse ScrollingChessboard::UseKey()
{
    const int cloud = NextCloud();
    if (cloud == 0 || IsCloudOpening())
        return {};
    Prop* key = GetProp(KeyPropId());
    MergeModel& model = MergeModel::Instance();
    std::vector<int> stored = model.StoredProps();
    const auto storedKey = std::ranges::find(stored, KeyPropId());
    if (!key && storedKey == stored.end())
        return {};
    const Change change(*this);
    const Square* from = key ? key->GetSquare() : nullptr;
    UnlockedCloudId.Set(cloud);
    if (key) {
        ReleaseProp(*key, PropExit::PutAway);
    } else {
        stored.erase(storedKey);
        model.SetStoredProps(stored);
    }
    Analytics::Record("Makeup_Merge_Cloud_Unlock", {{"stage", cloud}});
    return {.IsDone = true, .From = from};
}

// What gives things is found there; everything else, when it is made.
void ScrollingChessboard::LiftCloud()
{
    const Change change(*this);
    LockClouds();
    for (Prop* prop : GetProps([](const Prop& each) { return dynamic_cast<const MakeupGeneratorProp*>(&each); }))
        NoteFind(*prop);
}

// --- Layers

int ScrollingChessboard::Depth() const
{
    return CurDepth.Get();
}

bool ScrollingChessboard::HasCloud(int layer) const
{
    return std::ranges::any_of(layout.GetLayer(layer), IsClosed);
}

bool ScrollingChessboard::CutsCloud(int topLayer) const
{
    const std::vector<BoardCell> top = layout.GetLayer(topLayer), next = layout.GetLayer(topLayer + 1);
    return std::ranges::any_of(top, [&next](const BoardCell& cell) {
        return IsClosed(cell) && std::ranges::find(next, cell.CloudId, &BoardCell::CloudId) != next.end();
    });
}

// Counted from the bottom; the number of rows when there is none.
int ScrollingChessboard::LowestBox() const
{
    int lowest = Rows();
    for (const Square& square : Squares())
        if (square.FilledProp && square.FilledProp->IsPetrified())
            lowest = std::min(lowest, Rows() - 1 - square.Row);
    return lowest;
}

int ScrollingChessboard::LowestBoxAfter(int lowest, int layers) const
{
    if (lowest < Rows())
        return lowest - layers;
    for (int row = Rows() - layers; row < Rows(); ++row)
        if (std::ranges::any_of(layout.GetLayer(Depth() + layers + row), &BoardCell::AttachmentId))
            return row;
    return Rows();
}

// Until there is something to do again, and the next cloud is to be seen as a whole.
int ScrollingChessboard::LayersToGo() const
{
    const int lowest = LowestBox();
    if (NextCloud() || IsCloudOpening() || lowest < FirstMovingRow)
        return 0;
    bool isEnough = false;
    for (int layers = 1; layers < Rows(); ++layers) {
        const int topLayer = Depth() + layers + Rows() - 1;
        isEnough = isEnough || HasCloud(topLayer) || LowestBoxAfter(lowest, layers) < FirstMovingRow;
        if (isEnough && !CutsCloud(topLayer))
            return layers;
    }
    return Rows();
}

// All of it happens before anybody hears of it. What lay free in the lowest rows is stored.
bool ScrollingChessboard::TryScroll()
{
    const int layers = LayersToGo();
    if (layers < 1)
        return false;
    Log::Info("MakeupScroll: applying moveLayer={0}", layers);
    const Change change(*this);
    std::vector<std::pair<Prop*, int>> leaving; // and their rows
    for (const Square& square : Squares())
        if (Prop* prop = square.Row < Rows() - layers ? nullptr : square.FilledProp) {
            leaving.emplace_back(prop, square.Row);
            for (int propId : prop->AttachmentId() ? std::vector<int>() : prop->WhenStored())
                StoreProp(propId);
        }
    MoveDown(layers);
    CurDepth.Add(layers);
    LockClouds();
    Lay(GetLayout(layers));
    for (const auto& [prop, row] : leaving)
        Tell(&ChessboardWitness::OnPropLeftBehind, *prop, Rows() - 1 - row, prop->AttachmentId() == 0);
    Tell(&ChessboardWitness::OnBoardScrolled, layers);
    return true;
}
