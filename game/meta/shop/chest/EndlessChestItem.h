#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "game/data/tables/DTEndlessTreasureData.h"
#include "game/data/tables/ProductNameType.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/widgets/DelayButton.h"

class RowGroup;

// One treasure of the chain: what is in it and what it costs. All but the next one have to wait behind a padlock.
class EndlessChestItem : public Component {
public:
    void Init(int layerIndex, bool isNext);
    void OnClick(Action take) { RewardBtn->OnInit(std::move(take)); }
    void OnHelp(Action help) { HelpBtn->OnInit(std::move(help)); }
    void SetClickStatus(bool isCanClick) { RewardBtn->SetInteractable(isCanClick); }

    int LayIndex() const { return layIndex; }
    const EndlessTreasureDatas& Data() const;
    bool IsFree() const { return Data().ProductID == 0; }
    ProductNameType Product() const { return product; } // whose price it shows

    void PlayShake(); // not yet
    void PlayTaken(); // the button makes way for a tick
    void PlayUnlock();

private:
    void ShowContents();
    void ShowWaiting(bool waits);

    Ref<SceneObject> ItemRoot;
    Ref<RowGroup> HorizontalLayoutGroup;
    Ref<DelayButton> RewardBtn;
    Ref<DelayButton> HelpBtn;
    Ref<SceneObject> ChestObj;
    Ref<SceneObject> OkObj;
    Ref<Image> HasGetRewardImageBg; // the golden card of the next one
    Ref<SceneObject> Waiting;       // the grey face of the button
    Ref<Puppet> LockRigform;
    Ref<LocalizedText> PriceText;
    int layIndex = 1;
    ProductNameType product = ProductNameType::Endless_Chest_Small;

    FIELDS(EndlessChestItem, Component, ItemRoot, HorizontalLayoutGroup, RewardBtn, HelpBtn, ChestObj, OkObj,
           HasGetRewardImageBg, Waiting, LockRigform, PriceText)
};
