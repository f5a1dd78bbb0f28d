#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/duel/PkSorce.h"
#include "game/level/lost/GameFailPanel.h"
#include "game/level/lost/LoseReward.h"
#include "game/level/lost/TotalGamePausePanel.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/DelayButton.h"

// Asks before a duel's level is given up, where nothing else is at stake: once, and by how the duel stands.
class PkGameQuitPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    void Quit();

    Ref<DelayButton> CloseBtn;
    Ref<DelayButton> QuitBtn;
    Ref<DelayButton> ContinuBtn;
    Ref<Text> NumText;
    Ref<::PkSorce> PkSorce;

    FIELDS(PkGameQuitPanel, PopupMenuForm, CloseBtn, QuitBtn, ContinuBtn, NumText, PkSorce)
};
FORM(PkGameQuitPanel)

ANSWER(TotalGamePausePanel::FormOfEvent, []() -> std::string {
    const bool isAloneAtStake = PkGameModel::Instance().IsLevelAtStake() && GiveUpForm::CardsOfEvents().empty() &&
                                LoseReward::WhatIsLost().size() == 1;
    return isAloneAtStake ? "PkGameQuitPanel" : "";
})

void PkGameQuitPanel::OnInit(const Value&)
{
    NumText->SetNumber(PkGameModel::Instance().PkRewardItemNum(GameManager::PlayerData().NowLevel()));
    PkSorce->Init(true);
    CloseBtn->OnInit([this] { OnClose(); });
    ContinuBtn->OnInit([this] { OnClose(); });
    QuitBtn->OnInit([this] { Quit(); });
    QuitBtn->WaitUntilSeen(); // the settings' "Quit" lay here before
}

// Not once the player has said so: the next question may take a moment.
void PkGameQuitPanel::OnClose()
{
    if (QuitBtn->IsInteractable())
        PopupMenuForm::OnClose();
}

void PkGameQuitPanel::Quit()
{
    QuitBtn->SetInteractable(false); // asked once, however long it takes
    GameFailPanel::Ask(GameFailPanel::FromSettings, {}, this);
}
