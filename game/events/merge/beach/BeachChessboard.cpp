/*
 * Keeps a board whose ground never ends. The saved depth says which table rows lie on it, and
 * TryDescend looks at how high the clods still reach: above the limit the board stays, and cut-off
 * clods may be freed; otherwise the upper rows are stored, the rest moves up and GetLayout fills
 * the gap below. Witnesses are told last, when board and depth agree again.
 */
#include "game/events/merge/beach/BeachChessboard.h"

#include "game/events/merge/beach/BeachProps.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/framework/Analytics.h"

namespace {

constexpr PeriodNumber CurDepth{"BeachAdventureCurDepth"};

} // namespace

BeachChessboard::BeachChessboard(const MergeActivityBase& activity, Random random)
    : Chessboard(activity, activity.BoardRow(), activity.BoardCol(), random)
{
}

int BeachChessboard::Depth() const
{
    return CurDepth.Get();
}

int BeachChessboard::Metres() const
{
    constexpr int EachRow = 100;
    return (Depth() + Rows()) * EachRow;
}

// Below the last row of the table some come again and again.
std::vector<DRPropDistributedMap> BeachChessboard::GetLayout(int first, int count) const
{
    constexpr int FirstAgain = 120, Again = 15;
    const auto& table = Activity().Tables().Get<DRPropDistributedMap>();
    const int last = table.Rows.empty() ? 0 : table.Rows.back().Id;
    std::vector<DRPropDistributedMap> layout;
    for (int i = 0; i < count; ++i) {
        // Rows past the end go round through 120 to 134: with 134 as the last Id, row 135 is 120
        // again, 149 is 134 and 150 is 120.
        const int id = first + i <= last ? first + i : (first + i - last - 1) % Again + FirstAgain;
        if (const DRPropDistributedMap* row = table.Find(id))
            layout.push_back({.Id = Rows() - count + i, .Cells = row->Cells});
    }
    return layout;
}

int BeachChessboard::GetTopClodLayer() const
{
    // The first clod met decides, so this relies on Squares() running from the upper rows to the
    // lower ones.
    for (const Square& square : Squares())
        if (dynamic_cast<const ClodProp_BeachAdventure*>(square.FilledProp))
            return Rows() - square.Row;
    return 0;
}

// Covered ones come free by what is dug or merged beside them. Where neither can be done any more, pickaxes would be of
// no use.
void BeachChessboard::FreeLastClods()
{
    const auto canBeDug = [](const Prop& prop) {
        const auto* clod = dynamic_cast<const ClodProp_BeachAdventure*>(&prop);
        return clod && clod->CanBeDug();
    };
    const auto canBeMerged = [this](const Prop& moved) {
        return moved.IsAvailable() && !GetProps([&](const Prop& onto) { return CanMerge(moved, onto); }).empty();
    };
    if (!GetProps(canBeDug).empty() || !GetProps(canBeMerged).empty())
        return;
    const Change change(*this);
    for (Prop* prop : GetProps())
        if (dynamic_cast<ClodProp_BeachAdventure*>(prop))
            BreakAttachment(*prop);
}

// All of it happens before anybody hears of it.
bool BeachChessboard::TryDescend()
{
    constexpr int Lowest = 2, AfterIt = 4;
    const int top = GetTopClodLayer();
    if (top > Lowest) {
        FreeLastClods();
        return false;
    }
    const Change change(*this);
    // Brings the highest clod to the fourth layer from the bottom: at 2 the board moves by two
    // rows, at 0 by four.
    const int rows = AfterIt - top;
    // Noted before the move, for the witnesses hear only afterwards from which row each one went.
    std::vector<std::pair<Prop*, int>> leaving; // and their rows
    for (const Square& square : Squares())
        if (Prop* prop = square.Row < rows ? square.FilledProp : nullptr) {
            leaving.emplace_back(prop, square.Row);
            for (int propId : prop->IsSilenced() ? std::vector<int>() : prop->WhenStored()) // bubbles burst
                StoreProp(propId);
        }
    MoveDown(-rows);
    // Has to come before the depth is raised: Depth() + Rows() is still the first row below the
    // board, 8 at depth 0 with eight rows.
    Lay(GetLayout(Depth() + Rows(), rows));
    CurDepth.Add(rows);
    for (const auto& [prop, row] : leaving)
        Tell(&ChessboardWitness::OnPropLeftBehind, *prop, row, !prop->IsSilenced());
    Tell(&ChessboardWitness::OnBoardScrolled, -rows);
    Analytics::Record("DigTreasure_Merge_Layer_Unlock", {{"Stage", Depth() + Rows()}});
    return true;
}
