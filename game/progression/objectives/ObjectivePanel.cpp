/*
 * Lists today's goals and the big ones on two tabs, and lets the player collect them one at a
 * time. Open refreshes the goals of a tab and fills its list; ShowRow ties each row's button to
 * Claim. Claim takes the prize at once, and the routine after it only plays the show, folds the
 * row and fills the list again. Most of this works on List(), which follows the current tab, so
 * the order around a change of tab matters.
 */
#include "engine/core/Clock.h"
#include "engine/ui/Toggle.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/map/CoinBarManager.h"
#include "game/meta/map/HeadPortrait.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/progression/objectives/ObjectiveNews.h"
#include "game/progression/objectives/ObjectivePrize.h"
#include "game/progression/objectives/ObjectiveRow.h"
#include "game/ui/CenterForm.h"
#include "game/ui/FillList.h"
#include "game/ui/widgets/ScrollArea.h"

#include <algorithm>
#include <set>
#include <vector>

struct ItemData;

// The notice board with all goals: three for today, and the big ones. It opens where there is something to collect.
class ObjectivePanel : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnHide() override;

private:
    // The values are also the indices of m_AllToggles and m_WarningIcons, so those have to stand
    // in this order.
    enum Tab { Daily, AllTime };

    static bool HasReached(Tab tab);
    static Tab BestTab();
    void Open(Tab newTab);
    void ShowList();
    void ShowRow(ObjectiveRow& row, int id, int index);
    void ShowDots();
    void OnCommonEvent(const CommonEventArgs& e);

    void Claim(ObjectiveRow& row);
    Routine ShowClaim(Ref<ObjectiveRow> row);
    Tween Collapse(const Ref<ObjectiveRow>& row);
    void ShowWhereItGoes(const ItemData& prize);
    void HideWhereItGoes();
    void LockList(bool isLocked);
    ScrollArea& List() const { return tab == Daily ? *m_DailyScrollView : *m_AllTimeScrollViews; }

    Ref<DelayButton> m_CloseButton;
    Ref<ScrollArea> m_DailyScrollView;
    Ref<SceneObject> Friends; // below today's goals, where there is room
    Ref<SceneObject> AllDone; // when no big goal is left
    Ref<ScrollArea> m_AllTimeScrollViews;
    std::vector<Ref<Toggle>> m_AllToggles;
    std::vector<Ref<SceneObject>> m_WarningIcons;
    Ref<CoinBarManager> m_CoinBar;
    Ref<HeadPortrait> m_HeadPortrait;

    Tab tab = Daily;
    // Rows are delayed from this moment on, so that they come in one after another.
    double openedAt = 0;
    std::set<int> arrived; // the rows that have come in since then
    RunningRoutine claiming;
    Tween farewell;

    FIELDS(ObjectivePanel, CenterForm, m_CloseButton, m_DailyScrollView, Friends, AllDone, m_AllTimeScrollViews,
           m_AllToggles, m_WarningIcons, m_CoinBar, m_HeadPortrait)
};
FORM(ObjectivePanel)

namespace {

constexpr int ClockRow = -1;         // stands before today's goals
constexpr float FriendsHeight = 280; // lower, and only the edge of their blanket would be seen

} // namespace

// --- Its two lists

void ObjectivePanel::OnInit(const Value& userData)
{
    SubscribeEvent(&ObjectivePanel::OnCommonEvent);
    m_CloseButton->OnInit([this] { OnClose(); });
    // They keep their marks as told, so no popup brings them up again later.
    ObjectiveNews::Get().Drop(); // they stand here
    tab = BestTab();
    for (size_t i = 0; i < m_AllToggles.size(); ++i)
        AnviloUtility::SetBtnEvent(*m_AllToggles[i], [this, i](bool isOn) {
            // The toggle that goes off reports too, and only the one that goes on may open its
            // list.
            if (!isOn)
                return;
            SoundExtension::PlayAudio(SoundType::SFX_Click);
            Open(static_cast<Tab>(i));
        });
}

void ObjectivePanel::OnShow()
{
    for (size_t i = 0; i < m_AllToggles.size(); ++i)
        m_AllToggles[i]->SetOn(i == static_cast<size_t>(tab), false);
    Open(tab);
}

// What a running claim shows is cut short; the prize is the player's already.
void ObjectivePanel::OnHide()
{
    // A stopped routine never reaches its own unlocking, so the two calls below clean up after it.
    claiming.Stop();
    LockList(false);
    HideWhereItGoes();
}

bool ObjectivePanel::HasReached(Tab tab)
{
    const ObjectiveComponent& objectives = GameManager::Objective();
    const bool isAllTime = tab == AllTime;
    const ObjectiveComponent::Ids& ids =
        isAllTime ? objectives.CurAllTimeObjectiveIds() : objectives.CurDailyObjectiveIds();
    return std::ranges::any_of(ids, [&](int id) { return objectives.CheckObjectiveCompleted(id, isAllTime); });
}

ObjectivePanel::Tab ObjectivePanel::BestTab()
{
    const ObjectiveComponent& objectives = GameManager::Objective();
    const bool isTodayOver = objectives.CurDailyObjectiveIds().empty() && !objectives.CurAllTimeObjectiveIds().empty();
    // Something to collect today comes first, then a big goal to collect. With neither, the big
    // ones open only if today's are used up and some big ones are left.
    return !HasReached(Daily) && (HasReached(AllTime) || isTodayOver) ? AllTime : Daily;
}

void ObjectivePanel::Open(Tab newTab)
{
    SoundExtension::PlayAudio(SoundType::SFX_League_List_Insert);
    claiming.Stop();
    // This has to happen before tab changes: List() would then mean the new list, and the old one
    // would stay locked.
    LockList(false);
    tab = newTab;
    openedAt = Clock::Get().Time();
    // With this emptied, all rows slide in again at each opening of a tab.
    arrived.clear();
    ObjectiveComponent& objectives = GameManager::Objective();
    if (tab == AllTime)
        objectives.RefreshAllTimeObjective(false);
    else
        objectives.RefreshDailyObjective();
    m_DailyScrollView->SetActive(tab == Daily);
    // It needs today's tab and more than 280 units of height.
    Friends->SetActive(tab == Daily && Friends->Size().y > FriendsHeight);
    m_AllTimeScrollViews->SetActive(tab == AllTime);
    ShowList();
    ShowDots();
    List().CenterTheTargetColumn(0, 0);
}

void ObjectivePanel::ShowList()
{
    const ObjectiveComponent& objectives = GameManager::Objective();
    ObjectiveComponent::Ids ids =
        tab == AllTime ? objectives.GetAllTimeDisplayObjectiveIds() : objectives.GetDailyDisplayObjectiveIds();
    if (tab == Daily)
        ids.insert(ids.begin(), ClockRow);
    // Only the big goals can leave this empty, since today's list holds at least the clock.
    AllDone->SetActive(ids.empty());
    FillList(List(), std::move(ids), [this](ObjectiveRow& row, int id, int index) { ShowRow(row, id, index); });
}

void ObjectivePanel::ShowRow(ObjectiveRow& row, int id, int index)
{
    constexpr float Apart = 0.04f; // what comes into sight later does not wait
    row.SetName(std::to_string(id));
    // The clock has no goal behind it, so it gets neither content nor a claim.
    if (id == ClockRow)
        return row.ShowClock();
    row.Show(ObjectiveRow::Content::Of(id, tab == AllTime));
    // Claim reads the goal from the row at the tap, so the button needs no id of its own.
    row.ClaimButton().OnInit([this, &row] { Claim(row); });
    // A row slides in once per opening, not whenever the list is filled again. The sixth row,
    // index 5, is due 0.2 seconds after the opening: built after 0.15 it waits 0.05, and built
    // later than 0.2 it does not wait.
    if (arrived.insert(id).second)
        row.SlideIn(
            std::max(0.0f, Apart * static_cast<float>(index) - static_cast<float>(Clock::Get().Time() - openedAt)));
}

void ObjectivePanel::ShowDots()
{
    for (size_t i = 0; i < m_WarningIcons.size(); ++i)
        m_WarningIcons[i]->SetActive(HasReached(static_cast<Tab>(i)));
}

void ObjectivePanel::OnCommonEvent(const CommonEventArgs& e)
{
    if (e.Type != CommonEventType::Objective)
        return;
    ShowDots();
    // A running claim still moves its row and those below; ShowClaim fills the list itself when it
    // is through.
    if (!claiming.IsRunning()) // a new day has begun
        ShowList();
}

// --- Collecting

void ObjectivePanel::Claim(ObjectiveRow& row)
{
    // A tap during another claim is ignored, so no two rows fold at the same time.
    if (claiming.IsRunning() || !row.CanBeClaimed())
        return;
    const ObjectiveData& objective = *row.Shown().objective;
    ShowWhereItGoes(ObjectivePrize::Of(objective));
    // Taken before the routine starts, because a change of tab or hiding the panel may stop that
    // at any step.
    ObjectivePrize::Take(objective, tab == AllTime);
    claiming = Start(ShowClaim(Ref<ObjectiveRow>(row)));
}

Routine ObjectivePanel::ShowClaim(Ref<ObjectiveRow> row)
{
    // The list must not be scrolled while rows fold and move up.
    LockList(true);
    row->ClaimButton().SetInteractable(false);
    co_await row->ShowClaim(*this);
    co_await Collapse(row);
    // The rows have only been shifted for the show; this lays them out from the current ids.
    ShowList();
    LockList(false);
}

// Those below close the gap.
Tween ObjectivePanel::Collapse(const Ref<ObjectiveRow>& row)
{
    std::vector<Ref<ObjectiveRow>> below;
    // Heights grow upwards, so a smaller y is further down.
    for (ObjectiveRow* other : List().GetAllBelow<ObjectiveRow>())
        if (other->LocalPosition().y < row->LocalPosition().y)
            below.emplace_back(other);
    // The gap is the row with its spacing: at 120 and 10 those below move up 130 in all, and 65 at
    // half time.
    const float step = row->Size().y + List().spacing;
    // The tween outlives this call, so it keeps its own copies of the references and the step.
    return row->TweenNumber(0, 1, 0.5f, [row, below, step](float part) {
        row->Collapse(part);
        for (const Ref<ObjectiveRow>& other : below)
            other->SetBodyOffsetY(step * part);
    });
}

// The counter of coins comes for a moment, or the player, who gets everything else.
void ObjectivePanel::ShowWhereItGoes(const ItemData& prize)
{
    constexpr float Stay = 2;
    // This also kills the timer of an earlier claim. With claims 1.5 seconds apart, that one would
    // otherwise hide the new counter after half a second.
    HideWhereItGoes();
    if (prize.type == TotalItemData::Coin)
        m_CoinBar->FadeTo(1, 0.2f);
    else
        m_HeadPortrait->Initialize();
    farewell = After(Stay, [this] { HideWhereItGoes(); });
}

void ObjectivePanel::HideWhereItGoes()
{
    farewell.Kill();
    // A fade still under way would raise the opacity again after it is set to 0.
    m_CoinBar->KillTweens();
    m_CoinBar->Get<::Group>()->SetAlpha(0);
    m_HeadPortrait->Release();
}

void ObjectivePanel::LockList(bool isLocked)
{
    List().scrollRect->Stop();
    // Sideways scrolling is off in either case; the lock only concerns up and down.
    List().scrollRect->SetEnabledAxes(false, !isLocked);
}
