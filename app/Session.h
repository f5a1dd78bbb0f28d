#pragma once

#include "app/CommandLine.h"
#include "engine/core/PassingFolder.h"
#include "engine/core/Registration.h"
#include "engine/platform/Engine.h"
#include "game/Game.h"

#include <optional>
#include <string>

// One run of the game as the command line wants it, on one screen and in one language.
class Session {
public:
    // An empty language is the player's own.
    Session(const CommandLine& line, CommandLine::ScreenSize size, const std::string& language);

    void Start(); // the game, or the one form that is to be shown
    void Go();    // through the script or for the wanted time, or until the player quits

private:
    EngineOptions Options(CommandLine::ScreenSize size);
    void Prepare(const std::string& language);
    void MakeGame();
    void NoteAbsence(bool isAway);
    void BeginAnewWhenDue();

    const CommandLine& line;
    std::optional<PassingFolder> newPlayers;

public:
    Engine engine;

private:
    Registration chosenLanguage, development, withoutStory;
    std::optional<Game> game;
    std::optional<DateTime> left; // the app
    bool isBackAfterHours = false;
};
