/*
 * Makes a prop of the kind that its table row names, answers questions about it from the tables of
 * its activity, and holds the merge steps that several kinds share. Make leaves board and square
 * null, so those steps, which go through Board(), work only for a prop that lies on a board.
 */
#include "game/events/merge/board/Prop.h"

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/framework/Log.h"

std::unique_ptr<Prop> Prop::Make(const MergeActivityBase& activity, int propId)
{
    const DRPropKind* row = activity.Tables().KindOf(propId);
    std::unique_ptr<Prop> prop;
    for (const auto& [order, name, make] : Kinds)
        if (row && name == row->Kind)
            prop = make();
    // An unknown id still becomes a plain Prop, whose hooks do next to nothing, so callers need no
    // null check.
    if (!prop) {
        Log::Error("Nobody knows what prop {0} does", propId);
        prop = std::make_unique<Prop>();
    }
    prop->propId = propId;
    prop->activity = &activity;
    return prop;
}

const MergeTables& Prop::Tables() const
{
    return activity->Tables();
}

int Prop::Rank() const
{
    return Tables().Rank(propId);
}

bool Prop::IsMaxRank() const
{
    return Tables().IsMaxRank(propId);
}

int Prop::Worth() const
{
    const DRPropKind* row = Tables().KindOf(propId);
    // Counted from the first id of the row: with From 20101, prop 20103 reads the third Worth. An
    // id below From wraps to a huge number and fails the size test.
    const size_t place = row ? static_cast<size_t>(propId - row->From) : 0;
    return row && place < row->Worth.size() ? row->Worth[place] : 0;
}

bool Prop::IsGreatPrize() const
{
    return propId == activity->MaxPropId();
}

// --- What merges bring

bool Prop::RaiseStage(int stage)
{
    MergeModel& model = MergeModel::Instance();
    // With 5 saved, stage 5 is old news and stage 6 is saved before the witnesses hear of it.
    if (stage <= model.Data.currentMaxMergeStage)
        return false;
    model.Set(model.Data.currentMaxMergeStage, stage);
    Board().Tell(&ChessboardWitness::OnStageUpgrade, *this);
    return true;
}

void Prop::BringBubble()
{
    constexpr int Percent = 100;
    constexpr const char* Bubble = "Bubble";
    const DRMergeGenerateBubble* row = Tables().Get<DRMergeGenerateBubble>().Find(propId);
    if (!row || Board().Chance().Range(0, Percent) >= row->GenerateBubbleProbability)
        return;
    const int attachmentId = Tables().AttachmentCalled(Bubble);
    if (attachmentId == 0)
        Log::Error("AttachmentData has no {0} row", Bubble);
    Board().GenerateNear(*this, row->GenerateBubble, attachmentId);
}

void Prop::BringExtras(int row, bool isFirst, int onlyFirst)
{
    const DRMergeAdditionalOutput* extras = Tables().Get<DRMergeAdditionalOutput>().Find(row);
    // Entries of 0 or less are skipped, and onlyFirst is left out unless the stage is new.
    for (int id : extras ? extras->AdditionalPropIds : std::vector<int>())
        if (id > 0 && (isFirst || id != onlyFirst))
            Board().GenerateOrStore(*this, id);
}
