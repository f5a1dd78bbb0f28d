/*
 * Hooks the beanstalk into what happens when the player arrives at the map. One step opens the
 * menu when there is news or says farewell when the event has ended; the other explains the button
 * the first time and later reminds the player once a day. Both read the model to decide whether
 * they are due, and their processes go on through a form, a guide or EndProcess. A handler for
 * long absence and the developers' cheats are registered here too.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/events/common/SettleUnseen.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/Cheats.h"
#include "game/framework/Constant.h"
#include "game/meta/map/ButtonGuide.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

// When the beanstalk speaks up by itself: its button is explained, it has grown to a prize, a prize is near, the
// farewell.
namespace {

bool IsPlayed()
{
    return ClimbBeanstalkModel::IsUnlocked() && ClimbBeanstalkModel::Now().IsOn();
}

// --- What the player is waiting for

void SayFarewell()
{
    // Completeness and dress are read before Settle, which closes the event with activity 0 and no
    // roses; afterwards the dress would be that of midsummer. The callback may keep the reference,
    // because the dresses live in a static array.
    const bool isComplete = ClimbBeanstalkModel::Now().IsComplete(); // then there is nothing to regret
    const ClimbDress& dress = ClimbBeanstalkModel::Now().Dress();
    RewardManager::Instance().AddNeedGetReward(ClimbBeanstalkModel::Now().Settle());
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::DefaultRewardPanel, {.onGetRewardComplete = [isComplete, &dress] {
            // A complete climb ends the process without a form. Otherwise the farewell opens under
            // the same process, once the rewards have been taken.
            if (isComplete)
                GameManager::Process().EndProcess(ProcessType::ForceCheckClimbBeanstalk);
            else
                GameManager::Process().ShowUIForm(ProcessType::ForceCheckClimbBeanstalk, dress.farewell);
        }});
}

void ShowNews()
{
    // The end is asked about first, since Settle has to pay what is left before a new event can
    // take the place of this one.
    if (ClimbBeanstalkModel::Now().IsOver())
        SayFarewell();
    else
        GameManager::Process().ShowUIForm(ProcessType::ForceCheckClimbBeanstalk,
                                          ClimbBeanstalkModel::Now().Dress().menu);
}

ARRIVAL_STEP(
    ForceCheckClimbBeanstalk, .play = ShowNews,
    .isDue =
        [](ProcedureSkipType) {
            const ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
            // IsOver stands apart from IsPlayed because IsOn is already false once the time is up.
            // IsPlayed also guards HasNews, which would take a beanstalk without leaves for a
            // complete one.
            return climb.IsOver() || (IsPlayed() && climb.HasNews());
        },
    .isOwed = [] { return ClimbBeanstalkModel::Now().IsOver() || ClimbBeanstalkModel::Now().HasRewardToClaim(); },
    .afterStart = 6, .canWait = true, .afterLevel = 6)

// --- A reminder, once a day

bool IsReminderDue(ProcedureSkipType)
{
    const ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    // The first showing needs neither a new day nor a leaf within reach; later ones need both.
    return IsPlayed() &&
           (climb.Data.isFirstShowEntrance || (GameManager::PlayerData().IsFirstShowEveryday() && climb.IsLeafNear()));
}

void Remind()
{
    ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    // The day's reminder is used up in both cases, so the menu doesn't open by itself on the day
    // the button was explained.
    GameManager::PlayerData().SetIsFirstShowEveryday(false);
    if (!climb.Data.isFirstShowEntrance)
        return GameManager::Process().ShowUIForm(ProcessType::CheckClimbBeanstalk, climb.Dress().menu, true);
    // Cleared before the guide is tried, so the introduction comes once even if the entrance isn't
    // found. CountsNextLevel reads this flag as well.
    climb.Set(climb.Data.isFirstShowEntrance, false);
    Analytics::Record("Valentines_Day_Preview_First_Time");
    // The cast gives null if there is no entrance or it is of another kind. The process is then
    // ended by hand, as no form will do it.
    if (auto* entrance = dynamic_cast<EventEntrance*>(MapEntrance::Find(climb.Dress().entrance)))
        ShowWayInto(climb.Dress().menu, entrance->EntranceButton(),
                    climb.Dress().countsSteps ? "ClimbSpring.EntranceGuide" : "MidSummer.EntranceGuide",
                    ProcessType::CheckClimbBeanstalk, nullptr, "MidSummerGuideMenu");
    else
        GameManager::Process().EndProcess(ProcessType::CheckClimbBeanstalk);
}

ARRIVAL_STEP(CheckClimbBeanstalk, .play = Remind, .isDue = IsReminderDue, .rank = 17, .group = "ClimbBeanstalk",
             .introducedAt = Constant::GameConfig::UnlockClimbBeanstalkEventLevel)

REGISTER(LegacyRegistrar::LongAbsence, 80, ClimbBeanstalk, SettleUnseen<ClimbBeanstalkModel>)

// --- For developers

void Set(int roses, int seen)
{
    ClimbBeanstalkModel& climb = ClimbBeanstalkModel::Now();
    climb.Data.currentWinStreak = roses;
    // Seen and paid are set alike, so leaves above this number and up to the roses are what the
    // menu has still to hand out.
    climb.Data.lastWinStreakNum = climb.Data.highestClaimRewardNum = seen;
    climb.SaveToLocal();
}

// Only the last leaf is still to come.
void GrowToTheTop()
{
    // With leaves at 5, 12 and 20 this sets 20 roses and 12 seen, so one prize is due. A single
    // leaf has none before it, and nothing happens.
    const auto leaves = ClimbBeanstalkModel::Now().Leaves();
    if (leaves.size() > 1)
        Set(leaves.back().TargetNum, leaves[leaves.size() - 2].TargetNum);
}

// The climb's number is the feast itself, 1 to 4, running for seven days from now. Midsummer can't
// be chosen, since activity 0 stands for no event.
CHEATS(Activity, {{.order = 30, .name = "NoRoses", .label = "爬藤清空", .press = [] { Set(0, 0); }},
                  {.order = 40, .name = "AllRoses", .label = "爬藤完成", .press = GrowToTheTop},
                  {.order = 45,
                   .name = "Climb",
                   .label = "爬藤主题 {0}",
                   .pressWith = [](int dress) { ClimbBeanstalkModel::Now().Begin(dress, DateTime::Now().AddDays(7)); },
                   .number = {.usual = [] { return 1; }, .lowest = ClimbDress::Love, .highest = ClimbDress::Night}},
                  {.order = 50,
                   .name = "Roses",
                   .label = "爬藤加{0}分",
                   .pressWith = [](int found) { ClimbBeanstalkModel::Now().AddRoses(found); },
                   .number = {.usual = [] { return 10; }}}})

} // namespace
