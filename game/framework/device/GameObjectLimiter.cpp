#include "game/framework/device/GameObjectLimiter.h"

#include "game/framework/device/SystemInfoManager.h"

COMPONENT(GameObjectLimiter)

void GameObjectLimiter::WhenStarted()
{
    if (SystemInfoManager::DeviceType() <= DeviceType::Low)
        SetActive(false);
}
