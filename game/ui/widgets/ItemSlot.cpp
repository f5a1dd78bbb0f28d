#include "game/ui/widgets/ItemSlot.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

COMPONENT(ItemSlot)

void ItemSlot::OnInit(const TotalItemData& type, int num)
{
    OnRelease();
    Amount_Text->SetText((type.Type() == TotalItemType::Coin ? "" : "x") + std::to_string(num));
    isIconThere = false;
    icon = GameManager::Resource().LoadAssetAsync<Sprite>(
        AnviloUtility::GetRewardSpriteKey(type, num),
        WhileAlive(this,
                   [this](Sprite sprite) {
                       Icon->SetSprite(std::move(sprite));
                       isIconThere = true;
                   }),
        WhileAlive(this, [this](LoadResourceStatus status, const std::string&) {
            isIconThere = isIconThere || status != LoadResourceStatus::AssetRelease; // shown without its picture
        }));
}

void ItemSlot::OnRelease()
{
    if (GameManager::HasResource())
        GameManager::Resource().Release(icon);
    isIconThere = true;
}

void ItemSlot::WhenDestroyed()
{
    OnRelease();
}
