#pragma once

#include "engine/motion/Puppet.h"
#include "game/ui/PopupMenuForm.h"

// The wishing tree has grown, and breaks into blossom.
class MergeCompleteMenu_SecretRealmGate : public PopupMenuForm {
public:
    void OnShow() override;

private:
    Ref<Puppet> m_CelebrateEffect;

    FIELDS(MergeCompleteMenu_SecretRealmGate, PopupMenuForm, m_CelebrateEffect)
};
