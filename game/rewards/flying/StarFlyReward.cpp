/*
 * Lays out a row of stars and sends them to the target one after another, each spinning and
 * shrinking on its way. OnInit decides by the presence of a stage how many take part, and
 * ShowGetRewardAnim launches just that many. Every landing but the last reports a hit; the routine
 * itself waits out the last flight and then reports the end through TellArrival.
 */
#include "engine/core/Delegate.h"
#include "engine/text/Text.h"
#include "game/framework/AnviloExtension.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/flying/FlyReward.h"

#include <algorithm>
#include <vector>

// Stars that were won. On a stage one stands for all of them; over the map each flies by itself.
class StarFlyReward : public FlyReward {
public:
    void OnInit(const TotalItemData& type, int num, int rewardTypeCount) override;
    void DoubleNumberText() override { DoubleAtOnce(); }
    Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) override;

private:
    void RefreshAmountText() override;
    void Launch(SceneObject& star, float delay, Vec3 targetPos, Action land);

    std::vector<Ref<SceneObject>> stars;
    Ref<Text> numText;
    size_t flying = 1; // how many of them

    FIELDS(StarFlyReward, FlyReward, stars, numText)
};
COMPONENT(StarFlyReward)

void StarFlyReward::OnInit(const TotalItemData& type, int num, int rewardTypeCount)
{
    constexpr float Apart = 50;
    FlyReward::OnInit(type, num, rewardTypeCount);
    const bool isOnStage = RewardManager::HasStage();
    // At least one, and no more than the layout holds: with five stars, 0 gives 1, 3 gives 3 and 8
    // gives 5. The list must not be empty, as front() is used below.
    flying = isOnStage ? 1 : std::clamp(static_cast<size_t>(std::max(num, 1)), size_t(1), stars.size());
    stars.front()->Parent()->SetLocalPosition({0, isOnStage ? 40.0f : 0.0f, 0});
    stars.front()->Parent()->SetScale(isOnStage ? 2.3f : 2.0f);
    numText->SetActive(isOnStage);
    // FlyReward::OnInit has switched the effect on; over the map it goes off again.
    ShowRewardBgEffect(isOnStage);
    for (size_t i = 0; i < stars.size(); ++i) {
        // A former flight leaves a star moved, turned, at half size and hidden, so all of that is
        // put back, for the stars that stay behind as well.
        stars[i]->KillTweens();
        stars[i]->SetLocalPosition({-Apart * static_cast<float>(i), 0, 0});
        stars[i]->SetRotation(0);
        stars[i]->SetScale(1);
        stars[i]->SetActive(i < flying);
    }
}

void StarFlyReward::RefreshAmountText()
{
    AnviloExtension::SetItemText(*numText, rewardNum, rewardType);
}

Routine StarFlyReward::ShowGetRewardAnim(TotalItemData type, Vec3 targetPos)
{
    constexpr float Apart = 0.2f;
    constexpr float Flight = 0.46f;
    ShowRewardBgEffect(false);
    numText->SetActive(false);
    co_await Seconds(0.25f);
    // The last star lands silently, because TellArrival speaks for it below.
    for (size_t i = 0; i < flying; ++i)
        Launch(*stars[i], Apart * static_cast<float>(i), targetPos, [type, isLast = i + 1 == flying] {
            if (IItemFlyReceiver* receiver = isLast ? nullptr : FlyReceivers::GetReceiverByItemType(type))
                receiver->OnFlyHit(type);
        });
    // The last star starts after all the gaps and needs 0.1 + 0.36 seconds, which is Flight. For
    // three stars that makes 0.4 + 0.46 = 0.86 seconds.
    co_await Seconds(Apart * static_cast<float>(flying - 1) + Flight);
    TellArrival(type);
    OnHide();
}

void StarFlyReward::Launch(SceneObject& star, float delay, Vec3 targetPos, Action land)
{
    constexpr float TurnPerSecond = -1170;
    constexpr float PullBack = 0.2f;
    const Vec3 place = star.WorldPosition();
    const Vec3 away = DirectionFrom(targetPos, place);
    // Runs from the launch through the delay and outlasts the flight of 0.46 seconds, so a star
    // never stops spinning in the air. The angle grows with the time, which keeps the speed the
    // same for all.
    const float turning = 0.6f + delay;
    star.RotateBy({0, 0, TurnPerSecond * turning}, turning).Ease(Ease::Linear);
    Sequence()
        .Wait(delay)
        .Append(star.WorldMoveTo(place + away * PullBack, 0.1f))
        .Append(star.WorldMoveTo(targetPos, 0.36f).Ease(Ease::InOutQuad))
        .Join(star.ScaleTo(0.5f, 0.33f).Ease(Ease::InOutQuad))
        .OwnedBy(&star)
        .OnComplete([star = Ref<SceneObject>(star), land = std::move(land)] {
            // Hidden before land() runs, so the star is gone when the receiver answers.
            star->SetActive(false);
            land();
        });
}
