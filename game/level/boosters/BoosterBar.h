#pragma once

#include "game/level/boosters/SkillItem.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/rewards/IItemFlyReceiver.h"

// The four boosters below the board: how many there are, what one more costs, and which could help now. Those that are
// won in a level fly to their buttons.
class BoosterBar : public LevelPart, public IItemFlyReceiver {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnStart() override { RefreshSkillItemState(); }
    void OnMoved(TotalItemData source) override { RefreshSkillItemState(); }
    void OnCleared(const Clearing& clearing) override { StopHints(); }
    void OnContinue() override { UnlockSkillsAfterLevelContinue(); }

    const std::vector<Ref<SkillItem>>& Skills() const { return skillList; }
    SkillItem* Find(const TotalItemData& type) const;
    void ShowSkillItm(const TotalItemData& type); // after its count has changed
    void RefreshSkillItemState();
    void StopHints();

    // --- What flies here
    SceneObject* GetReceiverGameObject() const override { return &panel.ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData& type) const override;
    void OnFlyHit(const TotalItemData& type) override;
    void OnFlyEnd(const TotalItemData& type) override;

    // Whoever gives a lost level up gets no more help.
    void LockSkillsAfterShopBuyAbandon();
    void UnlockSkillsAfterLevelContinue();

private:
    bool IsUseful(const TotalItemData& type) const;
    Placed* GetTargetGameObj(const TotalItemData& type) const;

    std::vector<Ref<SkillItem>> skillList;
    bool skillLockedByFail = false;
    Registration receiving;
};
