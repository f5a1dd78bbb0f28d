#include "game/events/merge/popups/MergeStartMenu.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/common/Rattle.h"
#include "game/events/merge/period/MergeManager.h"

FORM(MergeStartMenu)

void MergeStartMenu::OnInit(const Value&)
{
    const int level = MergeSchedule::UnlockLevel();
    const bool isOpen = GameManager::PlayerData().NowLevel() >= level;
    m_OkButton->SetActive(isOpen);
    m_LockButton->SetActive(!isOpen);
    m_LockButton->OnInit([this] { Rattle(*lockImg); });
    lockText->SetParameterValue("level", std::to_string(level));
    m_ClockBar->StartCountdown(MergeManager::EndTime());
    m_ClockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { OnClose(); }));
}
