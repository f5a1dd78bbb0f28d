/*
 * Notices when a new day begins for the player and keeps the login dates and streak. RefreshDate
 * is made to be called over and over: it first deals with a clock that is wrong or has gone back,
 * then looks only now and then whether TodayEndTime has passed. BeginDay does the day's work and
 * moves TodayEndTime last but for the login date and objectives, so a failing new day event is
 * tried again.
 */
#include "game/data/models/DateModel.h"

#include "engine/core/Clock.h"
#include "game/ads/value/Return168hWin3AdValueTracker.h"
#include "game/data/models/CommonModel.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/framework/Log.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/progression/ObjectiveComponent.h"

#include <algorithm>

MODEL(11, DateModel)

void DateModel::RefreshDate(const Action& newDayEvent)
{
    constexpr int FramesBetweenLooks = 360;
    const DateTime now = DateTime::Now();
    if (ActivityScheduleHelper::IsBeforeTheGame(now))
        return; // the player's day goes on when the clock is right again
    // Comes before the frame limit, so a rollback is corrected at once. The correction sets both
    // dates by now, so the next call passes.
    if (IsClockRolledBack(now))
        return CorrectClockRollback(now);
    const int frame = Clock::Get().FrameCount();
    if (frame - lastLook < FramesBetweenLooks)
        return;
    // After a look at frame 1000, the next one comes at frame 1360 or later.
    lastLook = frame;
    PlayerBehaviorModel::Instance().Refresh(); // its days may begin at noon: they go by universal time
    if (now < Data.TodayEndTime)
        return;
    try {
        BeginDay(now, newDayEvent);
    } catch (const std::exception& error) {
        Log::Error("RefreshDate fail :" + std::string(error.what()));
    }
}

// Only a day that was begun to the end counts as begun: what failed is done at the next look.
void DateModel::BeginDay(DateTime now, const Action& newDayEvent)
{
    if (CommonModel::Instance().Data.NewPlayer) {
        CommonModel::Instance().SetNewPlayer(false);
        Data.FirstLoginDate = now;
        Return168hWin3AdValueTracker::MarkEligibleAndEnsureT0(now);
    }
    // Has to come before LastLoginDate is overwritten, as the status is measured from it.
    Data.LoginStatus = CheckLoginStatus(now);
    CountLogin(now, newDayEvent);
    Data.TodayEndTime = GetTodayEndTime(now);
    Data.LastLoginDate = now;
    if (GameManager::HasObjective())
        GameManager::Objective().SetObjectiveProgress(ObjectiveType::Accumulated_Login,
                                                      Data.DaysElsewhere + DaysHere(now));
    SaveToLocal();
}

void DateModel::CountLogin(DateTime now, const Action& newDayEvent)
{
    if (Data.LoginStatus == LoginStatus::TODAY)
        return;
    if (newDayEvent)
        newDayEvent();
    const bool isNextDay = Data.LoginStatus == LoginStatus::NEW_DAY;
    // Counts the days after the first: three days in a row give 0, 1, 2. The objective below
    // starts at 1 instead.
    Data.ContinuousLoginDay = isNextDay ? Data.ContinuousLoginDay + 1 : 0;
    if (!GameManager::HasObjective())
        return;
    ObjectiveComponent& objectives = GameManager::Objective();
    if (isNextDay)
        objectives.ChangeObjectiveProgress(ObjectiveType::Continuous_Login, 1);
    else if (objectives.GetCompletedAllTimeIds(ObjectiveType::Continuous_Login).empty()) // else a prize waits
        objectives.SetObjectiveProgress(ObjectiveType::Continuous_Login, 1);
}

LoginStatus DateModel::CheckLoginStatus(DateTime now) const
{
    // Compares calendar dates, not hours: from 23:50 to 00:10 is one day. A negative difference
    // counts as today.
    const int days = (now.Date() - Data.LastLoginDate.Date()).Days();
    return days < 1 ? LoginStatus::TODAY : days == 1 ? LoginStatus::NEW_DAY : LoginStatus::LONG_AGO;
}

bool DateModel::IsClockRolledBack(DateTime now) const
{
    // The second test also catches a day's end that was set by a later date than the clock now
    // shows.
    return Data.LastLoginDate > now || Data.TodayEndTime > GetTodayEndTime(now);
}

void DateModel::CorrectClockRollback(DateTime now)
{
    Log::Warning("DateModel clock rollback. LastLogin={0}, TodayEnd={1}, now={2}", Data.LastLoginDate.ToText(),
                 Data.TodayEndTime.ToText(), now.ToText());
    // The present day counts as begun, so going back brings no new day event until it ends.
    Data.TodayEndTime = GetTodayEndTime(now);
    Data.LastLoginDate = now;
    Data.FirstLoginDate = std::min(Data.FirstLoginDate, now);
    Data.LastLoginDate_WelcomeBack = std::min(Data.LastLoginDate_WelcomeBack, now); // or no absence would count
    Data.LoginStatus = LoginStatus::TODAY;
    PlayerBehaviorModel::Instance().ClampRecordDateByDayOnClockRollback();
    if (GameManager::HasObjective())
        GameManager::Objective().TakeDayBack();
    SaveToLocal();
}

void DateModel::GoOnFrom(int days)
{
    // With 30 days given and 4 here, 26 are kept, and BeginDay adds them up to 30 again. Fewer
    // days than here give 0, so the player's own count stands.
    Set(Data.DaysElsewhere, std::max(0, days - DaysHere(Data.LastLoginDate))); // the clock may be wrong just now
}

void DateModel::SetLastLoginDate_WelcomeBack(DateTime date)
{
    // Moves only forward; CorrectClockRollback is what takes it back.
    if (date > Data.LastLoginDate_WelcomeBack)
        Store(Data.LastLoginDate_WelcomeBack, date);
}
