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
    return !m_CanGenerateProps.IsEmpty() && (!NeedsRoom() || Board().GetEmptySquare());
}

void GeneratorProp::OnClick()
{
    if (m_CanGenerateProps.IsEmpty())
        return;
    if (NeedsRoom() && !Board().GetEmptySquare())
        return Board().Tell(&ChessboardWitness::OnBoardIsFull);
    Board().GenerateOrStore(*this, m_CanGenerateProps.Draw(Board().Chance()));
    if (m_CanGenerateProps.IsEmpty())
        OnCanGeneratePropsEmpty();
}

void GeneratorProp::OnCanGeneratePropsEmpty()
{
    Board().OperationOccur(*GetSquare(), PropOperation::Dig);
    Board().ReleaseProp(*this, PropExit::Emptied);
}

std::vector<int> GeneratorProp::WhenStored() const
{
    const bool isFull = m_CanGenerateProps.PropIds.size() == InitializeCanGenerateProps().PropIds.size();
    return isFull ? NormalProp::WhenStored() : m_CanGenerateProps.PropIds;
}

void GeneratorProp::Save(PropSavedData& data) const
{
    if (!m_CanGenerateProps.IsEmpty())
        data.SetData(PropBag::Key, m_CanGenerateProps.Save());
}

void GeneratorProp::Load(const PropSavedData& data)
{
    if (const std::string saved = data.GetData(PropBag::Key); !saved.empty())
        m_CanGenerateProps = PropBag::Read(saved);
}

void GeneratorProp::AddWorth(PropWorth& worth) const
{
    for (int propId : m_CanGenerateProps.PropIds)
        worth.AddProp(propId);
}
