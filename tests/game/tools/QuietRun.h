#pragma once

#include "game/flow/LegacyRegistrar.h"
#include "tests/GameUnderTest.h"
#include "tests/game/tools/LightContent.h"

// The whole game from a start on some saves to its end, as often as a test likes: nobody looks or listens, and no
// popups come.
inline void QuietRun(const std::string& saves, DateTime date, const std::function<void(Engine&)>& play)
{
    static const LightContent content;
    EngineOptions options = GameUnderTest::OptionsFor(saves);
    options.looseFolder = content.folder.path;
    options.startTime = date;
    Engine engine(options);
    Game game;
    GameManager::Ads().KeepAtHand();
    LegacyRegistrar::SparesPopups = true;
    game.Start();
    play(engine);
}
