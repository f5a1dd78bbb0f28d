#pragma once

#include "engine/core/Delegate.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/framework/FormWidget.h"
#include "game/framework/TotalItemData.h"
#include "game/framework/resources/AssetHandle.h"

#include <string>
#include <vector>

// Shows one item and how many of it, wherever the game lists what a player gets. Other looks derive from it; the layout
// decides which one it is, and whoever fills it need not know.
class ItemSlot : public Component, public FormWidget {
public:
    virtual void OnInit(const TotalItemData& type, int num);
    // Several, of which most kinds show the first.
    virtual void OnInit(const std::vector<TotalItemData>& types, const std::vector<int>& nums);
    virtual void OnReset(); // empty again; the next one of its kind shows at once
    virtual void OnRelease();
    void Rest() override { OnRelease(); }
    virtual bool CheckInitComplete() const { return isIconThere; }
    Action OnInitCompleteAction; // the picture is there; to be set before

    int ItemCount() const { return static_cast<int>(itemTypeArray.size()); }
    TotalItemData ItemType() const { return itemTypeArray.empty() ? TotalItemData::None : itemTypeArray.front(); }
    int ItemNum() const { return itemNumArray.empty() ? 0 : itemNumArray.front(); }

protected:
    void WhenDestroyed() override;
    virtual void ShowAmount();
    virtual std::string PictureKey() const;
    void ShowIcon(const std::string& spriteKey);

    OptionalRef<Image> itemImage;
    OptionalRef<Text> itemNumText;

private:
    void IconIsThere();
    void GiveBackIcon();

    std::vector<TotalItemData> itemTypeArray;
    std::vector<int> itemNumArray;
    AssetHandle icon;
    std::string currentRewardSpriteKey;
    bool isIconThere = true;

    FIELDS(ItemSlot, Component, itemImage, itemNumText)
};
