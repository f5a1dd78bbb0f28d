#include "game/events/competitions/cup/WorldCupSession.h"

#include "game/data/PlayerDataComponent.h"
#include "game/level/model/rules/search/Player.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

std::string told;

std::string Told()
{
    return std::exchange(told, {});
}

struct Tournament : IWorldCupTournament {
    bool isPromotionPending = false;
    Action promotionClosed;

    bool HasJoinedTournament() const override { return true; }
    WorldCupStatus Status() const override { return WorldCupStatus::InMatch; }
    bool PendingPromotionPopup() const override { return isPromotionPending; }
    bool HasPendingPromotionOrClaimPopup() const override { return isPromotionPending; }
    bool ShouldShowInLevelProgressBar() const override { return true; }
    bool IsInActiveMatch() const override { return true; }
    bool IsSelfScoreLocked() const override { return false; }
    bool HasShownProgressBarGuide() const override { return true; }
    void SetPlayingCalendarLevel(bool) override {}
    void SetPlayerInWorldCupLevel(bool isInLevel) override { told += isInLevel ? "in " : "out "; }
    void SyncBracketStateForDisplay() override {}
    void TryEnsureCurrentPlayerMatchStarted() override {}
    void EnsurePendingPromotionAnimationSynced() override {}
    bool IsPresentingPromotion() const override { return false; }
    bool TryPresentPending(Action onClosed) override
    {
        promotionClosed = std::move(onClosed);
        return isPromotionPending;
    }
};

class CupScorer : public Component, public IWorldCupScorer {
public:
    void Init() override {}
    void OnEnterLevel() override { told += "enter "; }
    void OnLevelWon() override { told += "won "; }
    void OnLevelFailed() override { told += "failed "; }
    void Release(bool treatQuitAsFail) override { told += treatQuitAsFail ? "quit " : "left "; }
    bool CanScoreMatchElimination() const override { return true; }
    std::optional<int> TryGetMatchEliminationScoreAdd(int comboLevel) const override { return comboLevel * 10; }
    void OnMatchEliminated(float, int comboLevel) override { told += "score" + std::to_string(comboLevel) + " "; }

    FIELDS(CupScorer, Component)
};
COMPONENT(CupScorer)

class CupBar : public Component, public IWorldCupRaceBar {
public:
    void Init(IWorldCupScorer&, const Placed&, bool isOffscreen) override { told += isOffscreen ? "newbar " : "bar "; }
    void Release() override { told += "nobar "; }
    void PlayExitSlideUp(Action onComplete) override { onComplete(); }
    void PlayExitSlideUpForPromotion(Action onComplete) override { onComplete(); }
    void FreezeDisplayForPromotionTransition() override {}
    void PlayEnterSlideDown(Action onComplete, float) override { onComplete(); }
    void RefreshAfterRoundPromotion() override {}
    void TryShowLockGuideOnLevelEnter() override {}
    void TryShowProgressGuide(Action onDismissed) override { onDismissed(); }
    bool TryPlaySelfScoreFlyVisual(Vec3, int scoreAdd) override
    {
        return told += "fly" + std::to_string(scoreAdd) + " ", true;
    }

    FIELDS(CupBar, Component)
};
COMPONENT(CupBar)

} // namespace

class WorldCupSessionTest : public GameUnderTest {
protected:
    PlinketPanel& Open()
    {
        AddLayout("WorldCupGameTopSlider", "<CupBar/>");
        Wait(0.1f);
        GameManager::PlayerData().SetNowLevel(4);
        GameManager::UI().ShowUIForm("PlinketPanel");
        EXPECT_TRUE(WaitUntil([] { return PlinketPanel::Current() && PlinketPanel::Current()->IsPlaying(); }));
        return *PlinketPanel::Current();
    }

    Tournament tournament;
    Registration joined = WorldCupSession::Tournament.Answer([this] {
        scorer = &PlinketPanel::Current()->FindBelow("WorldCupComboManager")->GetOrAdd<CupScorer>();
        return &tournament;
    });
    CupScorer* scorer = nullptr;
};

TEST_F(WorldCupSessionTest, clears_score_by_their_chain_and_who_leaves_gives_up)
{
    Told();
    PlinketPanel& panel = Open();
    EXPECT_EQ(Told(), "in enter bar ");
    EXPECT_FALSE(panel.NoWorldCupRoot->IsActive());

    Random random(1);
    Player bot(panel.Run(), {.knowsAll = true}, random);
    for (int threes = 0; threes < 1;) {
        TileItem& tile = *bot.ChooseTap();
        threes += PlinketBarUtil::WillImmediateEliminate(panel.Run().Rack(), tile.Data.TileID);
        panel.Tap(tile);
    }
    Wait(1);
    EXPECT_EQ(Told(), "score1 fly10 ");

    GameManager::UI().HideUIForm(&panel);
    Wait(0.1f);
    EXPECT_EQ(Told(), "quit out nobar ");
    EXPECT_TRUE(panel.NoWorldCupRoot->IsActive());
}

TEST_F(WorldCupSessionTest, a_won_round_is_told_at_once_and_the_next_race_begins)
{
    Open();
    Told();
    tournament.isPromotionPending = true;
    scorer->OnPromotionPopupRequired();
    EXPECT_EQ(Told(), "nobar ");
    EXPECT_TRUE(scorer->isPaused);
    tournament.isPromotionPending = false;
    tournament.promotionClosed();
    Wait(0.5f);
    EXPECT_EQ(Told(), "enter newbar ");
    EXPECT_FALSE(scorer->isPaused);
}
