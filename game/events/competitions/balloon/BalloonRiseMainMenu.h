#pragma once

#include "engine/render/Image.h"
#include "game/events/competitions/balloon/BalloonRisePlayerPanel.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ItemPromptBox.h"

// The race: five balloons, and a chest for the first to arrive. Leaving it after the end settles the stage.
class BalloonRiseMainMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;

private:
    void ShowPictures();
    void ShowPlayers();
    void LetRise(float apart);
    Routine HoldButtons();
    void ShowState();
    void ShowContents();
    void Leave();
    void Settle();

    Ref<DelayButton> tipButton;
    Ref<DelayButton> closeButton;
    Ref<DelayButton> playButton;
    Ref<SceneObject> play; // the faces of that button
    Ref<SceneObject> claim;
    Ref<SceneObject> over;
    Ref<Image> chest;
    Ref<DelayButton> chestButton;
    Ref<ItemPromptBox> itemPromptBox;
    Ref<ClockBar> clockBar;
    Ref<LocalizedText> title;
    Ref<LocalizedText> text;
    std::vector<Ref<BalloonRisePlayerPanel>> playerPanels; // the last one is the player's

    FIELDS(BalloonRiseMainMenu, CenterForm, tipButton, closeButton, playButton, play, claim, over, chest, chestButton,
           itemPromptBox, clockBar, title, text, playerPanels)
};
