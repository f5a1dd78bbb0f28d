/*
 * Sets up the announcement for players on either side of the unlock level, with one of two sets of
 * parts shown. The event's end time drives the clock and, unless staysWhenOver is set, closes the
 * popup.
 */
#include "game/events/merge/popups/MergeStartMenu.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeStartMenu)

void MergeStartMenu::OnInit(const Value&)
{
    const int level = MergeSchedule::UnlockLevel();
    // Reaching the level is enough: at exactly that level the board is open.
    const bool isOpen = GameManager::PlayerData().NowLevel() >= level;
    m_OkButton->SetActive(isOpen);
    m_StartText->SetActive(isOpen);
    m_LockButton->SetActive(!isOpen);
    m_PreviewText->SetActive(!isOpen);
    m_LockButton->OnInit([this] { m_LockRigform->PlayThenLoop("shake_lock", "idle_lock"); });
    m_UnlockText->SetParameterValue("level", std::to_string(level));
    if (m_TipButton)
        m_TipButton->OnInit([] { GameManager::UI().ShowUIForm(MergeManager::GetMergeMenuName("MergeHowToPlayMenu")); });
    m_ClockBar->ShowTimeUntil(MergeManager::EndTime());
    if (!staysWhenOver)
        m_ClockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { OnClose(); }));
}
