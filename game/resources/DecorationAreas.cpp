/*
 * Builds an area's package name, such as DecorationArea_3 for 3.
 */
#include "game/resources/DecorationAreas.h"

std::string DecorationAreas::NameOf(int areaId)
{
    return "DecorationArea_" + std::to_string(areaId);
}
