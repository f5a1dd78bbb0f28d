// What a level has to do with the little town: a won one brings hammers, the harder the more.

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/events/common/ChristmasTown.h"
#include "game/events/seasonal/town/ChristmasSmallTownEntrance.h"
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/framework/Analytics.h"
#include "game/framework/DataNodeComponent.h"
#include "game/framework/Log.h"
#include "game/level/lost/BaseGameFailPanel.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/won/WinBooking.h"

#include <array>

namespace {

ANSWER(ChristmasTown::IsDone, [] { return ChristmasSmallTownModel::Now().Data.isCompleteAllTask; })

int HammersFor(int level)
{
    constexpr std::array Hammers{1, 3, 5};
    return Hammers.at(static_cast<size_t>(DTLevelUtil::GetLevelHard(GameManager::PlayerData().RealLevel(level))));
}

REGISTER(WinBooking::Witnesses, 40, ChristmasSmallTown, [](const PlinketPanelData&) {
    if (!ChristmasSmallTownModel::Now().NeedsHammers())
        return;
    const int level = GameManager::PlayerData().NowLevel();
    const int found = HammersFor(level);
    Log::Info("ChristmasSmallTown：活动胜利{0}", level);
    GameManager::DataNode().SetData(ChristmasSmallTownEntrance::FoundNode, found);
    ChristmasSmallTownModel::AddHammer(found);
})

bool HasHammers()
{
    const ChristmasSmallTownModel& town = ChristmasSmallTownModel::Now();
    return town.IsOn() && town.NeedsHammers();
}

class TownAnalytics : public LevelPart {
public:
    using LevelPart::LevelPart;
    void OnContinue() override
    {
        if (HasHammers())
            Analytics::Record("Christmas24_Continue");
    }
};
LEVEL_PART(900, TownAnalytics)

// What a lost level does not bring.
class ChristmasSmallTownGameFailPanel : public BaseGameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::ChristmasSmallTown; }

private:
    FIELDS(ChristmasSmallTownGameFailPanel, BaseGameFailPanel)
};
FAIL_PANEL(ChristmasSmallTownGameFailPanel, HasHammers)

} // namespace
