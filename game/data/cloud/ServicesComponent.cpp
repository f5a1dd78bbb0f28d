#include "engine/core/Clock.h"
#include "game/data/account/LocalProfilePanel.h"
#include "game/framework/GameFrameworkComponent.h"
#include "services/Replies.h"
#include "services/accounts/LocalAccounts.h"
#include "services/ads/AdServer.h"
#include "services/documents/DocumentStore.h"
#include "services/notifications/LocalNotifications.h"

// Gives the services of the outside world their turn in each frame, so that their answers arrive, and screens where
// they need one.
class ServicesComponent : public GameFrameworkComponent {
protected:
    void WhenCreated() override;
    void EachFrame() override;

private:
    FIELDS(ServicesComponent, GameFrameworkComponent)
};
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
