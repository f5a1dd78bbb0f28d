/*
 * Reads the command line and picks one task: help, the list of cheats, measuring, sheets or
 * playing, the earlier winning when several are asked for. Errors thrown on the way end up here as
 * one line on stderr and exit status 1, which a failed measurement or sheet gives too.
 */
#include "app/CommandLine.h"
#include "app/Session.h"
#include "app/measure/Measurements.h"
#include "app/sheets/Sheets.h"
#include "engine/render/PictureSheet.h"
#include "game/framework/Cheats.h"

#include <cstdio>
#include <exception>

namespace {

// Each session ends before the next begins. Two sizes and three languages make two rows of three
// pictures, saved as one file.
void Play(const CommandLine& line)
{
    PictureSheet pictures;
    for (CommandLine::ScreenSize size : line.sizes) {
        pictures.BeginRow();
        for (const std::string& language : line.languages) {
            Session session(line, size, language);
            session.Start();
            session.Go();
            if (!line.screenshot.empty())
                pictures.Add(session.engine.Screenshot());
        }
    }
    if (!line.screenshot.empty())
        pictures.Save(line.screenshot);
}

} // namespace

int main(int count, char** words)
{
    try {
        const CommandLine line = CommandLine::Parse(count, words);
        if (line.wantsHelp)
            std::fputs(CommandLine::Help(), stdout);
        else if (line.cheats == "?")
            std::fputs(Cheats::Names().c_str(), stdout);
        else if (line.isMeasured)
            return Measurements(line).Take() ? 0 : 1;
        else if (!line.sheets.empty())
            return Sheets(line).Draw() ? 0 : 1;
        else
            Play(line);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
