#pragma once

#include "game/level/lost/GiveUpForm.h"

// Stands between the wish to leave a running level and the loss of it.
class TotalGamePausePanel : public GiveUpForm {
public:
    static bool UseSimplePausePanel();
    static std::string GetPauseUIName();

    void OnInit(const Value& userData) override;

protected:
    void GameFail() override;

private:
    Ref<DelayButton> ContinuBtn;
    Ref<DelayButton> QuitBtn;

    FIELDS(TotalGamePausePanel, GiveUpForm, ContinuBtn, QuitBtn)
};
