/*
 * Lists all bunches of the current run with the time left, and closes itself when that time is up.
 * Everything is read from the model once, in OnInit.
 */
#include "game/events/common/LadderPage.h"
#include "game/events/progress/clover/CollectCloverModel.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// The bunch of clovers that grows now, and all the others above and below it.
class MapTaskMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> tipButton;
    Ref<ClockBar> clockBar;

    FIELDS(MapTaskMenu, PopupMenuForm, tipButton, clockBar)
};
FORM(MapTaskMenu)

class MapTaskColumn : public LadderRow {
    FIELDS(MapTaskColumn, LadderRow)
};
// Adds nothing to LadderRow but a component name of its own.
COMPONENT(MapTaskColumn)

void MapTaskMenu::OnInit(const Value& userData)
{
    const CollectCloverModel& clovers = CollectCloverModel::Now();
    // The end date is copied into the callback, so the tip shows the end of the run this menu was
    // opened for.
    tipButton->OnInit(
        [end = clovers.Data.EndDate] { GameManager::UI().ShowUIForm("MapTaskUnlockMenu", nullptr, nullptr, end); });
    clockBar->StartCountdown(clovers.Data.EndDate);
    clockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { OnClose(); }));
    // Here the full total is shown, not the count the bar last showed.
    Get<LadderPage>()->Show(clovers.Bunches(), clovers.Data.CurrentIndex, clovers.Data.TotalCollectNum);
}
