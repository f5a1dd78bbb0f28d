/*
 * Puts the running climb on the map as a button, registered once for each dress, of which only the
 * one named by the current dress is open. Refresh() starts the countdown and sets the number; a
 * tap leads to the menu, or to the welcome screen while the climb is locked. Both the start of the
 * entrance and the end of the countdown fire ClimbBeanstalkInfoChanged.
 */
#include "engine/text/Text.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/ui/GameUIComponent.h"

// The way to the climb, in whatever dress that is.
class ClimbBeanstalkEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void Refresh() override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    OptionalRef<Text> winStreakNumText;

    FIELDS(ClimbBeanstalkEntrance, EventEntrance, winStreakNumText)
};
FORM(ClimbBeanstalkEntrance)

namespace {

bool IsOpen(const char* entrance)
{
    // The dress is asked for only once the climb is in sight and on.
    const ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    return ClimbBeanstalkModel::IsInSight() && climb.IsOn() && climb.Dress().entrance == entrance;
}

// The rose on it comes and goes with the beanstalk.
void TellLevelButton()
{
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::ClimbBeanstalkInfoChanged));
}

void Wither()
{
    MapEntrance::BringAll();
    TellLevelButton();
}

// #Entrance turns the form's name into the text that IsOpen() compares, so a dress must name its
// entrance exactly so.
#define CLIMB(Entrance)                                                                                                \
    MAP_ENTRANCE(                                                                                                      \
        Entrance, 60, .side = MapEntrance::Left, .isOpen = [] { return IsOpen(#Entrance); })
CLIMB(ClimbBeanstalkEntrance_Midsummer)
CLIMB(ClimbBeanstalkEntrance)
CLIMB(ClimbBeanstalkLevelEntrance)
CLIMB(ClimbBeanstalkEntrance_Christmas)
CLIMB(ClimbBeanstalkEntrance_Halloween)

} // namespace

void ClimbBeanstalkEntrance::OnInit(const Value& userData)
{
    EventEntrance::OnInit(userData);
    TellLevelButton();
}

void ClimbBeanstalkEntrance::Refresh()
{
    const ClimbBeanstalkData& climb = ClimbBeanstalkModel::Now().Data;
    // Wither uses nothing of this entrance.
    CountDownTo(climb.endTime, Wither);
    // With a streak of 7 and 3 still to fly in, it shows 4.
    if (winStreakNumText)
        winStreakNumText->SetNumber(climb.currentWinStreak - climb.flyCollectionNum); // those have yet to arrive
}

void ClimbBeanstalkEntrance::OnButtonClick()
{
    const ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    const ProcessInfo news = GameManager::Process().GetProcessInfo(ToText(ProcessType::ForceCheckClimbBeanstalk));
    // While the forced check is playing, such a dress ignores the tap.
    if (climb.Dress().isButtonIdle && news.processStatus == ProcessStatus::Playing)
        return;
    if (ClimbBeanstalkModel::IsUnlocked())
        GameManager::UI().ShowUIForm(climb.Dress().menu);
    else
        GameManager::UI().ShowUIForm(climb.Dress().welcome, nullptr, nullptr, climb.Data.endTime);
}

void ClimbBeanstalkEntrance::FlyReward()
{
    ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    // The same count that Refresh() holds back from the number.
    FlyIn(climb.Dress().token, climb, climb.Data.flyCollectionNum);
}
