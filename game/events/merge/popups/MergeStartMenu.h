#pragma once

#include "engine/motion/Puppet.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// Announces a merge event: its story, its rule and its great prize. The board opens when it has gone.
class MergeStartMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    OptionalRef<DelayButton> m_TipButton; // the rules
    Ref<DelayButton> m_OkButton;
    Ref<DelayButton> m_LockButton; // in its place, for who has not come far enough
    Ref<SceneObject> m_StartText;
    Ref<SceneObject> m_PreviewText; // likewise
    Ref<Puppet> m_LockRigform;
    Ref<LocalizedText> m_UnlockText;
    Ref<ClockBar> m_ClockBar;
    bool staysWhenOver = false; // when the time is up

    FIELDS(MergeStartMenu, PopupMenuForm, m_TipButton, m_OkButton, m_LockButton, m_StartText, m_PreviewText,
           m_LockRigform, m_UnlockText, m_ClockBar, staysWhenOver)
};
