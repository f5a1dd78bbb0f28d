#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Question.h"
#include "game/data/tables/DTNotificationData.h"
#include "game/framework/GameFrameworkComponent.h"

#include <optional>
#include <string>

// GameManager::Notification(): reminds the player of the game while it is away, for a week ahead. Nothing is said to
// those who do not want it, nor on weak phones.
class NotificationComponent : public GameFrameworkComponent {
public:
    void Init();     // as the game begins, or once the player wants them again
    void Shutdown(); // the player wants no more of them
    static bool CheckForbiddenDevice();
    void SendNotification(NotificationKey type, DateTime deliveryTime); // of an event, recognised when it is tapped
    void DEBUG_SendTestNotification();

    // Said by later features.
    static inline Question<void()> ScheduleEvents{[] {}};
    static inline Question<std::optional<DateTime>()> EndOfLeague{[] { return std::nullopt; }}; // none: no part in it

protected:
    void WhenCreated() override;

private:
    static bool IsBusyElsewhere();
    void OnApplicationFocus(bool hasFocus);
    void SendNotifications();
    void SendReminder(NotificationKey key, DateTime deliveryTime);
    NotificationKey Resolve(NotificationKey kind, DateTime deliveryTime);
    void Schedule(NotificationKey key, DateTime deliveryTime, const std::string& data);
    void CheckEnterGameByNotification();

    bool isStarted = false;
    int lastRandomNotification = 0;

    FIELDS(NotificationComponent, GameFrameworkComponent)
};
