/*
 * Each time it is shown, this popup starts the celebration and a sound; the puppet plays "active"
 * once and then stays in "idle" for as long as the popup is open.
 */
#include "engine/motion/Puppet.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/PopupMenuForm.h"

// The wishing tree has grown, and breaks into blossom.
class MergeCompleteMenu_SecretRealmGate : public PopupMenuForm {
public:
    void OnShow() override;

private:
    Ref<Puppet> m_CelebrateEffect;

    FIELDS(MergeCompleteMenu_SecretRealmGate, PopupMenuForm, m_CelebrateEffect)
};
FORM(MergeCompleteMenu_SecretRealmGate)

void MergeCompleteMenu_SecretRealmGate::OnShow()
{
    m_CelebrateEffect->PlayThenLoop("active", "idle");
    SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess);
}
