#include "game/ads/diagnostics/AdDiagnosticId.h"

#include "engine/core/HexDigits.h"

std::string AdDiagnosticId::NewId()
{
    thread_local Random chance = Random::FromEntropy();
    return HexDigits(32, chance);
}
