/*
 * Takes the rewards on the spot: each swells and shrinks to nothing, all together or, after
 * GoInTurn, 0.2 seconds apart.
 */
#include "game/progression/cards/prizes/CardSetRewardArea.h"

#include "game/framework/GameManager.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(CardSetRewardArea)

Routine CardSetRewardArea::ShowGetRewardAnim()
{
    constexpr float Apart = 0.2f;
    SoundExtension::PlayAudio(SoundType::SFX_itemget);
    for (int i = 0; i < RewardCount(); ++i) {
        if (isInTurn && i > 0) {
            co_await Seconds(Apart);
            SoundExtension::PlayAudio(SoundType::SFX_itemget);
        }
        Take(Reward(i));
    }
    // Cleared only after the loop, because Take reads it too. The wait below covers the 0.4
    // seconds that the last reward needs.
    isInTurn = false;
    co_await Seconds(0.4f);
}

void CardSetRewardArea::Take(FlyReward& reward)
{
    constexpr float Above = 50;
    if (reward.RewardType() == TotalItemData::Coin)
        GameManager::Event().Fire(this, CoinNumChangeEventArgs::Create(reward.RewardNum(), nullptr));
    if (isInTurn)
        reward.MoveYTo(reward.Position().y + Above, 0.4f);
    Sequence().Append(reward.ScaleTo(1.15f, 0.2f)).Append(reward.ScaleTo(0, 0.2f)).OwnedBy(&reward.ThisObject());
}
