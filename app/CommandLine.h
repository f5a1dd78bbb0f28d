#pragma once

#include "engine/platform/Engine.h"

#include <optional>
#include <string>
#include <vector>

// What the game can be told when it is started.
struct CommandLine {
    struct ScreenSize {
        int width, height;
    };

    EngineOptions engine;
    std::string show;                   // a form or layout to open in place of the game
    std::string script;                 // steps, or a file of them
    std::string cheats;                 // done before the game starts
    std::string screenshot;             // taken at the end
    std::string sheets;                 // a folder for pictures of all states, or of
    std::string only;                   // those with this word in their names
    std::vector<std::string> languages; // the player's own when empty
    std::vector<ScreenSize> sizes;
    float seconds = 0;            // 0: until it is quit
    std::optional<uint64_t> seed; // of all that chance decides
    std::optional<int> memory;    // in megabytes, of a phone to be played on
    bool isFresh = false;         // a new player, of whom nothing is kept
    bool isOffline = false;
    bool hasRealAds = false; // with their waits and the question for consent
    bool hasStory = false;   // for new players
    bool isMeasured = false; // how fast and how large the game is
    bool wantsHelp = false;

    bool IsForPlayer() const; // somebody plays, and does not only try or show something

    // Throws with a sentence for the person who typed it.
    static CommandLine Parse(int count, const char* const* words);
    static const char* Help();

private:
    void FillUp(); // with what is usual, where nothing was said
};
