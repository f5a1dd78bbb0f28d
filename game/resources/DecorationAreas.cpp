#include "game/resources/DecorationAreas.h"

std::string DecorationAreas::UsualName(int areaId)
{
    return "DecorationArea_" + std::to_string(areaId);
}
