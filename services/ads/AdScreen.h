#pragma once

#include "engine/core/Random.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"

// An ad that fills the screen: one advertiser, a count-down, and then the cross.
class AdScreen : public Component {
public:
    static constexpr float RewardedSeconds = 10;
    static constexpr float InterstitialSeconds = 5;

    static void Show(float seconds, Action closed);

protected:
    void WhenCreated() override;

private:
    void ChooseAdvert();
    Routine Play(float seconds);
    void Close();

    Ref<SceneObject> Adverts;
    Ref<SceneObject> Countdown;
    Ref<Image> Fill;
    Ref<Text> Count_Text;
    Ref<Button> Close_Btn;
    Action closed;

    FIELDS(AdScreen, Component, Adverts, Countdown, Fill, Count_Text, Close_Btn)
};
