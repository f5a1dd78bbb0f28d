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
    const std::string seconds = std::to_string(left % Minute);
    m_TimeText->SetText(std::to_string(left / Minute) + (seconds.size() < 2 ? ":0" : ":") + seconds);
    const bool hasTip = BubbleOperationBox::CanBeFreedByAd(*prop);
    m_AdsTip->SetActive(hasTip);
    m_TimeText->SetPosition({hasTip ? BesideTip : 0, m_TimeText->Position().y});
}
