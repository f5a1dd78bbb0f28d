#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// Invites to a cup. After a won one it tells when the next begins.
class WorldCupStartPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void Refresh();
    static void ShowRules(const Action& next); // that follows when they are read
    void Play();

    Ref<DelayButton> TipBtn;
    Ref<DelayButton> PlayBtn;
    Ref<::ClockBar> ClockBar;
    Ref<CountdownTimer> CDCountdownTimer;
    Ref<SceneObject> GrayBtn;
    Ref<LocalizedText> ContentText;

    FIELDS(WorldCupStartPanel, PopupMenuForm, TipBtn, PlayBtn, ClockBar, CDCountdownTimer, GrayBtn, ContentText)
};
