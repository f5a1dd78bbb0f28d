/*
 * Switches itself off when it starts on a device rated Low or below; the rating is not looked at
 * anywhere else.
 */
#include "engine/scene/Component.h"
#include "game/framework/device/SystemInfoManager.h"

// Something pretty that weak devices do without.
class GameObjectLimiter : public Component {
protected:
    void WhenStarted() override;
    FIELDS(GameObjectLimiter, Component)
};
COMPONENT(GameObjectLimiter)

void GameObjectLimiter::WhenStarted()
{
    if (SystemInfoManager::DeviceType() <= DeviceType::Low)
        SetActive(false);
}
