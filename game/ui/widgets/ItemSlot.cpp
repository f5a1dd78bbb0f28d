/*
 * Shows an item with its amount and a picture that is loaded asynchronously. OnInit stores the
 * data, writes the amount and has ShowIcon fetch the picture for the key; derived classes can
 * change the amount's look and the key. isIconThere tells those who wait whether the slot is
 * complete.
 */
#include "game/ui/widgets/ItemSlot.h"

#include "game/framework/AnviloExtension.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

COMPONENT(ItemSlot)

void ItemSlot::OnInit(const TotalItemData& type, int num)
{
    itemTypeArray = {type};
    itemNumArray = {num};
    ShowAmount();
    ShowIcon(PictureKey());
}

void ItemSlot::OnInit(const std::vector<TotalItemData>& types, const std::vector<int>& nums)
{
    if (types.empty() || nums.empty())
        return OnReset();
    // This call stores lists of one element, so the full lists have to be put in after it.
    OnInit(types.front(), nums.front());
    itemTypeArray = types;
    itemNumArray = nums;
}

void ItemSlot::ShowAmount()
{
    if (itemNumText)
        AnviloExtension::SetItemText(*itemNumText, ItemNum(), ItemType(), true);
}

std::string ItemSlot::PictureKey() const
{
    return AnviloUtility::GetRewardSpriteKey(ItemType(), ItemNum());
}

// Lists are filled again and again with the same things: those keep their pictures.
void ItemSlot::ShowIcon(const std::string& spriteKey)
{
    if (!itemImage)
        return;
    // The key alone is not enough: while that picture is still loading, this would report it too
    // early. A failed load counts as there, so the same key is not tried again until the icon is
    // given back.
    if (spriteKey == currentRewardSpriteKey && isIconThere)
        return IconIsThere();
    GiveBackIcon();
    // GiveBackIcon clears the key and sets isIconThere, so both are set after it, and before the
    // load can call back.
    currentRewardSpriteKey = spriteKey;
    isIconThere = false;
    itemImage->SetSprite(""); // until then nothing, rather than the last thing or the layout's example
    icon = GameManager::Resource().LoadAssetAsync<Sprite>(
        spriteKey,
        WhileAlive(this,
                   [this](Sprite sprite) {
                       itemImage->SetSprite(std::move(sprite));
                       IconIsThere();
                   }),
        WhileAlive(this, [this](LoadResourceStatus status, const std::string&) {
            // A release comes from giving the picture back and must not announce that the slot is
            // complete, perhaps in the middle of the next load.
            if (status != LoadResourceStatus::AssetRelease)
                IconIsThere(); // shown without its picture
        }));
}

void ItemSlot::IconIsThere()
{
    isIconThere = true;
    AnviloUtility::InvokeSafely(OnInitCompleteAction);
}

void ItemSlot::GiveBackIcon()
{
    if (GameManager::HasResource())
        GameManager::Resource().Release(icon);
    currentRewardSpriteKey.clear();
    // A slot with nothing to load counts as complete, so that no box waits for it.
    isIconThere = true;
}

// The picture and its key are kept, so an OnInit with the same key can skip the load.
void ItemSlot::OnReset()
{
    itemTypeArray.clear();
    itemNumArray.clear();
    OnInitCompleteAction = nullptr;
}

void ItemSlot::OnRelease()
{
    OnReset();
    GiveBackIcon();
}

void ItemSlot::WhenDestroyed()
{
    OnRelease();
}
