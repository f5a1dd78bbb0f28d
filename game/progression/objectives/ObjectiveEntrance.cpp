/*
 * Keeps the badge of the map's button in step with the number of goals that can be claimed. The
 * number last shown is saved, and a change is due when it differs from the present one. Either the
 * arrival step plays it, or OnUpdate does once the player has had the button in view for a while.
 * Both go through PlayChange, which saves the new number before anything moves.
 */
#include "engine/text/Text.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>
#include <array>

// The way to the goals. Its badge tells how many of the big ones can be collected, and a change of that is played only
// where the player sees it: not below a popup, and not while prizes fly.
class ObjectiveEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Refresh() override; // as it was last shown
    void OnButtonClick() override;

    static bool HasPendingChange();
    void PlayChange(Action then); // shows what it is now; ends at once when that is no news
    void TakeAsShown();           // whoever has changed it has shown it

private:
    void OnCommonEvent(const CommonEventArgs& e);
    bool IsVisibleToPlayer() const;
    void ShowCount(int count);
    Sequence CountChange(int from, int to);

    Ref<SceneObject> m_WarningIcon;
    Ref<Text> m_Text;
    Ref<SceneObject> m_ClaimBanner;
    Ref<SceneObject> m_Icon;
    // Raised by Refresh and by news of the goals, and lowered by PlayChange, which compares the
    // numbers itself. It may be up although nothing has changed.
    bool isChangeDue = false;
    // Seconds without a break in which the player could see the button while a change was due.
    float seenFor = 0;
    Tween change;

    FIELDS(ObjectiveEntrance, EventEntrance, m_WarningIcon, m_Text, m_ClaimBanner, m_Icon)
};
FORM(ObjectiveEntrance)
MAP_ENTRANCE(ObjectiveEntrance, 20, .side = MapEntrance::Right, .isOpen = ObjectiveComponent::CheckObjectiveUnlock)

namespace {

constexpr const char* ShownCountKey = "Objective.EntranceShownCount";
// Sets apart a badge that was never shown from one that showed 0. From Never no change is played;
// the first number is simply taken.
constexpr int Never = -1;

int ShownCount()
{
    return PlayerPrefsPro::GetInt(ShownCountKey, Never);
}

int CountNow()
{
    return GameManager::Objective().GetClaimableObjectiveCount();
}

ObjectiveEntrance* Entrance()
{
    return MapEntrance::Find<ObjectiveEntrance>();
}

ARRIVAL_STEP(
    ObjectiveEntranceChange,
    .play =
        [] {
            // The step has to end on both ways, so without an entrance it ends at once.
            const Action end = [] { GameManager::Process().EndProcess(ProcessType::ObjectiveEntranceChange); };
            ObjectiveEntrance* entrance = Entrance();
            entrance ? entrance->PlayChange(end) : end();
        },
    .isDue = [](ProcedureSkipType) { return ObjectiveEntrance::HasPendingChange(); }, .afterStart = 98,
    .afterLevel = 98, .isMotion = true)

ANSWER(ObjectiveComponent::SyncShownCount, [] {
    // Without an entrance nothing is saved, and the change stays due for the next one.
    if (ObjectiveEntrance* entrance = Entrance())
        entrance->TakeAsShown();
})

// What flies to the map has the player's eyes until it has landed.
bool IsRewardFlying()
{
    using enum ProcessType;
    // The entrance's own arrival step is among these, so OnUpdate leaves the change to it.
    constexpr std::array Flights{ShowGameToMapReward, EndlessChest, EntranceFlyObjects, ShowGoldCollectionReward,
                                 ObjectiveEntranceChange};
    return std::ranges::any_of(Flights, [](ProcessType type) { return GameManager::Process().IsContainProcess(type); });
}

} // namespace

bool ObjectiveEntrance::HasPendingChange()
{
    return Entrance() && GameManager::Objective().IsDataReady() && ShownCount() != Never && ShownCount() != CountNow();
}

void ObjectiveEntrance::OnInit(const Value& userData)
{
    SubscribeEvent(&ObjectiveEntrance::OnCommonEvent);
    // If the data is not ready yet, the number stays at Never and PlayChange takes it later
    // without a show.
    if (ShownCount() == Never && GameManager::Objective().IsDataReady())
        TakeAsShown();
    EventEntrance::OnInit(userData);
}

void ObjectiveEntrance::Refresh()
{
    isChangeDue = true;
    seenFor = 0;
    // A running change is not overwritten, since it sets its number itself when it ends. Never,
    // which is -1, is shown as 0.
    if (!change.IsAlive())
        ShowCount(std::max(0, ShownCount()));
}

void ObjectiveEntrance::OnButtonClick()
{
    Analytics::Record("Task_Icon_Click");
    GameManager::UI().ShowUIForm("ObjectivePanel");
}

void ObjectiveEntrance::OnCommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::Objective)
        isChangeDue = true;
}

void ObjectiveEntrance::OnUpdate(float, float realElapseSeconds)
{
    constexpr float SettleTime = 0.5f;
    if (!isChangeDue || !GameManager::Objective().IsDataReady())
        return;
    // Any interruption starts the count again: 0.4 seconds in view, then a popup, and the full 0.5
    // are needed once more.
    seenFor = IsVisibleToPlayer() ? seenFor + realElapseSeconds : 0;
    // While an earlier change still runs this one stays due, and the next frames try again.
    if (seenFor >= SettleTime && !change.IsAlive())
        PlayChange(nullptr);
}

bool ObjectiveEntrance::IsVisibleToPlayer() const
{
    return IsActiveInTree() && button->IsInteractable() && !GameManager::UI().IsHasFormInGroup("PopupUI") &&
           !GameManager::UI().IsHasFormInGroup("GuideUI") && !IsRewardFlying();
}

void ObjectiveEntrance::TakeAsShown()
{
    PlayerPrefsPro::SetInt(ShownCountKey, CountNow());
    if (!change.IsAlive())
        ShowCount(CountNow());
}

void ObjectiveEntrance::PlayChange(Action then)
{
    isChangeDue = false;
    const int from = ShownCount(), to = CountNow();
    // Saved before the show, so a change that is cut short is not played a second time.
    PlayerPrefsPro::SetInt(ShownCountKey, to);
    if (from == to || from == Never) {
        if (!change.IsAlive())
            ShowCount(to);
        // The arrival step waits for this call even when there is nothing to show.
        AnviloUtility::InvokeSafely(then);
        return;
    }
    // An earlier change is brought to its end first, so that it cannot write its number over the
    // new one's start.
    change.Complete();
    ShowCount(from);
    // The end settles the badge whether the tween finished or not. Only that part depends on the
    // entrance being alive; the caller's action is called in either case, so the arrival step does
    // not hang.
    change = CountChange(from, to).LinkTo(this).OnEnd(
        [settle = WhileAlive(this, [this, to] { ShowCount(to); }), then = std::move(then)](bool) mutable {
            settle();
            AnviloUtility::InvokeSafely(then);
        });
}

void ObjectiveEntrance::ShowCount(int count)
{
    m_Text->SetNumber(count);
    for (const Ref<SceneObject>& sign : {m_WarningIcon, m_ClaimBanner}) {
        sign->SetActive(count > 0);
        // CountChange leaves signs at other scales, such as a warning icon shrunk to 0, so each
        // call puts them back.
        sign->SetScale(1);
    }
    m_Text->SetScale(1);
}

Sequence ObjectiveEntrance::CountChange(int from, int to)
{
    Sequence show;
    // The old number shrinks away with its icon; the ShowCount at the end then hides both signs.
    if (to < 1)
        return show.Append(m_WarningIcon->ScaleTo(0, 0.15f).Ease(Ease::InBack));
    if (from < 1) {
        // The signs have to be active with the new number before they can grow from nothing.
        ShowCount(to);
        m_WarningIcon->SetScale(0);
        m_ClaimBanner->SetScale({0, 1, 1});
        show.Append(m_WarningIcon->ScaleTo(1.3f, 0.2f).Ease(Ease::OutBack))
            .Append(m_WarningIcon->ScaleTo(1, 0.1f))
            .Join(m_ClaimBanner->ScaleXTo(1, 0.25f).Ease(Ease::OutBack));
    } else {
        // From 2 to 3 the number changes after 0.12 seconds, when it is largest.
        show.Append(m_Text->ScaleTo(1.45f, 0.12f))
            .Join(m_WarningIcon->ScaleTo(1.15f, 0.12f))
            .Then([this, to] { m_Text->SetNumber(to); })
            .Append(m_Text->ScaleTo(1, 0.18f).Ease(Ease::OutBack))
            .Join(m_WarningIcon->ScaleTo(1, 0.18f).Ease(Ease::OutBack));
    }
    // Both start at 0 and run beside the steps above. The second loop of the fade brings the icon
    // back to its former opacity.
    return show.Insert(0, m_Icon->PunchScale({0.2f, 0.2f, 0}, 0.4f, 6, 0.6f))
        .Insert(0, m_Icon->FadeTo(0.35f, 0.1f).Loops(2, LoopKind::Yoyo));
}
