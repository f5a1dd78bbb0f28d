/*
 * Puts the calendar's button on the map once the player's level allows it, and opens the menu on a
 * tap. Refresh reads fill, look and red point from CalendarChallengeModel, so the button keeps no
 * progress of its own. An arrival step leads a player who hasn't seen the guide to this button;
 * the menu ends that step when it closes.
 */
#include "engine/render/Image.h"
#include "engine/scene/LayoutLook.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/events/seasonal/calendar/CalendarChallengeMenu.h"
#include "game/events/seasonal/calendar/CalendarChallengeModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/meta/map/ButtonGuide.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/resources/NetworkUtil.h"
#include "game/ui/GameUIComponent.h"

// The way to the calendar. Its flower fills as the month does.
class CalendarChallengeEntranceBtn : public EventEntrance {
public:
    void Refresh() override;
    void OnButtonClick() override;

private:
    Ref<Image> fillImage;
    Ref<SceneObject> redPoint; // today's puzzle is free

    FIELDS(CalendarChallengeEntranceBtn, EventEntrance, fillImage, redPoint)
};
FORM(CalendarChallengeEntranceBtn)

namespace {

bool IsUnlocked()
{
    return GameManager::PlayerData().NowLevel() >= CalendarChallengeModel::UnlockLevel;
}

MAP_ENTRANCE(CalendarChallengeEntranceBtn, 60, .side = MapEntrance::Right, .isOpen = IsUnlocked)

void ShowGuide()
{
    constexpr float Pause = 0.5f;
    GameManager::Task().AddDelayTriggerTask(Pause, [] {
        constexpr auto Step = ProcessType::ShowCalendarChallengeGuide;
        // Looked up after the pause, since the button may have gone in the meantime.
        auto* entrance = MapEntrance::Find<CalendarChallengeEntranceBtn>();
        if (!entrance) {
            // Without a button no menu will follow to end the step, so it is ended here.
            GameManager::Process().EndProcess(Step);
            return;
        }
        // Recorded before the tap, so isDue turns false even if the player doesn't follow.
        PlayerBehaviorModel::Instance().RecordHasShownCalendarChallengeGuide(true);
        ShowWayInto("CalendarChallengeMenu", entrance->EntranceButton(),
                    "Calendar.Tap to enter Puzzle Calendar and win prizes!", Step,
                    [] { Analytics::Record("DailyChallenge_First_Open"); });
    });
}

ARRIVAL_STEP(
    ShowCalendarChallengeGuide, .play = ShowGuide,
    .isDue =
        [](ProcedureSkipType) {
            return IsUnlocked() && !PlayerBehaviorModel::Instance().HasShownCalendarChallengeGuide() &&
                   !NetworkUtil::IsMissing(); // then guides don't come, and would keep back the event after them
        },
    .afterLevel = 29, .introducedAt = CalendarChallengeModel::UnlockLevel)

} // namespace

void CalendarChallengeEntranceBtn::Refresh()
{
    constexpr float Full = 0.7f, Empty = 0.15f; // the petals hide the rest
    const CalendarChallengeModel& calendar = CalendarChallengeModel::Instance();
    const DateTime today = DateTime::Today();
    const auto days = static_cast<float>(DateTime::DaysInMonth(today.Year(), today.Month()));
    // With 15 of 30 days solved the fill is 0.5 * 0.7 + 0.15 = 0.5; it runs from 0.15 to 0.85.
    fillImage->SetFill(static_cast<float>(calendar.GetChallengeProgressByMonth(today)) / days * Full + Empty);
    // The search goes back through last month too, so a full flower can still look "open".
    ApplyLook(*this, calendar.GetNearestUncompletedLevel() ? "open" : "done");
    redPoint->SetActive(calendar.IsTodayFree());
}

void CalendarChallengeEntranceBtn::OnButtonClick()
{
    GameManager::UI().ShowUIForm<CalendarChallengeMenu>();
}
