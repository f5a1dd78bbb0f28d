#include "game/events/common/LadderRow.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/common/Rattle.h"
#include "game/framework/AnviloExtension.h"
#include "game/framework/AnviloUtility.h"

#include <array>

void LadderRow::Show(const RewardTask& stage, int index, int current, Place place)
{
    constexpr std::array Places{"first", "middle", "last"};
    constexpr float ChestSize = 1.3f;
    const char* state = index < current ? "done" : index == current ? "now" : "later";
    ApplyLook(*this, std::string(state) + " " + Places.at(static_cast<size_t>(place)));
    indexText->SetNumber(index);
    const bool isChest = stage.Reward.size() > 1;
    const ItemData& first = stage.Reward.front();
    rewardImage->SetSprite(isChest ? "Chest3" : AnviloUtility::GetRewardSpriteKey(first.type, first.num));
    rewardImage->SetScale(isChest ? ChestSize : 1);
    rewardText->SetActive(!isChest && index >= current);
    AnviloExtension::SetItemText(*rewardText, first.num, first.type);
}

void LadderRow::Refuse()
{
    if (HoldsBack())
        Rattle(*lockImage);
}
