#pragma once

#include "game/data/models/BaseModel.h"

struct NotificationModelData {
    bool IsNotificationForbidden = false;

    FIELDS(NotificationModelData, void, IsNotificationForbidden)
};

// Whether the player wants to hear from the game while it is closed.
class NotificationModel : public BaseModel<NotificationModel, NotificationModelData> {
public:
    void SetNotificationMuted(bool is) { Set(Data.IsNotificationForbidden, is); }

private:
    FIELDS(NotificationModel, void)
};
