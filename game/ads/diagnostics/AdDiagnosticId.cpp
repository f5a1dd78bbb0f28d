/*
 * Makes random ids, each from a freshly seeded generator, so that threads share none.
 */
#include "game/ads/diagnostics/AdDiagnosticId.h"

#include "engine/core/HexDigits.h"

std::string AdDiagnosticId::NewId()
{
    Random chance = Random::FromEntropy();
    return HexDigits(32, chance);
}
