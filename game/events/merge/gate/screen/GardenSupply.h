#pragma once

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
