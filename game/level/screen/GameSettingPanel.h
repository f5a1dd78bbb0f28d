#pragma once

#include "game/framework/events/GameEvents.h"
#include "game/ui/PopupMenuForm.h"

class SwitchButton;

// The settings of a running level, and the way out of it.
class GameSettingPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void Quit();
    void RewardAdEarned(const RewardAdEarnedRewardEventArgs& e);

    Ref<DelayButton> Continue_Btn;
    Ref<DelayButton> Quit_Btn;
    Ref<DelayButton> Kinds_Btn; // who is who on the tiles
    Ref<SwitchButton> Music_Btn;
    Ref<SwitchButton> Audio_Btn;
    Ref<SwitchButton> Shake_Btn;
    Ref<SwitchButton> Hint_Btn;

    FIELDS(GameSettingPanel, PopupMenuForm, Continue_Btn, Quit_Btn, Kinds_Btn, Music_Btn, Audio_Btn, Shake_Btn,
           Hint_Btn)
};
