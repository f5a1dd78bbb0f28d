#pragma once

#include "game/meta/looks/NewLookPanel.h"
#include "game/rewards/flying/FlyReward.h"

// A scene or a tile skin has come as a prize. The prize of a scene turns like a coin until it is its photo. Used at
// once it flies to the way into the next level, else to the album. Opened with the prize.
class GetBGOrTileItemPanel : public NewLookPanel {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

protected:
    void Use() override;
    void Collect() override;

private:
    bool IsScene() const { return totalItemDataCache.Type() == TotalItemType::Item_BgID; }
    Placed& Thing() const { return IsScene() ? static_cast<Placed&>(*BG_Parent) : *inputItemParent; }
    Routine TurnIntoPicture();
    Routine PopUp();
    void ShowButtons();
    void Leave(Placed* goal, float punch);

    Ref<Image> blackBg;
    Ref<SceneObject> titleForNewBg;
    Ref<SceneObject> titleForNewTile;
    Ref<SceneObject> effectBehindBg;
    Ref<SceneObject> effectBehindItem;
    Ref<SceneObject> startEffect;
    Ref<SceneObject> inputItemParent;
    Ref<Image> inputItemImage;
    TotalItemData totalItemDataCache;
    bool isDecided = false;

    FIELDS(GetBGOrTileItemPanel, NewLookPanel, blackBg, titleForNewBg, titleForNewTile, effectBehindBg,
           effectBehindItem, startEffect, inputItemParent, inputItemImage)
};
