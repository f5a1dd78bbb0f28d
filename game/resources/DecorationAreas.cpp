#include "game/resources/DecorationAreas.h"

#include "game/framework/device/SystemInfoManager.h"

std::string DecorationAreas::UsualName(int areaId)
{
    return "DecorationArea_" + std::to_string(areaId) + (SystemInfoManager::IsUseLowAsset() ? "_Low" : "");
}
