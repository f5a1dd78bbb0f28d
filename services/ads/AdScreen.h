#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "services/ForeignScreen.h"

// An ad that fills the screen: one advertiser, a count-down, and then the cross.
class AdScreen : public ForeignScreen {
public:
    static void Show(float seconds, Action closed);

protected:
    void WhenCreated() override;

private:
    void ChooseAdvert();
    Routine Play(float seconds);

    Ref<SceneObject> Adverts;
    Ref<SceneObject> Countdown;
    Ref<Image> Fill;
    Ref<Text> Count_Text;
    Ref<Button> Close_Btn;
    Action closed;

    FIELDS(AdScreen, ForeignScreen, Adverts, Countdown, Fill, Count_Text, Close_Btn)
};
