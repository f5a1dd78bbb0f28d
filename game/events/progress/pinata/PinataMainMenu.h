#pragma once

#include "engine/motion/Puppet.h"
#include "engine/ui/ScrollView.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/motion/SimpleSlider.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// The party in the garden: the piñata whose turn it is, how many sticks it still takes, and all of them in a row.
class PinataMainMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnHide() override;
    void OnClose() override;
    void Refresh(); // one has been smashed

private:
    void ShowGoal();
    void ShowAll();
    void ShowWhatToDo();
    void Act();

    Ref<LocalizedText> titleText;
    Ref<ClockBar> clockBar;
    Ref<Puppet> pinata;
    Ref<SceneObject> Goal;
    Ref<SimpleSlider> slider;
    Ref<SceneObject> Inside;
    Ref<ScrollView> scrollView;
    Ref<DelayButton> greenButton;
    Ref<LocalizedText> buttonText;

    FIELDS(PinataMainMenu, PopupMenuForm, titleText, clockBar, pinata, Goal, slider, Inside, scrollView, greenButton,
           buttonText)
};
