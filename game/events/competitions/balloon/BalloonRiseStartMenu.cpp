#include "game/events/competitions/balloon/BalloonRiseStartMenu.h"

#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/ui/GameUIComponent.h"

FORM(BalloonRiseStartMenu)

void BalloonRiseStartMenu::OnInit(const Value& userData)
{
    const BalloonRiseModel& race = BalloonRiseModel::Now();
    tipButton->OnInit([] { GameManager::UI().ShowUIForm("BalloonRiseRules"); });
    startButton->OnInit([this] { Begin(); });
    text->SetTerm("Balloon.Start" + std::to_string(race.NextStage()));
    clockBar->StartCountdown(race.Data.endTime);
    clockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { OnClose(); }));
}

void BalloonRiseStartMenu::OnShow()
{
    BalloonRiseModel::Now().SetShowedStartMenu(true);
}

void BalloonRiseStartMenu::Begin()
{
    BalloonRiseModel& race = BalloonRiseModel::Now();
    if (!race.CheckIsOpen())
        return OnClose();
    if (!race.IsStageRunning())
        race.InitStage();
    GoOnTo("BalloonRiseMainMenu");
}
