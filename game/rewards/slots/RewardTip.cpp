/*
 * Asks the form for an instance of the layout and, once it has come, fills, places and animates
 * it. After the delay the tip grows for 0.2 s, rises for 1 s and fades from 0.6 s on, so rise and
 * fade end together (0.6 + 0.4 = 1) and the instance is then given back.
 */
#include "game/rewards/slots/RewardTip.h"

#include "game/ui/Borrower.h"
#include "game/ui/widgets/ItemSlot.h"

void RewardTip::Show(Borrower& form, const std::string& layout, const ItemData& reward, Vec3 place, float scale,
                     float delay)
{
    constexpr float Rise = 0.22f; // in world units
    form.InstantiateAsync(layout, &form, [=](SceneObject& tip) {
        if (auto* slot = tip.Get<ItemSlot>())
            slot->OnInit(reward.type, reward.num);
        tip.SetWorldPosition(place);
        tip.SetScale(0);
        tip.SetActive(true);
        Sequence()
            .Insert(delay, tip.ScaleTo(scale, 0.2f))
            .Insert(delay, tip.WorldMoveYTo(place.y + Rise, 1).Ease(Ease::InSine))
            .Insert(delay + 0.6f, tip.FadeTo(0, 0.4f))
            .OwnedBy(&tip)
            .OnComplete([&tip] { GameManager::Resource().ReleaseInstance(&tip); });
    });
}
