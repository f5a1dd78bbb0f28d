#include "game/data/cloud/ServicesComponent.h"

#include "engine/core/Clock.h"
#include "services/Replies.h"
#include "services/notifications/LocalNotifications.h"

COMPONENT(ServicesComponent)

void ServicesComponent::EachFrame()
{
    constexpr int FramesBetweenNotifications = 30;
    Replies::Get().Update();
    if (Clock::Get().FrameCount() % FramesBetweenNotifications == 0)
        LocalNotifications::Get().Update();
}
