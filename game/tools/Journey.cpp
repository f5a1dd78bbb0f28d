#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Cheats.h"
#include "game/framework/Log.h"
#include "game/level/tiles/TileItemView.h"
#include "game/tools/Album.h"
#include "game/tools/Finger.h"
#include "game/tools/WayOn.h"
#include "game/ui/GameUIComponent.h"

#include <sstream>

// Plays on and on, as somebody who sees through all tiles and presses whatever leads on, whatever pops up:
//
//     journey 100               wins so many levels, from wherever the game stands
//     journey 100 album/        keeps a picture of each screen on the way, and proofreads it
//     won 2                     the same at once, by the cheat, and each time back to the map, to see what follows
namespace {

class Journey {
public:
    Journey(Engine& engine, const std::string& folder) : engine(engine), album(engine, folder) {}

    void Win(int levels)
    {
        const int goal = Level() + levels;
        while (Level() < goal) {
            const int level = Level();
            album.Look();
            const bool isSomethingDone = TapTile() || Finger::Press("Level_Btn") || !WayOn::Take(idle).empty();
            Wait(isSomethingDone ? BetweenTaps : Patience);
            idle = isSomethingDone ? 0 : idle + 1;
            if (++steps > MostSteps || idle > MostIdle)
                throw std::runtime_error("stuck in level " + std::to_string(level) + " under " + obstacle + ": " +
                                         Album::OpenForms() + GameManager::Process().CurrentProcessName());
            if (Level() == level)
                continue;
            Log::Info("[Journey] won level {0} in {1} steps", level, steps);
            steps = idle = 0;
        }
    }

private:
    static constexpr float BetweenTaps = 0.1f, Patience = 0.25f; // seconds
    static constexpr int MostSteps = 3000;                       // without a win
    static constexpr int MostIdle = 400;                         // and without anything to do: packs of cards take time

    static int Level() { return GameManager::PlayerData().NowLevel(); }
    void Wait(float seconds) { Script("wait " + std::to_string(seconds)).Play(engine); }

    bool TapTile()
    {
        if (!Finger::IsLevelWaiting())
            return false;
        const TileItem* tile = Finger::ChooseTile(random);
        if (!tile || !Finger::Reaches(*tile->View)) {
            const SceneObject* under = tile ? engine.pointer.Under(Finger::MiddleOf(*tile->View)) : nullptr;
            obstacle = under ? under->Path() : "nothing";
            return false;
        }
        Finger::Tap(*tile->View);
        return true;
    }

    Engine& engine;
    Random random{1};
    Album album;
    int steps = 0;
    int idle = 0;
    std::string obstacle; // over the tile that was to be tapped
};

const Registration journey = Script::OwnSteps.Add(0, "journey", [](Engine& engine, const std::string& words) {
    std::string levels, album;
    std::istringstream(words) >> levels >> album;
    Journey(engine, album).Win(std::stoi(levels));
});
const Registration won = Script::OwnSteps.Add(0, "won", [](Engine& engine, const std::string& levels) {
    constexpr int MostIdle = 160, MostSteps = 600;
    const auto level = [] { return GameManager::PlayerData().NowLevel(); };
    const int goal = level() + (levels.empty() ? 1 : std::stoi(levels));
    Random random(1);
    int idle = 0, steps = 0;
    while (level() < goal || !GameManager::UI().IsShown("MapTopPanelManager")) {
        const int before = level();
        bool isSomethingDone = true;
        const TileItem* tile = Finger::ChooseTile(random);
        if (tile && Finger::Reaches(*tile->View)) // else nobody could win
            Cheats::Do("Win");
        else if (level() >= goal || !Finger::Press("Level_Btn"))
            isSomethingDone = !WayOn::Take(idle).empty();
        idle = isSomethingDone ? 0 : idle + 1;
        steps = level() > before ? 0 : steps + 1;
        if (idle > MostIdle || steps > MostSteps) // nothing to press, or round and round
            throw std::runtime_error("the map does not come: " + Album::OpenForms());
        Script("wait 0.25").Play(engine);
    }
});

} // namespace
