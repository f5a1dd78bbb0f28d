#include "game/data/cloud/ServicesComponent.h"

#include "engine/core/Clock.h"
#include "game/data/account/LocalProfilePanel.h"
#include "services/Replies.h"
#include "services/accounts/LocalAccounts.h"
#include "services/ads/AdServer.h"
#include "services/documents/DocumentStore.h"
#include "services/notifications/LocalNotifications.h"

COMPONENT(ServicesComponent)

void ServicesComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    if (auto* accounts = dynamic_cast<LocalAccounts*>(&Accounts::Get()))
        accounts->ShowChoice = LocalProfilePanel::Open;
}

void ServicesComponent::EachFrame()
{
    constexpr int FramesBetweenNotifications = 30;
    Replies::Get().Update();
    AdServer::Get().Update();
    DocumentStore::Get().Update();
    if (Clock::Get().FrameCount() % FramesBetweenNotifications == 0)
        LocalNotifications::Get().Update();
}
