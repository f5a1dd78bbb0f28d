#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/trade/MergeEndMenu_GemMerchant.h"
#include "game/ui/widgets/ClockBar.h"

// The partner wants nothing more. There is still time to open all gifts.
class MergeEndMenu_Success : public MergeEndMenu_GemMerchant {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<ClockBar> m_ClockBar;

    FIELDS(MergeEndMenu_Success, MergeEndMenu_GemMerchant, m_ClockBar)
};
FORM(MergeEndMenu_Success)

void MergeEndMenu_Success::OnInit(const Value& userData)
{
    MergeEndMenu_GemMerchant::OnInit(userData);
    m_ClockBar->ShowTimeUntil(MergeManager::EndTime());
}
