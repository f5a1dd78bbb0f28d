#include "engine/core/DateTime.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "game/framework/Cheats.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/meta/map/entrances/EntranceFlyObjectManager.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>
#include <cstdio>
#include <sstream>

// Steps for scripts that look at what seldom happens:
//
//     flight Coin 7 [double]    so many fly into the button of the themes, as if a level had brought them
//     scene 3                   the picture behind the level dissolves into another
//     buttons 365 Coins, Stars  which buttons stand there on each day from now on, after these cheats in the morning
namespace {

std::string ButtonsInSight()
{
    std::string names;
    for (const auto& [order, name, place] : MapEntrance::All)
        if (const MapEntrance* entrance = MapEntrance::Find(name); entrance && entrance->IsActive())
            names += " " + name;
    return names;
}

const Registration buttons = Script::OwnSteps.Add(0, "buttons", [](Engine& engine, const std::string& words) {
    const int days = std::stoi(words);
    std::string cheats = words.substr(std::min(words.find(' '), words.size()));
    std::ranges::replace(cheats, ',', ';'); // which ends a step of the script
    for (int day = 0; day < days; ++day) {
        Cheats::Do(cheats);
        std::printf("%s%s\n", DateTime::Now().Format("yyyy-MM-dd").c_str(), ButtonsInSight().c_str());
        Cheats::Do("Days 1");
        engine.Frame(1 / 60.0f);
    }
});

const Registration flight = Script::OwnSteps.Add(0, "flight", [](Engine&, const std::string& words) {
    EntranceFlyObjectManager& flights = *EntranceFlyObjectManager::Instance();
    EntranceFlyObjectEvent event{.endAction = [&flights] { flights.EndEntranceFlyEvent(); }};
    std::string kind;
    std::istringstream(words) >> event.spriteKey >> event.objectNum >> kind;
    event.isDouble = kind == "double";
    event.targetEntance = GameManager::UI().GetUIForm<MapTopPanelManager>()->ChangeBgBtn().ThisObject();
    event.startPos = {-250, 0, 0};
    flights.RegisterEntranceFlyEvent(std::move(event));
    flights.Init();
    flights.ShowEntranceFlyObjectsAnim();
});

const Registration scene = Script::OwnSteps.Add(0, "scene", [](Engine&, const std::string& id) {
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::UseBGSmall, {std::stoi(id)}));
});

} // namespace
