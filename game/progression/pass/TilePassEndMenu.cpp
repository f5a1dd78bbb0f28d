/*
 * Settles a finished season as soon as the menu opens; closing it only shows the prizes that were
 * left.
 */
#include "game/progression/pass/TilePassEndMenu.h"

#include "game/progression/pass/TilePassModel.h"
#include "game/progression/pass/TilePassUtil.h"
#include "game/rewards/CloseWithPrizes.h"
#include "game/rewards/RewardManager.h"

FORM(TilePassEndMenu)

void TilePassEndMenu::OnInit(const Value& userData)
{
    okButton->OnInit([this] { OnClose(); });
    // Cleared before the early return, so that no prizes from an earlier opening are shown.
    unclaimedRewards.clear();
    TilePassModel& pass = TilePassModel::Instance();
    if (!pass.IsSeasonOver())
        return;
    // Both records come before CloseSeason, so they see the season as it stood.
    TilePassUtil::RecordTilePassCompleted();
    TilePassUtil::RecordTilePassClaim();
    unclaimedRewards = pass.CloseSeason();
    RewardManager::Instance().AddNeedGetReward(unclaimedRewards);
}

void TilePassEndMenu::OnClose()
{
    CloseWithPrizes(*this, RewardPanelType::TilePassRewardPanel, unclaimedRewards);
}
