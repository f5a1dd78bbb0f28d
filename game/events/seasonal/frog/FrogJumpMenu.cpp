/*
 * Runs the pond's window: it stacks the rows of leaves, keeps the frog on the leaf of curLevel and
 * plays the leaps that an ad or a purchase has brought. FrogJumpModel moves on and books the
 * prizes before a leap is played, so curLevel trails behind it until SitOn is called on landing.
 * Leaves announce their coming and going by events, and FrogLeafs holds those present. While a
 * routine moves things, SetAtRest(false) holds back buttons and scrolling. Closing also shows the
 * prizes that still wait in RewardManager.
 */
#include "game/events/seasonal/frog/FrogJumpMenu.h"

#include "engine/core/Clock.h"
#include "engine/scene/BroughtLayouts.h"
#include "engine/ui/Pointer.h"
#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/CardRewards.h"
#include "game/events/common/Rattle.h"
#include "game/events/seasonal/frog/FrogJumpColumn.h"
#include "game/events/seasonal/frog/FrogJumpModel.h"
#include "game/events/seasonal/frog/FrogJumpScrollPanel.h"
#include "game/framework/Analytics.h"
#include "game/framework/Dice.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/slots/RewardTip.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>
#include <array>

FORM(FrogJumpMenu)

namespace {

// Parts run from 0 to 8 and are stacked with the last on top, so part p is row 8 - p of the list.
constexpr int LastPart = 8;

const char* LayoutOf(int part)
{
    return part == 0 ? "FrogJumpFirstPart" : part == LastPart ? "FrogJumpLastPart" : "FrogJumpMidPart";
}

// Parts 1 to 7 share one layout, so part 1 stands for them all here.
const Registration pond = BringsLayouts<FrogJumpMenu>("FrogJumpMenu", [] {
    return std::vector<std::string>{LayoutOf(0), LayoutOf(1), LayoutOf(LastPart)};
});

FrogJumpModel& Model()
{
    return FrogJumpModel::Instance();
}

// Where the list stands when the frog sits on that leaf, in rows from the top.
float GetPanelIndexFloatByLevel(int level)
{
    // The first part has only two leaves, with places of their own: level 0 gives 8 - 0.3 = 7.7,
    // level 1 gives 7.3. From level 2 on, each leaf is a third of a row further up: level 2 gives
    // 8 - (1/3 + 2/3) = 7, level 5 gives 6.
    constexpr std::array NearBank{0.3f, 0.7f};
    if (level < static_cast<int>(NearBank.size()))
        return LastPart - NearBank.at(static_cast<size_t>(level));
    return LastPart - (static_cast<float>(level - 1) / 3 + 2 / 3.0f);
}

// Leaves lie to its left and right in turns; the frog looks the way it goes.
bool LooksLeft(int level)
{
    // True for 1, 3, 6, 9 and so on up to 21. SetFrogState mirrors the frog for the others, level
    // 0 among them.
    return level == 1 || (level > 0 && level % 3 == 0 && level <= 21);
}

void ShowPrizes()
{
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel);
}

REGISTER(PlayerDataComponent::NewDays, 22, FrogJumpMenu, [] {
    // BeginDay reads the level that the model's own NewDays handler, registered with 20, puts back
    // to 0, so it has to run after that one.
    if (auto* pond = GameManager::UI().GetUIForm<FrogJumpMenu>(); pond && pond->IsActive())
        pond->BeginDay();
})

} // namespace

void FrogJumpMenu::OnInit(const Value& userData)
{
    // Subscribed before SetPanels, because a leaf fires its event at once from Init and one that
    // nobody hears would be missing from FrogLeafs.
    SubscribeEvent(&FrogJumpMenu::OnCommonEvent);
    SubscribeEvent(&FrogJumpMenu::OnPaidLater);
    curLevel = Model().CurFrogJumpLevel();
    isPurchase = isLeaping = false;
    SetPanels();
    Close_Btn->OnInit([this] { OnClose(); });
    Ads_Btn->OnInit([this] { OnAdsButtonClick(); });
    Purchase_Btn->OnInit([this] { OnPurchaseButtonClick(); });
    Ads_Btn->SetActive(true);
    Purchase_Btn->SetActive(true);
    tapText->SetActive(false);
    SetFrogState(curLevel);
    FrogRigform->SetClip("idle", true);
    RewardedAd::Watch(WhileAlive(this, [this](bool) { SetAdButtonState(); }));
    // The countdown ends at the next midnight, when the day's leaves are over.
    clockBar->StartCountdown(DateTime::Today().AddDays(1));
    clockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { OnClose(); }));
    ShowPrice();
    SetAtRest(true);
}

void FrogJumpMenu::ShowPrice()
{
    // With no price to show, the plain buy text takes its place.
    const std::string price = GameManager::Purchase().GetPrice(ProductNameType::Frog_ad);
    priceText->SetActive(!price.empty());
    priceText->SetText(price);
    buyText->SetActive(price.empty());
}

// --- The pond

void FrogJumpMenu::SetPanels()
{
    scrollArea->OnRelease();
    FrogLeafs.clear();
    // Added from the last part down, which puts the near bank at the bottom and agrees with
    // GetPanelIndexFloatByLevel.
    for (int part = LastPart; part >= 0; --part)
        scrollArea->AddColumnLast(std::make_unique<FrogJumpColumn>(*scrollArea, LayoutOf(part), part));
    scrollArea->OnInit(ThisObject());
    // On the very first visit the list is left alone, as OnShow then starts the long scroll.
    if (!Model().Data.IsFirstStartFrogJumpActivity)
        scrollArea->CenterTheTargetColumn(GetPanelIndexFloatByLevel(curLevel), 0);
}

// Again when something that lay over the pond has gone: that has ended every leap, and the frog sits where it led.
void FrogJumpMenu::OnShow()
{
    FrogJumpModel& model = Model();
    // The flag is cleared in the same step that asks for it, so the long scroll comes once and not
    // on each showing.
    if (model.Set(model.Data.IsFirstStartFrogJumpActivity, false))
        return (void)Start(ScrollToBottom());
    if (isPurchase)
        return OnClose();
    // Leap lowers this flag only after its wait. A leap that was cut off leaves it up, and
    // KeepFrogOnLeaf would no longer hold the frog to its leaf.
    isLeaping = false;
    SitOn(model.CurFrogJumpLevel());
    SetAtRest(true);
}

// Midnight closes the pond, but it may be open again before the game has noticed the new day.
void FrogJumpMenu::BeginDay()
{
    if (isPurchase)
        return;
    SitOn(Model().CurFrogJumpLevel());
    scrollArea->CenterTheTargetColumn(GetPanelIndexFloatByLevel(curLevel), 0.2f);
    SetAdButtonState();
}

void FrogJumpMenu::SitOn(int level)
{
    curLevel = level;
    SetFrogState(level);
    // Only leaves present now are told; one that comes later asks the model for the level in its
    // Init.
    for (const auto& [number, leaf] : FrogLeafs)
        leaf->Refresh(level);
}

Routine FrogJumpMenu::ScrollToBottom()
{
    // Row 7.7 is where GetPanelIndexFloatByLevel puts level 0.
    constexpr float Row = 7.7f, Duration = 4, Hurried = 0.3f;
    SetAtRest(false);
    co_await Seconds(0.5f);
    scrollArea->CenterTheTargetColumn(Row, Duration, Ease::InOutExpo);
    const double end = Clock::Get().Time() + Duration;
    co_await Until([end] { return Clock::Get().Time() >= end || Pointer::Get().WentDown(); });
    // Being here before the end means that a tap woke the routine. The same goal is then reached
    // in 0.3 seconds instead of what was left of the 4.
    if (Clock::Get().Time() < end) { // a tap has seen enough
        scrollArea->CenterTheTargetColumn(Row, Hurried);
        co_await Seconds(Hurried);
    }
    SetAtRest(true);
}

void FrogJumpMenu::OnCommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::FrogLeafCreated) {
        FrogLeafs[e.UserDatas.at(1).As<int>()] = e.UserDatas.at(0).As<Ref<FrogLeafManager>>();
    } else if (e.Type == CommonEventType::FrogLeafDestroy) {
        FrogLeafs.erase(e.UserDatas.at(0).As<int>());
    }
}

// Then all its leaves may be the player's.
void FrogJumpMenu::OnPaidLater(const PaidLaterEventArgs&)
{
    // isPurchase is asked first because a purchase made here also uses up the leaves, and its
    // leaps should be seen to the end.
    if (!isPurchase && !Model().HasLeavesLeft())
        OnClose();
}

// It moves with its leaf, and leaves the window with it.
void FrogJumpMenu::KeepFrogOnLeaf()
{
    const auto leaf = FrogLeafs.find(curLevel);
    // During a leap WorldMoveTo moves the frog; setting it here as well would pull it back to the
    // leaf it has left.
    if (!isLeaping && leaf != FrogLeafs.end() && FrogParent->WorldPosition() != leaf->second->WorldPosition())
        FrogParent->SetWorldPosition(leaf->second->WorldPosition());
    const float height = FrogParent->WorldPosition().y;
    // At rest the frog shows only if its leaf exists and lies between the two anchors.
    // FrogJumpToLeaf2 takes a hidden frog as the sign to scroll back first.
    FrogParent->SetActive(isLeaping || (leaf != FrogLeafs.end() && height <= topAnchor->WorldPosition().y &&
                                        height >= bottomAnchor->WorldPosition().y));
}

void FrogJumpMenu::SetFrogState(int level)
{
    Frog->SetScale({LooksLeft(level) ? 1.0f : -1.0f, 1, 1});
}

void FrogJumpMenu::SetAtRest(bool isAtRest)
{
    // Sideways scrolling stays off in both cases; only the upright axis changes.
    scrollArea->scrollRect->SetEnabledAxes(false, isAtRest);
    for (const Ref<DelayButton>& button : {Close_Btn, Ads_Btn, Purchase_Btn})
        button->SetInteractable(isAtRest);
}

void FrogJumpMenu::OnUpdate(float, float)
{
    KeepFrogOnLeaf();
    if (!isPurchase || !Pointer::Get().WentUp())
        return;
    // Stopped before closing, or FrogJumpToLeaf2 could go on and call OnClose a second time.
    StopRoutines();
    OnClose();
}

void FrogJumpMenu::OnClose()
{
    // Lowered first, so that neither OnUpdate nor OnShow closes the form again.
    isPurchase = false;
    PopupMenuForm::OnClose();
    ShowPrizes(); // also what the frog was still leaping for
}

void FrogJumpMenu::OnRelease()
{
    scrollArea->OnRelease();
    FrogLeafs.clear();
}

// --- A leaf for an ad

void FrogJumpMenu::SetAdButtonState()
{
    // Three states. While the frog rests, the countdown and a dim icon show on stone; rested
    // without an ad, the loading text does; with both, the ad text and a bright icon show on the
    // green button.
    const bool isRested = Model().IsRested(), isReady = isRested && RewardedAd::IsReady();
    adsText->SetActive(isReady);
    adsIcon->SetActive(!isRested || isReady);
    loadingText->SetActive(isRested && !isReady);
    countdownTimer->SetActive(!isRested);
    adsButtonImg->SetSprite(isReady ? "Kit[btn_leaf_l]" : "Kit[btn_stone_l]");
    adsIcon->SetAlpha(isReady ? 1 : 0.6f);
    if (isRested)
        return;
    // IsRested has just cut NextAdReadyTime to two minutes at most, so the countdown starts from a
    // sound value. When it ends, this method runs again and chooses anew.
    countdownTimer->OnReset();
    countdownTimer->StartCountdown(Model().Data.NextAdReadyTime);
    countdownTimer->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { SetAdButtonState(); }));
}

void FrogJumpMenu::OnAdsButtonClick()
{
    if (!Model().IsRested())
        return Rattle(*countdownTimer); // it says how long the frog still rests
    if (!RewardedAd::IsReady())
        return RewardedAd::SayNotYet();
    SetAtRest(false);
    Analytics::Record("Frog_ad_Show");
    // Where midnight closes the pond behind the ad, the leaf's prize is seen without it.
    RewardedAd::Ask(
        "FrogJump",
        [menu = Ref<FrogJumpMenu>(this), day = DateTime::Today()] {
            // An ad begun at 23:59 and ended at 00:01 finds another day, so isOpen is false: the
            // leap still counts in the model, but its prize is queued and shown without the frog.
            // The Ref is tested because the menu may be gone by then.
            const bool isThere = menu && menu->IsAvailable(), isOpen = isThere && day == DateTime::Today();
            const ItemData reward = Model().Leap(isOpen);
            if (isOpen)
                menu->Start(menu->FrogJumpToLeaf2(Model().CurFrogJumpLevel(), 1, reward));
            else
                isThere ? menu->OnClose() : ShowPrizes();
        },
        WhileAlive(this, [this] { SetAtRest(true); }));
}

Routine FrogJumpMenu::FrogJumpToLeaf2(int targetLevel, float timeScale, ItemData reward)
{
    SetAtRest(false);
    SetAdButtonState();
    // A frog scrolled out of sight is brought back before it leaps; 0.3 seconds leave the 0.2 of
    // scrolling time to finish.
    if (!FrogParent->IsActive()) {
        scrollArea->CenterTheTargetColumn(GetPanelIndexFloatByLevel(curLevel), 0.2f);
        co_await Seconds(0.3f);
    }
    SoundExtension::PlayAudio(Dice().Chance(0.5f) ? SoundType::AnimalFrogCaliforniaTreeFrogChirp01
                                                  : SoundType::AnimalFrogCaliforniaTreeFrogChirp02);
    // Each Leap raises curLevel by one through SitOn. From 4 to 5 that is one round; a purchase at
    // 4 goes on to the last level, or stops early where the next leaf is not present.
    while (curLevel < targetLevel && FrogLeafs.contains(curLevel + 1))
        co_await Leap(*FrogLeafs[curLevel + 1], timeScale);
    co_await Seconds(0.2f);
    // On these two ways the model has queued the prizes, and OnClose shows them. ShowReward is for
    // a single leap with leaves still ahead.
    if (isPurchase || curLevel >= FrogJumpModel::MaxFrogJumpLevel())
        OnClose();
    else
        ShowReward(reward);
}

Routine FrogJumpMenu::Leap(const FrogLeafManager& leaf, float timeScale)
{
    // Copied before the wait, since a leaf that is reset meanwhile sets its Level to -1. For the
    // same reason it is looked up again after landing.
    const int level = leaf.Level;
    // Clip, scroll and flight share this time: at a scale of 1.5 they take two thirds of the
    // clip's length.
    const float duration = FrogRigform->ClipLength("active") / timeScale;
    isLeaping = true;
    FrogRigform->SetClip("active");
    FrogRigform->SetClipSpeed(timeScale);
    scrollArea->CenterTheTargetColumn(GetPanelIndexFloatByLevel(level), duration);
    co_await FrogParent->WorldMoveTo(leaf, duration).Ease(Ease::InOutSine);
    isLeaping = false;
    SitOn(level);
    FrogRigform->SetClip("idle", true);
    if (const auto landed = FrogLeafs.find(level); landed != FrogLeafs.end())
        landed->second->ShowActiveAnim();
}

void FrogJumpMenu::ShowReward(const ItemData& reward)
{
    RewardTip::Show(*this, "ObjectiveRewardGetTip", reward, FrogParent->WorldPosition());
    // Other prizes were saved by the model already. A card pack is still queued, so the controls
    // come back only when its panel is done.
    if (!IsCardPack(reward.type))
        return SetAtRest(true);
    After(0.5f, [this] {
        RewardManager::Instance().ShowNeedGetRewards(
            RewardPanelType::CardTransparentRewardPanel,
            {.autoGetReward = true,
             .onGetRewardComplete = WhileAlive(this, [this] { SetAtRest(true); }),
             .autoGetRewardDelayTime = 0});
    });
}

// --- All leaves for money

// The pond has been shown again since, with the frog at its goal, or midnight has closed it.
void FrogJumpMenu::OnPurchaseButtonClick()
{
    // The level is taken at the click, because curLevel may stand at the goal once the purchase is
    // through. SitOn(from) sets the frog and the prizes back, so that the leaps can be watched.
    const Action leap = WhileAlive(this, [this, from = curLevel] {
        SitOn(from);
        Ads_Btn->SetActive(false);
        Purchase_Btn->SetActive(false);
        tapText->SetActive(true);
        Start(FrogJumpToLeaf2(FrogJumpModel::MaxFrogJumpLevel(), 1.5f, {}));
        isPurchase = true;
    });
    // The level travels with the order as text; the grant in FrogJumpModel reads it back to know
    // which leaves were paid for.
    GameManager::Purchase().BuyProduct(
        ProductNameType::Frog_ad,
        [menu = Ref<FrogJumpMenu>(this), leap] { menu && menu->IsAvailable() ? leap() : ShowPrizes(); }, nullptr,
        {"FrogLeaves", std::to_string(FrogJumpModel::Instance().CurFrogJumpLevel())});
}
