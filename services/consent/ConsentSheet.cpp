#include "services/consent/ConsentSheet.h"

COMPONENT(ConsentSheet)

void ConsentSheet::Show(std::function<void(bool agrees)> answered)
{
    Open<ConsentSheet>("AdConsent").answered = std::move(answered);
}

// It comes by itself: a tap in haste is meant for what was there before.
void ConsentSheet::WhenCreated()
{
    constexpr float UntilSeen = 0.6f;
    Answers->SetInteractable(false);
    DelayedCall(this, UntilSeen, [this] { Answers->SetInteractable(true); }).Unscaled();
    Decline_Btn->OnClick([this] { Answer(false); });
    Agree_Btn->OnClick([this] { Answer(true); });
}

void ConsentSheet::Answer(bool agrees)
{
    Close([answered = answered, agrees] {
        if (answered)
            answered(agrees);
    });
}
