/*
 * Puts a yes-or-no question to the player and hands the choice to the callback given to Show; the
 * answers take no taps for the first 0.6 seconds.
 */
#pragma once

#include "engine/render/Group.h"
#include "engine/ui/Button.h"
#include "services/ForeignScreen.h"

// The question for consent, over a game that stands still.
class ConsentSheet : public ForeignScreen {
public:
    static void Show(std::function<void(bool agrees)> answered);

protected:
    void WhenCreated() override;

private:
    void Answer(bool agrees);

    Ref<Group> Answers;
    Ref<Button> Decline_Btn;
    Ref<Button> Agree_Btn;
    std::function<void(bool agrees)> answered;

    FIELDS(ConsentSheet, ForeignScreen, Answers, Decline_Btn, Agree_Btn)
};
