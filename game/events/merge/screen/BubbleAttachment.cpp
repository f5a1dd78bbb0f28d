/*
 * Turns the time until a prop's BreakTime into a minutes and seconds label, and shifts that label
 * aside while an advertisement could free the bubble.
 */
#include "engine/core/Format.h"
#include "engine/text/Text.h"
#include "game/events/merge/screen/BubbleOperationBox.h"
#include "game/events/merge/screen/PropAttachment.h"

// A soap bubble with the time that is left to it.
class BubbleAttachment : public PropAttachment {
public:
    void OnInit(Prop& newProp) override { prop = newProp; }

protected:
    void EachFrame() override;

private:
    Ref<SceneObject> m_AdsTip;
    Ref<Text> m_TimeText;
    Ref<Prop> prop;
    int shown = -1; // seconds

    FIELDS(BubbleAttachment, PropAttachment, m_AdsTip, m_TimeText)
};
COMPONENT(BubbleAttachment)

void BubbleAttachment::EachFrame()
{
    constexpr int Minute = 60;
    constexpr float BesideTip = 21;
    if (!prop || prop->IsTimePaused)
        return;
    const int left = std::max(0, static_cast<int>((prop->BreakTime - DateTime::Now()).TotalSeconds()));
    // Text and tip change only with the whole second, so a tip can lag by up to one. The initial
    // -1 lets the first pass through, since left is at least 0.
    if (left == std::exchange(shown, left))
        return;
    // 125 seconds give 02:05.
    m_TimeText->SetFormat("{0:D2}:{1:D2}", left / Minute, left % Minute);
    const bool hasTip = BubbleOperationBox::CanBeFreedByAd(*prop);
    m_AdsTip->SetActive(hasTip);
    m_TimeText->SetPosition({hasTip ? BesideTip : 0, m_TimeText->Position().y});
}
