/*
 * Lays a month out on a fixed set of buttons and keeps track of the chosen cell. Init finds the
 * cell of the first day and ShowDay dresses the cells; a tap or Select then ends in Choose, which
 * moves the highlight and tells OnSelected. Cells go by a logical index, which Cell turns into a
 * button.
 */
#include "game/events/seasonal/calendar/CalendarChallengeDayPanel.h"

#include "engine/scene/LayoutLook.h"
#include "engine/text/Text.h"
#include "game/events/seasonal/calendar/CalendarChallengeModel.h"

COMPONENT(CalendarChallengeDayPanel)

namespace {

const char* LookOf(DateTime day)
{
    const DateTime today = DateTime::Today();
    if (CalendarChallengeModel::Instance().CheckFinishDay(day))
        return "done";
    return day > today ? "later" : day == today ? "today" : "open";
}

} // namespace

void CalendarChallengeDayPanel::WhenCreated()
{
    // The order is taken once, since Choose later reorders the siblings.
    for (DelayButton* button : GetAllBelow<DelayButton>(true))
        buttons.emplace_back(button);
}

void CalendarChallengeDayPanel::Init(DateTime newMonth, std::optional<DateTime> selected)
{
    month = {newMonth.Year(), newMonth.Month(), 1};
    // Turns a week that starts on Sunday into one that starts on Monday: Sunday, 0, becomes 6 and
    // Monday, 1, becomes 0.
    first = (static_cast<int>(month.DayOfWeek()) + 6) % 7;
    // ShowDay turns the cells back, so a remembered choice would make Choose skip the highlight.
    chosen = -1;
    for (int i = 0; i < static_cast<int>(buttons.size()); ++i)
        ShowDay(i, i - first + 1);
    if (selected)
        Select(*selected);
}

void CalendarChallengeDayPanel::ShowDay(int index, int day)
{
    DelayButton& button = Cell(index);
    const bool isOfMonth = day >= 1 && day <= DateTime::DaysInMonth(month.Year(), month.Month());
    button.SetActive(isOfMonth);
    if (!isOfMonth)
        return;
    const std::string_view look = LookOf(month.AddDays(day - 1));
    ApplyLook(button.ThisObject(), "CalendarDay", look);
    Turn(button.ThisObject(), false);
    button.Find("Number")->Get<Text>()->SetText(look == "done" ? "" : std::to_string(day));
    button.OnInit([this, index] { Choose(index); });
    button.SetInteractable(look == "open" || look == "today");
}

// Weeks run the way the player reads.
DelayButton& CalendarChallengeDayPanel::Cell(int index) const
{
    constexpr int Days = 7;
    // Mirrors a cell within its week: index 9 gives 9 + 6 - 4 = 11, and 11 gives 9.
    const int fromRight = index + Days - 1 - 2 * (index % Days);
    return *buttons[static_cast<size_t>(Text::IsReadFromRight() ? fromRight : index)];
}

int CalendarChallengeDayPanel::IndexOf(DateTime day) const
{
    return day.Year() == month.Year() && day.Month() == month.Month() ? first + day.Day() - 1 : -1;
}

SceneObject* CalendarChallengeDayPanel::PictureOf(DateTime day) const
{
    const int index = IndexOf(day);
    return index < 0 ? nullptr : Cell(index).Find("Picture");
}

void CalendarChallengeDayPanel::Select(DateTime day)
{
    if (const int index = IndexOf(day); index >= 0 && Cell(index).IsInteractable())
        Choose(index);
}

void CalendarChallengeDayPanel::Choose(int index)
{
    // Tapping the chosen day again moves nothing but is still reported below.
    if (const int before = std::exchange(chosen, index); before != index) {
        if (before >= 0)
            Turn(Cell(before).ThisObject(), false);
        Turn(Cell(index).ThisObject(), true);
        Cell(index).SetAsLastSibling();
    }
    if (OnSelected)
        OnSelected(month.AddDays(index - first));
}

// The chosen one stands out.
void CalendarChallengeDayPanel::Turn(const SceneObject& cell, bool isChosen)
{
    constexpr float Grown = 1.3f, Angle = -30, Duration = 0.3f;
    SceneObject& picture = *cell.Find("Picture");
    // A quick change of mind would otherwise leave the old tweens pulling against the new ones.
    picture.KillTweens();
    picture.ScaleTo(isChosen ? Grown : 1, Duration);
    picture.RotateTo(isChosen ? Angle : 0, Duration);
}
