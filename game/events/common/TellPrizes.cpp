#include "game/events/common/TellPrizes.h"

#include "engine/render/Camera.h"

PromptBoxShowDirection SideWithRoom(Vec3 place)
{
    return place.y > Camera::Main().WorldPosition().y ? PromptBoxShowDirection::Down : PromptBoxShowDirection::Up;
}

void TellPrizes(ItemPromptBox& bubble, const std::vector<ItemData>& prizes, Vec3 place)
{
    std::vector<TotalItemData> types;
    std::vector<int> nums;
    for (const ItemData& prize : prizes) {
        types.push_back(prize.type);
        nums.push_back(prize.num);
    }
    bubble.Init(std::move(types), std::move(nums));
    bubble.ShowPromptBox(SideWithRoom(place), place);
}
