#include "game/events/common/EventPopup.h"
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"

// Invites into the little town: when it begins, each day, and in its last night in other words. Those
// whom it does not invite yet see a lock instead of the way there.
class ChristmasSmallTownWelcomeMenu : public EventPopup {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> goButton;

    FIELDS(ChristmasSmallTownWelcomeMenu, EventPopup, goButton)
};
FORM(ChristmasSmallTownWelcomeMenu)

void ChristmasSmallTownWelcomeMenu::OnInit(const Value& userData)
{
    const ChristmasSmallTownModel& town = ChristmasSmallTownModel::Now();
    EventPopup::OnInit(town.Data.endTime);
    goButton->SetActive(town.IsUnlocked());
    if (lockButton)
        lockButton->SetActive(!town.IsUnlocked());
    goButton->OnInit([this] { GoOnTo("ChristmasSmallTownMainMenu"); });
}
