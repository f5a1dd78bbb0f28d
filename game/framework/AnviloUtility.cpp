#include "game/framework/AnviloUtility.h"

#include "game/framework/Log.h"

void AnviloUtility::Report(const std::exception& error)
{
    Log::Error(std::string(error.what()));
}
