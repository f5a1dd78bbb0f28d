/*
 * Offers to play on with a lost level for coins or an advertisement, and turns each wish to leave
 * into the next warning card. OnInit takes the offer, wires the buttons, then prepares and shows
 * the first card through GiveUpForm. Buy and WatchAd both end in offer.GoOn, each with its own
 * event type. OnClose walks through the cards until GameFail, which opens the fail panel or ends
 * the special mode directly.
 */
#include "game/level/lost/ShopBuyItemPanel.h"

#include "engine/text/Text.h"
#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/overrides/LevelContinueSimplifyDebugOverride.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/language/LocalizedText.h"
#include "game/level/lost/GameFailPanel.h"
#include "game/level/lost/LevelBannerManager.h"
#include "game/level/screen/LevelEnding.h"
#include "game/level/screen/LevelExit.h"
#include "game/meta/shop/CoinShop.h"
#include "game/ui/GameUIComponent.h"

FORM(ShopBuyItemPanel)
ANSWER(LevelEnding::ContinueForm, ShopBuyItemPanel::GetContinueUIName)

bool ShopBuyItemPanel::UseSimpleContinuePanel()
{
    return LevelContinueSimplifyDebugOverride::IsEnabled();
}

std::string ShopBuyItemPanel::GetContinueUIName()
{
    // Callers open the form by this name, so the choice between the short and the long layout is
    // made here for all of them.
    return UseSimpleContinuePanel() ? "ShopBuyItemPanel_Simple" : "ShopBuyItemPanel";
}

void ShopBuyItemPanel::OnInit(const Value& userData)
{
    offer.Take(userData);
    NeedCoinNum_Text->SetNumber(offer.Data().needCoin);
    FreeShuffle->SetActive(ContinueOffer::HasShuffle());
    Buy_Btn->OnInit([this] { Buy(); });
    WatchAds_Btn->OnInit([this] { WatchAd(); });
    TapToViewBtn->OnInit([this] {
        // The board cannot be looked at while a card is still locked, since hiding the cards would
        // cut its arrival short.
        if (!IsCardMoving())
            LookAtBoard(true);
    });
    TapToReturnBtn->OnInit([this] { LookAtBoard(false); });
    // A form used before may have been left in the board view, so the normal view is restored.
    LookAtBoard(false);
    RewardedAd::Watch({this, &ShopBuyItemPanel::RefreshAd});
    // Set before ShowFailPanel, which replaces the title if the first card warns; the other way
    // round that warning would be lost.
    Title_Text->SetTerm("Shop.No More Space!");
    PrepareFailPanelData();
    ShowFailPanel();
    MakeRoom(LevelBannerManager->CreateCanShowBanner());
    RecordProgress();
}

void ShopBuyItemPanel::OnShow()
{
    LevelBannerManager->ShowCanShowBanner();
}

void ShopBuyItemPanel::OnRelease()
{
    LevelBannerManager->Release();
    GiveUpForm::OnRelease();
}

void ShopBuyItemPanel::MakeRoom(bool hasBanner)
{
    constexpr float Higher = 100;
    // The content moves up by 100 for a banner, and on the short way even without one.
    RootTrans->SetPosition({0, hasBanner || UseSimpleContinuePanel() ? Higher : 0});
    ViewBoard->SetActive(!hasBanner);
}

void ShopBuyItemPanel::RecordProgress() const
{
    const PlinketPanel* level = PlinketPanel::Current();
    if (!level)
        return;
    const Analytics::Parameters now{{"Level", GameManager::PlayerData().NowLevel()}};
    const float progress = level->Run().Progress();
    Analytics::Record("Level_Fail_Fuu", {now.front(), {"Percentage", progress}});
    // The steps add up: progress 0.8 sends all three events, 0.6 the first two, and 0.3 just the
    // first.
    if (progress >= 0.5f)
        Analytics::Record("Level_Fail_Fuu_50Percent", now);
    if (progress >= 0.75f)
        Analytics::Record("Level_Fail_Fuu_75Percent", now);
}

// --- Playing on

// It comes and goes with the line, and coins or an ad would then be taken by a tap that was meant for the other.
void ShopBuyItemPanel::RefreshAd(bool)
{
    // The argument is ignored and the offer asked afresh, so a call with true does not by itself
    // bring the button back.
    const bool isOffered = offer.IsAdOffered();
    if (IsAvailable() && isOffered != WatchAds_Btn->IsActive())
        for (const Ref<DelayButton>& button : {Buy_Btn, WatchAds_Btn})
            button->WaitUntilSeen();
    WatchAds_Btn->SetActive(isOffered);
}

void ShopBuyItemPanel::Buy()
{
    offer.RecordClick();
    Analytics::Record("Level_Buy_Continue_Click");
    // Without enough to pay, the coin shop opens and this form stays, with neither the continue
    // nor the dungeon recorded.
    if (!offer.Pay())
        return CoinShop::Open(CoinShop::FromLostLevel);
    RecordLavaDungeon();
    offer.GoOn(CommonEventType::UseCoinToAddThreeBack, *this);
}

void ShopBuyItemPanel::WatchAd()
{
    offer.RecordClick();
    offer.RecordAdClick();
    RecordLavaDungeon();
    // Hidden while the ad is asked for, so that it cannot be requested twice; the callback below
    // brings it back if the offer still stands.
    WatchAds_Btn->SetActive(false);
    RewardedAd::Ask("ShopBuyItemPanel", {this, &ShopBuyItemPanel::Earned}, WhileAlive(this, [this] {
                        RefreshAd(true);
                        Buy_Btn->WaitUntilSeen(); // it may have come under the finger
                    }));
}

void ShopBuyItemPanel::Earned()
{
    offer.GoOn(CommonEventType::WatchAdsToAddThreeBack, *this);
}

void ShopBuyItemPanel::RecordLavaDungeon() const
{
    // The card may lie in the tree without being the current one, so it counts just while it is
    // active.
    const SceneObject* card = GameFailRoot->FindBelow("LavaDungeonLosePanel");
    if (card && card->IsActive())
        ContinueOffer::RecordLavaDungeon();
}

void ShopBuyItemPanel::LookAtBoard(bool looks)
{
    RootParent->SetActive(!looks);
    TapToViewBtn->SetActive(!looks);
    TapToReturnBtn->SetActive(looks);
    // The background is made almost clear instead of being switched off, so the board shows
    // through.
    bgImage->SetColor(Color{1, 1, 1, looks ? 0.01f : 1});
}

// --- Giving up

void ShopBuyItemPanel::OnClose()
{
    // While the board is being looked at, closing means going back to the offer and does not use
    // up a card.
    if (TapToReturnBtn->IsActive())
        return LookAtBoard(false);
    if (ProcedureUtil::IsPlayingCalendarChallenge()) // it costs nothing but the puzzle itself
        GameFail();
    else
        CloseBtnEvent();
}

void ShopBuyItemPanel::GameFail()
{
    const bool isPuzzle = ProcedureUtil::IsPlayingCalendarChallenge();
    // The offer goes along, so closing the fail panel leads back here; this form is passed too and
    // stays until that panel has come.
    if (!isPuzzle && !LevelExit::IsLavaDungeonOpen())
        return GameFailPanel::Ask(GameFailPanel::FromFullRack, offer.Data(), this);
    // A puzzle or an open lava dungeon has an ending of its own and skips the fail panel. The
    // puzzle is tested first, so it wins if both apply.
    GameManager::UI().HideUIForm(this);
    isPuzzle ? LevelExit::EndCalendarChallenge() : LevelExit::EndLavaDungeon();
}
