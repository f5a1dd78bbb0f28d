#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Question.h"
#include "game/framework/PerGame.h"
#include "services/ForeignScreen.h"

#include <functional>

class UIForm;

// A screen that does something of its own when the back key is pressed.
class ICustomOnEscapeBtnClicked {
public:
    virtual ~ICustomOnEscapeBtnClicked() = default;
    virtual void OnEscapeBtnClicked() = 0;
};

// What the device's back key does: it closes the uppermost thing that can be closed, or asks whether to quit.
class BackKeyHandler {
public:
    static void HandleBack();

    // Kept until the next update, however late it comes. An ad or a question of the system keeps it from the game.
    static void Press() { isPressed = !ForeignScreen::IsShown(); }
    static bool TakePress() { return std::exchange(*isPressed, false); }

    // They cover the game during a purchase or an ad, and what lies below is still needed.
    static constexpr const char* Waits[]{"LoadingMenu", "AdsCanvasPanel"};

    // Said by the features they belong to.
    static inline Question<bool()> IsAnswerDue{[] { return false; }};     // true: to a tap just before, which was meant
    static inline Question<bool()> AreRewardsLoaded{[] { return true; }}; // false: back does nothing yet
    static inline Question<bool()> IsLevelDecided{[] { return false; }};  // true: nor before its win or loss is shown
    static inline Question<bool()> AdvanceRewards{[] { return false; }};  // true: there was a reward panel
    static inline Question<void(UIForm& popup)> LeaveGuidePopup{
        [](UIForm&) {}}; // a popup that may not simply be closed

private:
    static void CloseUppermost();
    static inline PerGame<bool> isPressed;
};
