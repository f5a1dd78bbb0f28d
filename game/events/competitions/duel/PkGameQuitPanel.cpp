#include "game/events/competitions/duel/PkGameQuitPanel.h"

#include "game/framework/AnviloUtility.h"
#include "game/ui/GameUIComponent.h"

FORM(PkGameQuitPanel)

void PkGameQuitPanel::OnInit(const Value& userData)
{
    PkSorce->Init(true);
    CloseBtn->OnInit([this] { OnClose(); });
    ContinuBtn->OnInit([this] { OnClose(); });
    QuitBtn->OnInit([this] {
        AnviloUtility::InvokeSafely(quitAction);
        OnClose();
    });
}

void PkGameQuitPanel::SetData(int num, Action quit)
{
    NumText->SetNumber(num);
    quitAction = std::move(quit);
}
