#include "game/ads/RewardedAd.h"
#include "game/framework/Analytics.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"

// Before another try at a level: one more slot in the rack, for a video.
class SkillPropAdsMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void WatchAd();
    void Earned();

    Ref<DelayButton> Ads_Btn;

    FIELDS(SkillPropAdsMenu, PopupMenuForm, Ads_Btn)
};
FORM(SkillPropAdsMenu)

namespace {

// It is meant for this level, so it is used at once.
void UseExtraSlot()
{
    const PlinketPanel* level = PlinketPanel::Current();
    if (level && level->AddOneTile_Btn->IsActive())
        level->AddOneTile_Btn->Clicked();
}

} // namespace

void SkillPropAdsMenu::OnInit(const Value& userData)
{
    Ads_Btn->OnInit([this] { WatchAd(); });
    Ads_Btn->WaitUntilSeen(); // it comes by itself, while the finger may mean a tile
}

void SkillPropAdsMenu::WatchAd()
{
    Analytics::Record("Ads_For_EnterLevel_Prop_Click");
    RewardedAd::Ask("SkillPropAdsMenu", {this, &SkillPropAdsMenu::Earned});
}

// What follows at the start of the level may hold off taps, and waits for the slot.
void SkillPropAdsMenu::Earned()
{
    Analytics::Record("Ads_For_EnterLevel_Prop_Success");
    const auto goOn = std::make_shared<OnceAction>(std::exchange(onHideCompleteAction, {}));
    GameManager::UI().HideUIForm(this);
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Prop_AddOneStep, 1);
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::None,
                                                 {.autoGetReward = true, .onGetRewardComplete = [goOn] {
                                                      UseExtraSlot();
                                                      (*goOn)();
                                                  }});
}
