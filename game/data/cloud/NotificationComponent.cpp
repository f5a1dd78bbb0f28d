/*
 * Schedules local reminders when the game loses focus and cancels them when it comes back, so that
 * they are due only while the player is away. On the way out, the table's rows for the coming days
 * pass through Resolve, which turns a placeholder key into a fitting one or drops it, and Schedule
 * hands the result to the device; events then add their own. Nothing happens before Init has set
 * isStarted. On return, the data of a tapped notification is matched for analytics.
 */
#include "game/data/cloud/NotificationComponent.h"

#include "engine/device/Device.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/Dice.h"
#include "game/framework/Log.h"
#include "game/framework/device/SystemInfoManager.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "services/notifications/LocalNotifications.h"

#include <set>

COMPONENT(NotificationComponent)

namespace {

// Counts today, so the loop meets each day of the week once.
constexpr int DaysAhead = 7;

std::string TermOr(const std::string& term, const char* fallback)
{
    // A key without a title of its own gets the fallback; the body has no such fallback.
    const LocalizationComponent& localization = GameManager::Localization();
    return localization.GetString(localization.HasRawString(term) ? term : fallback);
}

bool IsSpinFree(DateTime then) // again each day, by universal time
{
    // Without a free spin now, the next comes with the new UTC day: at 22:00 UTC on the 3rd, a
    // reminder for 01:00 UTC on the 4th counts as free, one for 23:00 on the 3rd does not.
    return PlayerBehaviorModel::Instance().Data.TurntableData.IsFirstFreeByDaliy ||
           then.ToUtc().Date() > DateTime::UtcNow().Date();
}

} // namespace

void NotificationComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    Device::Get().FocusChanged.Add({this, &NotificationComponent::OnApplicationFocus});
}

void NotificationComponent::Init()
{
    // A refusal leaves isStarted false, so a later Init can still succeed.
    if (isStarted || GameManager::PlayerData().NotificationForbidden() || CheckForbiddenDevice())
        return;
    isStarted = true;
    LocalNotifications::Get().Start(); // tells what came while the game was closed
    LocalNotifications::Get().CancelAll();
}

bool NotificationComponent::CheckForbiddenDevice()
{
    if (SystemInfoManager::IsLowPerformanceMachine())
        return true;
    // Matches any part of the model's name, with case: "motorola" rules out every model that
    // contains it.
    for (const char* model : {"CPH2269", "Redmi dandelion", "Redmi 10A", "motorola", "Nokia EAG"})
        if (Device::Get().facts.model.find(model) != std::string::npos)
            return true;
    return false;
}

void NotificationComponent::Shutdown()
{
    // isStarted stays true, so focus changes still arrive; OnApplicationFocus therefore asks
    // NotificationForbidden again before it schedules.
    if (isStarted)
        LocalNotifications::Get().CancelAll();
}

// Then the player has not gone: a purchase or an ad has the screen.
bool NotificationComponent::IsBusyElsewhere()
{
    return !GameManager::CurState->empty() || (GameManager::HasPurchase() && GameManager::Purchase().IsPurchasing());
}

void NotificationComponent::OnApplicationFocus(bool hasFocus)
{
    // The handler is registered on creation, so focus can change before Init or on a device that
    // was refused.
    if (!isStarted)
        return;
    Guarded("OnApplicationFocus Notification", [&] {
        if (hasFocus) {
            CheckEnterGameByNotification();
            LocalNotifications::Get().CancelAll();
        } else if (!IsBusyElsewhere()) {
            // Clears first, so that leaving twice does not schedule the same reminders twice.
            LocalNotifications::Get().CancelAll();
            if (!GameManager::PlayerData().NotificationForbidden())
                SendNotifications();
        }
    });
}

void NotificationComponent::SendNotifications()
{
    const DateTime now = DateTime::Now();
    std::set<DateTime> taken; // the first one at a time wins
    Guarded("SendNotifications", [&] {
        for (int day = 0; day < DaysAhead; ++day) {
            const DateTime date = now.Date().AddDays(day);
            for (const NotificationData& row : DTNotificationData::Get().GetNotificationData(date.DayOfWeek())) {
                const DateTime time = date.AddHours(row.Hours).AddMinutes(row.Minutes);
                // Today's rows that are already past are skipped: at 20:00, a row for 12:00 first
                // counts on its next weekday. A row takes its time even if Resolve then drops it,
                // so a second row for that minute does not step in.
                if (time > now && taken.insert(time).second)
                    SendReminder(row.Key, time);
            }
        }
    });
    ScheduleEvents();
}

NotificationKey NotificationComponent::Resolve(NotificationKey kind, DateTime deliveryTime)
{
    using namespace Constant::GameConfig;
    const int level = GameManager::PlayerData().NowLevel();
    switch (kind) {
    case NotificationKey::Plinket_Normal: {
        constexpr int First = static_cast<int>(NotificationKey::Normal_RandomTerm_1), Count = 11, Tries = 6;
        int drawn = 0;
        // Draws again while the result equals the last one, six times at most, so a repeat is
        // unlikely but possible. The eleven random keys must stay in a row in the enum, since they
        // are reached by number.
        for (int i = 0; i < Tries && (i == 0 || drawn == lastRandomNotification); ++i)
            drawn = Dice().Range(First, First + Count);
        return static_cast<NotificationKey>(lastRandomNotification = drawn);
    }
    case NotificationKey::Plinket_TurnTable:
        // Where the turntable is unlocked but no spin will be free, the reminder becomes a random
        // normal one instead of being lost.
        return level < UnlockNormalTurntableLevel ? NotificationKey::None
               : IsSpinFree(deliveryTime)         ? NotificationKey::TurnTable_RandomTerm_1
                                                  : Resolve(NotificationKey::Plinket_Normal, deliveryTime);
    case NotificationKey::Plinket_PersonRank_StartOrOngoing:
    case NotificationKey::Plinket_PersonRank_Finished: {
        if (level < UnlockPersonRankGameLevel)
            return NotificationKey::None;
        const std::optional<DateTime> end = EndOfLeague(); // it may be over by then, or its prize taken already
        if (end && deliveryTime < *end)
            return NotificationKey::PersonRank_OnGoing;
        // With a league ending Wednesday noon, Tuesday's reminder says it is going on; on Thursday
        // the Finished kind stays as it is and the other invites to a new start. Without an end
        // both invite.
        return end && kind == NotificationKey::Plinket_PersonRank_Finished ? kind : NotificationKey::PersonRank_Start;
    }
    default:
        return kind;
    }
}

void NotificationComponent::SendReminder(NotificationKey key, DateTime deliveryTime)
{
    if (const NotificationKey resolved = Resolve(key, deliveryTime); resolved != NotificationKey::None)
        Schedule(resolved, deliveryTime, "");
}

void NotificationComponent::SendNotification(NotificationKey type, DateTime deliveryTime)
{
    // Skips Resolve, so the type must be one with texts of its own. Its name travels as data,
    // while table reminders carry an empty string.
    if (isStarted && deliveryTime > DateTime::Now())
        Schedule(type, deliveryTime, ToText(type));
}

void NotificationComponent::Schedule(NotificationKey key, DateTime deliveryTime, const std::string& data)
{
    const std::string term = "Notification." + ToText(key);
    LocalNotification notification;
    notification.title = TermOr(term + "_Title", "Notification.GeneralTitle");
    notification.body = GameManager::Localization().GetString(term + "_Body");
    // Times are reckoned in local time up to here; the device gets UTC.
    notification.due = deliveryTime.ToUtc();
    notification.smallIcon = "normal_small";
    notification.largeIcon = "normal_big";
    notification.data = data;
    if (!data.empty())
        Log::Info("{0}::{1}::{2}", data, term + "_Title", notification.body);
    LocalNotifications::Get().Schedule(notification);
}

void NotificationComponent::DEBUG_SendTestNotification()
{
    if (isStarted)
        SendReminder(NotificationKey::Plinket_Normal, DateTime::Now().AddMinutes(1));
}

void NotificationComponent::CheckEnterGameByNotification()
{
    GameManager::Task().AddDelayTriggerTask(1, [] {
        const std::string data = LocalNotifications::Get().TakeOpenedWith();
        // Compares with the type's name that SendNotification stored; other data is taken but not
        // recorded.
        for (const char* number : {"1", "2", "3"})
            if (data == std::string("Merge_") + number)
                Analytics::Record(std::string("Enter_Game_By_Merge_Notification") + number);
    });
}
