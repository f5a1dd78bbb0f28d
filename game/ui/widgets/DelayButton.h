#pragma once

#include "engine/core/Question.h"
#include "engine/ui/Button.h"
#include "game/framework/FormWidget.h"
#include "game/framework/sound/SoundType.h"
#include "game/ui/widgets/BtnAnimType.h"

// The button of every form. A tap sounds, vibrates and is answered a moment later; until then the button is locked, so
// that two quick taps count once.
//
//     Retry_Btn->OnInit([this] { Retry(); });
//
// One called Close_Btn or closeButton, or that "closes", closes its form by itself unless it is told something else.
class DelayButton : public Button, public FormWidget {
public:
    // Asked before every tap, while the game must not be disturbed. False: the button stays silent.
    static inline Question<bool(const SceneObject& button)> TryAllowClick{[](const SceneObject&) { return true; }};

    void OnInit(Action onClickCall); // in place of all handlers before
    void OnReset();                  // forgets them, and a tap that is not answered yet
    void Rest() override;            // only the tap
    void Click() override;
    bool PointerDown(const PointerEvent& event) override;
    bool TakesTapAfter(const PointerListener* before) const override;

    void WaitUntilSeen(float seconds = 0.6f); // takes no taps: one in haste is meant for what lay here before
    void IgnoreHurriedFinger();               // only that: one that comes from elsewhere means this button

protected:
    void WhenEnabled() override;
    void WhenStarted() override;
    void ShowPressed(bool isPressed) override;

private:
    bool IsWayOut() const;
    bool IsDeaf() const;         // for a moment
    bool IsOtherWaiting() const; // for its answer, to a tap just before
    void Answer();

    bool closes = false;
    float delayTime = 0.05f;
    ::SoundType SoundType = ::SoundType::None;
    ::BtnAnimType BtnAnimType = ::BtnAnimType::Small;
    Tween lock;
    bool waitsForAll = true; // else only for a finger that goes on where it was

    FIELDS(DelayButton, Button, closes, delayTime, SoundType, BtnAnimType)
};
