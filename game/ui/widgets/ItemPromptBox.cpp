#include "game/ui/widgets/ItemPromptBox.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

COMPONENT(ItemPromptBox)

void ItemPromptBox::Init(std::vector<TotalItemData> types, std::vector<int> nums)
{
    itemTypes = std::move(types);
    itemNums = std::move(nums);
    rewardCount = static_cast<int>(itemTypes.size());
    FillSlots();
}

void ItemPromptBox::FillSlots()
{
    if (isInstantiating)
        return;
    if (itemSlots.size() < itemTypes.size())
        return InstantiateSlot();
    for (size_t i = 0; i < itemSlots.size(); ++i) {
        itemSlots[i]->SetActive(i < itemTypes.size());
        if (i < itemTypes.size())
            itemSlots[i]->OnInit(itemTypes[i], itemNums[i]);
    }
}

void ItemPromptBox::InstantiateSlot()
{
    isInstantiating = true;
    auto arrived = [this](SceneObject& cell) {
        isInstantiating = false;
        itemSlots.push_back(cell.Get<ItemSlot>());
        FillSlots();
    };
    auto failed = [this](LoadResourceStatus status, const std::string&) {
        if (status != LoadResourceStatus::AssetRelease)
            isInstantiating = false;
    };
    asyncHandlesList.push_back(GameManager::Resource().InstantiateAsync(
        itemSlotAddressableName, box.Get(), WhileAlive(this, arrived), WhileAlive(this, failed)));
}

void ItemPromptBox::ShowPromptBox(PromptBoxShowDirection direction, Vec3 position, float autoHideTime)
{
    if (Appear(direction, position, autoHideTime))
        waiting = Start(PopInWhenReady());
}

Routine ItemPromptBox::PopInWhenReady()
{
    co_await NextFrame();
    co_await Until([this] { return AreSlotsReady(); });
    Refresh();
    PopIn();
}

bool ItemPromptBox::AreSlotsReady() const
{
    return static_cast<int>(itemSlots.size()) >= rewardCount &&
           std::all_of(itemSlots.begin(), itemSlots.end(),
                       [](const Ref<ItemSlot>& slot) { return !slot->IsActive() || slot->CheckInitComplete(); });
}

void ItemPromptBox::HidePromptBox()
{
    waiting.Stop();
    PromptBox::HidePromptBox();
}

void ItemPromptBox::Refresh()
{
    if (rewardCount > 0 && static_cast<int>(itemSlots.size()) >= rewardCount)
        Arrange();
    PromptBox::Refresh();
}

void ItemPromptBox::Arrange()
{
    const Vec2 cell = itemSlots[0]->Size();
    auto rowsOf = [this](int columns) { return (rewardCount + columns - 1) / columns; };
    int columns = std::clamp(static_cast<int>(boxMaxWidth / cell.x), 1, rewardCount);
    int rows = rowsOf(columns);
    if (balancedArrange && rows > 1) {
        columns = (rewardCount + rows - 1) / rows;
        rows = rowsOf(columns);
    }
    auto widthOf = [&](int cells) { return (cell.x + spaceX) * static_cast<float>(cells) - spaceX; };
    ResizeBox(
        {boxHorizontalPadding + widthOf(columns), boxVerticalPadding + (cell.y + spaceY) * static_cast<float>(rows)});

    const float top = cell.y * static_cast<float>(rows - 1) / 2;
    for (int i = 0; i < rewardCount; ++i) {
        const int row = i / columns;
        const int inThisRow = std::min(columns, rewardCount - row * columns);
        const float left = static_cast<float>(i % columns) * (cell.x + spaceX) - widthOf(inThisRow) / 2;
        itemSlots[static_cast<size_t>(i)]->SetPosition(
            {itemOffsetX + left + cell.x / 2, itemOffsetY + top - static_cast<float>(row) * cell.y});
    }
}

void ItemPromptBox::OnRelease()
{
    rewardCount = 0;
    isInstantiating = false;
    itemTypes.clear();
    for (const Ref<ItemSlot>& slot : itemSlots)
        if (slot)
            slot->OnRelease();
    itemSlots.clear();
    for (const AssetHandle& handle : asyncHandlesList)
        GameManager::Resource().ReleaseInstance(handle);
    asyncHandlesList.clear();
}
