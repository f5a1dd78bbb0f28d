/*
 * Fills the bar with the boosters of the level and keeps their buttons in step with the game. A
 * tap on one goes to BoosterUse; RefreshSkillItemState then combines the lock after a loss, the
 * state of the board and the offer from BoosterAds into what each button shows. The bar also
 * receives rewards that fly in, and updates count and buttons when they land.
 */
#include "game/level/boosters/BoosterBar.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/framework/pools/Effects.h"
#include "game/level/boosters/BoosterAds.h"
#include "game/level/boosters/BoosterUse.h"
#include "game/level/boosters/ExtraSlot.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/tiles/TileItemView.h"
#include "game/rewards/FlyReceivers.h"
#include "game/ui/FillList.h"

LEVEL_PART(40, BoosterBar)
REGISTER(LevelLoss::Witnesses, 5, SkillLock, [] {
    // The witness is registered for the whole program, so there may be no level panel when it is
    // called.
    if (const PlinketPanel* panel = PlinketPanel::Current())
        panel->GetPart<BoosterBar>().LockSkillsAfterShopBuyAbandon();
})

void BoosterBar::OnInit()
{
    FillList(*panel.SkillItemParent, Data().SkillItemList, [this](SkillItem& skill, const TotalItemData& type) {
        skillList.emplace_back(&skill);
        skill.SetName(type.ToString());
        skill.Init(*Booster::Find(type), PlinketUtil::GetPropPriceCoinNum(type), WhileAlive(this, [this, type] {
            Get<BoosterUse>().HandleSkillEvent(type);
        })); // a guide may hold it longer
        skill.SetSkillBGImage("UICommon1[" + DTLevelUtil::GetSkillBGImageName(Data().RealLevel) + "]");
        skill.SetNum(GameManager::PlayerData().GetItemNum(type), Booster::IsUnLock(type));
    });
    // Only after the list is complete, as it goes over all buttons.
    RefreshSkillItemState();
    receiving = FlyReceivers::RegisterItemFlyReceiver(*this);
}

// Null when this level does not offer the booster, so callers that take any item have to check.
SkillItem* BoosterBar::Find(const TotalItemData& type) const
{
    for (const Ref<SkillItem>& skill : skillList)
        if (skill->GetTotalItemType() == type)
            return &*skill;
    return nullptr;
}

void BoosterBar::ShowSkillItm(const TotalItemData& type)
{
    if (SkillItem* skill = Find(type)) {
        skill->SetNum(GameManager::PlayerData().GetItemNum(type), Booster::IsUnLock(type));
        RefreshSkillItemState();
    }
}

void BoosterBar::RefreshSkillItemState()
{
    for (const Ref<SkillItem>& skill : skillList) {
        const TotalItemData& type = skill->GetTotalItemType();
        // The lock outweighs everything: while it holds, each button is off and its offer is left
        // as it was. A booster not yet unlocked gets no offer either.
        skill->SetState(!skillLockedByFail && IsUseful(type));
        // The state shown so far goes along, so that BoosterAds can tell a new offer from a
        // repeated one.
        if (!skillLockedByFail && Booster::IsUnLock(type))
            skill->SetPropAdState(Get<BoosterAds>().Resolve(type, skill->CurAdState()),
                                  GameManager::PlayerData().GetItemNum(type));
    }
}

bool BoosterBar::IsUseful(const TotalItemData& type) const
{
    switch (type.Type()) {
    case TotalItemType::Prop_Back:
        return Run().HasManualUndoCandidate();
    case TotalItemType::Prop_ChangePos:
        // A single tile has nobody to change places with.
        return Run().Board().Count() > 1;
    case TotalItemType::Prop_Grab:
        return Run().CanUseGrappleNewSkill();
    default:
        // Others, such as Prop_Absorb, need at least one tile on the board.
        return !Run().Board().IsEmpty();
    }
}

void BoosterBar::StopHints()
{
    for (const Ref<SkillItem>& skill : skillList)
        skill->StopShowHint();
}

void BoosterBar::LockSkillsAfterShopBuyAbandon()
{
    // Kept as a flag, because later refreshes would otherwise switch the buttons on again.
    skillLockedByFail = true;
    RefreshSkillItemState();
}

void BoosterBar::UnlockSkillsAfterLevelContinue()
{
    skillLockedByFail = false;
    RefreshSkillItemState();
}

// The plus is not in the list and has its own button. Null means that nothing here stands for the
// item.
Placed* BoosterBar::GetTargetGameObj(const TotalItemData& type) const
{
    return type == TotalItemData::Prop_AddOneStep ? static_cast<Placed*>(panel.AddOneTile_Btn.Get()) : Find(type);
}

Vec3 BoosterBar::GetItemTargetPos(const TotalItemData& type) const
{
    const Placed* target = GetTargetGameObj(type);
    // Without a button the reward still needs somewhere to fly, and gets a fixed point.
    return target ? target->WorldPosition() : Vec3(0, -2, 0);
}

void BoosterBar::OnFlyHit(const TotalItemData&)
{
    AnviloUtility::PlayerVibrator(EVibatorType::Short);
}

void BoosterBar::OnFlyEnd(const TotalItemData& type)
{
    Placed* target = GetTargetGameObj(type);
    if (!target)
        return;
    target->Pop(0.9f, 0.1f);
    Effects::ShowBeside(*target, "Eff_General_particle", 2);
    // Asked for whatever has landed, since the plus is not covered by ShowSkillItm.
    Get<ExtraSlot>().ShowAddOneStep();
    if (const SkillItem* skill = Find(type); skill && !skill->IsLocked()) // else the lock has yet to spring
        ShowSkillItm(type);
}
