#pragma once

#include "engine/render/Image.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ClockBar.h"

// Opens a term of the league: from here on won levels count. Before the player's level is high enough, it tells when
// that will be.
class PersonRankWelcomeMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void ShowPersonRankGuide(); // points once at the rules

private:
    void Play();

    Ref<Image> cupImage;
    Ref<LocalizedText> describeText;
    Ref<SceneObject> unlockDescribeText;
    Ref<DelayButton> playButton;
    Ref<DelayButton> greyButton;
    Ref<LocalizedText> buttonText;
    Ref<DelayButton> infoButton;
    Ref<ClockBar> clock;

    FIELDS(PersonRankWelcomeMenu, CenterForm, cupImage, describeText, unlockDescribeText, playButton, greyButton,
           buttonText, infoButton, clock)
};
