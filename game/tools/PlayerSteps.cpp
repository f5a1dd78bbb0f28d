#include "engine/assets/PreparedLayouts.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "engine/render/Canvas.h"
#include "engine/render/ScreenCanvas.h"
#include "engine/scene/Layout.h"
#include "game/data/OpeningStory.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ArrivalStep.h"
#include "game/framework/PerGame.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

#include <sstream>
#include <stdexcept>

// Steps of scripts that spare a long walk:
//
//     open DecorationViewPanel      any screen
//     arrival ShowPinataStartPanel  what a feature does on the map by itself, if it is due, before all others
//     show AdConsent                any other layout, over all screens
//     stars 20                      to restore things with
//     prize 2011 1                  so many of an item, as if they had just been won
//     stage ChestRewardPanel 1 500 2 3    several items and how many of each, on one of the stages for prizes
//     remote Tilted_Board           what can be switched on from afar is on
//     story                         a new player lives through the opening story
namespace {

const Registration open =
    Script::OwnSteps.Add(0, "open", [](Engine&, const std::string& form) { GameManager::UI().ShowUIForm(form); });

const Registration arrival = Script::OwnSteps.Add(0, "arrival", [](Engine&, const std::string& step) {
    const ArrivalStep* found = ArrivalStep::Find(step);
    if (!found)
        throw std::runtime_error("no step of the arrival is called " + step);
    if (!found->IsCalledFor(ProcedureSkipType::GameToMap))
        throw std::runtime_error(step + " is not due");
    ArrivalStep::PlayNow(step);
});

const Registration show = Script::OwnSteps.Add(0, "show", [](Engine& engine, const std::string& layout) {
    constexpr int InFront = 9000;
    SceneObject& screen = engine.scene.Root().AddChild("Screen");
    screen.Add<ScreenCanvas>();
    screen.Add<Canvas>().SetOrder(InFront);
    bool isReady = false;
    PrepareLayouts({layout}, [&isReady] { isReady = true; });
    while (!isReady && !engine.device.IsQuitting())
        Script("wait 0.01").Play(engine);
    Instantiate(layout, &screen);
});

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

const Registration stage = Script::OwnSteps.Add(0, "stage", [](Engine&, const std::string& words) {
    std::string name;
    std::istringstream list(words);
    list >> name;
    std::vector<ItemData> prizes;
    for (int item = 0, count = 0; list >> item >> count;)
        prizes.emplace_back(TotalItemData::FromInt(item), count);
    const auto type = FromText<RewardPanelType>(name);
    if (!type)
        throw std::runtime_error("there is no such stage");
    RewardManager::Instance().ShowNeedGetRewards(*type, prizes);
});

PerGame<std::vector<Registration>> switches;

const Registration remote = Script::OwnSteps.Add(0, "remote", [](Engine&, const std::string& wanted) {
    switches->push_back(
        RemoteConfig::Bool.Answer([wanted, before = RemoteConfig::Bool](const std::string& key, bool usual) {
            return key == wanted || before(key, usual);
        }));
});

const Registration story = Script::OwnSteps.Add(0, "story", [](Engine&, const std::string&) {
    switches->push_back(OpeningStory::IsOn.Answer([] { return true; }));
});

} // namespace
