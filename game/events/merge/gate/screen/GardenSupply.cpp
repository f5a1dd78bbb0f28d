/*
 * Lays a lock over the ordinary supply for as long as the gate is open: Refresh shows it, and a
 * tap on the button gives a hint where it would otherwise reach the base class.
 */
#include "game/events/merge/gate/board/GardenChessboard.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/events/merge/screen/MergeSupply.h"

// The basket below the gardens. It stays shut while the gate stands open: the next garden waits.
class GardenSupply : public MergeSupply {
public:
    void Refresh() override;
    void OnSupplyButtonClick() override;

private:
    Ref<Image> m_SupplyBgImage;
    Ref<SceneObject> m_BottomLock;
    Ref<SceneObject> m_BottomShineRigform;

    FIELDS(GardenSupply, MergeSupply, m_SupplyBgImage, m_BottomLock, m_BottomShineRigform)
};
COMPONENT(GardenSupply)

void GardenSupply::Refresh()
{
    constexpr Color Shut{0.5f, 0.5f, 0.5f};
    // Runs before the lock is applied, so that nothing it does to the pictures or buttons can undo
    // the lock.
    MergeSupply::Refresh();
    const bool isLocked = GardenChessboard::IsGateOpen();
    for (Image* image : {m_SupplyBgImage.Get(), m_SupplyImage.Get()})
        image->SetColor(isLocked ? Shut : Color());
    m_BottomLock->SetActive(isLocked);
    if (isLocked) {
        // The locked button stays visible, because its tap is what brings up the hint.
        m_SupplyButton->SetActive(true);
        m_GetMoreButton->SetActive(false);
    }
    // Comes last, since it depends on how the button was left above.
    m_BottomShineRigform->SetActive(!isLocked && m_SupplyButton->IsActive());
}

void GardenSupply::OnSupplyButtonClick()
{
    if (GardenChessboard::IsGateOpen())
        menu->ShowWeakHint("EggMerge.LockInfo");
    else
        MergeSupply::OnSupplyButtonClick();
}
