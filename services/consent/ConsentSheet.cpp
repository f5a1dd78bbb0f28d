#include "services/consent/ConsentSheet.h"

COMPONENT(ConsentSheet)

void ConsentSheet::Show(std::function<void(bool agrees)> answered)
{
    Open<ConsentSheet>("AdConsent").answered = std::move(answered);
}

void ConsentSheet::WhenCreated()
{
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
