#include "game/events/merge/gate/popups/MergeCompleteMenu_SecretRealmGate.h"

#include "game/framework/sound/SoundExtension.h"

FORM(MergeCompleteMenu_SecretRealmGate)

void MergeCompleteMenu_SecretRealmGate::OnShow()
{
    m_CelebrateEffect->PlayThenLoop("active", "idle");
    SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess);
}
