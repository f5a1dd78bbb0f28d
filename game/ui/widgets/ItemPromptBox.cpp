/*
 * Fills a prompt box with item slots and shows it when they are ready. Init stores the items, and
 * FillSlots creates missing slots one after another until it can bind them all. ShowPromptBox
 * starts a routine that waits for the slots and their pictures, then lays them out and pops the
 * box in. Later Init calls use the same slots again, until OnRelease gives them back.
 */
#include "game/ui/widgets/ItemPromptBox.h"

#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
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
    // One slot is created at a time. Its arrival calls FillSlots again, which then reads the
    // newest items, even if Init ran in between.
    if (isInstantiating)
        return;
    if (itemSlots.size() < itemTypes.size())
        return InstantiateSlot();
    for (size_t i = 0; i < itemSlots.size(); ++i) {
        // Slots left over from a longer list are only hidden, and AreSlotsReady passes over them.
        itemSlots[i]->SetActive(i < itemTypes.size());
        // The two lists go together by index, so Init needs a number for each type.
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
        // A release leaves the flag alone: OnRelease has cleared it already, and a new Init may
        // have set it again since.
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
    // The count is tested as well, because all_of is true for a list without slots.
    return static_cast<int>(itemSlots.size()) >= rewardCount &&
           std::all_of(itemSlots.begin(), itemSlots.end(),
                       [](const Ref<ItemSlot>& slot) { return !slot->IsActive() || slot->CheckInitComplete(); });
}

void ItemPromptBox::HidePromptBox()
{
    // A box hidden while it still waits for its pictures must not pop in afterwards.
    waiting.Stop();
    PromptBox::HidePromptBox();
}

void ItemPromptBox::Refresh()
{
    // Arrange reads the first slot and one for each item, so it has to wait until they exist.
    if (rewardCount > 0 && static_cast<int>(itemSlots.size()) >= rewardCount)
        Arrange();
    PromptBox::Refresh();
}

void ItemPromptBox::Arrange()
{
    const Vec2 cell = itemSlots[0]->Size();
    const Grid grid = Spread(boxMaxWidth / cell.x);
    ResizeBox({boxHorizontalPadding + WidthOf(grid.columns),
               boxVerticalPadding + (cell.y + spaceY) * static_cast<float>(grid.rows)});
    Place(grid, cell.y);
}

ItemPromptBox::Grid ItemPromptBox::Spread(float fitting) const
{
    // Rounds up: 7 items in 3 columns need (7 + 2) / 3 = 3 rows.
    auto rowsOf = [this](int columns) { return (rewardCount + columns - 1) / columns; };
    // A cell wider than the box still gets one column. The clamp needs a rewardCount of at least
    // 1, which Refresh sees to.
    int columns = std::clamp(static_cast<int>(fitting), 1, rewardCount);
    const int rows = rowsOf(columns);
    // 5 items with room for 4 need 2 rows; balanced, that makes (5 + 1) / 2 = 3 columns, so rows
    // of 3 and 2 in place of 4 and 1.
    if (balancedArrange && rows > 1)
        columns = (rewardCount + rows - 1) / rows;
    return {columns, rowsOf(columns)};
}

float ItemPromptBox::WidthOf(int columns) const
{
    // There is one gap fewer than slots: 3 slots of 100 with gaps of 10 take 110 * 3 - 10 = 320.
    return (itemSlots[0]->Size().x + spaceX) * static_cast<float>(columns) - spaceX;
}

void ItemPromptBox::Place(Grid grid, float lineHeight)
{
    const float width = itemSlots[0]->Size().x;
    // The height of the first row's middle: 3 rows of 100 lie at 100, 0 and -100.
    const float top = lineHeight * static_cast<float>(grid.rows - 1) / 2;
    const float forward = Text::IsReadFromRight() ? -1 : 1;
    for (int i = 0; i < rewardCount; ++i) {
        const int row = i / grid.columns;
        // The last row may be shorter, and is centred by its own width: 5 items in 3 columns leave
        // min(3, 5 - 3) = 2 for it.
        const int inThisRow = std::min(grid.columns, rewardCount - row * grid.columns);
        const float start = static_cast<float>(i % grid.columns) * (width + spaceX) - WidthOf(inThisRow) / 2;
        itemSlots[static_cast<size_t>(i)]->SetPosition(
            {itemOffsetX + forward * (start + width / 2), itemOffsetY + top - static_cast<float>(row) * lineHeight});
    }
}

void ItemPromptBox::OnRelease()
{
    rewardCount = 0;
    isInstantiating = false;
    itemTypes.clear();
    // The slots let go of their pictures and callbacks while their objects still exist; the
    // instances are given back after that.
    for (const Ref<ItemSlot>& slot : itemSlots)
        if (slot)
            slot->OnRelease();
    itemSlots.clear();
    for (const AssetHandle& handle : asyncHandlesList)
        GameManager::Resource().ReleaseInstance(handle);
    asyncHandlesList.clear();
}
