#include "game/events/merge/scrolling/board/kinds/MakeupChestProp.h"

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/data/PeriodValue.h"

PROP_KIND(MakeupGeneratorProp)
PROP_KIND(MakeupChestKeyProp)
PROP_KIND(MakeupChestProp)

bool MakeupChestProp::TakesIn(const Prop& other)
{
    if (isUnlock || !IsAvailable() || !other.IsAvailable() || !dynamic_cast<const MakeupChestKeyProp*>(&other))
        return false;
    isUnlock = true;
    Board().Tell(&ChessboardWitness::OnPropChanged, *this);
    if (FoundProps.Note(PropId()))
        Board().Tell(&ChessboardWitness::OnPropFound, *this);
    return true;
}

void MakeupChestProp::OnClick()
{
    if (isUnlock)
        MakeupGeneratorProp::OnClick();
}

std::vector<int> MakeupChestProp::WhenStored() const
{
    return isUnlock ? canGenerateProps.PropIds : NormalProp::WhenStored();
}

void MakeupChestProp::Save(PropSavedData& data) const
{
    MakeupGeneratorProp::Save(data);
    data.SetData(SaveKeyIsUnlock, isUnlock ? "1" : "0");
}

void MakeupChestProp::Load(const PropSavedData& data)
{
    MakeupGeneratorProp::Load(data);
    isUnlock = data.GetData(SaveKeyIsUnlock) == "1";
}
