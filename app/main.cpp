#include "app/CommandLine.h"
#include "engine/core/PassingFolder.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "engine/render/PictureSheet.h"
#include "game/Game.h"
#include "game/ads/AdsComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/PlayerSettings.h"
#include "game/framework/language/Language.h"
#include "game/tools/cheats/Cheats.h"
#include "game/tools/debugger/DebuggerComponent.h"

#include <cstdio>
#include <optional>
#include <stdexcept>

namespace {

void Play(Engine& engine, const CommandLine& line, const std::string& language, PictureSheet& pictures)
{
    Registration chosenLanguage;
    if (!language.empty())
        chosenLanguage = PlayerSettings::Language.Answer([&language] { return ToText(LanguageOfCode(language)); });
    if (line.isOffline)
        engine.device.facts.reachability = Reachability::None;
    Registration development;
    if (line.IsForPlayer() && !line.engine.looseFolder.empty())
        development = DebuggerComponent::IsDevelopment.Answer([] { return true; });
    Game game;
    if (!line.IsForPlayer() && !line.hasRealAds)
        GameManager::Ads().KeepAtHand();
    Cheats::Do(line.cheats);
    if (line.show.empty())
        game.Start();
    else
        game.Show(line.show);
    if (!line.script.empty())
        (line.script.find_first_of(" ;") == std::string::npos ? Script::FromFile(line.script) : Script(line.script))
            .Play(engine);
    if (line.seconds > 0 || !line.screenshot.empty())
        Script("wait " + std::to_string(line.seconds)).Play(engine);
    else if (line.script.empty())
        engine.Run();
    if (!line.screenshot.empty())
        pictures.Add(engine.Screenshot());
}

void PlayOnce(const CommandLine& line, CommandLine::ScreenSize size, const std::string& language,
              PictureSheet& pictures)
{
    EngineOptions options = line.engine;
    options.window.width = size.width;
    options.window.height = size.height;
    std::optional<PassingFolder> newPlayers;
    if (line.isFresh)
        options.dataFolder = newPlayers.emplace().path;
    Engine engine(options);
    if (line.IsForPlayer() && engine.preferences.AreOutOfReach()) // playing would be for nothing
        throw std::runtime_error("Your progress is out of reach. Is the game running already?");
    Play(engine, line, language, pictures);
}

} // namespace

int main(int count, char** words)
{
    try {
        const CommandLine line = CommandLine::Parse(count, words);
        if (line.wantsHelp) {
            std::fputs(CommandLine::Help(), stdout);
            return 0;
        }
        if (line.cheats == "?") {
            std::fputs(Cheats::Names().c_str(), stdout);
            return 0;
        }
        PictureSheet pictures;
        for (CommandLine::ScreenSize size : line.sizes) {
            pictures.BeginRow();
            for (const std::string& language : line.languages)
                PlayOnce(line, size, language, pictures);
        }
        if (!line.screenshot.empty())
            pictures.Save(line.screenshot);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
