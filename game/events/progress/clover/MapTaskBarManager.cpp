/*
 * Shows the growing bunch and plays what has changed since the bar was last seen. OnInit draws the
 * old state from LastCollectNum; OnShow then starts ShowNews, which opens the lock if it is time,
 * books the new count and rewards in the model, and only then lets the clovers fly and the bar
 * climb. Refresh draws the final state from the model afterwards.
 */
#include "engine/motion/Puppet.h"
#include "engine/scene/LayoutLook.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/common/LadderBar.h"
#include "game/events/progress/clover/CollectCloverModel.h"
#include "game/framework/Cheats.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/motion/ObjectShaker.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/DelayButton.h"

// The bunch of clovers that grows now, on a bar over the map. New clovers fly in, and full bunches pay. Until the
// player's level is high enough a lock hangs on it, which springs open once.
class MapTaskBarManager : public UIForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

private:
    void Refresh();
    void Open();
    Routine ShowNews();
    Routine SpringOpen();
    Routine FlyIn(int count);

    Ref<DelayButton> taskBarButton;
    Ref<LadderBar> bar;
    Ref<LocalizedText> lockBarText;
    Ref<Puppet> lockRigform;
    Ref<SceneObject> Opened; // its glitter
    Ref<SceneObject> taskCompleteText;
    Ref<ClockBar> clockBar;
    Ref<SceneObject> taskTargetImage;
    Ref<SceneObject> targetFlyObject;
    Ref<Text> flyText;
    Ref<Particles> targetReachEffect;

    FIELDS(MapTaskBarManager, UIForm, taskBarButton, bar, lockBarText, lockRigform, Opened, taskCompleteText, clockBar,
           taskTargetImage, targetFlyObject, flyText, targetReachEffect)
};
FORM(MapTaskBarManager)

namespace {

// The clovers rest: no level has any, and nothing but this brings the bar.
CHEATS(Activity, {{.order = 140,
                   .name = "Clovers",
                   .label = "添加四叶草 {0}",
                   .pressWith =
                       [](int found) {
                           // The clovers must be added before the form is shown, since OnShow
                           // compares the total with the last count shown.
                           CollectCloverModel::Now().AddClovers(found);
                           GameManager::UI().ShowUIForm("MapTaskBarManager");
                       },
                   .number = {.usual = [] { return 10; }}}})

} // namespace

void MapTaskBarManager::OnInit(const Value& userData)
{
    taskBarButton->OnInit([this] { Open(); });
    // With the default unlock level of 23 the text names 22, the level before it.
    lockBarText->SetParameterValue("LevelNum", std::to_string(CollectCloverModel::UnlockLevel() - 1));
    Refresh();
}

void MapTaskBarManager::Refresh()
{
    const CollectCloverModel& clovers = CollectCloverModel::Now();
    ApplyLook(*this, clovers.IsLocked() ? "locked" : "open");
    if (clovers.IsLocked())
        return;
    clockBar->StartCountdown(clovers.Data.EndDate);
    // When the run ends the bar draws itself anew; WhileAlive ties the callback to this form,
    // which it captures.
    clockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { Refresh(); }));
    // The last count shown is drawn, not the total, so that ShowNews can climb from there.
    bar->Show(clovers.Bunches(), clovers.Data.CurrentIndex, clovers.Data.LastCollectNum);
    // The index counts from 1: with 5 bunches, 6 means that all are paid.
    taskCompleteText->SetActive(clovers.Data.CurrentIndex > clovers.Bunches().Count());
}

void MapTaskBarManager::Open()
{
    if (CollectCloverModel::Now().IsLocked())
        lockRigform->Get<ObjectShaker>()->Restart();
    else
        GameManager::UI().ShowUIForm("MapTaskMenu");
}

void MapTaskBarManager::OnShow()
{
    Start(ShowNews());
}

Routine MapTaskBarManager::ShowNews()
{
    CollectCloverModel& clovers = CollectCloverModel::Now();
    const int level = CollectCloverModel::UnlockLevel();
    // The opening is played only on the unlocking level itself. A player already above it is not
    // locked, and goes straight on to the clovers.
    if (clovers.IsLocked() && GameManager::PlayerData().NowLevel() == level)
        co_await SpringOpen();
    const int from = clovers.Data.LastCollectNum, to = clovers.Data.TotalCollectNum;
    if (clovers.IsLocked() || from == to)
        co_return;
    const Ladder bunches = clovers.Bunches();
    // The index is copied before TakeRewards moves it, because the bar has to climb from the old
    // bunch.
    const int first = clovers.Data.CurrentIndex;
    // Count and rewards are booked before the first animation, so closing the form midway neither
    // loses the rewards nor repeats the flight. With 3 shown and 13 found, "+10" flies in and the
    // bar climbs from 3 to 13.
    clovers.Set(clovers.Data.LastCollectNum, to);
    RewardManager::Instance().AddNeedGetReward(clovers.TakeRewards());
    co_await FlyIn(to - from);
    co_await bar->Climb(bunches, first, from, to);
    Refresh();
}

Routine MapTaskBarManager::SpringOpen()
{
    constexpr float Height = 0.5f, Time = 0.6f, UntilOpen = 0.45f;
    const Vec2 place = lockRigform->Position();
    const Vec3 scale = lockRigform->Scale();
    co_await Seconds(0.4f);
    // The growth is not awaited, so it runs together with the jump, which takes the same time.
    lockRigform->ScaleTo(2, Time).Ease(Ease::InOutSine);
    co_await lockRigform->WorldJumpTo(Vec3(), Height, 1, Time).Ease(Ease::InOutSine);
    lockRigform->SetSpeed(1);
    lockRigform->SetClip("idle");
    co_await Seconds(UntilOpen);
    Opened->SetActive(true);
    // Waits for the rest of the clip: the glitter came 0.45 seconds into it.
    co_await Seconds(lockRigform->ClipLength("idle") - UntilOpen);
    CollectCloverModel& clovers = CollectCloverModel::Now();
    // Set only after the whole show: if it is cut short, the lock is still closed and springs open
    // at the next visit.
    clovers.Set(clovers.Data.UnlockMapTaskBar, true);
    lockRigform->SetPosition(place);
    lockRigform->SetScale(scale);
    Refresh();
}

Routine MapTaskBarManager::FlyIn(int count)
{
    constexpr float Height = -0.4f, Time = 0.65f;
    flyText->SetText("+" + std::to_string(count));
    targetFlyObject->SetWorldPosition({});
    // Scaled to nothing before it is switched on, so it does not flash up at full size.
    targetFlyObject->SetScale(0);
    targetFlyObject->SetActive(true);
    co_await targetFlyObject->ScaleTo(2, 0.3f).Ease(Ease::OutBack);
    co_await Seconds(0.5f);
    // Shrinks while it flies; only the jump is awaited, and both take 0.65 seconds.
    targetFlyObject->ScaleTo(0.5f, Time).Ease(Ease::InSine);
    co_await targetFlyObject->WorldJumpTo(taskTargetImage->WorldPosition(), Height, 1, Time).Ease(Ease::InSine);
    targetFlyObject->SetActive(false);
    targetReachEffect->Play();
    taskTargetImage->Pop();
}
