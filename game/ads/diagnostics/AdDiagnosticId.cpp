#include "game/ads/diagnostics/AdDiagnosticId.h"

#include "engine/core/Random.h"

std::string AdDiagnosticId::NewId()
{
    constexpr int Digits = 32;
    Random chance = Random::FromEntropy();
    std::string id;
    for (int i = 0; i < Digits; ++i)
        id += "0123456789abcdef"[chance.Range(0, 16)];
    return id;
}
