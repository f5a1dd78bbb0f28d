#include "game/events/competitions/duel/PkGameLose.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/duel/PkGameModel.h"

FAIL_PANEL(PkGameLose, [] { return PkGameModel::Instance().IsLevelAtStake(); })

void PkGameLose::ShowFailPanel()
{
    Num_Text->SetFormat("X {0}", PkGameModel::Instance().PkRewardItemNum(GameManager::PlayerData().NowLevel()));
}
