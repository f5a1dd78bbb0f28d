/*
 * Asks the registered events what a loss would take back and keeps the first few distinct answers,
 * in registry order. GetText puts colour tags around the name for use in a sentence.
 */
#include "game/level/lost/LoseReward.h"

#include "engine/core/Log.h"
#include "game/framework/GameManager.h"
#include "game/framework/language/LocalizationComponent.h"

#include <algorithm>

std::string LoseReward::GetText() const
{
    return TextTerm.empty() ? "" : GameManager::Localization().GetString(TextTerm, {"<color=#008f00>", "</color>"});
}

std::vector<LoseReward> LoseReward::WhatIsLost(const std::vector<std::string>& told)
{
    std::vector<LoseReward> lost;
    for (const auto& event : All) {
        if (std::ranges::find(told, event.name) != told.end())
            continue;
        std::optional<LoseReward> warning;
        Guarded(event.name, [&] { warning = event.what(); });
        // An answer without a name, or with one already in the list, is dropped and takes up no
        // room, so a later event can still fill it.
        const bool isNews = warning && !warning->TextTerm.empty() && // two events may gather roses
                            std::ranges::find(lost, warning->TextTerm, &LoseReward::TextTerm) == lost.end();
        if (isNews && lost.size() < MaxShowCount)
            lost.push_back(*std::move(warning));
    }
    return lost;
}
