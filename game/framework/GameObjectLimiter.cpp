/*
 * Switches itself off at the start if the device type is Low or below.
 */
#include "game/framework/GameObjectLimiter.h"

#include "game/framework/SystemInfoManager.h"

COMPONENT(GameObjectLimiter)

void GameObjectLimiter::WhenStarted()
{
    if (SystemInfoManager::DeviceType() <= DeviceType::Low)
        SetActive(false);
}
