#include "game/rewards/flying/BgOrTileFlyReward.h"

#include "game/framework/AnviloExtension.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(BgOrTileFlyReward)

void BgOrTileFlyReward::OnInit(const TotalItemData& type, int num, int rewardTypeCount)
{
    FlyReward::OnInit(type, num, rewardTypeCount);
    rewardImage->SetSprite(AnviloUtility::GetRewardSpriteKey(type, num));
}

void BgOrTileFlyReward::RefreshAmountText()
{
    numText->SetActive(true);
    AnviloExtension::SetItemText(*numText, rewardNum, rewardType);
}

Routine BgOrTileFlyReward::ShowGetRewardAnim(TotalItemData, Vec3)
{
    constexpr float Height = 139;
    numText->SetActive(false);
    co_await LocalMoveTo({0, Height, 0}, 0.3f).Ease(Ease::OutQuart);
    SoundExtension::PlayAudio(SoundType::SFX_itemget);
}
