/*
 * Runs the daily choice from the tap on a box to the handing over of the prize. Choose draws the
 * prize and books it at once, Open plays the box and reveals it, and then the player collects, or
 * first watches an advertisement that books the same amount again. The drawn item is the shared
 * state: while its number is 0 nothing is chosen, and the later steps read the prize from it. The
 * three flags decide when the button for doubling may be seen.
 */
#include "game/rewards/daily/DaliyGiftPanel.h"

#include "engine/render/Group.h"
#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/Dice.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/flying/CoinFlyReward.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIEntryAnimator.h"

FORM(DaliyGiftPanel)

namespace {

constexpr const char* Colours[] = {"blue", "red", "green"}; // of the boxes

} // namespace

// Takes the weights off the chance one after another until nothing is left. With 0.3, the first
// leaves 0.1 and the second brings it below zero, so the prize is 200 coins.
ItemData DaliyGiftPanel::Draw(float chance)
{
    struct Prize {
        float weight;
        ItemData item;
    };
    const Prize prizes[] = {
        {0.2f, {TotalItemData::Coin, 150}},     {0.15f, {TotalItemData::Coin, 200}},
        {0.1f, {TotalItemData::Coin, 250}},     {0.15f, {TotalItemData::Prop_AddOneStep, 1}},
        {0.13f, {TotalItemData::Prop_Back, 1}}, {0.15f, {TotalItemData::Prop_ChangePos, 1}},
        {0.12f, {TotalItemData::Prop_Grab, 1}},
    };
    for (const Prize& prize : prizes)
        if ((chance -= prize.weight) <= 0)
            return prize.item;
    // The weights add up to 1, so this is reached only when rounding leaves a tiny rest near a
    // chance of 1, or when the chance is larger than that.
    return {TotalItemData::Coin, 100};
}

void DaliyGiftPanel::OnInit(const Value&)
{
    recordItemRewardData = {};
    isOpen = isWatchAds = isCollecting = false;
    PrepareBoxes();
    Collect_Btn->OnInit([this] { Collect(); });
    Double_Btn->OnInit([this] { WatchAd(); });
    // These belong to the time after the choice; Open and ShowReward bring them back.
    for (Placed* part : std::initializer_list<Placed*>{&*Collect_Btn, &*Double_Btn, &*OpenChest_Effect,
                                                       &*Panel2_Actives, &*Reward_CanvasGroup})
        part->SetActive(false);
    Panel1_Actives->SetActive(true);
    Tittle_Text->SetTerm("Common.Pick your daily gift!");
    RewardedAd::Watch({this, &DaliyGiftPanel::RefreshBtn});

    UIEntryAnimator& entry = EnsureEntryAnimator();
    // The animator keeps its items, so a further OnInit must not add the same ones again.
    if (entry.HasItems())
        return;
    entry.Add(Tittle_Text->Parent(), UIEntryType::DropFromTop, 0.05f, 0.45f);
    for (size_t i = 0; i < Gifts.size(); ++i)
        entry.Add(&Gifts[i]->ThisObject(), UIEntryType::Pop, 0.2f + 0.1f * static_cast<float>(i), 0.4f);
}

// Again when another screen has lain over this one, and ended the opening of the box.
void DaliyGiftPanel::OnShow()
{
    // A prize without an open box means that Open was cut short. It can start from the beginning,
    // because the box is remembered in chosen and nothing is booked in there.
    if (recordItemRewardData.num > 0 && !isOpen)
        Start(Open());
}

void DaliyGiftPanel::OnRelease()
{
    RewardedAd::Unwatch({this, &DaliyGiftPanel::RefreshBtn});
}

void DaliyGiftPanel::PrepareBoxes()
{
    Gift_Group->KillTweens();
    Gift_Group->SetAlpha(1);
    // The places are read once, before Open has moved a box to the middle, so that later rounds
    // can put it back. The buttons are gathered in the same pass and therefore share the index of
    // their box.
    if (giftLocalPositions.empty())
        for (const Ref<Puppet>& box : Gifts) {
            giftLocalPositions.push_back(box->LocalPosition());
            Gift_Btns.emplace_back(box->Get<DelayButton>());
        }
    for (size_t i = 0; i < Gifts.size() && i < std::size(Colours); ++i) {
        const std::string colour = Colours[i];
        // Tweens end before the values are set, or a running one would overwrite them.
        Gifts[i]->KillTweens();
        Gifts[i]->SetLocalPosition(giftLocalPositions[i]);
        Gifts[i]->SetAlpha(1);
        Gifts[i]->ClearTracks();
        Gifts[i]->ShowSetupPose();
        Gifts[i]->PlayThenLoop(colour + "2", colour + "3");
        Gift_Btns[i]->SetInteractable(true);
        Gift_Btns[i]->OnInit([this, i] { Choose(i); });
    }
}

// --- The choice

void DaliyGiftPanel::Choose(size_t index)
{
    // Every prize has a number of at least 1, so a second tap ends here and cannot draw again.
    if (recordItemRewardData.num > 0)
        return;
    GameManager::PlayerData().RecordShowDaliyGiftByToday(); // together with the gift, which comes once
    recordItemRewardData = Draw(Dice().Unit());
    ReceivedItemsModel::Instance().LeaveOut({recordItemRewardData});
    // Booked before the animation, so the prize does not depend on the box being seen to open.
    RewardManager::Instance().AddNeedGetReward(recordItemRewardData.type, recordItemRewardData.num);
    for (size_t i = 0; i < Gifts.size(); ++i) {
        Gift_Btns[i]->SetInteractable(false);
        if (i != index)
            Gifts[i]->FadeTo(0, 0.2f);
    }
    // Open reads this index, so it is set before the routine starts.
    chosen = index;
    Start(Open());
}

Routine DaliyGiftPanel::Open()
{
    const Ref<Puppet> box = Gifts[chosen];
    const Vec3 middle{0, -0.35f, 0};
    co_await box->WorldMoveTo(middle, 0.4f);
    SoundExtension::PlayAudio(SoundType::SFX_magic_pop_open_02);
    box->ClearTracks();
    box->ShowSetupPose();
    box->SetClip(Colours[chosen]);
    co_await Seconds(0.24f);
    // Set only once the box has moved and its clip has begun to play. From here on OnShow no
    // longer repeats the opening, and closing the panel means collecting.
    isOpen = true;
    OpenChest_Effect->SetActive(true);
    Panel1_Actives->SetActive(false);
    Panel2_Actives->SetActive(true);
    Tittle_Text->SetTerm("Common.Congratulations");
    ShowReward();
    Collect_Btn->SetActive(true);
    // Has to follow isOpen, which RefreshBtn tests; a call from the advertisement before that
    // keeps the button hidden.
    RefreshBtn(RewardedAd::IsReady());
    co_await Seconds(0.26f);
    SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess);
}

FlyReward& DaliyGiftPanel::Shown() const
{
    return recordItemRewardData.type == TotalItemData::Coin ? *Reward_Coin_Obj : *Reward_Obj;
}

void DaliyGiftPanel::ShowReward()
{
    Reward_Obj->SetActive(false);
    Reward_Coin_Obj->SetActive(false);
    Shown().OnInit(recordItemRewardData.type, recordItemRewardData.num, 1);
    // Comes after OnInit, which hides the big coin where there is no stage. For another prize it
    // acts on an object that is switched off.
    Reward_Coin_Obj->ShowBody();
    Shown().SetActive(true);

    constexpr float Up = 200, Down = -100, Size = 0.8f, Time = 0.3f;
    Reward_CanvasGroup->SetActive(true);
    Reward_CanvasGroup->SetAlpha(0);
    Reward_CanvasGroup->SetLocalPosition({0, Down, 0});
    Reward_CanvasGroup->SetScale(0);
    Reward_CanvasGroup->FadeTo(1, Time).Ease(Ease::InSine);
    Reward_CanvasGroup->ScaleTo(Size, Time).Ease(Ease::InSine);
    Reward_CanvasGroup->LocalMoveTo({0, Up, 0}, Time).Ease(Ease::InSine);
}

// --- The same once more

void DaliyGiftPanel::RefreshBtn(bool isReady)
{
    Double_Btn->SetActive(isReady && isOpen && !isWatchAds && !isCollecting);
}

void DaliyGiftPanel::WatchAd()
{
    // Keeps the button away while the answer is pending. The last callback clears the flag and
    // lets the button return, while Double leaves it set.
    isWatchAds = true;
    Double_Btn->SetActive(false);
    Analytics::Record("Daily_Gift_Ad_Double");
    RewardedAd::Ask("DaliyGift_RV", {this, &DaliyGiftPanel::Double}, WhileAlive(this, [this] {
                        isWatchAds = false;
                        RefreshBtn(RewardedAd::IsReady());
                    }));
}

void DaliyGiftPanel::Double()
{
    // Adds the drawn number a second time instead of changing the record: 150 coins are booked as
    // 150 and 150, and the text goes to 300.
    RewardManager::Instance().AddNeedGetReward(recordItemRewardData.type, recordItemRewardData.num);
    Shown().DoubleNumberText();
}

// --- Leaving

void DaliyGiftPanel::OnClose()
{
    // There is a third case: while the chosen box is still opening, a request to close does
    // nothing.
    if (recordItemRewardData.num == 0)
        CenterForm::OnClose();
    else if (isOpen)
        Collect();
}

void DaliyGiftPanel::Collect()
{
    // Both the button and OnClose lead here, so the first call wins and the fade and the handing
    // over happen once.
    if (std::exchange(isCollecting, true))
        return;
    Analytics::Record("Daily_Gift_Claim");
    Double_Btn->SetActive(false);
    Gift_Group->FadeTo(0, 0.3f).OnComplete([this] {
        GameManager::UI().HideUIForm(this);
        RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DaliyGiftPanel,
                                                     {.autoGetReward = true, .onGetRewardComplete = [] {
                                                          // The process ends only after the rewards have been
                                                          // shown, not when the panel is hidden.
                                                          GameManager::Process().EndProcess(ProcessType::ShowDaliyGift);
                                                      }});
    });
}
