#include "game/events/competitions/cup/WorldCupLevelUpPanel.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/ShowThen.h"

FORM(WorldCupLevelUpPanel)

void WorldCupLevelUpPanel::TryPresentPending(const Action& onClosed)
{
    WorldCupModel& cup = WorldCupModel::Now();
    if (!cup.PendingPromotionPopup()) {
        AnviloUtility::InvokeSafely(onClosed);
        return;
    }
    cup.DismissPendingPromotionPopup();
    ShowThen(cup.CurrentRound() == WorldCupRound::SemiFinal ? "WorldCupQuarterFinalLevelUpPanel"
                                                            : "WorldCupSemiFinalLevelUpPanel",
             onClosed);
}

void WorldCupLevelUpPanel::OnInit(const Value&)
{
    const WorldCupModel& cup = WorldCupModel::Now();
    const WorldCupMatchRecord& won = *cup.GetSelfLastWonMatch();
    const WorldCupContestant next = cup.GetCurrentOpponent();
    RoundTitleText->SetTerm(GetRoundTitleTerm(won.Round()));
    SelfPlayer->Init(cup.GetContestant(won.ContestantAId));
    TargetPlayer->Init(cup.GetContestant(won.ContestantBId));
    TargetPlayer2->Init(next);
    NextName->SetText(next.Name);
    Tip->SetActive(false);
    TimelineStartAnim->SetTime(0);
    TimelineStartAnim->Evaluate();
}

void WorldCupLevelUpPanel::OnShow()
{
    if (!playing.IsRunning())
        playing = Start(Play());
}

Routine WorldCupLevelUpPanel::Play()
{
    SoundExtension::PlayAudio("WIN");
    TimelineStartAnim->Play();
    co_await Until([this] { return !TimelineStartAnim->IsPlaying(); });
    RoundTitleText->SetTerm(GetRoundTitleTerm(WorldCupModel::Now().CurrentRound()));
    RoundTitleText->Pop();
    Tip->SetActive(true);
    co_await Until([] { return Pointer::Get().WentUp(); });
    Tip->SetActive(false);
    TimelineEndAnim->SetTime(0);
    TimelineEndAnim->Play();
    co_await Until([this] { return !TimelineEndAnim->IsPlaying(); });
    GameManager::UI().HideUIForm(this);
}
