/*
 * Shows a skin as a reward, with a picture and an amount on top of what FlyReward keeps, and moves
 * it to a fixed place instead of the target that it is given.
 */
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/framework/AnviloExtension.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/flying/FlyReward.h"

// A new scene or tile skin. It rises to the middle of the screen, where its own screen takes over.
class BgOrTileFlyReward : public FlyReward {
public:
    void OnInit(const TotalItemData& type, int num, int rewardTypeCount) override;
    void DoubleNumberText() override { DoubleAtOnce(); }
    Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) override;

private:
    void RefreshAmountText() override;

    Ref<Image> rewardImage;
    Ref<Text> numText;

    FIELDS(BgOrTileFlyReward, FlyReward, rewardImage, numText)
};
COMPONENT(BgOrTileFlyReward)

void BgOrTileFlyReward::OnInit(const TotalItemData& type, int num, int rewardTypeCount)
{
    FlyReward::OnInit(type, num, rewardTypeCount);
    // The number goes into the key as well as the type, so the picture can depend on both.
    rewardImage->SetSprite(AnviloUtility::GetRewardSpriteKey(type, num));
}

void BgOrTileFlyReward::RefreshAmountText()
{
    // ShowGetRewardAnim hides the text, so it has to be switched on again for the next reward.
    numText->SetActive(true);
    AnviloExtension::SetItemText(*numText, rewardNum, rewardType);
}

Routine BgOrTileFlyReward::ShowGetRewardAnim(TotalItemData, Vec3)
{
    constexpr float Height = 139;
    numText->SetActive(false);
    // The sound waits for the end of the move.
    co_await LocalMoveTo({0, Height, 0}, 0.3f).Ease(Ease::OutQuart);
    SoundExtension::PlayAudio(SoundType::SFX_itemget);
}
