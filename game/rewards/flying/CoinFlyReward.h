#pragma once

#include "engine/text/Text.h"
#include "game/rewards/flying/CoinSwarm.h"
#include "game/rewards/flying/FlyReward.h"

// Coins that were won: one big coin on a stage, a swarm of small ones when they fly.
class CoinFlyReward : public FlyReward {
public:
    void OnInit(const TotalItemData& type, int num, int rewardTypeCount) override;
    void OnShow() override;
    void ReserveBarCoin() override { swarm->Reserve(rewardNum); }
    Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) override;
    void DoubleNumberText() override; // counts up to them
    void ShowBody();                  // the big coin, also where there is no stage
    void OnReset() override;

private:
    void RefreshAmountText() override { ShowAmount(rewardNum); }
    void ShowAmount(int num);

    Ref<Text> numText;
    Ref<SceneObject> coinBody;
    Ref<CoinSwarm> swarm;

    FIELDS(CoinFlyReward, FlyReward, numText, coinBody, swarm)
};
