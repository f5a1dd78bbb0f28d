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

protected:
    struct Grid {
        int columns;
        int rows;
    };
    virtual void Arrange();                  // there is at least one item, and a slot for each
    Grid Spread(float fitting) const;        // the items over rows in which so many fit
    float WidthOf(int columns) const;        // of so many slots beside each other
    void Place(Grid grid, float lineHeight); // each row in the middle

    std::string itemSlotAddressableName = "PromptItemSlot";
    float spaceX = 0;
    float spaceY = 0;
    float itemOffsetX = 0;
    float itemOffsetY = 0;
    bool balancedArrange = false; // as many in each row, in place of full rows and a rest

    std::vector<Ref<ItemSlot>> itemSlots; // they are kept for the next time
    int rewardCount = 0;

private:
    void FillSlots();
    void InstantiateSlot();
    bool AreSlotsReady() const;
    Routine PopInWhenReady();

    std::vector<TotalItemData> itemTypes;
    std::vector<int> itemNums;
    std::vector<AssetHandle> asyncHandlesList;
    bool isInstantiating = false;
    RunningRoutine waiting;

    FIELDS(ItemPromptBox, PromptBox, itemSlotAddressableName, spaceX, spaceY, itemOffsetX, itemOffsetY, balancedArrange)
};
