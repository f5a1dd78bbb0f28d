#include "game/events/merge/gate/screen/GardenSupply.h"

#include "game/events/merge/gate/board/GardenChessboard.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"

COMPONENT(GardenSupply)

void GardenSupply::Refresh()
{
    constexpr Color Shut{0.5f, 0.5f, 0.5f};
    MergeSupply::Refresh();
    const bool isLocked = GardenChessboard::IsGateOpen();
    for (Image* image : {m_SupplyBgImage.Get(), m_SupplyImage.Get()})
        image->SetColor(isLocked ? Shut : Color());
    m_BottomLock->SetActive(isLocked);
    if (isLocked) {
        m_SupplyButton->SetActive(true);
        m_GetMoreButton->SetActive(false);
    }
    m_BottomShineRigform->SetActive(!isLocked && m_SupplyButton->IsActive());
}

void GardenSupply::OnSupplyButtonClick()
{
    if (GardenChessboard::IsGateOpen())
        menu->ShowWeakHint("EggMerge.LockInfo");
    else
        MergeSupply::OnSupplyButtonClick();
}
