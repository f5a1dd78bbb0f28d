/*
 * Shows a popup that trades a rewarded ad for coins. Watch notes the use of today's count and asks
 * for the ad; the result comes back later as an event to RewardAdEarned, which hides the popup and
 * shows the coins. The tick in the box lives in isChoose and is stored only when Watch runs.
 */
#include "engine/text/Text.h"
#include "game/ads/AdsComponent.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/GameEvents.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"

// Offers coins for a film, a few times a day. Whoever ticks the box is not asked again.
class WatchDaliyCoinAdsPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void ShowLeft();
    void Choose(bool isChosen);
    void Watch();
    void RewardAdEarned(const RewardAdEarnedRewardEventArgs& e);

    Ref<DelayButton> Ads_Btn;
    Ref<DelayButton> Choose_Btn;
    Ref<SceneObject> Choose_Obj;
    Ref<Text> WatchAdsCount_Text;
    bool isChoose = false;

    FIELDS(WatchDaliyCoinAdsPanel, PopupMenuForm, Ads_Btn, Choose_Btn, Choose_Obj, WatchAdsCount_Text)
};
FORM(WatchDaliyCoinAdsPanel)

namespace {

constexpr const char* AdPlacement = "WatchDaliyCoinAdsPanel";
constexpr int CoinsForAFilm = 100;

} // namespace

void WatchDaliyCoinAdsPanel::OnInit(const Value& userData)
{
    SubscribeEvent(&WatchDaliyCoinAdsPanel::RewardAdEarned);
    Ads_Btn->OnInit([this] { Watch(); });
    Choose_Btn->OnInit([this] { Choose(!isChoose); });
    // Each opening starts without a tick, whatever the last one left behind.
    Choose(false);
    ShowLeft();
}

void WatchDaliyCoinAdsPanel::ShowLeft()
{
    const int left = GameManager::PlayerData().DaliyWatchAdsCountByToday();
    WatchAdsCount_Text->SetFormat("{0}/5", left);
    // At zero the number is still shown, but the button no longer answers.
    Ads_Btn->SetInteractable(left > 0);
}

void WatchDaliyCoinAdsPanel::Choose(bool isChosen)
{
    isChoose = isChosen;
    Choose_Obj->SetActive(isChosen);
}

void WatchDaliyCoinAdsPanel::Watch()
{
    PlayerDataComponent& player = GameManager::PlayerData();
    // Ticking alone stores nothing; it counts once the button is pressed.
    if (isChoose)
        player.RecordIsShowWatchAdsPanel();
    // Noted before the ad is asked for, and ShowLeft follows so that text and button go by the new
    // count.
    player.RecordDaliyWatchAdsByToday();
    ShowLeft();
    Analytics::Record("Shop_Ad_Coin_Click");
    GameManager::Ads().ShowRewardedAd(AdPlacement);
}

void WatchDaliyCoinAdsPanel::RewardAdEarned(const RewardAdEarnedRewardEventArgs& e)
{
    // The event also tells of ads asked for elsewhere; only the placement handed over in Watch
    // earns coins here.
    if (e.UserData.Or(std::string()) != AdPlacement)
        return;
    Analytics::Record("Shop_Ad_Coin_Sucess");
    GameManager::UI().HideUIForm(this);
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, CoinsForAFilm);
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel);
}
