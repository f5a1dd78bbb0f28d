/*
 * Shows the win and leads the player back to the map. OnInit settles the coins and prepares the
 * parts of the panel, then Play runs them as one sequence, which hands out a surprise if one was
 * reached and ends in Finish, where the buttons are unlocked. An advertisement may multiply the
 * coins once, and RefreshAdsBtn switches the buttons to match. HomeEvent locks and fades the
 * panel, then leaves directly or through the lava dungeon. The coin count, the flags of the
 * advertisement and the interactable state of the buttons tie these steps together.
 */
#include "game/level/won/GameWellDonePanel.h"

#include "engine/motion/Puppet.h"
#include "engine/render/Group.h"
#include "engine/text/Text.h"
#include "game/ads/RewardedAd.h"
#include "game/ads/value/HighValueCoinBoost.h"
#include "game/data/cloud/FirebaseExtension.h"
#include "game/data/tables/DTLevelReward.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/screen/LevelExit.h"
#include "game/level/won/GameWellDonePanel_RewardsArea.h"
#include "game/level/won/WellDoneTaskControl.h"
#include "game/level/won/WinPay.h"
#include "game/level/won/WinStars.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"

FORM(GameWellDonePanel)

ANSWER(BackKeyHandler::LeaveGuidePopup, [](UIForm& popup) {
    // The back key does the same as the home button, and nothing while the celebration still has
    // the buttons locked.
    auto* panel = dynamic_cast<GameWellDonePanel*>(&popup);
    if (panel && panel->IsCanBackHome())
        panel->HomeEvent();
})

namespace {

// For whoever looks at the panel alone.
constexpr WinPanelData Sample{
    .coinNum = 20, .isAdsBtn = true, .coinsTimesNum = 6, .curLevel = 12, .nowLevel = 13, .isFirstWin = true};

} // namespace

void GameWellDonePanel::OnInit(const Value& userData)
{
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    record = userData.Or(Sample);
    // The next level lies at least one further on: a record with 12 for both becomes 12 and 13.
    record.nowLevel = std::max(record.nowLevel, record.curLevel + 1);
    coins = WinPay::CoinsFor(record.coinNum, record.isFirstWin);
    isMultiplied = isHaveShowRV = false;
    // The answer is only kept for AdFacts.
    isHighValueBoosted = HighValueCoinBoost::TryBoost(record.coinsTimesNum);

    // Counted from zero to match the children of Scenes: a level of three stars gives 2 and shows
    // the third scene.
    const int difficulty = WinPay::StarsOf(record.curLevel) - 1;
    ShowDifficulty(difficulty);
    Rewards->Prepare(record.coinNum, record.isFirstWin, difficulty);
    isSurpriseReached = Progress->Prepare(record.curLevel, record.nowLevel);
    WellDoneTaskControl->ClearAnim();
    CoinBar->SetAlpha(0);
    Home_Btn->OnInit([this] { HomeEvent(); });
    HomeSmall_Btn->OnInit([this] { HomeEvent(); });
    AdsFreeCoin_Btn->OnInit([this] { WatchAd(); });
    // Needs the coins and flags set above. The offer is recorded as shown only if the button
    // really came up.
    RefreshAdsBtn();
    if (AdsFreeCoin_Btn->IsActive())
        Analytics::Record("Level_Bonus_Reward_Show", AdFacts());
    Play();
}

// --- The celebration

void GameWellDonePanel::ShowDifficulty(int difficulty)
{
    for (SceneObject* scene : Scenes->Children()) {
        scene->SetActive(scene->SiblingIndex() == difficulty);
        // MakeWay fades the titles out, so a panel that is shown again must bring them back.
        scene->Find("Title")->Get<::Group>()->SetAlpha(1);
    }
    StarGroups->Prepare(difficulty, record.starVector);
}

void GameWellDonePanel::Play()
{
    constexpr float Hurried = 4;
    Buttons->SetActive(true);
    // Locked until Finish; this also keeps IsCanBackHome false.
    SetInteractable(false);
    // These two are faded in by the sequence below, while Root and Cheer are visible from the
    // start. Root has to be set back because MakeWay takes it to 0.
    for (::Group* group : {&*Applause, &*Buttons})
        group->SetAlpha(0);
    for (::Group* group : {&*Root, &*Cheer})
        group->SetAlpha(1);
    Streak->SetActive(false);
    TileWellDone->SetActive(false);

    // The order is stars, applause with the ribbon, rewards, doubling, progress bar, surprise,
    // buttons. The effect is pinned to 0.6 seconds from the start, however long the stars fly.
    Sequence show;
    show.Append(StarGroups->Fly())
        .InsertCallback(0.6f, [this] { ShowEffect(); })
        .Append(Applause->FadeTo(1, 0.2f))
        .Join(StarGroups->ShowRibbon())
        .Append(Rewards->Appear())
        .Append(Rewards->PlayFirstWin())
        .Append(Progress->Fill())
        .Then([this] { GiveSurprise(); })
        .Append(Buttons->FadeTo(1, 0.2f))
        .Then([this] { Finish(); })
        .OwnedBy(&ThisObject());
    // Kept so that a tap can speed it up: at four times the speed, 8 seconds take 2. The win
    // streak is not part of it and keeps its own pace.
    celebration = show;
    Hurry_Btn->SetActive(true);
    Hurry_Btn->OnInit([this] { celebration.SetSpeed(Hurried); });
    PlayWinStreakAnim();
}

void GameWellDonePanel::ShowEffect()
{
    TileWellDone->SetActive(true);
    TileWellDone->ShowSetupPose();
    TileWellDone->SetClip("active");
}

void GameWellDonePanel::PlayWinStreakAnim()
{
    const int streak = WinStreak();
    if (streak < 1)
        return;
    // Shows the count before this win, and the animation's own event brings the new one: a streak
    // of 5 reads 4 until "Counted" arrives.
    currentWinStreakText->SetNumber(streak - 1);
    After(1, [this, streak] {
        Streak->SetActive(true);
        Streak->SetClip("animation", false, {.onEvent = [this, streak](const std::string& event) {
                            if (event == "Counted")
                                currentWinStreakText->SetNumber(streak);
                        }});
    });
}

void GameWellDonePanel::Finish()
{
    // It covers the whole screen and would catch the taps meant for the buttons.
    Hurry_Btn->SetActive(false);
    SetInteractable(true);
    AdsFreeCoin_Btn->IgnoreHurriedFinger(); // a finger that hurried the stars wants no ad
    // With a surprise, the task animation is started by GiveSurprise instead, once the gifts have
    // been shown.
    if (!isSurpriseReached)
        WellDoneTaskControl->ShowAnim();
}

// --- The surprise

void GameWellDonePanel::GiveSurprise()
{
    if (!isSurpriseReached)
        return;
    // The last link of a chain: first the scene, then the basket, then this. Each step calls the
    // next at once when it has nothing to give, so the chain gets here even without either.
    const auto goOn = WhileAlive(this, [this] {
        WellDoneTaskControl->ShowAnim();
        Progress->ShowNext();
    });
    GiveScene([this, goOn] { GiveBasket(goOn); });
}

void GameWellDonePanel::GiveScene(const Action& next)
{
    // A milestone with BGID 0 brings no scene.
    const int scene = Progress->Milestone()->BGID;
    if (!scene)
        return next();
    GameManager::UI().ShowUIForm(
        "GetBGPanel",
        [next](UIForm& form) {
            SoundExtension::PlayAudio(SoundType::SFX_ShowBGPanel);
            // The basket waits until the scene's form has been hidden completely, so that the two
            // do not overlap.
            form.onHideCompleteAction += next;
        },
        next, scene);
}

void GameWellDonePanel::GiveBasket(const Action& next)
{
    const LevelRewardData* basket = Progress->Milestone()->Basket;
    if (!basket)
        return next();
    // The bar swells and settles within 0.44 seconds; the reward panel is asked for without
    // waiting for it.
    Sequence()
        .Append(Progress->ScaleTo(1.08f, 0.2f).Ease(Ease::OutCubic))
        .Append(Progress->ScaleTo(1, 0.24f).Ease(Ease::OutQuart))
        .OwnedBy(&Progress->ThisObject());
    CoinBar->SetAlpha(1);
    // The coin bar is seen only while the basket is being opened. The claim is recorded when the
    // reward panel reports that it is done, and only then does the chain go on.
    const auto shown = WhileAlive(this, [this, next] {
        CoinBar->SetAlpha(0);
        Analytics::Record("LevelRewardClaim", {{"Level", record.curLevel}});
        next();
    });
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::GiftRewardPanel, basket->GetRewardDatas(),
                                                 {.isGiven = true, .onGetRewardComplete = shown});
}

// --- More coins for an advertisement

bool GameWellDonePanel::IsAdOffered() const
{
    // With no coins there is nothing to multiply, and after one multiplication the offer does not
    // come back.
    return record.isAdsBtn && coins > 0 && !isMultiplied && RewardedAd::IsReady();
}

void GameWellDonePanel::RefreshAdsBtn()
{
    // Just one of the two home buttons is active, the small one beside the offer and the large one
    // without it; WayOn in the header relies on this. The text shows the full sum: 40 coins times
    // 6 reads 240.
    const bool isOffered = IsAdOffered();
    AdsFreeCoin_Btn->SetActive(isOffered);
    HomeSmall_Btn->SetActive(isOffered);
    Home_Btn->SetActive(!isOffered);
    Multiple_Text->SetFormat("x{0}", record.coinsTimesNum);
    AdsCoins_Text->SetParameterValue("0", std::to_string(coins * record.coinsTimesNum));
}

Analytics::Parameters GameWellDonePanel::AdFacts() const
{
    return {{"Level", record.curLevel}, {"Multiple", record.coinsTimesNum}, {"IsHighValue", int{isHighValueBoosted}}};
}

void GameWellDonePanel::WatchAd()
{
    Analytics::Record("Level_Bonus_Reward_Click_AD", AdFacts());
    // Set before the advertisement is asked for, and taken back by the second callback, which also
    // brings the offer back if it still holds. HasSeenAd reads it when the player leaves.
    isHaveShowRV = true;
    AdsFreeCoin_Btn->SetActive(false);
    RewardedAd::Ask("GameWellDonePanel", {this, &GameWellDonePanel::Multiply}, WhileAlive(this, [this] {
                        isHaveShowRV = false;
                        RefreshAdsBtn();
                    }));
}

void GameWellDonePanel::Multiply()
{
    const int multiplied = coins * record.coinsTimesNum;
    // Only the difference is given, since the coins on the card are already the player's: 40 times
    // 6 is 240, so 200 are added.
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, multiplied - coins);
    isMultiplied = true;
    Rewards->ShowCoinTextAnim(coins, multiplied);
    // Changed only after the count has been started from the old number, and before RefreshAdsBtn
    // works out its text.
    coins = multiplied;
    RefreshAdsBtn();
}

// --- Leading on

void GameWellDonePanel::SetInteractable(bool interactable)
{
    Buttons->SetInteractable(interactable);
    // The gift on the progress bar is locked and unlocked together with the buttons.
    Progress->RewardButton().SetInteractable(interactable);
}

bool GameWellDonePanel::IsCanBackHome() const
{
    // False during the celebration and again after MakeWay, so the back key cannot lead on twice.
    return Buttons->IsInteractable() && Buttons->IsActive();
}

// An advertisement and the map take a moment. Who has said goodbye must not find the celebration again.
void GameWellDonePanel::MakeWay()
{
    constexpr float Fade = 0.25f;
    SetInteractable(false);
    Root->FadeTo(0, Fade);
    // The titles belong to the scenes and not to Root, so they need a fade of their own.
    for (SceneObject* scene : Scenes->Children())
        scene->Find("Title")->FadeTo(0, Fade);
}

void GameWellDonePanel::HomeEvent()
{
    if (GameManager::UI().IsAnythingComing())
        return; // the surprise would flash up, and go with the celebration
    MakeWay();
    // The number on the card, including what an advertisement has added.
    FirebaseExtension::RecordCoinGet("AdForCoin", coins);
    if (!LevelExit::IsLavaDungeonOpen() && !LevelExit::IsLavaDungeonRewardDue())
        return Leave(HasSeenAd());
    GameManager::UI().HideUIForm(this);
    // Whether an advertisement was seen is worked out now and carried by value, and Leave is
    // static, so nothing here needs the panel after it has been hidden.
    LevelExit::ThroughLavaDungeon([hasSeenAd = HasSeenAd()] { Leave(hasSeenAd); });
}

// Before this panel, or on it.
bool GameWellDonePanel::HasSeenAd() const
{
    // Both switches are off by default, so without remote values the answer is no and Leave goes
    // through LevelExit::AfterAd.
    return RemoteConfig::Bool("Is_PrePlay_Ads_By_Home", false) ||
           (isHaveShowRV && RemoteConfig::Bool("Is_No_Show_Interstitial_By_Show_Rv", false));
}

void GameWellDonePanel::Leave(bool hasSeenAd)
{
    if (hasSeenAd)
        ProcedureUtil::ProcedureGameToMap();
    else
        LevelExit::AfterAd(ProcedureUtil::ProcedureGameToMap);
}
