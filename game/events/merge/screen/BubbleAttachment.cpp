#include "game/events/merge/screen/BubbleAttachment.h"

#include "engine/core/Format.h"
#include "game/events/merge/screen/BubbleOperationBox.h"

COMPONENT(BubbleAttachment)

void BubbleAttachment::EachFrame()
{
    constexpr int Minute = 60;
    constexpr float BesideTip = 21;
    if (!prop || prop->IsTimePaused)
        return;
    const int left = std::max(0, static_cast<int>((prop->BreakTime - DateTime::Now()).TotalSeconds()));
    if (left == std::exchange(shown, left))
        return;
    m_TimeText->SetFormat("{0:D2}:{1:D2}", left / Minute, left % Minute);
    const bool hasTip = BubbleOperationBox::CanBeFreedByAd(*prop);
    m_AdsTip->SetActive(hasTip);
    m_TimeText->SetPosition({hasTip ? BesideTip : 0, m_TimeText->Position().y});
}
