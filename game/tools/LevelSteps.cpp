#include "engine/platform/Script.h"
#include "game/data/PlayerDataComponent.h"
#include "game/level/model/boosters/PropPrices.h"
#include "game/level/model/rules/search/Player.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/tiles/TileItemView.h"
#include "game/tools/Finger.h"

// Steps for scripts that play levels, as somebody who sees through all tiles:
//
//     tiles 9       taps so many tiles, or all that are left
//     mistakes 9    taps so many that help nothing, or as many as the rack takes
//     special 2     taps one that something lies on: 1 ice, 2 glue, 3 gold, 5 a lid
//     level 26      is the one to play next
//     boosters 5    gives the player so many more of each
namespace {

constexpr float BetweenTaps = 0.15f;

PlinketPanel& Panel()
{
    PlinketPanel* panel = PlinketPanel::Current();
    if (!panel || !panel->IsPlaying())
        throw std::runtime_error("no level is being played");
    return *panel;
}

TileItem* WorstTile(LevelRun& run)
{
    TileItem* worst = nullptr;
    for (TileItem& tile : run.Board())
        if (run.CanTake(tile) &&
            (!worst || run.Rack().CountOf(tile.Data.TileID) < run.Rack().CountOf(worst->Data.TileID)))
            worst = &tile;
    return worst;
}

template <class Choose> void TapTiles(Engine& engine, const std::string& count, Choose choose)
{
    PlinketPanel& panel = Panel();
    for (int left = count.empty() ? 1000 : std::stoi(count); left > 0; --left) {
        TileItem* tile = panel.Run().CheckIsWin() || panel.Run().CheckIsLose() ? nullptr : choose(panel.Run());
        if (!tile)
            return;
        Finger::Reaches(*tile->View) ? Finger::Tap(*tile->View) : panel.Tap(*tile);
        Script("wait " + std::to_string(BetweenTaps)).Play(engine);
    }
}

const Registration tiles = Script::OwnSteps.Add(0, "tiles", [](Engine& engine, const std::string& count) {
    Random random(1);
    Player player(Panel().Run(), {.knowsAll = true}, random);
    TapTiles(engine, count, [&](LevelRun&) { return player.ChooseTap(); });
});
const Registration mistakes = Script::OwnSteps.Add(
    0, "mistakes", [](Engine& engine, const std::string& count) { TapTiles(engine, count, WorstTile); });
const Registration special = Script::OwnSteps.Add(0, "special", [](Engine&, const std::string& attachId) {
    LevelRun& run = Panel().Run();
    for (TileItem& tile : run.Board())
        if (tile.Data.AttachID == std::stoi(attachId) && !tile.IsBeCover())
            return Panel().Tap(tile);
    throw std::runtime_error("no such tile lies open");
});
const Registration boosters = Script::OwnSteps.Add(0, "boosters", [](Engine&, const std::string& count) {
    for (TotalItemType booster : PlinketUtil::Boosters)
        GameManager::PlayerData().AddItemNum(booster, std::stoi(count));
});
const Registration level = Script::OwnSteps.Add(
    0, "level", [](Engine&, const std::string& number) { GameManager::PlayerData().SetNowLevel(std::stoi(number)); });

} // namespace
