#pragma once

#include "game/framework/resources/AssetHandle.h"
#include "game/ui/widgets/ItemSlot.h"
#include "game/ui/widgets/PromptBox.h"

// A prompt box with items in rows: what a chest holds, what a rank wins. It is seen once all pictures are there.
class ItemPromptBox : public PromptBox {
public:
    void Init(std::vector<TotalItemData> types, std::vector<int> nums);
    void ShowPromptBox(PromptBoxShowDirection direction, Vec3 position, float autoHideTime = 0) override;
    void HidePromptBox() override;
    void Refresh() override;
    void OnRelease() override;

private:
    void FillSlots();
    void InstantiateSlot();
    bool AreSlotsReady() const;
    Routine PopInWhenReady();
    void Arrange();

    std::string itemSlotAddressableName = "PromptItemSlot";
    float spaceX = 0;
    float spaceY = 0;
    float itemOffsetX = 0;
    float itemOffsetY = 0;
    bool balancedArrange = false; // as many in each row, in place of full rows and a rest

    std::vector<TotalItemData> itemTypes;
    std::vector<int> itemNums;
    std::vector<Ref<ItemSlot>> itemSlots; // they are kept for the next time
    std::vector<AssetHandle> asyncHandlesList;
    int rewardCount = 0;
    bool isInstantiating = false;
    RunningRoutine waiting;

    FIELDS(ItemPromptBox, PromptBox, itemSlotAddressableName, spaceX, spaceY, itemOffsetX, itemOffsetY, balancedArrange)
};
