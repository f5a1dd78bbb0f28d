#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/framework/FormWidget.h"
#include "game/framework/TotalItemData.h"
#include "game/framework/resources/AssetHandle.h"

// Shows one item and how many of it, wherever the game lists what a player gets. Other looks derive from it.
class ItemSlot : public Component, public FormWidget {
public:
    virtual void OnInit(const TotalItemData& type, int num);
    virtual void OnRelease();
    void Rest() override { OnRelease(); }
    virtual bool CheckInitComplete() const { return isIconThere; }

protected:
    void WhenDestroyed() override;

    Ref<Image> Icon;
    Ref<Text> Amount_Text;

private:
    AssetHandle icon;
    bool isIconThere = true;

    FIELDS(ItemSlot, Component, Icon, Amount_Text)
};
