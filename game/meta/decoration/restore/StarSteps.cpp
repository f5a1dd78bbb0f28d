#include "engine/platform/Script.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"

// For scripts that restore more than a short walk pays for: "stars 9".

namespace {

const Registration stars = Script::OwnSteps.Add(0, "stars", [](Engine&, const std::string& count) {
    GameManager::PlayerData().AddItemNum(TotalItemData::Star, std::stoi(count));
    GameManager::Event().Fire(nullptr, StarNumRefreshEventArgs::Create());
});

} // namespace
