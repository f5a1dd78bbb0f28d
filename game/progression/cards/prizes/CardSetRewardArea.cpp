#include "game/progression/cards/prizes/CardSetRewardArea.h"

#include "game/framework/GameManager.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(CardSetRewardArea)

Routine CardSetRewardArea::ShowGetRewardAnim()
{
    SoundExtension::PlayAudio(SoundType::SFX_itemget);
    for (int i = 0; i < RewardCount(); ++i) {
        if (Reward(i).RewardType() == TotalItemData::Coin)
            GameManager::Event().Fire(this, CoinNumChangeEventArgs::Create(Reward(i).RewardNum(), nullptr));
        Sequence()
            .Append(Reward(i).ScaleTo(1.15f, 0.2f))
            .Append(Reward(i).ScaleTo(0, 0.2f))
            .OwnedBy(&Reward(i).ThisObject());
    }
    co_await Seconds(0.4f);
}
