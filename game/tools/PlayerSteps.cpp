#include "engine/platform/Script.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

#include <cctype>
#include <sstream>

// Steps of scripts that spare a long walk:
//
//     open DecorationViewPanel              any screen
//     stars 20                              to restore things with
//     coins 5000000
//     prize 2011 1 1 500                    so many of some items, as if they had just been won
//     prize TilePassRewardPanel 1 500       the same on another stage
namespace {

const Registration open =
    Script::OwnSteps.Add(0, "open", [](Engine&, const std::string& form) { GameManager::UI().ShowUIForm(form); });

const Registration stars = Script::OwnSteps.Add(0, "stars", [](Engine&, const std::string& count) {
    GameManager::PlayerData().AddItemNum(TotalItemData::Star, std::stoi(count));
    GameManager::Event().Fire(nullptr, StarNumRefreshEventArgs::Create());
});

const Registration coins = Script::OwnSteps.Add(0, "coins", [](Engine&, const std::string& words) {
    const int count = std::stoi(words);
    GameManager::PlayerData().AddItemNum(TotalItemData::Coin, count);
    GameManager::Event().Fire(nullptr, CoinNumChangeEventArgs::Create(count, nullptr));
});

const Registration prize = Script::OwnSteps.Add(0, "prize", [](Engine&, const std::string& words) {
    std::istringstream list(words);
    std::string stage = "DefaultRewardPanel";
    if (!std::isdigit(static_cast<unsigned char>(words.front())))
        list >> stage;
    std::vector<ItemData> items;
    for (int item = 0, count = 1; list >> item >> count;)
        items.push_back({TotalItemData::FromInt(item), count});
    RewardManager::Instance().ShowNeedGetRewards(FromText<RewardPanelType>(stage).value(), items);
});

} // namespace
