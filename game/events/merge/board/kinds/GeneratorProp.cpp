/*
 * Fills a bag from the table when the prop is created, draws one prop from it with each tap, and
 * lets the prop go once the bag is empty. Saving, storing and the final worth all go by what is
 * left in the bag, and derived kinds change only the filling, the need for room and the ending.
 */
#include "game/events/merge/board/kinds/GeneratorProp.h"

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/PropWorth.h"
#include "game/events/merge/data/MergeTables.h"

PROP_KIND(GeneratorProp)

PropBag GeneratorProp::InitializeCanGenerateProps() const
{
    const DRCanGenerateProp* row = Tables().Get<DRCanGenerateProp>().Find(PropId());
    return row ? PropBag::Of(row->CanGeneratePropIds, row->CanGeneratePropNum) : PropBag();
}

bool GeneratorProp::WaitsForTap() const
{
    return !canGenerateProps.IsEmpty() && (!NeedsRoom() || Board().GetEmptySquare());
}

void GeneratorProp::OnClick()
{
    if (canGenerateProps.IsEmpty())
        return;
    // Asked before the draw, so a tap on a full board takes nothing out of the bag.
    if (NeedsRoom() && !Board().GetEmptySquare())
        return Board().Tell(&ChessboardWitness::OnBoardIsFull);
    Board().GenerateOrStore(*this, canGenerateProps.Draw(Board().Chance()));
    if (canGenerateProps.IsEmpty())
        OnCanGeneratePropsEmpty();
}

void GeneratorProp::OnCanGeneratePropsEmpty()
{
    // The square is read while the prop still lies on it, so this comes before the release.
    Board().OperationOccur(*GetSquare(), PropOperation::Dig);
    Board().ReleaseProp(*this, PropExit::Emptied);
}

std::vector<int> GeneratorProp::WhenStored() const
{
    // Only the counts are compared. An untouched bag of 5 is stored as this prop; after 2 draws,
    // the 3 ids left are stored instead.
    const bool isFull = canGenerateProps.PropIds.size() == InitializeCanGenerateProps().PropIds.size();
    return isFull ? NormalProp::WhenStored() : canGenerateProps.PropIds;
}

void GeneratorProp::Save(PropSavedData& data) const
{
    // SetData refuses an empty value and logs an error, so an empty bag is not written.
    if (!canGenerateProps.IsEmpty())
        data.SetData(PropBag::Key, canGenerateProps.Save());
}

void GeneratorProp::Load(const PropSavedData& data)
{
    // Without a saved bag, the one from OnCreated stays.
    if (const std::string saved = data.GetData(PropBag::Key); !saved.empty())
        canGenerateProps = PropBag::Read(saved);
}

void GeneratorProp::AddWorth(PropWorth& worth) const
{
    for (int propId : canGenerateProps.PropIds)
        worth.AddProp(propId);
}
