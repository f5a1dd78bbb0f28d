/*
 * Celebrates a won round and introduces the next opponent. TryPresentPending takes the pending
 * popup from the model and opens the panel for the round; OnInit fills its cards, and OnShow
 * starts Play, which runs the opening clip, waits for a tap and runs the closing clip. Marks in
 * both clips set off the animations of single cards through PlayMark.
 */
#include "game/events/competitions/cup/WorldCupLevelUpPanel.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/flow/ProcedureMap.h"
#include "game/framework/Log.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

FORM(WorldCupLevelUpPanel)

void WorldCupLevelUpPanel::TryPresentPending(const Action& onClosed)
{
    WorldCupModel& cup = WorldCupModel::Now();
    if (!cup.PendingPromotionPopup()) {
        AnviloUtility::InvokeSafely(onClosed);
        return;
    }
    // Taken off before the panel loads, since the map asks in each frame and would open it twice.
    cup.DismissPendingPromotionPopup();
    // The model is already in the next round: SemiFinal here means that the quarter-final was won.
    const std::string panel = cup.CurrentRound() == WorldCupRound::SemiFinal ? "WorldCupQuarterFinalLevelUpPanel"
                                                                             : "WorldCupSemiFinalLevelUpPanel";
    GameManager::UI().ShowUIForm(
        panel, [onClosed](UIForm& shown) { shown.onHideCompleteAction += onClosed; },
        [onClosed, panel] {
            const bool isFromMap = !onClosed; // which waits for nothing
            if (isFromMap && !ProcedureMap::HasArrived())
                return WorldCupModel::Now().PutOffPromotionPopup(); // a level was chosen meanwhile, and tells of it
            Log::Error("WorldCupLevelUpPanel load failed: {0}", panel);
            AnviloUtility::InvokeSafely(onClosed);
        });
}

void WorldCupLevelUpPanel::OnInit(const Value&)
{
    const WorldCupModel& cup = WorldCupModel::Now();
    const WorldCupMatchRecord* won = cup.GetSelfLastWonMatch();
    if (!won) // the clock was set right meanwhile
        return GameManager::UI().HideUIForm(this);
    const WorldCupContestant next = cup.GetCurrentOpponent();
    SelfPlayer->Init(cup.GetContestant(won->ContestantAId));
    TargetPlayer->Init(cup.GetContestant(won->ContestantBId));
    TargetPlayer2->Init(next);
    NextName->SetText(next.Name);
    for (const Ref<Timeline>& clip : {TimelineStartAnim, TimelineEndAnim}) {
        // The handler is added at each OnInit; without clearing, a reused panel would play a mark
        // twice.
        clip->Reached.Clear();
        clip->Reached.Add({this, &WorldCupLevelUpPanel::PlayMark});
    }
}

void WorldCupLevelUpPanel::OnShow()
{
    if (!playing.IsRunning())
        playing = Start(Play());
}

void WorldCupLevelUpPanel::PlayMark(const std::string& mark)
{
    // A mark such as Card.Jump plays Jump on the object Card; one without a dot, or whose card is
    // not found, does nothing.
    const size_t dot = mark.find('.');
    const SceneObject* card = dot == mark.npos ? nullptr : TimelineStartAnim->FindBelow(mark.substr(0, dot));
    if (card)
        card->Get<WorldCupLevelUpPlayer>()->Play(std::string_view(mark).substr(dot + 1));
}

Routine WorldCupLevelUpPanel::Play()
{
    for (const Ref<WorldCupLevelUpPlayer>& card : {SelfPlayer, TargetPlayer, TargetPlayer2})
        card->Reset();
    // Names the round just won; the title changes to the coming one when the opening clip is over.
    if (const WorldCupMatchRecord* won = WorldCupModel::Now().GetSelfLastWonMatch())
        RoundTitleText->SetTerm(GetRoundTitleTerm(won->Round()));
    Tip->SetActive(false);
    SoundExtension::PlayAudio("WIN");
    TimelineStartAnim->SetTime(0);
    TimelineStartAnim->Play();
    co_await Until([this] { return !TimelineStartAnim->IsPlaying(); });
    RoundTitleText->SetTerm(GetRoundTitleTerm(WorldCupModel::Now().CurrentRound()));
    RoundTitleText->Pop();
    Tip->SetActive(true);
    // Cleared only now, so that what happened during the opening clip does not end the wait.
    isLeft = false;
    co_await Until([this] { return Pointer::Get().WentUp() || isLeft; });
    Tip->SetActive(false);
    TimelineEndAnim->SetTime(0);
    TimelineEndAnim->Play();
    co_await Until([this] { return !TimelineEndAnim->IsPlaying(); });
    GameManager::UI().HideUIForm(this);
}
