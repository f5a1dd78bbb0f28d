#pragma once

#include "engine/core/DateTime.h"
#include "game/ui/widgets/DelayButton.h"

#include <optional>
#include <vector>

// A month as a page of days, from Monday to Sunday. Solved days bloom; the player chooses one of the others.
class CalendarChallengeDayPanel : public Component {
public:
    std::function<void(DateTime day)> OnSelected;

    void Init(DateTime month, std::optional<DateTime> selected);
    void Select(DateTime day);                  // as a tap, if it is on the page and open
    SceneObject* PictureOf(DateTime day) const; // null: it is on another page

protected:
    void WhenCreated() override;

private:
    DelayButton& Cell(int index) const;
    int IndexOf(DateTime day) const; // -1: it is on another page
    void ShowDay(int index, int day);
    void Choose(int index);
    static void Turn(const SceneObject& cell, bool isChosen);

    std::vector<Ref<DelayButton>> buttons;
    DateTime month;
    int first = 0; // the cell of the first day
    int chosen = -1;

    FIELDS(CalendarChallengeDayPanel, Component)
};
