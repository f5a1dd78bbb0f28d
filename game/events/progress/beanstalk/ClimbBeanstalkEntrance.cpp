#include "game/events/progress/beanstalk/ClimbBeanstalkEntrance.h"

#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/rewards/NextPrize.h"
#include "game/ui/GameUIComponent.h"

FORM(ClimbBeanstalkEntrance)

namespace {

bool IsOpen(const char* entrance)
{
    const ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    return ClimbBeanstalkModel::IsInSight() && climb.IsOn() && climb.Dress().entrance == entrance;
}

#define CLIMB(Entrance)                                                                                                \
    MAP_ENTRANCE(                                                                                                      \
        Entrance, 60, .side = MapEntrance::Left, .isOpen = [] { return IsOpen(#Entrance); })
CLIMB(ClimbBeanstalkEntrance_Midsummer)
CLIMB(ClimbBeanstalkEntrance)
CLIMB(ClimbBeanstalkLevelEntrance)
CLIMB(ClimbBeanstalkEntrance_Christmas)
CLIMB(ClimbBeanstalkEntrance_Halloween)

// A leaf counts from the one below.
NEXT_PRIZE(Beanstalk, [] {
    const ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    const int roses = climb.Data.currentWinStreak;
    int below = 0;
    if (climb.IsOn() && ClimbBeanstalkModel::IsUnlocked())
        for (const ClimbBeanstalkTaskDatas& leaf : climb.Leaves()) {
            if (leaf.TargetNum > roses)
                return NextPrize{NextPrize::Part(roses - below, leaf.TargetNum - below), climb.Dress().token};
            below = leaf.TargetNum;
        }
    return NextPrize();
})

} // namespace

void ClimbBeanstalkEntrance::Refresh()
{
    const ClimbBeanstalkData& climb = ClimbBeanstalkModel::Now().Data;
    CountDownTo(climb.endTime, MapEntrance::BringAll);
    if (winStreakNumText)
        winStreakNumText->SetNumber(climb.currentWinStreak - climb.flyCollectionNum); // those have yet to arrive
}

void ClimbBeanstalkEntrance::OnButtonClick()
{
    const ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    if (ClimbBeanstalkModel::IsUnlocked())
        GameManager::UI().ShowUIForm(climb.Dress().menu);
    else
        GameManager::UI().ShowUIForm(climb.Dress().welcome, nullptr, nullptr, climb.Data.endTime);
}

void ClimbBeanstalkEntrance::FlyReward()
{
    ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    FlyIn(climb.Dress().token, climb, climb.Data.flyCollectionNum);
}
