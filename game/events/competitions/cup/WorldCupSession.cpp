/*
 * Ties a level to the cup match that runs: cleared sets become points, updates move the match on,
 * and winning or losing the level unlocks or locks the player's score. OnInit decides whether the
 * level takes part; if not, scoring, updates and release return early. OnUpdate ticks the model
 * first and then, when nothing else holds the screen, presents the next round or takes the race
 * away. The bar and the effect load asynchronously, so their callbacks check the state again on
 * arrival.
 */
#include "engine/render/Group.h"
#include "game/data/overrides/WorldCupTopProgressBarDebugOverride.h"
#include "game/events/competitions/cup/WorldCupGameTopSlider.h"
#include "game/events/competitions/cup/WorldCupLevelUpPanel.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/events/competitions/cup/WorldCupRobotConfig.h"
#include "game/framework/RemoteConfig.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/praise/CombManager.h"
#include "game/level/praise/Combos.h"
#include "game/level/screen/LevelEnding.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/tiles/SpecialTiles.h"
#include "game/level/tiles/TileItemView.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/ShowThen.h"

// While a match of the cup runs, each level counts for it: sets score by how many follow each other, a bar shows the
// race, and a round that ends meanwhile is told at once.
class WorldCupSession : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnStart() override;
    void OnCleared(const Clearing& clearing) override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnUpdate(float seconds) override;
    void OnWin() override;
    void OnRelease() override;
    void Lose();

private:
    void Score(Vec3 from, int taps);
    void ShowEffect(int comboLevel);
    void HideEffect() { ShowEffect(0); }
    void LoadRaceBar();
    void ExplainRaceBar(const Action& end, int patience);
    void ShowUsualTop(); // the level's own, without a race
    void SlideRaceBarOut(float hold, Action gone);
    void PresentPromotion();
    void LeaveCup();
    void OpenChampionPanel();
    void SetTapsBlocked(bool isBlocked);

    Ref<CombManager> combo;
    Ref<WorldCupGameTopSlider> raceBar;
    Ref<SceneObject> effect;
    Vec2 rackPlace; // without the race bar
    // Stays set after `counts` has fallen, since OnRelease must still undo what OnInit did.
    bool takesPart = false;
    bool counts = false; // until the player is out, or has won, or has lost the level
    // True from the start of the load until the usual top returns, so also while the bar is there.
    bool isRaceBarComing = false;
    bool isPresenting = false;
    // The latest wish for the effect, kept for an object that is still loading.
    bool isEffectDue = false;
    int swept = 0; // tiles that the cleaner bot has taken
};

// Before the combos: a clear scores by the chain that it is about to make.
LEVEL_PART(58, WorldCupSession)
REGISTER(LevelLoss::Witnesses, 80, WorldCup, [] {
    if (const PlinketPanel* panel = PlinketPanel::Current())
        panel->GetPart<WorldCupSession>().Lose();
})

void WorldCupSession::OnInit()
{
    if (Data().IsCalendarChallenge || !WorldCupModel::Now().IsInMatch())
        return;
    takesPart = counts = true;
    // Must be read before LoadRaceBar moves the rack, because ShowUsualTop puts it back here.
    rackPlace = panel.TopChooseImageRoot->Position();
    WorldCupModel::Now().SetPlayerInWorldCupLevel(true);
    combo = panel.GetBelow<CombManager>(true);
    combo->OnComboLevelChanged.Add({this, &WorldCupSession::ShowEffect});
    combo->OnComboChainBroken.Add({this, &WorldCupSession::HideEffect});
    panel.WorldCupEffectRoot->SetActive(true);
    // Without the bar the level still counts; only the display is missing.
    if (WorldCupTopProgressBarDebugOverride::IsLocalForceShow() ||
        RemoteConfig::Bool("Level_WorldCupTopProgressBar", true))
        LoadRaceBar();
}

void WorldCupSession::OnStart()
{
    PlinketPanel::RegisterShowThenEndProcess(this, ProcessType::ShowWorldCupProgressBarGuide, 13,
                                             [this](const Action& end) { ExplainRaceBar(end, 30); });
}

// On a slow phone the bar may still be on its way.
void WorldCupSession::ExplainRaceBar(const Action& end, int patience)
{
    // The 30 looks that OnStart allows, 0.1 seconds apart, give the bar about three seconds. After
    // that, or once no bar is coming, `end` is called without a guide, so that the processes
    // queued behind it are not held up.
    constexpr float UntilNextLook = 0.1f;
    if (raceBar)
        raceBar->TryShowProgressGuide(end);
    else if (isRaceBarComing && patience > 0)
        After(UntilNextLook, [this, end, patience] { ExplainRaceBar(end, patience - 1); });
    else
        end();
}

void WorldCupSession::OnUpdate(float seconds)
{
    if (!counts)
        return;
    WorldCupModel& cup = WorldCupModel::Now();
    if (isPresenting) // the next opponent waits until the player has read who it is
        return;
    // Comes before the checks below, so the match goes on under popups and locked input; only the
    // news of its end waits.
    cup.TickCurrentMatch(seconds);
    const GameUIComponent& ui = GameManager::UI();
    if (panel.IsInputLocked() || Get<LevelEnding>().IsDecided() || ui.IsHasFormInGroup("PopupUI") ||
        ui.IsHasFormInGroup("GuideUI") || RewardManager::Instance().GettingRewardCount() > 0) // one thing at a time
        return;
    // A pending promotion implies that the next match runs. The other branch is therefore reached
    // only when no match follows, and LeaveCup clears `counts`, so it happens once.
    if (cup.PendingPromotionPopup())
        PresentPromotion();
    else if (!cup.IsInMatch())
        LeaveCup();
}

void WorldCupSession::OnWin()
{
    if (counts)
        WorldCupModel::Now().OnLevelWonUnlock();
}

void WorldCupSession::Lose()
{
    if (std::exchange(counts, false)) // once: when the level goes, the next round may have begun
        WorldCupModel::Now().OnLevelFailedOrQuit();
}

// Whoever leaves a level that is not decided has lost it.
void WorldCupSession::OnRelease()
{
    // Asks `takesPart`, not `counts`: a player who dropped out of the cup during the level still
    // has the in-level flag and the widgets to clear.
    if (!takesPart)
        return;
    if (!panel.isWin && !panel.isOver && !panel.suppressQuitOnCheatRelease)
        Lose();
    WorldCupModel::Now().SetPlayerInWorldCupLevel(false);
    panel.WorldCupEffectRoot->SetActive(false);
    if (effect)
        effect->Destroy();
    if (raceBar)
        raceBar->Destroy();
    ShowUsualTop();
}

// --- Sets score

void WorldCupSession::OnCleared(const Clearing& clearing)
{
    Score(clearing.Tiles[1]->View->WorldPosition(), Get<Combos>().OperationCountOf(clearing));
}

// Three at a time, from wherever the cleaner bot took them.
void WorldCupSession::OnEvent(const LevelEvent& event, TotalItemData)
{
    // Only tiles with a view are counted, and the remainder carries over: a sweep of 7 scores at
    // the third and the sixth, and the seventh is the first of the next three. The manager is
    // looked up anew because `combo` is unset in a level that takes no part, and this argument is
    // evaluated before Score checks `counts`.
    if (event.Type == LevelEventType::Swept && event.Tile().View && ++swept % 3 == 0)
        Score(event.Tile().View->WorldPosition(), panel.GetBelow<CombManager>(true)->CurOperationCount());
}

void WorldCupSession::Score(Vec3 from, int taps)
{
    if (!counts)
        return;
    // By the default scores, combo level 3 brings 30 points and level 6 brings 100; level 8 is
    // clamped to 6 and brings 100 as well.
    const int points = WorldCupRobotConfig::Get().Scoring.GetComboScore(combo->PeekEliminationComboLevel(taps));
    // The model is asked first, so points are added even with no bar to fly to, and points it
    // refuses do not fly.
    if (WorldCupModel::Now().TryAddComboScore(points) && raceBar)
        raceBar->PlaySelfScoreFly(from, points);
}

// The stadium cheers for a long chain.
void WorldCupSession::ShowEffect(int comboLevel)
{
    isEffectDue = comboLevel >= WorldCupScoringConfig::MaxCombo && counts && !WorldCupModel::Now().IsSelfScoreLocked();
    if (effect)
        return effect->SetActive(isEffectDue);
    // If the chain breaks before the object arrives, it is switched off on arrival by
    // `isEffectDue`.
    if (isEffectDue)
        panel.InstantiateAsync("Eff_WorldCup_Effect3", panel.WorldCupEffectRoot.Get(),
                               WhileAlive(this, [this](SceneObject& object) {
                                   // A chain that breaks and grows long again during the load
                                   // starts a second one; the first object to arrive is kept.
                                   if (effect)
                                       return object.Destroy();
                                   effect = &object;
                                   object.SetActive(isEffectDue);
                               }));
}

// --- The race bar

void WorldCupSession::LoadRaceBar()
{
    constexpr Vec2 BelowRaceBar{0, -268};
    isRaceBarComing = true;
    // The rack makes room before the load starts, so it does not jump when the bar appears.
    panel.TopChooseImageRoot->SetPosition(BelowRaceBar);
    panel.NoWorldCupRoot->SetActive(false);
    panel.InstantiateAsync("WorldCupGameTopSlider", panel.FindBelow("WorldCupRoot"),
                           WhileAlive(this,
                                      [this](SceneObject& object) {
                                          if (!counts || !WorldCupModel::Now().IsInMatch()) // it ended meanwhile
                                              return object.Destroy();
                                          raceBar = object.Get<WorldCupGameTopSlider>();
                                          raceBar->Init();
                                          raceBar->TryShowLockGuide();
                                      }),
                           WhileAlive(this, [this] { ShowUsualTop(); }));
}

void WorldCupSession::ShowUsualTop()
{
    // Also stops ExplainRaceBar from waiting. Repeating the call changes nothing, as when
    // OnRelease follows LeaveCup.
    isRaceBarComing = false;
    panel.TopChooseImageRoot->SetPosition(rackPlace);
    panel.NoWorldCupRoot->SetActive(true);
}

// With no bar, `gone` runs inside this call, so callers must have their state set before it.
void WorldCupSession::SlideRaceBarOut(float hold, Action gone)
{
    if (raceBar)
        raceBar->PlayExitSlideUp(hold).OnComplete(std::move(gone));
    else
        gone();
}

// --- A round has ended during the level

void WorldCupSession::PresentPromotion()
{
    // Set first, or the next update would present the same round again. Each way out has to reach
    // `goOn`: until then the combo stays paused and the match is not ticked.
    isPresenting = true;
    combo->SetPause(true);
    const Action goOn = WhileAlive(this, [this] {
        isPresenting = false;
        combo->SetPause(false);
    });
    const Action closed = WhileAlive(this, [this, goOn] {
        // If the match has ended too, the bar stays out and the next free update goes to LeaveCup.
        if (!raceBar || !WorldCupModel::Now().IsInMatch())
            return goOn();
        // Init comes before the slide, while the bar is out of view, so it returns showing the new
        // match.
        raceBar->Init();
        raceBar->PlayEnterSlideDown().OnComplete(goOn);
    });
    SlideRaceBarOut(0, WhileAlive(this, [this, goOn, closed] {
                        // The level may be decided while the bar slides out. The promotion then
                        // stays pending, as nothing here dismisses it.
                        if (Get<LevelEnding>().IsDecided()) // just now: that comes first
                            goOn();
                        else
                            WorldCupLevelUpPanel::TryPresentPending(closed);
                    }));
}

void WorldCupSession::LeaveCup()
{
    constexpr float UntilSeen = 2;
    // Read now and captured, because the callback below runs after the slide, when the status may
    // have moved on.
    const bool isChampion = WorldCupModel::Now().Data.Status == WorldCupStatus::PendingClaim;
    // From here a lost or abandoned level no longer locks the score, and OnUpdate does not come
    // back here.
    counts = false;
    HideEffect();
    if (isChampion)
        SetTapsBlocked(true);
    // A champion's bar leaves at once, with taps already blocked until the prize panel is done.
    // For a player who is out it stays two more seconds, and the level can be played on.
    SlideRaceBarOut(isChampion ? 0 : UntilSeen, WhileAlive(this, [this, isChampion] {
                        if (raceBar)
                            raceBar->Destroy();
                        ShowUsualTop();
                        Get<SpecialTiles>().SetGoldLevelType();
                        if (isChampion)
                            OpenChampionPanel();
                    }));
}

void WorldCupSession::OpenChampionPanel()
{
    ShowThen("WorldCupMainPanel", WhileAlive(this, [this] { SetTapsBlocked(false); }));
}

void WorldCupSession::SetTapsBlocked(bool isBlocked)
{
    // Combo and taps are held and freed together; a call with true needs a later one with false,
    // which OpenChampionPanel makes.
    combo->SetPause(isBlocked);
    panel.CanvasGroup->SetTakesTaps(!isBlocked);
}
