#include "game/level/start/SupportPackOffer.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/level/model/boosters/PropPrices.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

LEVEL_PART(74, SupportPackOffer)

void SupportPackOffer::OnStart()
{
    constexpr int BeforeTheFirstTap = 14; // the cup's guide ends with that, and chest and sayings let the player tap
    PlinketPanel::RegisterShowThenEndProcess(this, ProcessType::GameStart_ShowSupportPackMenu, BeforeTheFirstTap,
                                             [this](const Action& end) { ShowSupportPackMenu(end); });
}

bool SupportPackOffer::IsDue() const
{
    constexpr int FromLevel = 200, Plenty = 10;
    const PlayerDataComponent& player = GameManager::PlayerData();
    const bool isShort = std::ranges::any_of(
        PlinketUtil::Boosters, [](TotalItemType booster) { return ItemModel::Instance().GetItem(booster) < Plenty; });
    return Data().LevelNum >= FromLevel && isShort && !player.IsZeroBuyRank() && !player.BuySupportPack() &&
           DTLevelUtil::GetLevelHard(Data().LevelNum) > 0;
}

void SupportPackOffer::ShowSupportPackMenu(const Action& finishAction)
{
    if (!IsDue())
        return finishAction();
    GameManager::UI().ShowUIForm(
        "SupportPackMenu", [finishAction](UIForm& menu) { menu.onHideCompleteAction += finishAction; }, finishAction);
}
