/*
 * Declares the album's main screen, which keeps little state of its own: the set items and whether
 * the entrance has played. OnInit sets up both, so it has to run before OnShow. Counts and
 * completed sets are read from the card model at each Refresh.
 */
#pragma once

#include "engine/ui/ScrollView.h"
#include "game/framework/motion/SimpleSlider.h"
#include "game/progression/cards/CardChangeEventArgs.h"
#include "game/progression/cards/album/CardSetItem.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ItemPromptBox.h"

// The album of the season: its sets, how many cards have been found, and a chest for whoever finds them all.
class CardSetMainMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnRelease() override;
    void SetStarWarningSign();

private:
    // The event's content is not used; everything is drawn again.
    void OnCardChange(const CardChangeEventArgs&);
    void Refresh();
    Routine Welcome();
    Routine ComeIn();
    float ScrollToNews(); // how long it takes
    void ShowFinalReward();
    void ShowGuide();
    void ShowRules();
    // 3 after the first reading of the rules, 0 from rewardButton.
    void ShowPrize(float seconds);

    Ref<DelayButton> tipButton;
    Ref<DelayButton> starButton;
    Ref<SceneObject> starWarningSign;
    Ref<ClockBar> clockBar;
    Ref<DelayButton> rewardButton;
    Ref<SceneObject> Closed; // its chest
    Ref<SceneObject> Opened;
    Ref<ItemPromptBox> rewardPromptBox;
    Ref<SimpleSlider> simpleSlider;
    Ref<ScrollView> Window;
    Ref<SceneObject> content;
    // In album order. ComeIn works out rows from the index, and ScrollToNews measures from the
    // first item.
    std::vector<Ref<CardSetItem>> cardSetItems;
    bool hasComeIn = false;

    FIELDS(CardSetMainMenu, CenterForm, tipButton, starButton, starWarningSign, clockBar, rewardButton, Closed, Opened,
           rewardPromptBox, simpleSlider, Window, content)
};
