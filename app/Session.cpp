/*
 * Builds one engine and one game from the command line and drives them to their end. The order is
 * fixed: Options works before the engine exists, Prepare changes the finished engine, and MakeGame
 * comes last so that the game finds all this in place. Start must come before Go. An absence of
 * hours is noted when the app is paused and resumed, and acted on when a frame begins, where the
 * game is replaced while the engine stays.
 */
#include "app/Session.h"

#include "engine/core/Random.h"
#include "engine/platform/Script.h"
#include "game/ads/AdsComponent.h"
#include "game/data/OpeningStory.h"
#include "game/flow/ProcedureMap.h"
#include "game/framework/Cheats.h"
#include "game/framework/GameManager.h"
#include "game/framework/PlayerSettings.h"
#include "game/framework/language/Language.h"
#include "game/framework/saves/ClockKeeper.h"
#include "game/rewards/RewardManager.h"
#include "game/tools/debugger/DebuggerComponent.h"
#include "game/ui/GameUIComponent.h"
#include "services/ForeignScreen.h"
#include "services/content/ContentDelivery.h"

#include <algorithm>
#include <ctime>
#include <stdexcept>
#include <utility>

namespace {

// A language whose package has no name counts as not spoken. The error then lists the cultures of
// all that have one, so that the person can choose.
Language SpokenLanguage(const std::string& code)
{
    const Language language = LanguageOfCode(code);
    if (!PackageOf(language).name.empty())
        return language;
    std::string spoken;
    for (const Language each : AllOf<Language>())
        if (!PackageOf(each).name.empty())
            spoken += " " + CultureOf(each);
    throw std::runtime_error("The game does not speak " + code + ". It speaks" + spoken);
}

// With no prize, ad or question over it either, and no purchase that has just come and is about to be shown.
bool IsMapAtRest()
{
    const RewardManager& prizes = RewardManager::Instance();
    const std::vector<UIForm*> over = GameManager::UI().GetUIGroup(UIFormType::GeneralUI)->GetAllUIForms();
    // Forms that are still in the group but not active don't count as lying over the map.
    return ProcedureMap::HasArrived() && ProcedureMap::IsUncovered() && !ForeignScreen::IsShown() &&
           prizes.GettingRewardCount() + prizes.NeedGetRewardCount() == 0 &&
           std::ranges::none_of(over, [](const UIForm* form) { return form->IsActiveInTree(); });
}

} // namespace

// Options runs while engine is being made and uses line and newPlayers, so both must stay declared
// before engine in the class. The line is kept by reference and has to outlive the session.
Session::Session(const CommandLine& line, CommandLine::ScreenSize size, const std::string& language)
    : line(line), engine(Options(size))
{
    if (line.IsForPlayer() && engine.preferences.AreOutOfReach()) // playing would be for nothing
        throw std::runtime_error(
            "Your progress is out of reach. Is the game running already, or the disk full or read-only?");
    Prepare(language);
    MakeGame();
    if (!line.IsForPlayer() && !line.hasStory)
        withoutStory = OpeningStory::IsOn.Answer([] { return false; });
}

// Also called by BeginAnewWhenDue, so whatever each new game needs belongs here and not in the
// constructor.
void Session::MakeGame()
{
    game.emplace();
    ContentDelivery::Get().isPatient =
        line.seed.has_value() || !line.sheets.empty(); // no picture lacks a part of the game
    if (!line.IsForPlayer() && !line.hasRealAds)
        GameManager::Ads().KeepAtHand();
}

EngineOptions Session::Options(CommandLine::ScreenSize size)
{
    // Before the engine is made, so that chance is already settled for whatever its making draws.
    if (line.seed)
        Random::Repeat(*line.seed);
    // A copy, since the same line serves further sessions with other sizes.
    EngineOptions options = line.engine;
    options.window.width = size.width;
    options.window.height = size.height;
    options.isSeen = line.isMeasured;
    if (line.show.empty())
        options.firstPictures = Game::FirstPictures();
    // Comes after the copy and so wins over a folder given with --data.
    if (line.isFresh)
        options.dataFolder = newPlayers.emplace().path;
    return options;
}

void Session::Prepare(const std::string& language)
{
    if (engine.options.isByHand)
        ClockKeeper::Forget();
    // The code is looked up here and not when the setting is asked, so an unknown one throws
    // before a game is made.
    if (!language.empty())
        chosenLanguage =
            PlayerSettings::Language.Answer([spoken = ToText(SpokenLanguage(language))] { return spoken; });
    if (line.isOffline)
        engine.device.facts.reachability = Reachability::None;
    // --memory 2000 gives 2000 MB of memory and 500 MB for graphics.
    if (line.memory) {
        engine.device.facts.memoryMegabytes = *line.memory;
        engine.device.facts.graphicsMemoryMegabytes = *line.memory / 4;
    }
    if (line.IsForPlayer() && !line.engine.looseFolder.empty())
        development = DebuggerComponent::IsDevelopment.Answer([] { return true; });
}

void Session::Start()
{
    Cheats::Do(line.cheats);
    // Returns before the two handlers are added: a form shown alone is never begun anew.
    if (!line.show.empty())
        return game->Show(line.show);
    game->Start();
    engine.device.Paused.Add({this, &Session::NoteAbsence});
    engine.FrameBegins.Add({this, &Session::BeginAnewWhenDue});
}

// Phones keep the game alive for days, but much happens at a start only. So who comes back to the map after hours finds
// the game begun anew, as when the phone has closed it meanwhile. Whatever else was open stays as it was left.
void Session::NoteAbsence(bool isAway)
{
    constexpr double Long = 4; // hours
    const DateTime now = engine.clock.UtcNow();
    // Must be worked out before left is overwritten below. Who leaves at 10:00 and returns at
    // 13:59 goes on as before; from 14:00 on the flag is set.
    isBackAfterHours = !isAway && left && now >= left->AddHours(Long);
    left = isAway ? std::optional(now) : std::nullopt;
}

void Session::BeginAnewWhenDue()
{
    // The flag is cleared even when the map is not at rest. So the first frame after the return
    // decides, and the game isn't replaced later in the middle of play.
    if (!std::exchange(isBackAfterHours, false) || !IsMapAtRest())
        return;
    // The old game is gone before the time zone changes and a new one is made. Both handlers
    // belong to the engine and stay, and the cheats are not done again.
    game.reset();
    tzset(); // the player may have travelled
    MakeGame();
    game->Start();
}

void Session::Go()
{
    // A space or semicolon marks steps: "wait 4" is played directly, while "tour.txt" is read as a
    // file.
    if (!line.script.empty())
        (line.script.find_first_of(" ;") == std::string::npos ? Script::FromFile(line.script) : Script(line.script))
            .Play(engine);
    // Follows the script, if there is one, so --seconds adds to its time. A script with neither
    // seconds nor picture ends the run with its last step.
    if (line.seconds > 0 || !line.screenshot.empty())
        Script("wait " + std::to_string(line.seconds)).Play(engine);
    else if (line.script.empty())
        engine.Run();
}
