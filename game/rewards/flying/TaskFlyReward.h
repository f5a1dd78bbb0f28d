#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Question.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/data/items/ItemData.h"
#include "game/rewards/flying/CoinSwarm.h"
#include "game/rewards/flying/FlyReward.h"

#include <vector>

// What the task of an event brings: one thing with its amount on a banner, or a chest for several. It stands in the
// event's own button or screen and stays theirs; when the task is done they let it fly from there, with
// RewardShow::rewardFlyObjects.
class TaskFlyReward : public FlyReward {
public:
    // Opens a pack of that level, 1 to 5, over the screen. One that is seen before stays until then. The card
    // collection does it.
    static inline Question<void(int level, Ref<SceneObject> seenBefore, Action done)> OpenCardPack{
        [](int, Ref<SceneObject>, Action done) { done(); }};
    static Routine OpenCardPacks(TotalItemData type, int num, Ref<SceneObject> seenBefore = nullptr);

    void Init(const std::vector<ItemData>& items);
    bool IsChest() const { return rewards.size() > 1; }
    const std::vector<ItemData>& Rewards() const { return rewards; }
    void ShowRewardShowEffect(bool isShown);

    void OnShow() override;
    void ReserveBarCoin() override;
    void DoubleNumberText() override { DoubleAtOnce(); }
    Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) override;
    void OnReset() override;
    bool FliesAlone() const override;

private:
    void RefreshAmountText() override;
    Routine Vanish();

    Ref<Image> rewardImage;
    Ref<Text> numText;
    Ref<CoinSwarm> swarm;
    OptionalRef<Particles> rewardShowEffect;
    Ref<SceneObject> bannerFront;
    Ref<SceneObject> bannerBack;
    Ref<SceneObject> rewardBody;
    std::vector<ItemData> rewards;

    FIELDS(TaskFlyReward, FlyReward, rewardImage, numText, swarm, rewardShowEffect, bannerFront, bannerBack, rewardBody)
};
