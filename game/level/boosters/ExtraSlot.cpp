/*
 * Adds one extra slot to the rack for a held item, coins, an ad or, when introduced, nothing.
 * ShowAddOneStep works out the price state that Press later acts on. The paid ways meet in Use,
 * which adds the slot and counts it, while the free one goes straight to ShowAddOneStepSkill. In
 * the level that introduces it, a guide holds its process open until EndGuide calls the stored
 * end.
 */
#include "game/level/boosters/ExtraSlot.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/guides/CommonGuideMenuUtil.h"
#include "game/level/boosters/BoosterAds.h"
#include "game/level/boosters/BoosterUse.h"
#include "game/level/model/difficulty/DdaScoreManager.h"
#include "game/meta/shop/CoinShop.h"
#include "game/progression/ObjectiveComponent.h"

LEVEL_PART(44, ExtraSlot)

namespace {

constexpr const TotalItemData& Item = TotalItemData::Prop_AddOneStep;

} // namespace

void ExtraSlot::OnInit()
{
    panel.AddOneTile_Btn->SetActive(true);
    // An earlier use leaves the button shrunk to 0.2 and inactive, so both are put back.
    panel.AddOneTile_Btn->SetScale(1);
    panel.AddOneTile_Btn->OnInit([this] { Press(); });
    Badge().SetAddOneStepImage("UICommon1[" + DTLevelUtil::GetAddOneStepImageName(Data().RealLevel) + "]");
    Badge().SetAddOneStepMaterial(DTLevelUtil::GetAddOneStepMaterialName(Data().RealLevel));
    ShowAddOneStep();
}

void ExtraSlot::ShowAddOneStep()
{
    if (Run().IsUseAddSkill())
        return;
    if (isFree)
        return Badge().ShowFree();
    const PropAdState before = AddOneStepAdState;
    AddOneStepAdState = Get<BoosterAds>().Resolve(Item, before);
    if (before == PropAdState::Ad && AddOneStepAdState == PropAdState::Buy)
        panel.AddOneTile_Btn->WaitUntilSeen(); // a tap that is meant for the ad costs no coins
    Badge().UpdateAddOneStepBadgeVisual(AddOneStepAdState, GameManager::PlayerData().GetItemNum(Item),
                                        PlinketUtil::GetPropPriceCoinNum(Item));
}

void ExtraSlot::Press()
{
    if (!panel.IsPlaying() || panel.IsInputLocked() || Run().IsUseAddSkill() || Run().CheckIsLose())
        return;
    EndGuide();
    // The free turn is spent here and bypasses Use, so it moves neither the objective nor the
    // difficulty score.
    if (std::exchange(isFree, false))
        return ShowAddOneStepSkill();
    if (AddOneStepAdState == PropAdState::Ad)
        return Get<BoosterAds>().Ask(Item);

    PlayerDataComponent& player = GameManager::PlayerData();
    const Analytics::Parameters what{{"Level", player.NowLevel()}, {"PropID", Item.ID}};
    // An owned item goes first; coins are tried only if UseItem refuses it, and the shop opens
    // only if both fail.
    if (player.UseItem(Item, 1)) {
        Use();
        Analytics::Record("Level_Prop_Use", what);
    } else if (player.UseItem(TotalItemData::Coin, PlinketUtil::GetPropPriceCoinNum(Item))) {
        Use();
        Analytics::Record("Level_Prop_Purchase", what);
    } else {
        Analytics::Record("Level_Prop_Purchase_Fail", {{"Level", player.NowLevel()}});
        CoinShop::Open(CoinShop::FromBoosters);
    }
}

void ExtraSlot::UseAddOneStepByAdReward()
{
    Use();
    Analytics::Record("Level_Prop_Use", {{"Level", GameManager::PlayerData().NowLevel()}, {"PropID", Item.ID}});
}

void ExtraSlot::Use()
{
    ShowAddOneStepSkill();
    GameManager::Objective().ChangeObjectiveProgress(ObjectiveType::Use_ExtraSlot, 1);
    DdaScoreManager::AddDdaScoreAndTrackLevelChange(DdaScoreEvent::UseContinue, Data().IsCoinPattern);
}

void ExtraSlot::ShowAddOneStepSkill()
{
    const LevelEvents events = Run().AddSlot();
    // No events means that no slot was added, so there is nothing to play and the button stays.
    if (events.empty())
        return;
    (*BoosterUse::OnSkillUsed)(Item);
    panel.Do(Item, events);

    DelayButton& button = *panel.AddOneTile_Btn;
    const Action burst = [&button] {
        Effects::ShowBeside(button, "TileAddOneStepEffect", 0.4f);
        SoundExtension::PlayAudio(SoundType::SFX_PlusOneStep);
    };
    button.KillTweens();
    Sequence()
        .Append(button.ScaleTo(1.2f, 0.15f))
        .Then(burst)
        .Append(button.ScaleTo(0.2f, 0.2f))
        .OnComplete([&button] { button.SetActive(false); })
        .LinkTo(this);
}

// Introduced in the level after the first booster.
void ExtraSlot::OnStart()
{
    // Level 5 does nothing, level 6 queues the guide, and level 7 and later just record the
    // unlock.
    constexpr int IntroducedAt = 6;
    if (Data().IsCalendarChallenge || Data().LevelNum < IntroducedAt)
        return;
    if (Data().LevelNum > IntroducedAt)
        return GameManager::PlayerData().RecordSkillUnlock(Item);
    PlinketPanel::RegisterShowThenEndProcess(this, ProcessType::ShowGameSkillGuide_AddOneStep, 8, [this](Action end) {
        constexpr float Pause = 0.5f;
        // Play may have stopped during the half second; then the process ends at once, as no guide
        // will be there to end it.
        After(Pause, [this, end = std::move(end)] { panel.IsPlaying() ? ShowAddOneStepGuide(end) : end(); });
    });
}

void ExtraSlot::ShowAddOneStepGuide(Action end)
{
    endGuide = std::move(end);
    // Must precede ShowAddOneStep, which reads it to draw the free badge. Tapping a tile ends the
    // guide but leaves this set, so the next press is still free.
    isFree = true;
    ShowAddOneStep();
    CommonGuideMenuUtil::ShowSkillGuide(GuideType::Skill_AddOneStep, *panel.AddOneTile_Btn);
}
