#pragma once

#include "engine/core/Question.h"
#include "game/events/competitions/cup/IWorldCupInLevel.h"
#include "game/level/screen/PlinketPanel.h"

#include <optional>
#include <utility>

class CombManager;

// While the player takes part in the World Cup, each level counts for their match: clears score by the chain they
// belong to, a race bar shows how it stands, and what is decided meanwhile is told at once.
class WorldCupSession : public LevelPart {
public:
    using LevelPart::LevelPart;

    static inline Question<IWorldCupTournament*()> Tournament{[]() -> IWorldCupTournament* { return nullptr; }};
    static bool Is_Show_WorldCup_Top_Progress_Bar();

    void OnInit() override { InitWorldCupSession(); }
    void OnStart() override;
    void OnCleared(const Clearing& clearing) override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnBooster() override;
    void OnWin() override;
    void OnGiveUp() override { NotifyWorldCupLevelFullyFailed(); }
    void OnRelease() override { ResetWorldCupSession(); }

    void RefreshWorldCupRootVisibility(bool immediateTopSliderRelease);
    void NotifyWorldCupLevelFullyFailed(); // the player gives the level up
    void NotifyWorldCupEliminationScored(Vec3 eliminationWorldPos, int eliminationOperationCount);
    float GetWorldCupLevelProgress(int extraClearedTiles = 0) const;
    bool IsInPlinketWorldCupSession() const;

private:
    bool ShouldRunWorldCupMatchLogic() const;
    bool ShouldShowWorldCupTopSlider() const;
    bool ShouldPresentInLevelChampionMainPanel() const;

    void InitWorldCupSession();
    void ResetWorldCupSession();
    void EnsureScorerSession();
    void Pause(bool isPaused);

    // --- The combo effect
    void RefreshEffect(int comboLevel);
    void HideEffect();
    void OnWorldCupComboLevelChanged(int level);

    // --- The race bar
    enum class Arrival { InPlace, SlidesIn };
    void LoadRaceBar(Arrival arrival, Action onReady = nullptr);
    void RaceBarArrived(SceneObject& object, Arrival arrival, const Action& onReady);
    void SetUpRaceBar(bool prepareOffscreenForEnter);
    void ReleaseRaceBar();
    void ShowUsualTop(); // the level's own, without a race
    void SlideRaceBarOut();
    void PlayPendingFly();
    void ShowWorldCupProgressBarGuide(const Action& finishAction, int attempt = 0);

    // --- What the tournament tells
    void OnWorldCupTournamentStateChanged();
    void OnWorldCupPromotionPopupRequired();
    void TryShowWorldCupPromotionPopup(const Action& onFinished);
    void PresentPromotion(bool slidesBarInAgain, const Action& onFinished);
    void FinishPromotion(bool slidesBarInAgain, const Action& onFinished);
    void EndPromotion(const Action& onFinished);
    void SetTapsBlocked(bool isBlocked);
    void OpenChampionPanel();

    IWorldCupTournament* tournament = nullptr;
    IWorldCupScorer* scorer = nullptr;
    IWorldCupComboEffect* effect = nullptr;
    IWorldCupRaceBar* worldCupTopSlider = nullptr;
    Ref<SceneObject> sliderObject;
    Ref<SceneObject> scorerObject;
    Ref<CombManager> combo;
    Vec2 rackPlace; // without the race bar
    int _worldCupTopSliderLoadToken = 0;
    bool _isLoadingWorldCupTopSlider = false;
    bool _isWorldCupTopSliderExiting = false;
    bool _worldCupPromotionPopupShowing = false;
    bool _worldCupPromotionSliderReentering = false;
    bool _worldCupComboSessionReady = false;
    bool _evaluateWorldCupLockGuideOnEnter = false;
    bool _worldCupInLevelChampionMainPanelShown = false;
    int swept = 0;                                       // tiles that the cleaner bot has taken
    std::optional<std::pair<Vec3, int>> pendingScoreFly; // from where, and how many points
};
