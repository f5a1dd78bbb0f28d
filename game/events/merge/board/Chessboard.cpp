/*
 * Keeps the squares and props of a merge board and carries out dragging, tapping, opening boxes,
 * breaking covers and paying out. A player's action opens a Change, works through Merge, MoveProp
 * and ReleaseProp, and tells the witnesses step by step; when the outermost Change ends, the board
 * is saved, removed props are freed and OnBoardChanged goes out. A prop and its square point at
 * each other, so both ends are set together. Load has to come before any change, which would
 * otherwise save an empty board over the stored one.
 */
#include "game/events/merge/board/Chessboard.h"

#include "game/events/merge/board/SavedProp.h"

#include "game/data/tables/Cells.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/events/merge/period/MergePay.h"
#include "game/framework/Analytics.h"
#include "game/framework/Log.h"

#include <deque>

namespace {

// Steps as row and column. The even entries are the four straight neighbours:
// GetSquaresWithinCross takes every second one, so the order matters to more than the search.
constexpr std::pair<int, int> Ring[] = {{-1, 0}, {-1, 1}, {0, 1}, {1, 1}, {1, 0}, {1, -1}, {0, -1}, {-1, -1}};
constexpr const char* BreakTimeKey = "BubbleBreakTime";
constexpr const char* TimeFormat = "yyyy-MM-dd HH:mm:ss";

} // namespace

Chessboard::Change::~Change()
{
    // A merge that frees a neighbour nests four deep: Drop, OperationOccur, BreakAttachment,
    // SetAttachment. Only the end of Drop gets past this line.
    if (--board.depth > 0)
        return;
    board.Save();
    // Gone before the witnesses hear of it: whoever kept a reference to a removed prop has to let
    // go of it before OnBoardChanged.
    board.discarded.clear();
    Guarded("Chessboard", [this] { board.Tell(&ChessboardWitness::OnBoardChanged); });
}

Chessboard::Chessboard(const MergeActivityBase& activity, int rows, int cols, Random random)
    : activity(activity.shared_from_this()), rows(rows), cols(cols), random(random)
{
    // Row by row, as GetSquare counts. Nothing is added later, so pointers to squares stay good as
    // long as the board.
    for (int row = 0; row < rows; ++row)
        for (int col = 0; col < cols; ++col)
            squares.push_back({.Row = row, .Col = col});
}

Chessboard::~Chessboard() = default;

bool Chessboard::IsOver() const
{
    // Once the stored period is another one, Save and Update do nothing, so a board still open
    // cannot write over that of the next event.
    return MergeModel::Instance().Data.period != activity->Schedule().Id;
}

Registration Chessboard::Listen(ChessboardWitness& witness)
{
    const auto place = witnesses.insert(witnesses.end(), &witness);
    // In a list the place stays valid while others come and go. It refers to this board, so the
    // registration must not outlive it.
    return Registration([this, place] { witnesses.erase(place); });
}

// --- Squares

Square* Chessboard::GetSquare(int row, int col)
{
    const bool isThere = row >= 0 && row < rows && col >= 0 && col < cols;
    return isThere ? &squares[static_cast<size_t>(row * cols + col)] : nullptr;
}

Square* Chessboard::GetEmptySquare()
{
    const auto found = std::ranges::find_if(squares, &Square::IsFree);
    return found == squares.end() ? nullptr : &*found;
}

// Step by step outwards, clockwise from above.
Square* Chessboard::GetNearestEmptySquare(const Square& start)
{
    // Marked when queued, not when visited, so no square waits twice and a full board ends with
    // null.
    std::vector<bool> isKnown(squares.size());
    std::deque<const Square*> waiting{&start};
    while (!waiting.empty()) {
        const Square& center = *waiting.front();
        waiting.pop_front();
        for (const auto& [down, right] : Ring) {
            Square* next = GetSquare(center.Row + down, center.Col + right);
            if (!next || next == &start || isKnown[static_cast<size_t>(next - squares.data())])
                continue;
            // Squares that are not free are walked through. A diagonal counts as one step, and
            // among equally near squares the order of Ring decides.
            if (next->IsFree())
                return next;
            isKnown[static_cast<size_t>(next - squares.data())] = true;
            waiting.push_back(next);
        }
    }
    return nullptr;
}

// The first one falls beside its like, so that the two are seen together.
Square* Chessboard::GetSupplySquare()
{
    constexpr int First = 10101;
    // Only while currentMaxMergeStage is 0. The right side is tried before the left; with neither
    // free, the first free square from the top has to do.
    if (const Prop* like = MergeModel::Instance().Data.currentMaxMergeStage == 0 ? GetProp(First) : nullptr)
        for (int side : {1, -1})
            if (Square* beside = GetSquare(like->square->Row, like->square->Col + side); beside && beside->IsFree())
                return beside;
    return GetEmptySquare();
}

std::vector<Square*> Chessboard::GetSquaresWithinCross(const Square& center)
{
    std::vector<Square*> cross;
    for (size_t i = 0; i < std::size(Ring); i += 2)
        if (Square* square = GetSquare(center.Row + Ring[i].first, center.Col + Ring[i].second))
            cross.push_back(square);
    return cross;
}

// --- What lies there

std::vector<Prop*> Chessboard::GetProps(const Condition& isWanted) const
{
    std::vector<Prop*> found;
    // What lies on a locked square does not count, whatever the condition says.
    for (const Square& square : squares)
        if (square.FilledProp && !square.IsLocked && (!isWanted || isWanted(*square.FilledProp)))
            found.push_back(square.FilledProp);
    return found;
}

std::vector<Prop*> Chessboard::GetProps(int propId, bool isAvailable) const
{
    // With isAvailable false the unavailable ones are found as well, not instead.
    return GetProps([=](const Prop& prop) { return prop.PropId() == propId && (prop.IsAvailable() || !isAvailable); });
}

Prop* Chessboard::GetProp(int propId, bool isAvailable) const
{
    const std::vector<Prop*> found = GetProps(propId, isAvailable);
    return found.empty() ? nullptr : found.front();
}

// --- What the player does

bool Chessboard::CanMerge(const Prop& moved, const Prop& onto) const
{
    const MergeTables& tables = activity->Tables();
    // Being immovable is no obstacle here, so something can still be pulled onto such a prop. The
    // last of a line has no successor with an asset and therefore does not merge.
    return &moved != &onto && moved.PropId() == onto.PropId() && !moved.IsSilenced() && !onto.IsSilenced() &&
           !moved.IsPetrified() && !onto.IsPetrified() && !tables.AssetOf(tables.NextInLine(onto.PropId())).empty();
}

Chessboard::Dropped Chessboard::Drop(Prop& prop, Square& target)
{
    // Turned away before the Change begins, so nothing is saved or told.
    if (&target == prop.square || target.IsReserved || target.IsLocked)
        return Dropped::Back;
    const Change change(*this);
    if (Prop* there = target.FilledProp) {
        if (there->IsPetrified())
            return Dropped::Back;
        // Merging and taking in come before the question whether the other can be moved: an
        // immovable prop can still be merged with or fed.
        if (CanMerge(prop, *there)) {
            Merge(prop, *there).OnGeneratedByMerge();
            return Dropped::Merged;
        }
        if (there->TakesIn(prop)) {
            ReleaseProp(prop);
            return Dropped::TakenIn;
        }
        // The one lying there was asked first; now the dragged one may swallow it. Its release
        // empties the target, which MoveProp would otherwise overwrite.
        if (prop.TakesIn(*there)) {
            ReleaseProp(*there);
            MoveProp(prop, target);
            return Dropped::TakenIn;
        }
        if (there->IsImmovable())
            return Dropped::Back;
        if (Square* aside = GetNearestEmptySquare(target)) {
            MoveProp(*there, *aside);
        } else { // they change places
            // While the witnesses hear of the first move, the dragged prop has no square; the
            // MoveProp at the end gives it the target.
            Square& own = *prop.square;
            prop.square->FilledProp = nullptr;
            prop.square = nullptr;
            MoveProp(*there, own);
        }
    }
    MoveProp(prop, target);
    return Dropped::There;
}

Prop& Chessboard::Merge(Prop& moved, Prop& onto)
{
    Square& square = *onto.square;
    // Both squares are emptied so that the new prop can take the place of onto. The old two keep
    // their square pointers until Discard, so the witnesses can still see where they came from.
    moved.square->FilledProp = nullptr;
    square.FilledProp = nullptr;
    // CanMerge must have agreed before: it makes sure that the next in line exists, and Place does
    // not return null. The witnesses get OnPropsMerged here, not OnPropCame.
    Prop& made = *Place(activity->Tables().NextInLine(onto.propId), square, 0, nullptr);
    Tell(&ChessboardWitness::OnPropsMerged, moved, onto, made);
    Discard(moved);
    Discard(onto);
    NoteFind(made);
    OperationOccur(square, PropOperation::Merge);
    return made;
}

Prop* Chessboard::OpenBox(Square& square, std::optional<Vec3> place)
{
    const Change change(*this);
    // Without a box nothing is drawn, so the random sequence does not move on.
    Prop* prop = MergeModel::EnergyBoxes() < 1
                     ? nullptr
                     : GenerateProp(DrawProp(), square, {.How = PropMovementState::Bouncing, .Place = place});
    if (!prop)
        return nullptr;
    // Paid for only after the prop lies there: an unknown one costs the player no box.
    MergeModel::UseEnergyBox();
    prop->OnOutOfBox();
    return prop;
}

int Chessboard::DrawProp()
{
    return activity->GetGeneratePropId(random);
}

void Chessboard::Select(Prop& prop)
{
    const Change change(*this);
    prop.OnSelected();
}

void Chessboard::Click(Prop& prop)
{
    if (!prop.IsAvailable())
        return;
    // A prop may remove itself in OnClick. This Change keeps it alive until its own code has
    // returned.
    const Change change(*this);
    prop.OnClick();
}

void Chessboard::Update(DateTime now)
{
    if (IsOver())
        return;
    // One that is held or paused outlasts its time and bursts at the first update after that ends.
    // Without a Change around the loop, each burst is saved by itself.
    for (const Square& square : squares)
        if (Prop* prop = square.FilledProp; prop && prop->attachment &&
                                            prop->attachment->BreaksBy == CoverBreaksBy::Time &&
                                            now > prop->BreakTime && !prop->IsHeld && !prop->IsTimePaused)
            ReleaseProp(*prop, PropExit::Burst);
}

// --- What props and themes do

// What a table or a saved board asks for, and this theme does not have, is left out.
bool Chessboard::Knows(int propId) const
{
    const bool isKnown = !activity->Tables().AssetOf(propId).empty();
    if (!isKnown)
        Log::Error("There is no prop {0}", propId);
    return isKnown;
}

Prop* Chessboard::Place(int propId, Square& square, int attachmentId, const PropSavedData* data)
{
    if (!Knows(propId))
        return nullptr;
    // The square must be empty, since its FilledProp is simply overwritten. Board, square and
    // cover are set before OnCreated, so it can use them, and saved data comes last so that it has
    // the final word.
    Prop& prop = *props.emplace_back(Prop::Make(*activity, propId));
    prop.board = this;
    prop.square = &square;
    square.FilledProp = &prop;
    Cover(prop, attachmentId);
    prop.OnCreated();
    if (data)
        prop.Load(*data);
    return &prop;
}

Prop* Chessboard::GenerateProp(int propId, Square& square, const PropEntry& entry, int attachmentId)
{
    const Change change(*this);
    Prop* prop = Place(propId, square, attachmentId, nullptr);
    if (!prop)
        return nullptr;
    Tell(&ChessboardWitness::OnPropCame, *prop, entry);
    NoteFind(*prop);
    return prop;
}

void Chessboard::NoteFind(Prop& prop)
{
    // Note comes last, so a covered prop is not noted too early; BreakAttachment asks again when a
    // cover has gone.
    if (IsFound(prop) && activity->CheckIsNeedUnlockProp(prop.propId) && FoundProps.Note(prop.propId))
        Tell(&ChessboardWitness::OnPropFound, prop);
}

bool Chessboard::GenerateNear(const Prop& source, int propId, int attachmentId)
{
    Square* square = source.square ? GetNearestEmptySquare(*source.square) : nullptr;
    return square &&
           GenerateProp(propId, *square, {.How = PropMovementState::Bouncing, .From = source.square}, attachmentId);
}

void Chessboard::GenerateOrStore(const Prop& source, int propId)
{
    // An unknown prop ends here, or it would be stored. The source must still have its square,
    // which the news below names.
    if (!Knows(propId) || GenerateNear(source, propId))
        return;
    const Change change(*this);
    StoreProp(propId);
    Tell(&ChessboardWitness::OnPropStored, propId, *source.square);
}

void Chessboard::StoreProp(int propId)
{
    MergeModel::Instance().StoreProp(propId);
}

Prop* Chessboard::ReplaceProp(Prop& prop, int propId)
{
    // Asked first, so that the old prop is not given up for nothing and GenerateProp below cannot
    // fail.
    if (!Knows(propId))
        return nullptr;
    const Change change(*this);
    // Kept now, because the release clears prop.square. The new prop comes without the old one's
    // cover.
    Square& square = *prop.square;
    ReleaseProp(prop, PropExit::PutAway);
    Prop* made = GenerateProp(propId, square);
    Tell(&ChessboardWitness::OnPropChanged, *made);
    return made;
}

void Chessboard::MoveProp(Prop& prop, Square& square)
{
    const Change change(*this);
    // Another prop may already have taken the old square; then it stays. The new square has to be
    // empty, as nothing is released from it.
    if (prop.square && prop.square->FilledProp == &prop)
        prop.square->FilledProp = nullptr;
    prop.square = &square;
    square.FilledProp = &prop;
    Tell(&ChessboardWitness::OnPropMoved, prop);
}

// Those in front go first, so that there is always room.
void Chessboard::MoveDown(int layers)
{
    const auto move = [&](Square& square) {
        Prop* prop = std::exchange(square.FilledProp, nullptr);
        if (!prop)
            return;
        // With 9 rows and 2 layers, row 8 is discarded first, then row 6 moves into it, and rows 0
        // and 1 end up empty. What is discarded is freed when a Change ends, so the caller should
        // hold one.
        if ((prop->square = GetSquare(square.Row + layers, square.Col)))
            prop->square->FilledProp = prop;
        else
            Discard(*prop);
    };
    if (layers > 0)
        std::for_each(squares.rbegin(), squares.rend(), move);
    else
        std::ranges::for_each(squares, move);
}

void Chessboard::ReleaseProp(Prop& prop, PropExit exit)
{
    const Change change(*this);
    // Told while the prop still has its square, so that the witnesses know where it leaves from.
    Tell(&ChessboardWitness::OnPropLeaves, prop, exit);
    if (prop.square && prop.square->FilledProp == &prop)
        prop.square->FilledProp = nullptr;
    Discard(prop);
}

void Chessboard::Discard(Prop& prop)
{
    // No square is the sign of a removed prop: GenerateNear and BreakAttachment then do nothing.
    prop.square = nullptr;
    const auto place = std::ranges::find(props, &prop, &std::unique_ptr<Prop>::get);
    // Only the ownership moves, not the prop, so references to it hold until the outermost Change
    // ends. It must not be discarded twice: it would no longer be among the props.
    discarded.push_back(std::move(*place));
    props.erase(place);
}

void Chessboard::Cover(Prop& prop, int attachmentId)
{
    const std::string& asset = activity->Tables().AttachmentAsset(attachmentId);
    // An id without a row leaves the prop uncovered, with its id back at 0, so that the two fields
    // agree.
    prop.attachment = attachmentId ? AttachmentKind::Find(activity->Theme(), asset) : nullptr;
    prop.attachmentId = prop.attachment ? attachmentId : 0;
    if (attachmentId && !prop.attachment)
        Log::Error("Attachment Id {0} data row is not exist", attachmentId);
    if (prop.attachment)
        prop.BreakTime = DateTime::Now() + TimeSpan::Minutes(prop.attachment->Minutes);
}

void Chessboard::SetAttachment(Prop& prop, int attachmentId)
{
    const Change change(*this);
    const AttachmentKind* before = prop.attachment;
    Cover(prop, attachmentId);
    Tell(&ChessboardWitness::OnAttachmentChanged, prop, before);
}

// Where the theme does not have what should be left, a web is.
int Chessboard::CoverUnder(const AttachmentKind& broken) const
{
    constexpr const char* None = "-";
    constexpr const char* Web = "Web";
    const int left = activity->Tables().AttachmentCalled(broken.Leaves);
    if (left > 0 || broken.Leaves == None)
        return left;
    Log::Error("AttachmentData has no {0} row, fallback to Web", broken.Leaves);
    return activity->Tables().AttachmentCalled(Web);
}

void Chessboard::BreakAttachment(Prop& prop)
{
    const Change change(*this);
    if (!prop.attachment || !prop.square)
        return;
    // One layer at a time: what was underneath becomes the new cover and needs a break of its own.
    // OnUncovered follows even when something is left.
    SetAttachment(prop, prop.KeepsWeb() ? CoverUnder(*prop.attachment) : 0);
    NoteFind(prop);
    prop.OnUncovered();
}

void Chessboard::OperationOccur(const Square& square, PropOperation operation)
{
    const Change change(*this);
    // Only the four straight neighbours, not the square itself. Their props are looked up as the
    // loop reaches them, since breaking one may change the next.
    for (Square* next : GetSquaresWithinCross(square))
        if (Prop* prop = next->FilledProp;
            prop && !next->IsLocked && prop->attachment && prop->attachment->BreaksAt(operation))
            BreakAttachment(*prop);
}

void Chessboard::Pay(Prop& prop, const std::vector<ItemData>& items)
{
    const Change change(*this);
    MergePay::Give(items);
    // Before the release, which takes the square away from the prop.
    Tell(&ChessboardWitness::OnPaid, *prop.square, items);
    ReleaseProp(prop);
}

void Chessboard::PayGreatPrize(Prop& prop)
{
    const Change change(*this);
    const std::vector<ItemData> prize = activity->TakeGreatPrize();
    MergePay::GiveForShow(prize);
    Analytics::Record("Merge_Final_Box_Claim");
    // Unlike Pay, this leaves the prop on the board.
    Tell(&ChessboardWitness::OnGreatPrize, prop, prize);
}

// --- Saving: a record for each prop, divided by $, its parts by #

std::string Chessboard::SavedText() const
{
    std::string text;
    for (const Square& square : squares) {
        const Prop* prop = square.FilledProp;
        if (!prop)
            continue;
        PropSavedData data;
        data.SetData("ID", std::to_string(prop->propId));
        if (prop->attachment && prop->attachment->BreaksBy == CoverBreaksBy::Time)
            data.SetData(BreakTimeKey, prop->BreakTime.Format(TimeFormat));
        prop->Save(data);
        text += text.empty() ? "" : "$";
        // Prop 10101 without a cover in row 2, column 3 begins with 2#3#10101#0#, and its own data
        // follows. Empty squares are left out, so position is known only from these numbers.
        for (int number : {square.Row, square.Col, prop->propId, prop->attachmentId})
            text += std::to_string(number) + "#";
        text += data.Save();
    }
    return text.empty() ? "0#0#0#0" : text; // without any text it would begin anew
}

void Chessboard::Save()
{
    if (IsOver())
        return;
    MergeModel& model = MergeModel::Instance();
    model.Set(model.Data.savedPropDistributedMap, SavedText());
}

void Chessboard::Load()
{
    if (const std::string saved = MergeModel::Instance().Data.savedPropDistributedMap; !saved.empty())
        return LoadSaved(saved);
    Lay(FirstLayout());
    // Saved at once, so that the next Load finds this board instead of laying it out again.
    Save();
}

std::vector<DRPropDistributedMap> Chessboard::FirstLayout() const
{
    return activity->Tables().Get<DRPropDistributedMap>().Rows;
}

void Chessboard::LoadSaved(const std::string& text)
{
    for (const SavedProp& saved : SavedProp::ReadAll(text)) {
        Square* square = GetSquare(saved.Row, saved.Col);
        // Of two records for one square the first wins. A bad record is skipped and the others
        // still load.
        if (!square || square->FilledProp) {
            Log::Error("SavedPropDistributedMap is invalid! Invalid prop position row={0}, col={1}", saved.Row,
                       saved.Col);
            continue;
        }
        // Place has just given it the full time. With 3 minutes, a saved time long past becomes
        // one second from now, one 2 minutes ahead stays, and one an hour ahead becomes 3 minutes.
        Prop* prop = Place(saved.PropId, *square, saved.AttachmentId, &saved.Data);
        // One that ran out while nobody was there bursts when it is seen, and none lasts longer than a new one.
        if (DateTime time; prop && DateTime::TryParse(saved.Data.GetData(BreakTimeKey), TimeFormat, time))
            prop->BreakTime = std::min(std::max(time, DateTime::Now().AddSeconds(1)), prop->BreakTime);
    }
}

void Chessboard::Lay(const std::vector<DRPropDistributedMap>& layout)
{
    // Id is the row, counted from 0, and the place among the cells is the column. Cells beyond the
    // edge or without a positive prop id are passed over.
    for (const DRPropDistributedMap& row : layout)
        for (size_t col = 0; col < row.Cells.size(); ++col)
            if (Square* square = GetSquare(row.Id, static_cast<int>(col));
                square && !square->FilledProp && row.Cells[col].PropId > 0)
                Place(row.Cells[col].PropId, *square, row.Cells[col].AttachmentId, nullptr);
}
