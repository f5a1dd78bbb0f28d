/*
 * Watches for a narrow escape and keeps at most one challenge open. Moves with source None are
 * tested while the level is being played; when one passes, the flag goes up and the challenge
 * banner is shown. The next clearing, of whatever tiles, lowers the flag and shows the praise,
 * whereas a loss lowers it in silence. After the praise comes a rest in which nothing new is
 * asked.
 */
#include "engine/core/Clock.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/model/rules/hints/PlinketEliminateUtil.h"
#include "game/level/model/rules/hints/UniqueSolution.h"
#include "game/level/praise/LevelBanner.h"
#include "game/level/screen/PlinketPanel.h"

// When the rack is filling and only one tap still leads on, an owl asks for it; who finds it is praised.
class WayAhead : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnMoved(TotalItemData source) override;
    void OnCleared(const Clearing& clearing) override;
    void OnLose() override { isNeedChallengeAnim = false; }

private:
    void RecordIsNeedChallengeAnim();
    void ShowChallenge();
    void ShowIncentiveChallengeAnim();

    bool isNeedChallengeAnim = false; // asked, and not yet found
    double delayActiveTime = 0;       // it does not ask again before
};
LEVEL_PART(62, WayAhead)

void WayAhead::OnMoved(TotalItemData source)
{
    if (source == TotalItemData::None && panel.IsPlaying())
        RecordIsNeedChallengeAnim();
}

void WayAhead::OnCleared(const Clearing&)
{
    // Read and lowered in one step, so a challenge is praised once, however many clearings follow.
    if (std::exchange(isNeedChallengeAnim, false))
        ShowIncentiveChallengeAnim();
}

void WayAhead::RecordIsNeedChallengeAnim()
{
    const int free = PlinketEliminateUtil::FreeSlots(Run());
    // The unique solution is looked for last: only with 2 or 3 free slots, no open challenge, the
    // rest over and the remote switch on, which is off by default.
    if (isNeedChallengeAnim || free < 2 || free > 3 || Clock::Get().Time() <= delayActiveTime ||
        !RemoteConfig::Bool("Level_Hint_Challenge", false) || !CheckUniqueSolution(Run()))
        return;
    isNeedChallengeAnim = true;
    ShowChallenge();
}

void WayAhead::ShowChallenge()
{
    ShowLevelBanner(panel, "Incentive_ChallengeAnim", [](SceneObject& banner) {
        SceneObject& root = *banner.Find("Root");
        SoundExtension::PlayAudio("SFX_Level_Notification_Challenge");
        return Sequence()
            .Append(root.MoveXTo(0, 0.4f).Ease(Ease::OutBack))
            .Then([&root] { root.Find("Rigform")->SetActive(true); })
            .Wait(1)
            .Append(root.MoveXTo(-1200, 0.4f).Ease(Ease::InSine));
    });
}

void WayAhead::ShowIncentiveChallengeAnim()
{
    constexpr double Rest = 20;
    Analytics::Record("Level_Hint_Challenge", {{"Level", GameManager::PlayerData().NowLevel()}});
    // Counted from the praise, not from the challenge: praised at 100, it stays silent up to and
    // including 120. A challenge that ends in a loss brings no rest.
    delayActiveTime = Clock::Get().Time() + Rest;
    ShowLevelBanner(panel, "Incentive_GodMovesAnim", [](SceneObject& banner) {
        SceneObject& root = *banner.Find("Root");
        SceneObject& words = *root.Find("TextRoot");
        SoundExtension::PlayAudio("SFX_Level_Notification_Smart_Move");
        words.SetScale(0);
        return Sequence()
            .Append(root.MoveXTo(-176, 0.2f).Ease(Ease::OutBack))
            .Append(words.ScaleTo(1, 0.4f).Ease(Ease::OutBack))
            .Wait(0.8f)
            .Append(root.MoveXTo(-1100, 0.2f).Ease(Ease::InSine));
    });
}
