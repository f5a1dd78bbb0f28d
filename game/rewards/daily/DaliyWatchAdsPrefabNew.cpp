/*
 * Shows one offer at a time in a small widget that comes and goes. Offer stores it and starts
 * PassBy, whose countdown ends in Withdraw, while a click stops that routine and gives the reward,
 * either at once or after an advertisement. Withdraw hides the widget and clears isShown, which
 * lets the next Offer play the entry again. An offer that needs an advertisement also leaves when
 * none is ready any more, as long as PassBy is still running.
 */
#include "engine/render/Image.h"
#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/TotalItemData.h"
#include "game/ui/widgets/DelayButton.h"

#include <functional>
#include <string>

// An offer that passes by: it slides in from the edge with a booster or any other thing, for an advertisement or free,
// and leaves when its ring has run down.
class DaliyWatchAdsPrefabNew : public Component {
public:
    struct Opening {
        std::string iconAddress;                               // its picture
        Action reward;                                         // gives it
        std::string rewardUserData = "DaliyWatchAdsPrefabNew"; // what the advertisement is for
        // PassBy then stops after the slide in, and there is no countdown.
        bool keepVisibleUntilClick = false;
        bool isFreeEntry = false;
    };
    void Offer(Opening newOffer); // while one is there already, it becomes this one
    void Offer(TotalItemType itemType, std::function<void(TotalItemType)> itemAction);
    void Withdraw();
    DelayButton& GuideButton() const { return *DaliyDelay_Btn; }

protected:
    void WhenDestroyed() override;

private:
    void RefreshModeVisuals();
    Vec3 Outside() const;
    Routine PassBy();
    void Click();
    void InvokeRewardAction();
    void RewardLoad(bool isReady);

    Opening offer;
    bool isShown = false;
    Ref<DelayButton> DaliyDelay_Btn;
    Ref<Image> ProImage;
    Ref<Image> Slider;
    Ref<SceneObject> FreeRoot;
    Ref<SceneObject> AdsRoot;
    bool IsLeft = false; // the edge that it comes from
    RunningRoutine passing;

    FIELDS(DaliyWatchAdsPrefabNew, Component, DaliyDelay_Btn, ProImage, Slider, FreeRoot, AdsRoot, IsLeft)
};
COMPONENT(DaliyWatchAdsPrefabNew)

void DaliyWatchAdsPrefabNew::Offer(TotalItemType itemType, std::function<void(TotalItemType)> itemAction)
{
    // The type is bound into the action here, so the rest of the class needs to know nothing about
    // items.
    Offer({.iconAddress = ToText(itemType),
           .reward = [itemType, itemAction = std::move(itemAction)] { itemAction(itemType); }});
}

void DaliyWatchAdsPrefabNew::Offer(Opening newOffer)
{
    offer = std::move(newOffer);
    RefreshModeVisuals();
    // For an offer that replaces a visible one the slide and the countdown go on as they are, and
    // no further show is recorded.
    if (std::exchange(isShown, true))
        return;
    Analytics::Record(offer.isFreeEntry ? "Level_Time_Limited_Tool_Free_Show" : "Level_Time_Limited_Tool_ADs_Show");
    if (!offer.isFreeEntry)
        Analytics::Record("Ads_For_Props_Show");
    ProImage->SetSprite(offer.iconAddress);
    DaliyDelay_Btn->OnInit([this] { Click(); });
    SetActive(true);
    passing = Start(PassBy());
    RewardedAd::Watch({this, &DaliyWatchAdsPrefabNew::RewardLoad});
}

void DaliyWatchAdsPrefabNew::RefreshModeVisuals()
{
    FreeRoot->SetActive(offer.isFreeEntry);
    AdsRoot->SetActive(!offer.isFreeEntry);
}

Vec3 DaliyWatchAdsPrefabNew::Outside() const
{
    constexpr float Distance = 500;
    // Serves as start and as end, so the widget leaves by the edge that it came from.
    return {IsLeft ? -Distance : Distance, 0, 0};
}

Routine DaliyWatchAdsPrefabNew::PassBy()
{
    constexpr float Slide = 0.4f, Stay = 10;
    // A countdown left from an earlier offer would go on emptying the ring after it is filled
    // here.
    Slider->KillTweens();
    Slider->SetFill(1);
    SetLocalPosition(Outside());
    co_await LocalMoveTo({}, Slide).Ease(Ease::InSine);
    if (offer.keepVisibleUntilClick)
        co_return;
    // With both slides an offer that nobody touches lasts 0.4 + 10 + 0.4, so 10.8 seconds.
    co_await Slider->FillTo(0, Stay).Ease(Ease::Linear);
    co_await LocalMoveTo(Outside(), Slide).Ease(Ease::InSine);
    Withdraw();
}

void DaliyWatchAdsPrefabNew::Click()
{
    // The countdown must not withdraw the offer while the advertisement plays. RewardLoad also
    // looks at this routine, so a report that none is ready no longer removes the widget.
    passing.Stop();
    Slider->KillTweens();
    if (offer.isFreeEntry) {
        Analytics::Record("Level_Time_Limited_Tool_Free_Click");
        return InvokeRewardAction();
    }
    // Counts the request, whether or not the advertisement is then watched to its end.
    GameManager::PlayerData().CountPropsAd();
    Analytics::Record("Ads_For_Props", {{"Level", GameManager::PlayerData().NowLevel()}});
    RewardedAd::Ask(offer.rewardUserData,
                    WhileAlive(this,
                               [this] {
                                   Analytics::Record("Level_Time_Limited_Tool_ADs_Watch");
                                   Analytics::Record("Ads_For_Props_Watch");
                                   InvokeRewardAction();
                               }),
                    WhileAlive(this, [this] { Withdraw(); }));
}

void DaliyWatchAdsPrefabNew::InvokeRewardAction()
{
    // Taken out of the offer, so that it can be given once only. Withdraw comes before the call
    // because the reward may make a new Offer, which would otherwise be hidden at once.
    const Action reward = std::exchange(offer.reward, nullptr);
    Withdraw();
    AnviloUtility::InvokeSafely(reward);
}

void DaliyWatchAdsPrefabNew::RewardLoad(bool isReady)
{
    // A free offer needs no advertisement, and one without a countdown has finished its routine
    // after the slide in, so both stay.
    if (!isReady && !offer.isFreeEntry && passing.IsRunning())
        Withdraw();
}

void DaliyWatchAdsPrefabNew::Withdraw()
{
    RewardedAd::Unwatch({this, &DaliyWatchAdsPrefabNew::RewardLoad});
    isShown = false;
    SetActive(false);
}

void DaliyWatchAdsPrefabNew::WhenDestroyed()
{
    // Covers an offer that is destroyed while it is still shown, without passing through Withdraw.
    RewardedAd::Unwatch({this, &DaliyWatchAdsPrefabNew::RewardLoad});
}
