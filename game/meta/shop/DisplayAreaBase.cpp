#include "game/meta/shop/DisplayAreaBase.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>

COMPONENT(DisplayAreaBase)
COMPONENT(DisplayCoinArea)

void DisplayAreaBase::SetItemNum(const TotalItemData& type, int num)
{
    const auto free =
        std::ranges::find_if(itemSlots, [](const Ref<ShopItemSlot>& slot) { return slot->ItemCount() == 0; });
    if (free != itemSlots.end())
        (*free)->OnInit(type, num);
}

void DisplayAreaBase::SetTimeAreaText(int minutes)
{
    constexpr int Hour = 60;
    if (timeAreaText)
        timeAreaText->SetText(minutes < Hour ? std::to_string(minutes) + "min" : std::to_string(minutes / Hour) + "h");
}

void DisplayAreaBase::RefreshLayout(bool isLoose)
{
    isLooseMode = isLoose;
    for (const Ref<ShopItemSlot>& slot : itemSlots)
        slot->SetActive(slot->ItemCount() != 0);
}

void DisplayAreaBase::OnReset()
{
    for (const Ref<ShopItemSlot>& slot : itemSlots)
        slot->OnReset();
}

void DisplayAreaBase::OnRelease()
{
    for (const Ref<ShopItemSlot>& slot : itemSlots)
        slot->OnRelease();
}
