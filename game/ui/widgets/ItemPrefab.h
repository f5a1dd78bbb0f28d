#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/framework/FormWidget.h"
#include "game/framework/TotalItemData.h"
#include "game/framework/resources/AssetHandle.h"

// A plain cell with an item and its amount.
class ItemPrefab : public Component, public FormWidget {
public:
    void Init(TotalItemType item, int itemNum);
    void ChangePos(int num); // the amount's, by how many cells stand in a row
    void OnRelease();
    void Rest() override { OnRelease(); }

protected:
    void WhenDestroyed() override { OnRelease(); }

private:
    Ref<Image> ItemImage;
    Ref<Text> ItemText;
    AssetHandle assetHandle;

    FIELDS(ItemPrefab, Component, ItemImage, ItemText)
};
