#include "engine/platform/Script.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

#include <sstream>

// Steps of scripts that spare a long walk:
//
//     open DecorationViewPanel      any screen
//     stars 20                      to restore things with
//     prize 2011 1                  so many of an item, as if they had just been won
namespace {

const Registration open =
    Script::OwnSteps.Add(0, "open", [](Engine&, const std::string& form) { GameManager::UI().ShowUIForm(form); });

const Registration stars = Script::OwnSteps.Add(0, "stars", [](Engine&, const std::string& count) {
    GameManager::PlayerData().AddItemNum(TotalItemData::Star, std::stoi(count));
    GameManager::Event().Fire(nullptr, StarNumRefreshEventArgs::Create());
});

const Registration prize = Script::OwnSteps.Add(0, "prize", [](Engine&, const std::string& words) {
    int item = 0, count = 1;
    std::istringstream(words) >> item >> count;
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel,
                                                 {{TotalItemData::FromInt(item), count}});
});

} // namespace
