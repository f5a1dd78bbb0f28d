#include "game/events/merge/trade/MergeEndMenu_Success.h"

#include "game/events/merge/period/MergeManager.h"

FORM(MergeEndMenu_Success)

void MergeEndMenu_Success::OnInit(const Value& userData)
{
    MergeEndMenu_GemMerchant::OnInit(userData);
    m_ClockBar->ShowTimeUntil(MergeManager::EndTime());
}
