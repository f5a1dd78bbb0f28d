#include "game/events/competitions/cup/WorldCupSession.h"

#include "engine/render/Group.h"
#include "game/data/overrides/WorldCupTopProgressBarDebugOverride.h"
#include "game/framework/RemoteConfig.h"
#include "game/level/model/rules/difficulty/DDATileAssigner.h"
#include "game/level/praise/CombManager.h"
#include "game/level/praise/Combos.h"
#include "game/level/tiles/TileItemView.h"
#include "game/ui/GameUIComponent.h"

// Before the combos: a clear scores by the chain that it is about to make.
LEVEL_PART(58, WorldCupSession)

namespace {

template <class Role> Role* PlayerOf(const Placed& object)
{
    for (Component* component : object.Components())
        if (Role* found = dynamic_cast<Role*>(component))
            return found;
    return nullptr;
}

} // namespace

// --- What holds now

bool WorldCupSession::Is_Show_WorldCup_Top_Progress_Bar()
{
    return WorldCupTopProgressBarDebugOverride::IsLocalForceShow() ||
           RemoteConfig::Bool("Level_WorldCupTopProgressBar", true);
}

bool WorldCupSession::IsInPlinketWorldCupSession() const
{
    return tournament && tournament->HasJoinedTournament() && !Data().IsCalendarChallenge;
}

bool WorldCupSession::ShouldRunWorldCupMatchLogic() const
{
    return IsInPlinketWorldCupSession() && scorer &&
           (tournament->Status() == WorldCupStatus::InMatch || tournament->PendingPromotionPopup());
}

bool WorldCupSession::ShouldShowWorldCupTopSlider() const
{
    return IsInPlinketWorldCupSession() && scorer && Is_Show_WorldCup_Top_Progress_Bar() &&
           tournament->ShouldShowInLevelProgressBar();
}

bool WorldCupSession::ShouldPresentInLevelChampionMainPanel() const
{
    return IsInPlinketWorldCupSession() && tournament->Status() == WorldCupStatus::PendingClaim &&
           !_worldCupInLevelChampionMainPanelShown;
}

float WorldCupSession::GetWorldCupLevelProgress(int extraClearedTiles) const
{
    return DDATileAssigner::CalcProgress(Run().TotalNum(), std::max(0, Run().SurplusNum() - extraClearedTiles));
}

// --- A level begins and ends

void WorldCupSession::InitWorldCupSession()
{
    tournament = Tournament();
    if (!tournament)
        return;
    combo = panel.GetBelow<CombManager>(true);
    rackPlace = panel.TopChooseImageRoot->Position();
    scorerObject = panel.FindBelow("WorldCupComboManager");
    scorer = PlayerOf<IWorldCupScorer>(*scorerObject);
    effect = PlayerOf<IWorldCupComboEffect>(*panel.WorldCupEffectRoot);
    tournament->SetPlayingCalendarLevel(Data().IsCalendarChallenge);
    tournament->OnTournamentStateChanged.Add({this, &WorldCupSession::OnWorldCupTournamentStateChanged});
    combo->OnComboLevelChanged.Add({this, &WorldCupSession::OnWorldCupComboLevelChanged});
    combo->OnComboChainBroken.Add({this, &WorldCupSession::HideEffect});
    if (scorer) {
        scorer->OnComboReset.Add({this, &WorldCupSession::HideEffect});
        scorer->OnPromotionPopupRequired.Add({this, &WorldCupSession::OnWorldCupPromotionPopupRequired});
    }
    RefreshWorldCupRootVisibility(false);
}

void WorldCupSession::ResetWorldCupSession()
{
    if (!tournament)
        return;
    const bool isDecided = panel.isWin || panel.isOver || Run().CheckIsLose();
    if (scorer)
        scorer->Release(!isDecided && !Data().IsCalendarChallenge);
    tournament->SetPlayingCalendarLevel(false);
    RefreshWorldCupRootVisibility(true);
    tournament = nullptr;
}

void WorldCupSession::RefreshWorldCupRootVisibility(bool immediateTopSliderRelease)
{
    if (!tournament)
        return;
    const bool isInLevel = IsInPlinketWorldCupSession() && !immediateTopSliderRelease;
    tournament->SetPlayerInWorldCupLevel(isInLevel);
    if (tournament->HasJoinedTournament())
        isInLevel ? tournament->TryEnsureCurrentPlayerMatchStarted() : tournament->SyncBracketStateForDisplay();

    const bool runs = isInLevel && ShouldRunWorldCupMatchLogic();
    const bool shows = isInLevel && ShouldShowWorldCupTopSlider();
    const bool keeps = !shows && isInLevel && (worldCupTopSlider || _isWorldCupTopSliderExiting);
    scorerObject->SetActive(runs || keeps);
    if (runs)
        EnsureScorerSession();
    panel.WorldCupEffectRoot->SetActive(runs);
    RefreshEffect(combo->GetCurrentComboLevel());

    if (shows) {
        panel.NoWorldCupRoot->SetActive(false);
        _isWorldCupTopSliderExiting = false;
        if (!_worldCupPromotionSliderReentering)
            LoadRaceBar(Arrival::InPlace);
    } else if (!isInLevel) {
        ShowUsualTop();
    } else if (!_isWorldCupTopSliderExiting) {
        SlideRaceBarOut();
    }
    if (isInLevel)
        TryShowWorldCupPromotionPopup(nullptr);
}

void WorldCupSession::EnsureScorerSession()
{
    if (std::exchange(_worldCupComboSessionReady, true))
        return;
    _evaluateWorldCupLockGuideOnEnter = true;
    scorer->Init();
    scorer->OnEnterLevel();
}

void WorldCupSession::OnWin()
{
    if (IsInPlinketWorldCupSession() && scorer)
        scorer->OnLevelWon();
    RefreshWorldCupRootVisibility(false);
}

void WorldCupSession::OnBooster()
{
    constexpr float Show = 2;
    if (!scorer)
        return;
    scorer->isPaused = true;
    After(Show, [this] { scorer->isPaused = false; });
}

void WorldCupSession::NotifyWorldCupLevelFullyFailed()
{
    if (IsInPlinketWorldCupSession() && scorer)
        scorer->OnLevelFailed();
    RefreshWorldCupRootVisibility(false);
}

void WorldCupSession::Pause(bool isPaused)
{
    combo->SetPause(isPaused);
    if (scorer)
        scorer->isPaused = isPaused;
}

// --- Clears score

void WorldCupSession::OnCleared(const Clearing& clearing)
{
    if (tournament)
        NotifyWorldCupEliminationScored(clearing.Tiles[1]->View->WorldPosition(),
                                        Get<Combos>().OperationCountOf(clearing));
}

// Three at a time, from wherever the cleaner bot took them.
void WorldCupSession::OnEvent(const LevelEvent& event, TotalItemData)
{
    if (event.Type == LevelEventType::Swept && event.Tile().View && ++swept % 3 == 0)
        NotifyWorldCupEliminationScored(event.Tile().View->WorldPosition(), -1);
}

void WorldCupSession::NotifyWorldCupEliminationScored(Vec3 eliminationWorldPos, int eliminationOperationCount)
{
    if (!scorer || !scorer->CanScoreMatchElimination())
        return;
    const int taps = eliminationOperationCount < 0 ? combo->CurOperationCount() : eliminationOperationCount;
    const int level = combo->PeekEliminationComboLevel(taps);
    const std::optional<int> points = scorer->TryGetMatchEliminationScoreAdd(level);
    if (!points || !Guarded("NotifyWorldCupEliminationScored apply score failed",
                            [&] { scorer->OnMatchEliminated(GetWorldCupLevelProgress(), level); }))
        return;
    if (*points > 0)
        pendingScoreFly = {eliminationWorldPos, *points};
    PlayPendingFly();
}

// The newest one waits until there is a bar to fly to.
void WorldCupSession::PlayPendingFly()
{
    if (pendingScoreFly && worldCupTopSlider &&
        worldCupTopSlider->TryPlaySelfScoreFlyVisual(pendingScoreFly->first, pendingScoreFly->second))
        pendingScoreFly.reset();
}

// --- The combo effect

void WorldCupSession::OnWorldCupComboLevelChanged(int level)
{
    constexpr int Usual = 5; // up to here there is nothing to see
    level > Usual ? RefreshEffect(level) : HideEffect();
}

void WorldCupSession::RefreshEffect(int comboLevel)
{
    if (!effect)
        return;
    const bool isActive = ShouldRunWorldCupMatchLogic() && !tournament->IsSelfScoreLocked();
    effect->ApplyComboLevel(isActive ? comboLevel : 0, isActive);
}

void WorldCupSession::HideEffect()
{
    if (effect)
        effect->ApplyComboLevel(0, false);
}

// --- The race bar

void WorldCupSession::LoadRaceBar(Arrival arrival, Action onReady)
{
    constexpr Vec2 BelowRaceBar{0, -268};
    panel.TopChooseImageRoot->SetPosition(BelowRaceBar);
    if (worldCupTopSlider && arrival == Arrival::InPlace)
        return SetUpRaceBar(false);
    if (_isLoadingWorldCupTopSlider && arrival == Arrival::InPlace)
        return;
    _isLoadingWorldCupTopSlider = true;
    const int token = ++_worldCupTopSliderLoadToken;
    panel.InstantiateAsync("WorldCupGameTopSlider", scorerObject.Get(),
                           WhileAlive(this, [this, token, arrival, onReady](SceneObject& object) {
                               if (token != _worldCupTopSliderLoadToken)
                                   return object.Destroy();
                               _isLoadingWorldCupTopSlider = false;
                               RaceBarArrived(object, arrival, onReady);
                           }));
}

void WorldCupSession::RaceBarArrived(SceneObject& object, Arrival arrival, const Action& onReady)
{
    constexpr float SlideDelay = 0.4f;
    IWorldCupRaceBar* bar = PlayerOf<IWorldCupRaceBar>(object);
    if (!bar || !ShouldShowWorldCupTopSlider()) {
        object.Destroy();
        AnviloUtility::InvokeSafely(onReady);
        return;
    }
    worldCupTopSlider = bar;
    sliderObject = &object;
    SetUpRaceBar(arrival == Arrival::SlidesIn);
    if (arrival == Arrival::InPlace)
        return;
    bar->RefreshAfterRoundPromotion();
    bar->PlayEnterSlideDown(WhileAlive(this,
                                       [this, onReady] {
                                           PlayPendingFly();
                                           AnviloUtility::InvokeSafely(onReady);
                                       }),
                            SlideDelay);
}

void WorldCupSession::SetUpRaceBar(bool prepareOffscreenForEnter)
{
    worldCupTopSlider->Init(*scorer, *panel.TopChooseRoot, prepareOffscreenForEnter);
    if (std::exchange(_evaluateWorldCupLockGuideOnEnter, false))
        worldCupTopSlider->TryShowLockGuideOnLevelEnter();
    PlayPendingFly();
}

// One that is still being loaded is dropped when it arrives.
void WorldCupSession::ReleaseRaceBar()
{
    _isLoadingWorldCupTopSlider = _isWorldCupTopSliderExiting = false;
    ++_worldCupTopSliderLoadToken;
    if (IWorldCupRaceBar* bar = std::exchange(worldCupTopSlider, nullptr); bar && sliderObject) {
        bar->Release();
        sliderObject->Destroy();
    }
}

void WorldCupSession::ShowUsualTop()
{
    ReleaseRaceBar();
    panel.TopChooseImageRoot->SetPosition(rackPlace);
    panel.NoWorldCupRoot->SetActive(true);
}

void WorldCupSession::SlideRaceBarOut()
{
    const bool isChampionDue = ShouldPresentInLevelChampionMainPanel();
    if (isChampionDue)
        SetTapsBlocked(true);
    const auto end = [this, isChampionDue] {
        ShowUsualTop();
        scorerObject->SetActive(ShouldRunWorldCupMatchLogic());
        if (isChampionDue)
            OpenChampionPanel();
    };
    if (!worldCupTopSlider)
        return end();
    _isWorldCupTopSliderExiting = true;
    const Action gone = WhileAlive(this, [this, end, token = _worldCupTopSliderLoadToken] {
        if (token == _worldCupTopSliderLoadToken) // no other has come in its place
            end();
    });
    isChampionDue ? worldCupTopSlider->PlayExitSlideUpForPromotion(gone) : worldCupTopSlider->PlayExitSlideUp(gone);
}

// --- The champion

void WorldCupSession::SetTapsBlocked(bool isBlocked)
{
    Pause(isBlocked);
    panel.CanvasGroup->SetTakesTaps(!isBlocked);
}

void WorldCupSession::OpenChampionPanel()
{
    _worldCupInLevelChampionMainPanelShown = true;
    GameManager::UI().ShowUIForm("WorldCupMainPanel",
                                 WhileAlive(this,
                                            [this](UIForm& form) {
                                                Pause(false);
                                                form.onHideCompleteAction +=
                                                    WhileAlive(this, [this] { SetTapsBlocked(false); });
                                            }),
                                 WhileAlive(this, [this] {
                                     _worldCupInLevelChampionMainPanelShown = false;
                                     SetTapsBlocked(false);
                                 }));
}

// --- A round is won during the level

void WorldCupSession::OnWorldCupPromotionPopupRequired()
{
    if (IsInPlinketWorldCupSession())
        TryShowWorldCupPromotionPopup(nullptr);
}

void WorldCupSession::TryShowWorldCupPromotionPopup(const Action& onFinished)
{
    const bool isPresenting = _worldCupPromotionPopupShowing || tournament->IsPresentingPromotion();
    if (!isPresenting)
        tournament->EnsurePendingPromotionAnimationSynced();
    if (isPresenting || !tournament->HasPendingPromotionOrClaimPopup()) {
        AnviloUtility::InvokeSafely(onFinished);
        return;
    }
    _worldCupPromotionPopupShowing = true;
    Pause(true);
    if (!worldCupTopSlider)
        return PresentPromotion(false, onFinished);
    worldCupTopSlider->FreezeDisplayForPromotionTransition();
    _isWorldCupTopSliderExiting = true;
    worldCupTopSlider->PlayExitSlideUpForPromotion(
        WhileAlive(this, [this, onFinished, token = _worldCupTopSliderLoadToken] {
            if (token != _worldCupTopSliderLoadToken)
                return FinishPromotion(false, onFinished);
            ReleaseRaceBar();
            PresentPromotion(true, onFinished);
        }));
}

void WorldCupSession::PresentPromotion(bool slidesBarInAgain, const Action& onFinished)
{
    const Action closed = [this, slidesBarInAgain, onFinished] { FinishPromotion(slidesBarInAgain, onFinished); };
    if (!tournament->TryPresentPending(WhileAlive(this, closed)))
        EndPromotion(onFinished);
}

void WorldCupSession::FinishPromotion(bool slidesBarInAgain, const Action& onFinished)
{
    _worldCupPromotionPopupShowing = false;
    if (!slidesBarInAgain || !tournament->IsInActiveMatch() || !ShouldShowWorldCupTopSlider()) {
        RefreshWorldCupRootVisibility(false);
        return EndPromotion(onFinished);
    }
    _worldCupPromotionSliderReentering = true;
    scorer->OnEnterLevel();
    LoadRaceBar(Arrival::SlidesIn, [this, onFinished] { EndPromotion(onFinished); });
}

void WorldCupSession::EndPromotion(const Action& onFinished)
{
    _worldCupPromotionPopupShowing = _worldCupPromotionSliderReentering = false;
    Pause(false);
    AnviloUtility::InvokeSafely(onFinished);
}

void WorldCupSession::OnWorldCupTournamentStateChanged()
{
    if (!IsInPlinketWorldCupSession() || _worldCupPromotionPopupShowing || _worldCupPromotionSliderReentering)
        return;
    RefreshWorldCupRootVisibility(false);
    if (worldCupTopSlider && tournament->IsInActiveMatch() && tournament->PendingPromotionPopup())
        worldCupTopSlider->RefreshAfterRoundPromotion();
}

// --- The race bar explains itself once

void WorldCupSession::OnStart()
{
    if (tournament)
        PlinketPanel::RegisterShowThenEndProcess(this, ProcessType::ShowWorldCupProgressBarGuide, 13,
                                                 [this](const Action& end) { ShowWorldCupProgressBarGuide(end); });
}

// It may still be on its way.
void WorldCupSession::ShowWorldCupProgressBarGuide(const Action& finishAction, int attempt)
{
    constexpr int Tries = 30;
    constexpr float Apart = 0.1f;
    if (!ShouldShowWorldCupTopSlider() || tournament->HasShownProgressBarGuide() || attempt == Tries)
        finishAction();
    else if (worldCupTopSlider)
        worldCupTopSlider->TryShowProgressGuide(finishAction);
    else
        After(Apart, [this, finishAction, attempt] { ShowWorldCupProgressBarGuide(finishAction, attempt + 1); });
}
