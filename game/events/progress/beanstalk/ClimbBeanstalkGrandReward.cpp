/*
 * Lists the given prizes as item slots, one per reward, and hides the whole component when there
 * are none.
 */
#include "game/events/progress/beanstalk/ClimbBeanstalkGrandReward.h"

#include "game/ui/FillList.h"
#include "game/ui/widgets/ItemSlot.h"

COMPONENT(ClimbBeanstalkGrandReward)

void ClimbBeanstalkGrandReward::Show(const std::vector<ItemData>& rewards)
{
    SetActive(!rewards.empty());
    FillList(*Rewards, rewards, [](ItemSlot& slot, const ItemData& reward) { slot.OnInit(reward.type, reward.num); });
}
