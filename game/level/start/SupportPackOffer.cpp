#include "game/level/start/SupportPackOffer.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

LEVEL_PART(74, SupportPackOffer)

void SupportPackOffer::OnStart()
{
    RefreshSupportPackMenuFlag();
    PlinketPanel::RegisterShowThenEndProcess(ProcessType::GameStart_ShowSupportPackMenu, 7,
                                             [this](const Action& end) { ShowSupportPackMenu(end); });
}

void SupportPackOffer::RefreshSupportPackMenuFlag()
{
    constexpr int FromLevel = 200, Plenty = 10;
    constexpr std::array Boosters{TotalItemType::Prop_Back, TotalItemType::Prop_ChangePos, TotalItemType::Prop_Absorb,
                                  TotalItemType::Prop_AddOneStep, TotalItemType::Prop_Grab};
    const PlayerDataComponent& player = GameManager::PlayerData();
    const bool isShort = std::ranges::any_of(
        Boosters, [](TotalItemType booster) { return ItemModel::Instance().GetItem(booster) < Plenty; });
    isShowSupportPackMenu = Data().LevelNum >= FromLevel && isShort && !player.IsZeroBuyRank() &&
                            !player.BuySupportPack() && DTLevelUtil::GetLevelHard(Data().LevelNum) > 0;
}

void SupportPackOffer::ShowSupportPackMenu(const Action& finishAction)
{
    RefreshSupportPackMenuFlag();
    if (!isShowSupportPackMenu)
        return finishAction();
    GameManager::UI().ShowUIForm(
        "SupportPackMenu", [finishAction](UIForm& menu) { menu.SetHideAction(finishAction); }, finishAction);
}
