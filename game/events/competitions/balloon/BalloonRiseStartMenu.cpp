/*
 * Shows the invitation to a stage: a countdown to the end of the race, the rules on request, and a
 * start button that leads on to BalloonRiseMainMenu. Showing it already uses the invitation up,
 * whatever the player then does.
 */
#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// Invites to the next stage of the balloon race, and leads into it.
class BalloonRiseStartMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

private:
    void Begin();

    Ref<DelayButton> tipButton;
    Ref<DelayButton> startButton;
    Ref<LocalizedText> text;
    Ref<ClockBar> clockBar;

    FIELDS(BalloonRiseStartMenu, PopupMenuForm, tipButton, startButton, text, clockBar)
};
FORM(BalloonRiseStartMenu)

void BalloonRiseStartMenu::OnInit(const Value& userData)
{
    const BalloonRiseModel& race = BalloonRiseModel::Now();
    tipButton->OnInit([] { GameManager::UI().ShowUIForm("BalloonRiseRules"); });
    startButton->OnInit([this] { Begin(); });
    text->SetTerm("Balloon.Start" + std::to_string(race.NextStage()));
    clockBar->StartCountdown(race.Data.endTime);
    // The countdown may outlast the menu, so WhileAlive ties the callback to it.
    clockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { OnClose(); }));
}

void BalloonRiseStartMenu::OnShow()
{
    BalloonRiseModel::Now().SetShowedStartMenu(true);
}

void BalloonRiseStartMenu::Begin()
{
    BalloonRiseModel& race = BalloonRiseModel::Now();
    // The race may have ended while the menu stood open.
    if (!race.CheckIsOpen())
        return OnClose();
    // A stage that is already running is kept, not set up anew.
    if (!race.IsStageRunning())
        race.InitStage();
    GoOnTo("BalloonRiseMainMenu");
}
