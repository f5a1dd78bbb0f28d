#pragma once

#include "game/ui/widgets/ItemSlot.h"

// A prize on the season's road: one thing with its amount, a chest for several, or an empty place.
class RoyalItemSlot : public ItemSlot {
public:
    void OnInit(const TotalItemData& type, int num) override;
    void OnInit(const std::vector<TotalItemData>& types, const std::vector<int>& nums) override;

private:
    void ShowBody(bool isEmpty, bool isChest);

    Ref<SceneObject> body;
    Ref<SceneObject> emptyImg;
    bool isRoyalReward = false; // of the road that is paid for: its chests are golden

    FIELDS(RoyalItemSlot, ItemSlot, body, emptyImg, isRoyalReward)
};
