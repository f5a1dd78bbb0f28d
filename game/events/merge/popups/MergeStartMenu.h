#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// Announces a merge event: its story, its rule and its great prize. The board opens when it has gone.
class MergeStartMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> m_OkButton;
    Ref<DelayButton> m_LockButton; // in its place, for who has not come far enough
    Ref<SceneObject> lockImg;
    Ref<LocalizedText> lockText;
    Ref<ClockBar> m_ClockBar;

    FIELDS(MergeStartMenu, PopupMenuForm, m_OkButton, m_LockButton, lockImg, lockText, m_ClockBar)
};
