#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/level/screen/PlinketPanel.h"

// Tells those who know nothing of this screen, such as events that count in levels, that one has begun, of each three,
// and of how full the rack is.
class LevelNews : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnMoved(TotalItemData source) override;
    void OnCleared(const Clearing& clearing) override;
};
LEVEL_PART(56, LevelNews)

void LevelNews::OnInit()
{
    if (!Data().IsCalendarChallenge)
        Analytics::Record("Level_Start_Total", {{"Level", GameManager::PlayerData().NowLevel()}});
}

void LevelNews::OnEvent(const LevelEvent& event, TotalItemData)
{
    if (event.Type == LevelEventType::Eased)
        Analytics::Record("DDA_Ease");
    if (event.Type == LevelEventType::Hardened)
        Analytics::Record("DDA_Harden");
}

void LevelNews::OnMoved(TotalItemData)
{
    GameManager::Event().Fire(&panel, CommonEventArgs::Create(CommonEventType::TilePosFill,
                                                              {PlinketBarUtil::CountChooseTotal(Run().Rack(), false)}));
}

void LevelNews::OnCleared(const Clearing& clearing)
{
    constexpr int NearlyDone = 3; // tiles on the board: from here on nobody needs a warning
    GameManager::Task().AddTargetCollection(TaskTarget::MatchTiles, 1);
    GameManager::Event().FireNow(&panel, PlinketDestroyEventArgs::Create(clearing.Place));
    if (Run().Board().Count() > NearlyDone)
        GameManager::Event().Fire(
            &panel,
            CommonEventArgs::Create(CommonEventType::Plinket, {PlinketBarUtil::CountChooseTotal(Run().Rack(), true)}));
}
