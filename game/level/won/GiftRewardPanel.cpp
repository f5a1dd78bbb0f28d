#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/level/won/GameWellDonePanel.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/panels/ChestRewardPanel.h"
#include "game/ui/GameUIComponent.h"

class DelayButton;

// The gift at the end of the bar on the win panel. The box leaps from there to the middle and opens; an advertisement
// gives everything in it once more.
class GiftRewardPanel : public ChestRewardPanel {
public:
    void OnInit() override;
    Routine OnShow() override;
    Routine OnHide() override;

private:
    Routine BringBox();
    void OfferDouble();
    void InviteTap();
    void WatchAd();
    void Double();
    void NotShown();

    Ref<SceneObject> chestTweenEndTrans; // where it lands
    Ref<DelayButton> doubleRewardBtn;

    FIELDS(GiftRewardPanel, ChestRewardPanel, chestTweenEndTrans, doubleRewardBtn)
};
COMPONENT(GiftRewardPanel)

namespace {

void RefreshWinPanel() // its own offer takes an advertisement, too
{
    if (auto* panel = GameManager::UI().GetUIForm<GameWellDonePanel>())
        panel->RefreshAdsBtn();
}

} // namespace

void GiftRewardPanel::OnInit()
{
    chest->SetActive(false);
    doubleRewardBtn->SetActive(false);
    doubleRewardBtn->OnInit([this] { WatchAd(); });
    ClickButton().SetInteractable(true);
}

Routine GiftRewardPanel::OnShow()
{
    constexpr float BoxIsOpen = 1.25f, TimeToDecide = 1;
    OpenBackground(1);
    Start(BringBox());
    co_await Seconds(BoxIsOpen);
    co_await Area().OnShow();
    if (AutoGetReward())
        co_return;
    const bool isOffered = WinMilestone::UseLevelRewardProgressChest() && RewardedAd::IsReady();
    if (isOffered)
        OfferDouble();
    After(isOffered ? TimeToDecide : 0, [this] { InviteTap(); });
}

// Not while an advertisement decides what is inside, nor once it flies.
void GiftRewardPanel::InviteTap()
{
    if (ClickButton().IsInteractable())
        Start(Pop(tipText));
}

// From the win panel's button, closed; it is squashed by its landing, and opens.
Routine GiftRewardPanel::BringBox()
{
    constexpr float Size = 0.42f, JumpPower = 0.2f, Flight = 0.5f;
    ShowChest("red");
    chest->ShowFrame("red", 0);
    chest->SetScale(Size);
    if (auto* panel = GameManager::UI().GetUIForm<GameWellDonePanel>()) {
        chest->SetWorldPosition(panel->RewardBtnObj()->WorldPosition());
        panel->RewardBtnObj()->SetActive(false);
    }
    chest->ScaleTo(1, Flight);
    co_await chest->WorldJumpTo(*chestTweenEndTrans, JumpPower, Flight);
    for (const Vec3 shape : {Vec3(1.1f, 0.9f, 1), Vec3(0.95f, 1.05f, 1), Vec3(1, 1, 1)})
        co_await chest->ScaleTo(shape, 0.13f);
    chest->SetClip("red");
}

void GiftRewardPanel::OfferDouble()
{
    doubleRewardBtn->SetScale(0);
    doubleRewardBtn->SetActive(true);
    doubleRewardBtn->WaitUntilSeen(); // a tap anywhere takes the gift
    Sequence()
        .Append(doubleRewardBtn->ScaleTo(1.05f, 0.2f))
        .Append(doubleRewardBtn->ScaleTo(1, 0.2f))
        .OwnedBy(&doubleRewardBtn->ThisObject());
}

// Until it is decided the gift waits: taken too early, there would be nothing to double.
void GiftRewardPanel::WatchAd()
{
    doubleRewardBtn->SetActive(false);
    ClickButton().SetInteractable(false);
    Start(ShrinkOut(tipText));
    RewardedAd::Ask(this, "DoubleGiftReward", &GiftRewardPanel::Double, &GiftRewardPanel::NotShown);
}

void GiftRewardPanel::NotShown()
{
    ClickButton().SetInteractable(true);
    InviteTap();
    RefreshWinPanel();
}

void GiftRewardPanel::Double()
{
    constexpr float Counting = 1.3f; // seconds that the player sees them grow
    RewardManager::Instance().DoubleShownRewards();
    After(Counting, [this] { Collect(); });
    Analytics::Record("Level_Complete_Progress_Rewards_Watch_AD", {{"LevelID", GameManager::PlayerData().NowLevel()}});
    RefreshWinPanel();
}

Routine GiftRewardPanel::OnHide()
{
    doubleRewardBtn->SetActive(false);
    co_await ChestRewardPanel::OnHide();
}
