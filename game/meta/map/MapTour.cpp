#include "engine/platform/Script.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/meta/map/entrances/EntranceFlyObjectManager.h"
#include "game/ui/GameUIComponent.h"

#include <sstream>

// Steps for scripts that look at what seldom happens:
//
//     flight Coin 7 [double]    so many fly into the button of the themes, as if a level had brought them
//     scene 3                   the picture behind the level dissolves into another
namespace {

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
