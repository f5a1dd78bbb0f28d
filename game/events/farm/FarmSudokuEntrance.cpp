/*
 * Shows the farm's button on the map and keeps it in step with the phase of the event. Refresh
 * picks the look, the countdown and the wheat badge, and has the next board made ahead of time.
 * Wheat from a won level already counts as the player's, but the badge leaves it out until
 * FlyReward has brought it in. Both sides share levelCollectNum for that.
 */
#include "engine/scene/LayoutLook.h"
#include "engine/text/Text.h"
#include "game/events/farm/FarmSudokuBoardProgress.h"
#include "game/events/farm/FarmSudokuForms.h"
#include "game/events/farm/FarmSudokuLevelFactory.h"
#include "game/events/farm/FarmSudokuModel.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the farm, and how much wheat the player has for it.
class FarmSudokuEntrance : public EventEntrance {
public:
    void Refresh() override;
    void OnButtonClick() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void FlyReward() override;

private:
    void ShowWheat(int inFlight);

    Ref<SceneObject> redPointRoot;
    Ref<Text> redPointNum;

    FIELDS(FarmSudokuEntrance, EventEntrance, redPointRoot, redPointNum)
};
FORM(FarmSudokuEntrance)
MAP_ENTRANCE(FarmSudokuEntrance, 40, .side = MapEntrance::Left, .isOpen = FarmSudokuTaskManager::CanShowEntrance)

void FarmSudokuEntrance::Refresh()
{
    using enum FarmSudokuTaskManager::Phase;
    const FarmSudokuTaskManager::Phase phase = FarmSudokuTaskManager::CurrentPhase();
    // The phases not named here, Hidden among them, get the open look.
    ApplyLook(*this, phase == Preview ? "locked" : phase == Over || phase == WheatLeft ? "over" : "open");
    if (phase == Invitation || phase == Playing)
        CountDownTo(FarmSudokuTaskManager::EndTime());
    ShowWheat(FarmSudokuModel::Instance().Data.levelCollectNum);
    const int next = FarmSudokuTaskManager::ActivityLevel();
    // A saved board will be loaded as it is, so a new one is prepared only if there is none for
    // that level.
    if ((phase == Playing || phase == WheatLeft) && !FarmSudokuBoardProgress::HasSaveFor(next))
        FarmSudokuLevelFactory::Warm(next);
}

void FarmSudokuEntrance::ShowWheat(int inFlight)
{
    // With 12 wheat in all and 3 still to fly in, the badge shows 9.
    const int wheat = FarmSudokuTaskManager::Wheat() - inFlight;
    redPointRoot->SetActive(wheat > 0 &&
                            FarmSudokuTaskManager::CurrentPhase() != FarmSudokuTaskManager::Phase::Preview);
    redPointNum->SetNumber(wheat);
}

void FarmSudokuEntrance::OnButtonClick()
{
    FarmSudokuForms::Enter();
}

void FarmSudokuEntrance::OnUpdate(float, float)
{
    // This runs each frame, which is cheap: on the same day it returns after comparing one date.
    FarmSudokuForms::CloseStaleFarmUiAfterCycleSettle();
}

// It is the player's since the level was won; now the button shows it.
void FarmSudokuEntrance::FlyReward()
{
    const int wheat = FarmSudokuModel::Instance().Data.levelCollectNum;
    FlyIn({.picture = "FarmSudoWheat",
           .count = wheat,
           .taken =
               [] {
                   // The count is cleared here and not when the flight is ordered, so that a
                   // Refresh in between still holds this wheat back.
                   FarmSudokuModel& model = FarmSudokuModel::Instance();
                   model.Set(model.Data.levelCollectNum, 0);
               },
           .priority = 24});
}
