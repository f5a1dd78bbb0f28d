#pragma once

#include "engine/core/Question.h"
#include "game/level/lost/GiveUpForm.h"

// Stands between the wish to leave a running level and the loss of it.
class TotalGamePausePanel : public GiveUpForm {
public:
    static bool UseSimplePausePanel();
    static std::string GetPauseUIName();

    // A level that is at stake in one event alone may be asked for in its own form: the name, or none.
    static inline Question<std::string()> FormOfEvent{[] { return std::string(); }};

    void OnInit(const Value& userData) override;

protected:
    void GameFail() override;

private:
    Ref<DelayButton> ContinuBtn;
    Ref<DelayButton> QuitBtn;

    FIELDS(TotalGamePausePanel, GiveUpForm, ContinuBtn, QuitBtn)
};
