#include "game/events/competitions/cup/WorldCupEnterPanel.h"

#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/flow/ProcedureGame.h"
#include "game/ui/GameUIComponent.h"

FORM(WorldCupEnterPanel)

REGISTER(ProcedureGame::Intros, 20, WorldCup,
         {[] {
              const WorldCupModel& cup = WorldCupModel::Now();
              return cup.IsInMatch() && !cup.Data.ShowedEnterAnim;
          },
          "WorldCupEnterPanel"})

void WorldCupEnterPanel::OnInit(const Value&)
{
    WorldCupModel& cup = WorldCupModel::Now();
    if (!cup.GetCurrentMatch()) // the clock was set right meanwhile
        return GameManager::UI().HideUIForm(this);
    const WorldCupContestant opponent = cup.GetCurrentOpponent();
    cup.Set(cup.Data.ShowedEnterAnim, true);
    SelfPlayer->Init(cup.GetContestant(WorldCupContestant::SelfSlot));
    TargetPlayer->Init(opponent);
    Story->Show(opponent.Head);
    RoundTitleText->SetTerm(GetRoundTitleTerm(cup.CurrentRound()));
    TimelineStartAnim->SetTime(0);
    TimelineStartAnim->Evaluate();
}

void WorldCupEnterPanel::OnShow()
{
    TimelineStartAnim->Play();
    After(TimelineStartAnim->Length(), [this] { GameManager::UI().HideUIForm(this); });
}
