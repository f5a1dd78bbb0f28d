#pragma once

#include "game/framework/language/LocalizedText.h"

// Says of a reward how it is won, or that the player has it already.
class TaskRewardPromptBox : public Component {
public:
    void OnInit(bool isGet);
    void OnShow(Vec3 worldPosition);
    void OnHide() { SetActive(false); }
    void OnReset() { KillTweens(); }

private:
    Ref<LocalizedText> promptText;

    FIELDS(TaskRewardPromptBox, Component, promptText)
};
