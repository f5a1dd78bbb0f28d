#include "game/resources/DecorationAreas.h"

#include "game/framework/device/SystemInfoManager.h"

std::string IDecorationAreas::NameOf(int areaId)
{
    if (Exists())
        return Get().GetAreaNameById(areaId);
    return "DecorationArea_" + std::to_string(areaId) + (SystemInfoManager::IsUseLowAsset() ? "_Low" : "");
}
