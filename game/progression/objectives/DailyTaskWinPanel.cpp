/*
 * Puts a panel of daily objectives between a won level and the win screen when a reached one is
 * still unclaimed. The answer to BeforeWinPanel holds back the continuation until the panel has
 * hidden, failed or taken too long. Play is the script: bars fill, the chest button waits for a
 * tap, the chests open, and then the player may go on. The tap itself claims the prizes in
 * TakePrizes and sets hasTaken, on which Play waits; the routines after it do the showing.
 */
#include "game/progression/objectives/DailyTaskWinPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/Log.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/level/screen/LevelEnding.h"
#include "game/meta/map/CoinBarManager.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/progression/objectives/NewObjectiveColumn.h"
#include "game/progression/objectives/ObjectivePrize.h"
#include "game/rewards/flying/CoinFlyReward.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/ItemSlot.h"

#include <algorithm>

FORM(DailyTaskWinPanel)

namespace {

// Who has won waits for it, but not for ever: a panel that comes after that goes again at once.
void ShowBeforeWin(Action then)
{
    // The callbacks share one continuation, and whichever comes first takes it. A panel that
    // arrives in time carries it until it is hidden, so the timer finds it empty after 8 seconds
    // and logs nothing.
    constexpr float ShowTimeout = 8;
    const auto next = std::make_shared<OnceAction>(std::move(then));
    GameManager::UI().ShowUIForm<DailyTaskWinPanel>(
        [next](UIForm& panel) {
            if (!*next)
                return GameManager::UI().HideUIForm(&panel);
            panel.onHideCompleteAction = std::exchange(*next, {});
        },
        [next] { (*next)(); });
    GameManager::Task().AddDelayTriggerTask(ShowTimeout, [next] {
        if (*next)
            Log::Error("DailyTaskWinPanel show timeout, continue win flow");
        (*next)();
    });
}

ANSWER(LevelEnding::BeforeWinPanel,
       [](Action then) { DailyTaskWinPanel::ShouldShow() ? ShowBeforeWin(std::move(then)) : then(); })

ANSWER(LevelEnding::LayoutsBeforeWinPanel, [] {
    // Asks for less than ShouldShow: the layout is named while objectives are unlocked and the day
    // still has some, even if none is reached.
    const bool isTodayOver = GameManager::Objective().CurDailyObjectiveIds().empty();
    return isTodayOver || !ObjectiveComponent::CheckObjectiveUnlock() ? std::vector<std::string>()
                                                                      : std::vector<std::string>{"DailyTaskWinPanel"};
})

} // namespace

bool DailyTaskWinPanel::ShouldShow()
{
    ObjectiveComponent& objectives = GameManager::Objective();
    if (!objectives.IsDataReady() || !ObjectiveComponent::CheckObjectiveUnlock())
        return false;
    // The list must be brought up to date before it is searched, or it could still be that of an
    // earlier day.
    objectives.RefreshDailyObjective();
    return std::ranges::any_of(objectives.CurDailyObjectiveIds(),
                               [&](int id) { return objectives.CheckObjectiveCompleted(id, false); });
}

void DailyTaskWinPanel::OnInit(const Value& userData)
{
    hasFilled = hasTaken = false;
    today = DateTime::Today();
    rows.clear();
    reached.clear();
    FillList(*m_ColumnRoot, GameManager::Objective().GetDailyDisplayObjectiveIds(),
             [this](NewObjectiveColumn& row, int id) {
                 ObjectiveRow::Content content = ObjectiveRow::Content::Of(id, false);
                 // Read before the progress is set to 0 below, so that emptying the bar cannot
                 // change the answer. Claimed rows keep their progress; the others start empty and
                 // are filled in FillBars.
                 const bool isWaiting = content.IsReached() && !content.isClaimed;
                 if (!content.isClaimed)
                     content.progress = 0;
                 row.Show(content);
                 row.StayOutside();
                 rows.emplace_back(row);
                 if (isWaiting)
                     reached.emplace_back(row);
             });
    m_OpenChestButton->SetActive(false);
    m_OpenChestButton->OnInit([this] { TakePrizes(); });
    m_ContinueTip->SetActive(false);
    m_ContinueButton->SetActive(false);
    m_ContinueButton->OnInit([this] { OnClose(); });
    m_CoinBar->Get<::Group>()->SetAlpha(0);
}

// Again when something that lay over it has gone; what it missed meanwhile is over.
void DailyTaskWinPanel::OnShow()
{
    if (!playing.IsRunning())
        playing = Start(Play());
}

void DailyTaskWinPanel::OnClose()
{
    // Closes only once the continue tip is there. Before that, closing counts as a tap on the
    // chest button if it is shown, and does nothing during the animations, so waiting prizes are
    // not skipped.
    if (m_ContinueTip->IsActive())
        PopupMenuForm::OnClose();
    else if (m_OpenChestButton->IsActive())
        m_OpenChestButton->Click();
}

void DailyTaskWinPanel::OnRelease()
{
    // The script stops first, so that it starts no further coins while those in flight are reset.
    playing.Stop();
    for (CoinFlyReward* coins : GetAllBelow<CoinFlyReward>(true))
        coins->OnReset();
}

Routine DailyTaskWinPanel::Play()
{
    // The two flags let the script be started again: bars are not filled twice, and once the
    // prizes are taken it goes straight to the continue button.
    if (!hasFilled)
        co_await FillBars();
    if (!reached.empty() && !hasTaken) {
        for (const Ref<NewObjectiveColumn>& row : reached)
            row->Chest().Wobble();
        m_OpenChestButton->SetActive(true);
        m_OpenChestButton->SetScale(0);
        m_OpenChestButton->ScaleTo(1, 0.3f).Ease(Ease::OutBack);
        co_await Until([this] { return hasTaken; });
        co_await OpenChests();
    }
    ShowContinue();
}

Routine DailyTaskWinPanel::FillBars()
{
    constexpr float Apart = 0.12f;
    // Set before the first wait, so that an interrupted filling is not played again.
    hasFilled = true;
    Analytics::Record("Task_Daily_WinPanel_Show", {{"Level", GameManager::PlayerData().NowLevel()},
                                                   {"ClaimableNum", static_cast<int>(reached.size())}});
    Get<::Group>()->SetAlpha(0);
    FadeTo(1, 0.2f);
    float delay = 0.4f;
    // The exchange hands out the old delay and stores the next one: 0.4, 0.52, 0.64 seconds and so
    // on.
    for (const Ref<NewObjectiveColumn>& row : rows)
        row->SlideIn(std::exchange(delay, delay + Apart));
    co_await Seconds(0.8f);
    for (const Ref<NewObjectiveColumn>& row : rows) {
        const int id = row->Shown().objective->ID;
        // OnInit has set the shown progress to 0, so the real value is fetched again.
        row->FillTo(ObjectiveRow::Content::Of(id, false).progress);
        co_await Seconds(Apart);
    }
    co_await Seconds(0.5f);
}

void DailyTaskWinPanel::TakePrizes()
{
    // Chest button and OnClose both lead here; the flag makes sure that prizes are claimed once.
    if (std::exchange(hasTaken, true))
        return;
    m_OpenChestButton->SetActive(false);
    for (const Ref<NewObjectiveColumn>& row : reached) {
        const ObjectiveData& objective = *row->Shown().objective;
        // The last argument is false for coins alone, whose amount is synced in FlyCoins when they
        // start to fly.
        ObjectivePrize::Take(objective, false, ObjectivePrize::Of(objective).type != TotalItemData::Coin);
    }
    // Opened at 23:59 and tapped at 00:01, the stored day differs. The reset has to follow the
    // claims, which still belong to the old day.
    if (today != DateTime::Today()) // they were yesterday's: those of the new day are all still to be reached
        GameManager::Objective().ResetDailyObjectiveProgress();
}

// The next chest opens when the prize of the one before has risen out of it.
Routine DailyTaskWinPanel::OpenChests()
{
    constexpr float Rise = 200, RiseTime = 0.4f, Breath = 0.4f;
    std::vector<RunningRoutine> shown;
    for (const Ref<NewObjectiveColumn>& row : reached) {
        // Open returns its duration, and the prize appears halfway through it.
        co_await Seconds(row->Chest().Open() / 2);
        SceneObject* prize = InstantiateSync("ObjectiveRewardGetTip", this);
        if (!prize)
            continue;
        const ItemData item = ObjectivePrize::Of(*row->Shown().objective);
        prize->Get<ItemSlot>()->OnInit(item.type, item.num);
        prize->SetWorldPosition(row->Chest().WorldPosition());
        prize->SetScale(0.15f);
        prize->MoveYTo(prize->Position().y + Rise, RiseTime).Ease(Ease::OutBack);
        co_await prize->ScaleTo(1.35f, RiseTime).Ease(Ease::OutBack);
        // Started without waiting for it, so that the next chest opens while this prize is still
        // on its way out.
        shown.push_back(Start(ShowPrize(row, Ref<SceneObject>(prize))));
    }
    co_await Seconds(Breath);
    // The player may go on while prizes are still in the air. The later call in Play then finds
    // the tip active and does nothing.
    ShowContinue();
    // If no prize could be created the list is empty and this holds at once.
    co_await Until([shown] { return std::ranges::none_of(shown, &RunningRoutine::IsRunning); });
    co_await Seconds(Breath);
    m_CoinBar->FadeTo(0, 0.2f);
}

Routine DailyTaskWinPanel::ShowPrize(Ref<NewObjectiveColumn> row, Ref<SceneObject> prize)
{
    const ItemData item = ObjectivePrize::Of(*row->Shown().objective);
    co_await prize->ScaleTo(1.15f, 0.12f).Ease(Ease::InOutSine);
    co_await Seconds(0.3f);
    if (item.type == TotalItemData::Coin) {
        // Not awaited: the icon shrinks while the coins fly out of its place.
        prize->ScaleTo(0, 0.25f).Ease(Ease::InBack);
        co_await FlyCoins(item, prize->WorldPosition());
    } else {
        co_await prize->ScaleTo(1.5f, 0.15f);
        co_await ThrowOut(*prize);
    }
    prize->SetActive(false);
}

Routine DailyTaskWinPanel::FlyCoins(ItemData item, Vec3 place)
{
    m_CoinBar->FadeTo(1, 0.2f);
    SceneObject* flying = InstantiateSync("CoinFlyReward", this);
    auto* coins = flying ? flying->Get<CoinFlyReward>() : nullptr;
    if (coins) {
        coins->SetWorldPosition(place);
        coins->OnInit(item.type, item.num, 1);
        coins->ReserveBarCoin();
    }
    // Stands outside the check for the flying coins: amount and sound come even when their
    // animation could not be created.
    GameManager::PlayerData().SyncItemData(item.type, item.num);
    SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess);
    if (coins) {
        co_await coins->ShowGetRewardAnim(item.type, m_CoinBar->CoinFlyTargetPos());
        coins->OnReset();
    }
}

// In a high bow past the nearer side, and down.
Tween DailyTaskWinPanel::ThrowOut(SceneObject& prize)
{
    constexpr float Seconds = 0.9f;
    // A prize exactly in the middle goes left. One at x = 100 turns by -300 degrees and lands at x
    // = 550, 2600 below its start.
    const float side = prize.Position().x > 0 ? 1 : -1;
    prize.RotateTo(side * -300, Seconds).Ease(Ease::InSine);
    // The jump is returned to be awaited; the turn runs beside it for the same time.
    return prize.JumpTo(prize.Position() + Vec2(side * 450, -2600), 520, 1, Seconds).Ease(Ease::InSine);
}

void DailyTaskWinPanel::ShowContinue()
{
    if (m_ContinueTip->IsActive())
        return;
    m_ContinueTip->SetActive(true);
    m_ContinueTip->SetScale(0);
    m_ContinueTip->ScaleTo(1, 0.3f).Ease(Ease::OutBack);
    m_ContinueButton->SetActive(true);
}
