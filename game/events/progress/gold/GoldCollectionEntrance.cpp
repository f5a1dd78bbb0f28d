/*
 * Puts the gold event on the map: its button, the flight of new gold and the bar that pays for
 * full carts. On arrival the step calls the free ShowNews, which finds the entrance and passes it
 * the callback that ends the process. FillBar books gold and rewards in the model first, then
 * plays the bar from copies of the old state. SnapAfterInterrupt cuts this short and leaves the
 * entrance at rest.
 */
#include "engine/scene/LayoutLook.h"
#include "game/events/common/LadderBar.h"
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

// The way into the mine. After a level with gold a bar comes out from behind it, fills, pays for the full carts, and
// goes back.
class GoldCollectionEntrance : public EventEntrance {
public:
    void Refresh() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnButtonClick() override;
    void FlyReward() override;
    void SnapAfterInterrupt() override;
    void ShowNews(Action done);

private:
    Routine FillBar(Action done);
    Routine SlideTo(float x);
    void PutBarAway();

    Ref<SceneObject> Behind; // where the bar comes from
    Ref<LadderBar> bar;

    FIELDS(GoldCollectionEntrance, EventEntrance, Behind, bar)
};
FORM(GoldCollectionEntrance)
MAP_ENTRANCE(
    GoldCollectionEntrance, 50, .side = MapEntrance::Left, .isOpen = [] { return GoldCollectionModel::IsInSight(); })

namespace {

// Positions of the bar along x: shown beside the entrance, and hidden away.
constexpr float BarOut = -70, BarAway = -600;

void ShowNews()
{
    const Action end = [] { GameManager::Process().EndProcess(ProcessType::ShowGoldCollectionReward); };
    auto* entrance = MapEntrance::Find<GoldCollectionEntrance>();
    if (entrance && entrance->IsActiveInTree()) // else something lies over the map: the bar fills next time
        entrance->ShowNews(end);
    else
        end();
}

// When the week is over, the last panel pays for all carts at once.
ARRIVAL_STEP(
    ShowGoldCollectionReward, .play = ShowNews,
    .isDue =
        [](ProcedureSkipType) {
            // Once the time is up this step stands back, so the bar and the end panel do not both
            // pay.
            return GoldCollectionModel::Now().HasNews() && !GoldCollectionModel::Now().IsTimeUp();
        },
    .isOwed = [] { return GoldCollectionModel::Now().IsRewardDue() && !GoldCollectionModel::Now().IsTimeUp(); },
    .follows = "EntranceFlyObjects")

} // namespace

void GoldCollectionEntrance::Refresh()
{
    const GoldCollectionModel& gold = GoldCollectionModel::Now();
    // The end comes first: an event that is over looks so even if it is unlocked.
    ApplyLook(*this, gold.IsOver() ? "over" : GoldCollectionModel::IsUnlocked() ? "open" : "locked");
    CountDownTo(gold.EndTime());
}

void GoldCollectionEntrance::OnUpdate(float, float)
{
    TellEnd(GoldCollectionModel::Instance().IsTimeUp(), ProcessType::ShowGoldCollectionEndPanel);
}

void GoldCollectionEntrance::OnButtonClick()
{
    const GoldCollectionModel& gold = GoldCollectionModel::Now();
    // Over leads to the end panel, a running week to the menu, and one not yet opened to the start
    // panel.
    GameManager::UI().ShowUIForm(gold.IsOver()   ? "GoldCollectionEndPanel"
                                 : gold.IsOpen() ? "GoldCollectionMenu"
                                                 : "GoldCollectionStartPanel");
}

void GoldCollectionEntrance::FlyReward()
{
    GoldCollectionModel& gold = GoldCollectionModel::Now();
    FlyIn("ElementGuide[3]", gold, gold.Data.levelCollectNum);
}

// --- The bar

void GoldCollectionEntrance::ShowNews(Action done)
{
    if (GoldCollectionModel::Now().HasNews())
        Start(FillBar(std::move(done)));
    else
        done();
}

Routine GoldCollectionEntrance::FillBar(Action done)
{
    constexpr float UntilSeen = 0.5f;
    GoldCollectionModel& gold = GoldCollectionModel::Now();
    const Ladder carts = gold.Carts();
    // Index and counts are copied before SeeAll and TakeRewards change them; the bar needs the old
    // values to climb from.
    const int first = gold.Data.currentIndex;
    const int from = gold.Data.lastRecordTotalCollectNum;
    const int to = gold.Data.totalCollectNum;
    gold.SeeAll();
    // Paid before the bar moves, so an interrupted show costs no reward.
    RewardManager::Instance().AddNeedGetReward(gold.TakeRewards());

    bar->Show(carts, first, from);
    Behind->SetActive(true);
    co_await SlideTo(BarOut);
    co_await bar->Climb(carts, first, from, to);
    co_await Seconds(UntilSeen);
    co_await SlideTo(BarAway);
    PutBarAway();
    Refresh();
    done();
}

Routine GoldCollectionEntrance::SlideTo(float x)
{
    constexpr float Beyond = 20, Size = 1.6f;
    // Moves in two strokes: first to 20 with the height squeezed to 1.28, then on to x while it
    // stretches back to 1.6. The same swing serves for coming out and going back.
    bar->ScaleYTo(Size * 0.8f, 0.2f);
    co_await bar->MoveXTo(Beyond, 0.2f);
    bar->ScaleYTo(Size, 0.1f);
    co_await bar->MoveXTo(x, 0.15f);
}

void GoldCollectionEntrance::PutBarAway()
{
    bar->Rest();
    // Running tweens are stopped before the position is set, as they would move the bar off again.
    bar->KillTweens();
    bar->SetPosition({BarAway, 0});
    Behind->SetActive(false);
}

void GoldCollectionEntrance::SnapAfterInterrupt()
{
    // The routine must stop first, or it would go on moving the bar after it was put away. Its
    // done is then not called from here.
    StopRoutines();
    PutBarAway();
    // Marks the gold as seen, so the same growth is not played again.
    GoldCollectionModel::Now().SeeAll();
    Refresh();
}
