#include "game/meta/shop/WatchDaliyCoinAdsPanel.h"

#include "game/ads/AdsComponent.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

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
    Choose(false);
    ShowLeft();
}

void WatchDaliyCoinAdsPanel::ShowLeft()
{
    const int left = GameManager::PlayerData().DaliyWatchAdsCountByToday();
    WatchAdsCount_Text->SetFormat("{0}/5", left);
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
    if (isChoose)
        player.RecordIsShowWatchAdsPanel();
    player.RecordDaliyWatchAdsByToday();
    ShowLeft();
    Analytics::Record("Shop_Ad_Coin_Click");
    GameManager::Ads().ShowRewardedAd(AdPlacement);
}

void WatchDaliyCoinAdsPanel::RewardAdEarned(const RewardAdEarnedRewardEventArgs& e)
{
    if (e.UserData.Or(std::string()) != AdPlacement)
        return;
    Analytics::Record("Shop_Ad_Coin_Sucess");
    GameManager::UI().HideUIForm(this);
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, CoinsForAFilm);
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel);
}
