/*
 * Shows a count at once and a picture when its asynchronous load ends. The name of the current
 * sprite decides whether a call loads anew or keeps the picture it has. Release, rest and
 * destruction share one path that gives the handle back and forgets the name.
 */
#include "engine/core/Delegate.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/framework/AnviloExtension.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/FormWidget.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/AssetHandle.h"
#include "game/framework/resources/ResourceComponent.h"

#include <string>

// What a lost level takes along, or a won one brings: any picture and how many.
class LostObjectItemSlot : public Component, public FormWidget {
public:
    void OnInit(const std::string& spriteName, int num, Action completeAction = nullptr);
    void OnRelease();
    void Rest() override { OnRelease(); }
    bool IsInitComplete() const { return isInitComplete; }

protected:
    void WhenDestroyed() override { OnRelease(); }

private:
    Ref<Image> objectImage;
    Ref<Text> objectText;
    AssetHandle picture;
    std::string currentSpriteName;
    bool isInitComplete = false;

    FIELDS(LostObjectItemSlot, Component, objectImage, objectText)
};
COMPONENT(LostObjectItemSlot)

void LostObjectItemSlot::OnInit(const std::string& spriteName, int num, Action completeAction)
{
    // Zero or less hides the number.
    objectText->SetActive(num > 0);
    AnviloExtension::SetItemAddText(*objectText, num, true);
    if (spriteName == currentSpriteName) {
        isInitComplete = true;
        AnviloUtility::InvokeSafely(completeAction);
        return;
    }
    // Gives back the former picture before its handle is overwritten, and must precede the new
    // name, which it would clear.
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
    // The slot can be destroyed when the resource component is already gone.
    if (GameManager::HasResource())
        GameManager::Resource().Release(picture);
    // With the name forgotten, the same sprite is loaded again next time instead of being taken as
    // present.
    currentSpriteName.clear();
    isInitComplete = false;
}
