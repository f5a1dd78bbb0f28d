#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Enums.h"
#include "engine/core/Geometry.h"

#include <optional>

class Placed;

ENUM(WorldCupStatus, Idle = 0, InMatch, PendingPromotion, Eliminated, Champion, PendingClaim)

// What a level knows of the tournament. The event answers WorldCupSession::Tournament with it.
class IWorldCupTournament {
public:
    virtual ~IWorldCupTournament() = default;
    virtual bool HasJoinedTournament() const = 0;
    virtual WorldCupStatus Status() const = 0;
    virtual bool PendingPromotionPopup() const = 0;
    virtual bool HasPendingPromotionOrClaimPopup() const = 0;
    virtual bool ShouldShowInLevelProgressBar() const = 0;
    virtual bool IsInActiveMatch() const = 0;
    virtual bool IsSelfScoreLocked() const = 0;
    virtual bool HasShownProgressBarGuide() const = 0;

    virtual void SetPlayingCalendarLevel(bool isPlaying) = 0;
    virtual void SetPlayerInWorldCupLevel(bool isInLevel) = 0; // one that counts
    virtual void SyncBracketStateForDisplay() = 0;
    virtual void TryEnsureCurrentPlayerMatchStarted() = 0;
    virtual void EnsurePendingPromotionAnimationSynced() = 0;

    virtual bool IsPresentingPromotion() const = 0;
    virtual bool TryPresentPending(Action onClosed) = 0; // false: there is nothing to present

    Event<> OnTournamentStateChanged;
};

// Counts the player's points: the component on the screen's WorldCupComboManager.
class IWorldCupScorer {
public:
    virtual ~IWorldCupScorer() = default;
    virtual void Init() = 0;
    virtual void OnEnterLevel() = 0;
    virtual void OnLevelWon() = 0;
    virtual void OnLevelFailed() = 0;
    virtual void Release(bool treatQuitAsFail) = 0;
    virtual bool CanScoreMatchElimination() const = 0;
    virtual std::optional<int> TryGetMatchEliminationScoreAdd(int comboLevel) const = 0;
    virtual void OnMatchEliminated(float levelProgress, int comboLevel) = 0;

    bool isPaused = false;
    Event<> OnComboReset;
    Event<> OnPromotionPopupRequired;
};

// The race against the opponent, above the board: the component of the asset WorldCupGameTopSlider.
class IWorldCupRaceBar {
public:
    virtual ~IWorldCupRaceBar() = default;
    virtual void Init(IWorldCupScorer& scorer, const Placed& flyParent, bool prepareOffscreenForEnter) = 0;
    virtual void Release() = 0;
    virtual void PlayExitSlideUp(Action onComplete) = 0;
    virtual void PlayExitSlideUpForPromotion(Action onComplete) = 0;
    virtual void FreezeDisplayForPromotionTransition() = 0;
    virtual void PlayEnterSlideDown(Action onComplete, float delayBeforeSlide) = 0;
    virtual void RefreshAfterRoundPromotion() = 0;
    virtual void TryShowLockGuideOnLevelEnter() = 0;
    virtual void TryShowProgressGuide(Action onDismissed) = 0;
    virtual bool TryPlaySelfScoreFlyVisual(Vec3 from, int scoreAdd) = 0; // false: not now
};

// What great combos look like: the component on the screen's WorldCupEffectRoot.
class IWorldCupComboEffect {
public:
    virtual ~IWorldCupComboEffect() = default;
    virtual void ApplyComboLevel(int level, bool isGameplayActive) = 0;
    virtual void Release() = 0;
};
