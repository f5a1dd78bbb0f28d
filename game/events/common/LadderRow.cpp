/*
 * Shows one stage by choosing a combined look and then a picture, which is either the first reward
 * or a chest. Refuse() depends on the lock that HoldsBack() reads; this code never switches it, so
 * its state has to come from the layout.
 */
#include "game/events/common/LadderRow.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/common/Rattle.h"
#include "game/framework/AnviloExtension.h"
#include "game/framework/AnviloUtility.h"

#include <array>

void LadderRow::Show(const RewardTask& stage, int index, int current, Place place)
{
    // In the order of Place, whose value is the index here. Stage 3 with 5 current, in the middle,
    // gives "done middle".
    constexpr std::array Places{"first", "middle", "last"};
    constexpr float ChestSize = 1.3f;
    const char* state = index < current ? "done" : index == current ? "now" : "later";
    ApplyLook(*this, std::string(state) + " " + Places.at(static_cast<size_t>(place)));
    indexText->SetNumber(index);
    const bool isChest = stage.Reward.size() > Room();
    // Needs at least one reward. It sets the picture first, so that a chest can replace it below.
    ShowReward(*rewardImage, *rewardText, stage.Reward.front());
    if (isChest)
        rewardImage->SetSprite(stage.Chest);
    rewardImage->SetScale(isChest ? ChestSize : 1);
    rewardText->SetActive(!isChest && index >= current);
}

void LadderRow::ShowReward(Image& image, Text& text, const ItemData& reward)
{
    image.SetSprite(AnviloUtility::GetRewardSpriteKey(reward.type, reward.num));
    AnviloExtension::SetItemText(text, reward.num, reward.type);
}

void LadderRow::Refuse()
{
    if (HoldsBack())
        Rattle(*lockImage);
}
