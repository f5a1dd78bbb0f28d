/*
 * Offers the ways to more hammers and looks after the pause between ads. The time of the next ad
 * is kept in PlayerBehaviorModel, so it outlasts this window. RefreshAdsButton chooses the look
 * from that time and from whether an ad is ready, and is called again when either changes. The
 * reward itself is given by Earn, which needs no open window.
 */
#include "engine/scene/LayoutLook.h"
#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/CountdownTimer.h"

// Three ways to more hammers: a level, an ad every few minutes, a box from the shop.
class ChristmasSmallTownGetMoreMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void RefreshAdsButton();
    void OnClickAdsButton();
    void OnClickLevelButton();

    Ref<DelayButton> levelBtn;
    Ref<DelayButton> shopBtn;
    Ref<DelayButton> adsBtn;
    Ref<CountdownTimer> m_Timer;

    FIELDS(ChristmasSmallTownGetMoreMenu, PopupMenuForm, levelBtn, shopBtn, adsBtn, m_Timer)
};
FORM(ChristmasSmallTownGetMoreMenu)

namespace {

constexpr int Rest = 5; // minutes

// Never later than that: the clock may have been ahead.
DateTime NextAd()
{
    // At 10:00 a stored 10:40 is cut to 10:05 and written back, while 10:03 stays.
    PlayerBehaviorModel& habits = PlayerBehaviorModel::Instance();
    if (const DateTime latest = DateTime::Now().AddMinutes(Rest); habits.GetHammerNextAdsReadyTime() > latest)
        habits.SetHammerNextAdsReadyTime(latest);
    return habits.GetHammerNextAdsReadyTime();
}

bool IsRested()
{
    // The exact moment counts as rested, so a countdown that ends right on it does not start
    // another.
    return DateTime::Now() >= NextAd();
}

// The hammers are the player's wherever the ad has left the game.
void Earn()
{
    constexpr int Hammers = 5;
    // The pause is set before the window goes and the reward shows, so it holds however these end.
    // The change event waits until the reward is complete.
    PlayerBehaviorModel::Instance().SetHammerNextAdsReadyTime(DateTime::Now() + TimeSpan::Minutes(Rest));
    GameManager::UI().HideUIForm<ChristmasSmallTownGetMoreMenu>();
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::DefaultRewardPanel, {{TotalItemData::ChristmasHammer, Hammers}}, {.onGetRewardComplete = [] {
            GameManager::Event().Fire(nullptr,
                                      CommonEventArgs::Create(CommonEventType::ChristmasSmallTownHammerChange));
        }});
}

} // namespace

void ChristmasSmallTownGetMoreMenu::OnInit(const Value& userData)
{
    levelBtn->OnInit([this] { OnClickLevelButton(); });
    shopBtn->OnInit([this] { GoOnTo("ChristmasSmallTownHammerPackMenu"); });
    adsBtn->OnInit([this] { OnClickAdsButton(); });
    adsBtn->SetInteractable(true);
    RewardedAd::Watch(WhileAlive(this, [this](bool) { RefreshAdsButton(); }));
}

void ChristmasSmallTownGetMoreMenu::RefreshAdsButton()
{
    // This may run while an earlier countdown is still going, so that one is reset first, also
    // where no new one follows.
    m_Timer->OnReset();
    ApplyLook(*this, !IsRested() ? "waiting" : RewardedAd::IsReady() ? "ready" : "loading");
    if (IsRested())
        return;
    m_Timer->StartCountdown(NextAd());
    m_Timer->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { RefreshAdsButton(); }));
}

void ChristmasSmallTownGetMoreMenu::OnClickAdsButton()
{
    if (!IsRested() || !RewardedAd::IsReady())
        return RewardedAd::SayNotYet();
    // Held until the ad is done with, so that a second tap cannot ask for another. Earn hides the
    // window; the last callback gives the button back.
    adsBtn->SetInteractable(false);
    RewardedAd::Ask("ChristmasTownGetHammer", Earn, WhileAlive(this, [this] { adsBtn->SetInteractable(true); }));
}

void ChristmasSmallTownGetMoreMenu::OnClickLevelButton()
{
    Analytics::Record("Level_Start", {{"Level", GameManager::PlayerData().NowLevel()}});
    ProcedureUtil::LeaveForLevel(*this);
    // The town's main menu is hidden too, since the player leaves for a level.
    GameManager::UI().HideUIForm("ChristmasSmallTownMainMenu");
}
