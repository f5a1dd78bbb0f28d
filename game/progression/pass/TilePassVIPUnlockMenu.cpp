/*
 * Celebrates a ticket and, when closed, lets it fly to its place in TilePassMainMenu. OnClose
 * hides all but the ticket, keeps its position in ticketPlace and starts the flight, whose end
 * hides the form and calls OpenVIPTrack. OnReset undoes this for the next use.
 */
#include "game/progression/pass/TilePassVIPUnlockMenu.h"

#include "game/framework/sound/SoundExtension.h"
#include "game/progression/pass/TilePassMainMenu.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/ui/GameUIComponent.h"

FORM(TilePassVIPUnlockMenu)

void TilePassVIPUnlockMenu::OnInit(const Value& userData)
{
    const bool isSuper = TilePassModel::Instance().IsSuperVIP();
    vipImage->SetActive(!isSuper);
    vipText->SetActive(!isSuper);
    superVIPImage->SetActive(isSuper);
    superVIPText->SetActive(isSuper);
}

void TilePassVIPUnlockMenu::OnShow()
{
    SoundExtension::PlayAudio("SFX_Champion_Level_Up_TilePass");
    CommonRulesPanel::OnShow();
}

void TilePassVIPUnlockMenu::OnClose()
{
    constexpr float Flight = 0.4f, SizeThere = 0.38f, Height = 0.15f;
    // ticketPlace is set from the start of the flight, so a second tap does not start another.
    if (!isAnimFinish || ticketPlace)
        return;
    TilePassMainMenu* pass = GameManager::UI().GetUIForm<TilePassMainMenu>();
    if (!pass)
        return GameManager::UI().HideUIForm(this);
    ShowSurroundings(false);
    SceneObject& ticket = *guides.front();
    ticketPlace = ticket.LocalPosition();
    ticket.ScaleTo(SizeThere, Flight).Ease(Ease::InBack);
    // The pass may be gone when the flight ends, so it is held by a Ref and tested.
    ticket.WorldJumpTo(pass->TicketPlace(), Height, Flight).OnComplete([this, pass = Ref<TilePassMainMenu>(pass)] {
        GameManager::UI().HideUIForm(this);
        if (pass)
            pass->OpenVIPTrack();
    });
}

void TilePassVIPUnlockMenu::ShowSurroundings(bool isShown)
{
    BG->SetActive(isShown);
    effect->SetActive(isShown);
    for (size_t i = 1; i < guides.size(); ++i)
        guides[i]->SetActive(isShown);
}

void TilePassVIPUnlockMenu::OnReset()
{
    ShowSurroundings(true);
    // A flight that is still running would carry the ticket away from the position set below.
    guides.front()->KillTweens();
    if (ticketPlace)
        guides.front()->SetLocalPosition(*ticketPlace);
    ticketPlace.reset();
}
