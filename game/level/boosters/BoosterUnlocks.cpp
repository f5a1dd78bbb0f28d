#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcessComponent.h"
#include "game/guides/CommonGuideMenuUtil.h"
#include "game/level/boosters/Booster.h"
#include "game/level/boosters/BoosterBar.h"
#include "game/level/boosters/BoosterUse.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>

// The level in which a booster opens: the player gets three of it, the lock springs, there is something on the board
// for it to do, and a finger points at it. The first press is free. Who plays the level again gets all but the present.
class BoosterUnlocks : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnStart() override;
    void OnTap(TileItem& tile) override;
    void OnWin() override { End(); }

private:
    void ShowUnlockPanel(const Booster& booster);
    void SetUpTrial(const Booster& booster);
    void PutForTakeBack();
    void PutForGrapple();
    void SkillUnlockAnim(const Booster& booster);
    void ShowSkillGuide(const Booster& booster);
    void End();

    bool isPointing = false;
};
LEVEL_PART(46, BoosterUnlocks)

void BoosterUnlocks::OnStart()
{
    if (Data().IsCalendarChallenge)
        return;
    for (const Booster& booster : Booster::All())
        if (booster.UnlockLevel < Data().LevelNum)
            GameManager::PlayerData().RecordSkillUnlock(booster.Item);
        else if (booster.UnlockLevel == Data().LevelNum)
            PlinketPanel::RegisterShowThenEndProcess(this, ProcessType::ShowGameSkillGuide, 9,
                                                     [this, &booster](const Action&) { ShowUnlockPanel(booster); });
}

// Whoever would rather play on does so; the free use stays.
void BoosterUnlocks::OnTap(TileItem&)
{
    if (std::exchange(isPointing, false))
        End();
}

void BoosterUnlocks::End()
{
    GameManager::Process().EndProcess(ProcessType::ShowGameSkillGuide);
}

void BoosterUnlocks::ShowUnlockPanel(const Booster& booster)
{
    constexpr int Present = 3;
    constexpr float TrialAfter = 0.5f;
    panel.LockInput();
    After(TrialAfter, [this, &booster] { SetUpTrial(booster); });
    if (Booster::IsUnLock(booster.Item)) {
        After(TrialAfter * 2, [this, &booster] { ShowSkillGuide(booster); });
        return;
    }
    GameManager::PlayerData().RecordSkillUnlock(booster.Item); // together with the present, which comes once
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::SkillUnlockRewardPanel, {{booster.Item, Present}},
        {.onGetRewardComplete = WhileAlive(this, [this, &booster] { SkillUnlockAnim(booster); }),
         .rewardWorldPosition = [](int) { return Vec3(0, 0.15f); }});
}

void BoosterUnlocks::SetUpTrial(const Booster& booster)
{
    if (booster.Item == TotalItemData::Prop_Back)
        PutForTakeBack();
    if (booster.Item == TotalItemData::Prop_Grab)
        PutForGrapple();
}

// One tile, as if the player had tapped it.
void BoosterUnlocks::PutForTakeBack()
{
    TileItem* uppermost = nullptr;
    for (TileItem& tile : Run().Board())
        if (Run().CanTake(tile) && (!uppermost || tile.Data.Layer > uppermost->Data.Layer))
            uppermost = &tile;
    if (uppermost)
        panel.Do(TotalItemData::None, Run().Tap(*uppermost));
}

// Three, which are not a three.
void BoosterUnlocks::PutForGrapple()
{
    TileList chosen;
    for (TileItem& tile : Run().Board()) {
        const auto isSameKind = [&](const TileItem* other) { return other->Data.TileID == tile.Data.TileID; };
        if (chosen.size() < 3 && !tile.IsBeCover() && std::ranges::count_if(chosen, isSameKind) < 2)
            chosen.push_back(&tile);
    }
    for (TileItem* tile : chosen)
        panel.Do(TotalItemData::Prop_Grab, Run().MoveIntoRack(*tile));
}

void BoosterUnlocks::SkillUnlockAnim(const Booster& booster)
{
    Get<BoosterBar>()
        .Find(booster.Item)
        ->ShowSkillUnlockAnim(GameManager::PlayerData().GetItemNum(booster.Item), WhileAlive(this, [this, &booster] {
                                  Get<BoosterBar>().RefreshSkillItemState();
                                  ShowSkillGuide(booster);
                              }));
}

void BoosterUnlocks::ShowSkillGuide(const Booster& booster)
{
    SkillItem& skill = *Get<BoosterBar>().Find(booster.Item);
    if (!skill.IsCanUse()) { // there was nothing to prepare
        panel.UnlockInput();
        return End();
    }
    Get<BoosterUse>().OfferFreeUse(booster.Item);
    skill.SetUnlockEvent();
    isPointing = true;
    CommonGuideMenuUtil::ShowSkillGuide(booster.Guide, skill.GuideButton(),
                                        WhileAlive(this, [this] { panel.UnlockInput(); }));
}
