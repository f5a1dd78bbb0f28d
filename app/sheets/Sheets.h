#pragma once

#include "app/CommandLine.h"
#include "app/sheets/Crew.h"
#include "game/tools/SheetState.h"
#include "engine/core/Fields.h"
#include "engine/core/PassingFolder.h"

#include <map>
#include <set>
#include <string>
#include <vector>

// Draws the game's states on sheets, one a state: a row for each screen, a column for each language. Every picture is a
// game of its own, so no state spoils the next. What is wrong in them is printed, and which forms no state shows.
class Sheets {
public:
    explicit Sheets(const CommandLine& line);
    bool Draw(); // false when a state could not be reached

private:
    // What a picture tells besides.
    struct Findings {
        std::set<std::string> forms; // on the screen
        std::vector<std::string> faults;
        bool isReached = true; // the state that was to be shown
        FIELDS(Findings, void, forms, faults, isReached)
    };
    struct Fault {
        std::string words;
        std::set<std::string> places; // the pictures that have it
    };
    struct Sheet {
        SheetState state;
        std::string folder; // of its pictures, until they are joined
        size_t picturesLeft = 0;
        std::map<std::string, Fault> faults; // by what is at fault
    };

    void DrawPicture(const Sheet& sheet, CommandLine::ScreenSize size, const std::string& language) const;
    void TakePicture(Sheet& sheet, const std::string& place, bool isWell);
    void Join(const Sheet& sheet) const;
    void Tell(const Sheet& sheet) const;
    void TellMissingForms() const;
    std::string FileOf(const SheetState& state) const;

    const CommandLine line;
    const PassingFolder pictures;
    std::vector<Sheet> sheets;
    std::set<std::string> seenForms;
    bool isComplete = true;
    Crew crew;
};
