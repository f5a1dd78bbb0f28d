#pragma once

#include "engine/motion/Particles.h"
#include "engine/text/Text.h"
#include "engine/ui/Slider.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/widgets/DelayButton.h"

// The way from the map to the home that is being restored: how far its area has come, and how many things the player's
// stars would pay for now. Once the area is complete, the way to the next story stands in its place.
class HomeButtons : public Component {
public:
    void Init(); // what a tap does
    void UpdateHelpBtn();
    void SetInteractable(bool interactable);
    bool HasNewStory() const;
    DelayButton& NewStoryBtn() const { return *NewStory_Btn; }
    void ShowInit(); // just before they are seen
    void Show();
    void LeadHome(); // a new player's first steps, once the opening story is over
    void Rest();

private:
    void ShowProgress(int done, int all);
    void ShowRedPoint(int count);
    void ShowHelpTextAnim(bool isShow);

    Ref<DelayButton> Help_Btn;
    Ref<Slider> HelpBtnProgress_Slider;
    Ref<Text> HelpBtnProgress_Text;
    Ref<SceneObject> redPointRoot;
    Ref<Text> redPointNumText;
    Ref<SceneObject> HelpText_Trans;
    Ref<SceneObject> HelpEffectTrans;
    Ref<DelayButton> NewStory_Btn;
    Ref<LocalizedText> NewStory_Btn_Localize;
    Ref<SceneObject> effectOnNewStoryBtn;
    Tween pulse;
    bool hasShownGuide = false;

    FIELDS(HomeButtons, Component, Help_Btn, HelpBtnProgress_Slider, HelpBtnProgress_Text, redPointRoot,
           redPointNumText, HelpText_Trans, HelpEffectTrans, NewStory_Btn, NewStory_Btn_Localize, effectOnNewStoryBtn)
};
