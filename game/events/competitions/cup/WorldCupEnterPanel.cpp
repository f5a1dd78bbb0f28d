/*
 * Shows the player and the current opponent face to face before a level. The intro is due while a
 * match runs and ShowedEnterAnim is unset; OnInit fills the panel and sets that flag, OnShow plays
 * the clip and closes the panel when its length is over. OnInit must run before OnShow, since it
 * also rewinds the clip.
 */
#include "engine/motion/Timeline.h"
#include "game/events/common/NeighbourStory.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/events/competitions/cup/WorldCupPlayerFace.h"
#include "game/flow/ProcedureGame.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/CenterForm.h"
#include "game/ui/GameUIComponent.h"

// Two come onto the pitch: opens the first level of a cup, and goes by itself.
class WorldCupEnterPanel : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

private:
    Ref<Timeline> TimelineStartAnim;
    Ref<WorldCupPlayerFace> SelfPlayer;
    Ref<WorldCupPlayerFace> TargetPlayer;
    Ref<LocalizedText> RoundTitleText;
    Ref<NeighbourStory> Story;

    FIELDS(WorldCupEnterPanel, CenterForm, TimelineStartAnim, SelfPlayer, TargetPlayer, RoundTitleText, Story)
};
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
    // Set only once a match is certain, so that a panel that closes early leaves the intro still
    // due.
    cup.Set(cup.Data.ShowedEnterAnim, true);
    SelfPlayer->Init(cup.GetContestant(WorldCupContestant::SelfSlot));
    TargetPlayer->Init(opponent);
    Story->Show(opponent.Head);
    RoundTitleText->SetTerm(GetRoundTitleTerm(cup.CurrentRound()));
    TimelineStartAnim->SetTime(0);
    // Puts everything in the pose of the first frame, so the panel does not show another one
    // before OnShow plays the clip.
    TimelineStartAnim->Evaluate();
}

void WorldCupEnterPanel::OnShow()
{
    TimelineStartAnim->Play();
    After(TimelineStartAnim->Length(), [this] { GameManager::UI().HideUIForm(this); });
}
