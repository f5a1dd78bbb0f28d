#pragma once

#include "engine/core/Delegate.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/framework/FormWidget.h"
#include "game/framework/resources/AssetHandle.h"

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
