#include "game/events/merge/scrolling/board/kinds/MakeupChestProp.h"

#include "game/events/merge/board/Chessboard.h"

PROP_KIND(MakeupGeneratorProp)
PROP_KIND(MakeupChestKeyProp)
PROP_KIND(MakeupChestProp)

bool MakeupChestProp::TakesIn(const Prop& other)
{
    if (m_IsUnlock || !IsAvailable() || !other.IsAvailable() || !dynamic_cast<const MakeupChestKeyProp*>(&other))
        return false;
    m_IsUnlock = true;
    Board().Tell(&ChessboardWitness::OnPropChanged, *this);
    return true;
}

void MakeupChestProp::OnClick()
{
    if (m_IsUnlock)
        MakeupGeneratorProp::OnClick();
}

std::vector<int> MakeupChestProp::WhenStored() const
{
    return m_IsUnlock ? m_CanGenerateProps.PropIds : NormalProp::WhenStored();
}

void MakeupChestProp::Save(PropSavedData& data) const
{
    MakeupGeneratorProp::Save(data);
    data.SetData(SaveKeyIsUnlock, m_IsUnlock ? "1" : "0");
}

void MakeupChestProp::Load(const PropSavedData& data)
{
    MakeupGeneratorProp::Load(data);
    m_IsUnlock = data.GetData(SaveKeyIsUnlock) == "1";
}
