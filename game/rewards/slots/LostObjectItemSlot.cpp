#include "game/rewards/slots/LostObjectItemSlot.h"

#include "game/framework/AnviloExtension.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

COMPONENT(LostObjectItemSlot)

void LostObjectItemSlot::OnInit(const std::string& spriteName, int num, Action completeAction)
{
    objectText->SetActive(num > 0);
    AnviloExtension::SetItemAddText(*objectText, num, true);
    if (spriteName == currentSpriteName) {
        isInitComplete = true;
        AnviloUtility::InvokeSafely(completeAction);
        return;
    }
    OnRelease();
    currentSpriteName = spriteName;
    picture = GameManager::Resource().LoadAssetAsync<Sprite>(
        spriteName, WhileAlive(this, [this, completeAction = std::move(completeAction)](Sprite sprite) {
            objectImage->SetSprite(std::move(sprite));
            isInitComplete = true;
            AnviloUtility::InvokeSafely(completeAction);
        }));
}

void LostObjectItemSlot::OnRelease()
{
    if (GameManager::HasResource())
        GameManager::Resource().Release(picture);
    currentSpriteName.clear();
    isInitComplete = false;
}
