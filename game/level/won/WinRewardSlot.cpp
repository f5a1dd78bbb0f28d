/*
 * Shows one reward and the ways its number grows. Show comes first, as it stores the reward from
 * which Double later takes the final count; CountTo works with the numbers it is given and leaves
 * the stored reward alone.
 */
#include "game/level/won/WinRewardSlot.h"

#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/framework/sound/SoundExtension.h"

#include <cmath>

COMPONENT(WinRewardSlot)

void WinRewardSlot::Show(const WinReward& newReward)
{
    reward = newReward;
    RewardImage->SetSprite(reward.spriteKey);
    // A punch cut short would leave the number at an odd size, so the scale is set back after the
    // tweens are stopped.
    RewardNum->KillTweens();
    RewardNum->SetScale(1);
    RewardNum->SetNumber(reward.baseNum);
    Punch->SetActive(false);
}

const Placed& WinRewardSlot::Count() const
{
    return *RewardNum;
}

void WinRewardSlot::Double()
{
    Punch->SetActive(true);
    Punch->Play();
    RewardNum->SetNumber(reward.endNum);
    RewardNum->PunchScale({0.5f, 0.5f, 0}, 0.3f, 1, 1);
}

void WinRewardSlot::CountTo(int startNum, int endNum)
{
    SoundExtension::PlayAudio(SoundType::SFX_AddCoin);
    Text& text = *RewardNum;
    // Whole numbers at each step: from 10 to 30 the text reads 20 halfway through.
    const auto write = [&text](float number) { text.SetNumber(std::round(number)); };
    Sequence()
        .Append(text.TweenNumber(startNum, endNum, 0.7f, write).Ease(Ease::Linear))
        .Append(text.ScaleTo(1.5f, 0.2f).Ease(Ease::InOutSine))
        .Append(text.ScaleTo(1, 0.2f).Ease(Ease::OutBack))
        .LinkTo(this);
}
