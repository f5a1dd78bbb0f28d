#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/data/items/ItemData.h"
#include "game/data/tables/ProductNameType.h"

// A thing in a pack, and how many.
class PackageRewardItem : public Component {
public:
    void Init(const ItemData& item);

private:
    Ref<Image> rewardImage;
    Ref<Text> rewardNum;

    FIELDS(PackageRewardItem, Component, rewardImage, rewardNum)
};

// What is in a pack. Its treasure is painted; the amounts are those of the product. Tiles are part of the treasure.
class PackGoods : public Component {
public:
    void Show(ProductNameType product);

private:
    Ref<Text> Coin_Text;
    Ref<SceneObject> Items;

    FIELDS(PackGoods, Component, Coin_Text, Items)
};
