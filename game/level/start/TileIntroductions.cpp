#include "game/data/models/CommonModel.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/level/screen/PlinketPanel.h"

#include <algorithm>

// Special tiles are introduced to each player once, before the first level that has them.
class TileIntroductions : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnStart() override;

private:
    int ShowElementUnlockPanel(); // what lies on the tile to introduce, 0 for none
    bool HasMysteryTileInCurrentLevel();
};
LEVEL_PART(47, TileIntroductions)

void TileIntroductions::OnStart()
{
    // Before the cup's guide, which ends with the first tap, and before a chest, which lets the player tap.
    PlinketPanel::RegisterShowThenEndProcess(this, ProcessType::ShowGoldGuideByGame, 14, [this](Action end) {
        if (const int attachID = ShowElementUnlockPanel())
            GameManager::Process().ShowUIForm(ProcessType::ShowGoldGuideByGame, "ElementUnlockPanel", attachID);
        else
            end();
    });
}

int TileIntroductions::ShowElementUnlockPanel()
{
    CommonModel& player = CommonModel::Instance();
    if (Data().IsCalendarChallenge)
        return Attach::None;
    if (player.Data.NewPlayerForMysteryTile && HasMysteryTileInCurrentLevel()) {
        player.SetNewPlayerForMysteryTile(false);
        return Attach::Mystery;
    }
    if (player.Data.NewPlayerForGoldCollection && DTLevelUtil::IsSpecialGoldTile(Data().RealLevel)) {
        player.SetNewPlayerForGoldCollection(false);
        return Attach::Gold;
    }
    return Attach::None;
}

bool TileIntroductions::HasMysteryTileInCurrentLevel()
{
    return std::ranges::any_of(Run().Tiles(), &TileItem::IsMysteryTile);
}
