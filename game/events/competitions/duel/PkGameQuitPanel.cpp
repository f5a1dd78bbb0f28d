#include "game/events/competitions/duel/PkGameQuitPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/framework/AnviloUtility.h"
#include "game/level/lost/GameFailPanel.h"
#include "game/level/lost/LoseReward.h"
#include "game/level/lost/TotalGamePausePanel.h"

FORM(PkGameQuitPanel)

ANSWER(TotalGamePausePanel::FormOfEvent, []() -> std::string {
    const bool isAloneAtStake = PkGameModel::Instance().IsLevelAtStake() && GiveUpForm::CardsOfEvents().empty() &&
                                LoseReward::WhatIsLost().size() == 1;
    return isAloneAtStake ? "PkGameQuitPanel" : "";
})

void PkGameQuitPanel::OnInit(const Value&)
{
    SetData(PkGameModel::Instance().PkRewardItemNum(GameManager::PlayerData().NowLevel()),
            [] { GameFailPanel::Ask(GameFailPanel::FromSettings); });
    PkSorce->Init(true);
    CloseBtn->OnInit([this] { OnClose(); });
    ContinuBtn->OnInit([this] { OnClose(); });
    QuitBtn->OnInit([this] {
        AnviloUtility::InvokeSafely(std::exchange(quitAction, nullptr));
        OnClose();
    });
}

void PkGameQuitPanel::SetData(int num, Action quit)
{
    NumText->SetNumber(num);
    quitAction = std::move(quit);
}
