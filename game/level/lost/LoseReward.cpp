#include "game/level/lost/LoseReward.h"

#include "engine/core/Log.h"
#include "game/framework/GameManager.h"
#include "game/framework/language/LocalizationComponent.h"

std::string LoseReward::GetText() const
{
    return TextTerm.empty() ? "" : GameManager::Localization().GetString(TextTerm, {"<color=#008f00>", "</color>"});
}

std::vector<LoseReward> LoseReward::WhatIsLost()
{
    std::vector<LoseReward> lost;
    for (const auto& event : All) {
        std::optional<LoseReward> warning;
        Guarded(event.name, [&] { warning = event.what(); });
        if (warning && !warning->TextTerm.empty() && lost.size() < MaxShowCount)
            lost.push_back(*std::move(warning));
    }
    return lost;
}
