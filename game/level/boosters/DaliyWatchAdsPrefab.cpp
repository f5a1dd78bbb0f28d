/*
 * Trades an advertisement, or the first time nothing, for a choice among boosters. Offer arms the
 * button and watches the ad's readiness; from then on Refresh weighs offer, room, ad and usable
 * boosters to decide whether it shows. A press passes through Click to the panel, which opens only
 * after Withdraw has disarmed the button, so a new Offer is needed to see it again.
 */
#include "game/level/boosters/DaliyWatchAdsPrefab.h"

#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/level/boosters/DailyBoosters.h"
#include "game/level/boosters/DaliyWatchAdsPanel.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(DaliyWatchAdsPrefab)

bool DaliyWatchAdsPrefab::CanHelp()
{
    const PlinketPanel* level = PlinketPanel::Current();
    return level && !level->GetPart<DailyBoosters>().GetCanUseSkills().empty();
}

bool DaliyWatchAdsPrefab::IsFree()
{
    return GameManager::PlayerData().IsShowDaliyWatchAdsGuide();
}

void DaliyWatchAdsPrefab::Offer()
{
    isActiveAds = true;
    DaliyDelay_Btn->OnInit([this] { Click(); });
    RewardedAd::Watch({this, &DaliyWatchAdsPrefab::Refresh});
}

void DaliyWatchAdsPrefab::SetHasRoom(bool has)
{
    // Only a real change counts, and only while the offer stands; otherwise the new value just
    // waits for the next Refresh.
    if (std::exchange(hasRoom, has) != has && isActiveAds)
        Refresh(RewardedAd::IsReady());
}

void DaliyWatchAdsPrefab::Withdraw()
{
    isActiveAds = false;
    SetActive(false);
}

void DaliyWatchAdsPrefab::Refresh(bool isReady)
{
    // A free turn stands in for a ready ad: with isReady false and IsFree true the button still
    // shows, provided there is room and a booster can help.
    const bool isShown = isActiveAds && hasRoom && (isReady || IsFree()) && CanHelp();
    FreeRoot->SetActive(IsFree());
    // Runs on the step from hidden to shown alone, so repeated news of the ad neither restarts the
    // pop nor records another showing.
    if (isShown && !IsActive()) {
        SetScale(0);
        KillTweens();
        ScaleTo(1, 0.4f).Ease(Ease::OutBack);
        DaliyDelay_Btn->WaitUntilSeen(); // it may come up where the last tile was
        Analytics::Record("Ads_For_Props_Show");
    }
    SetActive(isShown);
    if (isShown && IsFree() && !std::exchange(isHaveShowFree, true))
        PlayFingerAnim();
}

void DaliyWatchAdsPrefab::PlayFingerAnim()
{
    if (!Finger)
        return;
    Finger->SetActive(true);
    Finger->SetAlpha(0);
    Sequence()
        .Append(Finger->FadeTo(1, 0.5f))
        .Wait(3)
        .Append(Finger->FadeTo(0, 0.5f))
        .Then([finger = Finger] { finger->SetActive(false); })
        .OwnedBy(&Finger->ThisObject());
}

void DaliyWatchAdsPrefab::Click()
{
    if (!CanHelp())
        return Withdraw();
    if (IsFree()) {
        GameManager::PlayerData().RecordShowDaliyWatchAdsGuide();
        return ShowDaliyWatchAdsPanel();
    }
    GameManager::PlayerData().CountPropsAd();
    Analytics::Record("Ads_For_Props", {{"Level", GameManager::PlayerData().NowLevel()}});
    RewardedAd::Ask("DaliyWatchAdsPrefab",
                    WhileAlive(this,
                               [this] {
                                   Analytics::Record("Ads_For_Props_Watch");
                                   ShowDaliyWatchAdsPanel();
                               }),
                    WhileAlive(this, [this] { Refresh(RewardedAd::IsReady()); }));
}

void DaliyWatchAdsPrefab::ShowDaliyWatchAdsPanel()
{
    Withdraw();
    PlinketPanel& level = *PlinketPanel::Current();
    auto& boosters = level.GetPart<DailyBoosters>();
    boosters.RecordWatchAds();
    level.LockInput(); // the rack is nearly full: nobody loses before the choice is there
    // Either callback frees the input locked above. It is tied to the boosters part because the
    // level is held by reference and may be gone by then.
    const Action unlock = WhileAlive(&boosters, [&level] { level.UnlockInput(); });
    GameManager::UI().ShowUIForm<DaliyWatchAdsPanel>([unlock](UIForm&) { unlock(); }, unlock);
}

void DaliyWatchAdsPrefab::WhenDestroyed()
{
    RewardedAd::Unwatch({this, &DaliyWatchAdsPrefab::Refresh});
}
