/*
 * Gives a slot one of three looks: empty, one thing with its number, or a chest that stands for a
 * whole list. Both OnInit overloads go through ShowBody, which sets each switch, place and size
 * anew, so that a slot can be filled again with another kind. A list of one takes the single
 * overload, and may therefore turn out empty too.
 */
#include "engine/scene/SceneObject.h"
#include "game/framework/Log.h"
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
COMPONENT(RoyalItemSlot)

void RoyalItemSlot::OnInit(const TotalItemData& type, int num)
{
    const bool isEmpty = type == TotalItemData::None;
    ShowBody(isEmpty, false);
    if (isEmpty)
        OnReset();
    else
        ItemSlot::OnInit(type, num);
}

void RoyalItemSlot::OnInit(const std::vector<TotalItemData>& types, const std::vector<int>& nums)
{
    // Nothing has been touched yet at this point, so a slot with bad data keeps its former look.
    if (types.empty() || nums.empty())
        return Log::Error("RoyalItemSlot init data is invalid");
    if (types.size() == 1)
        return OnInit(types.front(), nums.front());
    // The base goes first, so that the chest's layout and icon have the last word.
    ItemSlot::OnInit(types, nums);
    ShowBody(false, true);
    ShowIcon(isRoyalReward ? "RoyalPassChest2" : "RoyalPassChest1");
}

void RoyalItemSlot::ShowBody(bool isEmpty, bool isChest)
{
    constexpr Vec2 BesideAmount{-72, 8}, InMiddle{0, 8};
    constexpr float ChestScale = 1.25f;
    body->SetActive(!isEmpty);
    emptyImg->SetActive(isEmpty);
    itemNumText->SetActive(!isChest);
    itemImage->SetPosition(isChest ? InMiddle : BesideAmount);
    itemImage->SetScale(isChest ? ChestScale : 1);
}
