/*
 * Keeps a star count on screen in step with the player data and serves as the landing place for
 * flying stars. OnInit ties it to the star event, to the snap named Stars and to the fly
 * receivers, and OnRelease lets go of the last two. Event and snap both lead to RefreshStarText. A
 * hit only punches the bar, while the end of a flight also redraws the number and tells other
 * listeners.
 */
#include "engine/motion/Particles.h"
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/GameToMapRewardInterrupt.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/meta/map/PunchBar.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/DelayButton.h"

// How many stars the player has to spend at home. A tap tells where more of them come from.
class StarBarManager : public UIForm, public IItemFlyReceiver {
public:
    bool PropagateToChildrenLifecycle() const override { return false; }
    void OnInit(const Value& userData) override;
    void OnRelease() override;

    void RefreshStarText();
    ::ReceiverType ReceiverType() const override { return ::ReceiverType::Star; }
    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData&) const override
    {
        // Without an icon the stars aim at the bar itself.
        return Icon_Image ? Icon_Image->WorldPosition() : WorldPosition();
    }
    void OnFlyHit(const TotalItemData& type) override;
    void OnFlyEnd(const TotalItemData& type) override;

private:
    void StarNumRefresh(const StarNumRefreshEventArgs&) { RefreshStarText(); }

    Ref<DelayButton> showEarnMoreStarBtn;
    OptionalRef<SceneObject> Icon_Image;
    Ref<Text> Num_Text;
    OptionalRef<Particles> PunchEffect;
    Registration snap;
    Registration receiver;

    FIELDS(StarBarManager, UIForm, showEarnMoreStarBtn, Icon_Image, Num_Text, PunchEffect)
};
FORM(StarBarManager)

void StarBarManager::OnInit(const Value& userData)
{
    SubscribeEvent(&StarBarManager::StarNumRefresh);
    snap = GameToMapRewardInterrupt::RegisterSnap("Stars", WhileAlive(this, [this] { RefreshStarText(); }));
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    RefreshStarText();
    showEarnMoreStarBtn->OnInit([] { GameManager::UI().ShowUIForm("EarnMoreStarPanel", nullptr, nullptr, -1); });
}

void StarBarManager::OnRelease()
{
    // Both were registered in OnInit and must not reach the bar after its release.
    snap = {};
    receiver = {};
    KillTweens();
    // A punch may have been cut short, and the bar should not come back squeezed.
    SetScale(1);
}

void StarBarManager::RefreshStarText()
{
    // Reads the whole total and adds nothing up, so it may be called repeatedly and in any order.
    Num_Text->SetText(std::to_string(GameManager::PlayerData().GetCurItemNum(TotalItemData::Star)));
}

void StarBarManager::OnFlyHit(const TotalItemData&)
{
    // Quick hits do not add up: PunchBar ends the running tween and sets the scale to 1 before it
    // starts anew.
    PunchBar(*this, PunchEffect);
}

void StarBarManager::OnFlyEnd(const TotalItemData& type)
{
    RefreshStarText();
    OnFlyHit(type);
    // The bar hears this event too and redraws once more; redrawing fires nothing, so it does not
    // go round in circles.
    GameManager::Event().Fire(this, StarNumRefreshEventArgs::Create());
}
