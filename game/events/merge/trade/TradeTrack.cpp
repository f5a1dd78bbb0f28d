/*
 * Marks each stage as done, wanted or still to come, and moves slider and list along.
 */
#include "game/events/merge/trade/TradeTrack.h"

COMPONENT(TradeTrack)

void TradeTrack::Show(int stage, float seconds)
{
    constexpr float Wanted = 1.2f;
    const int last = static_cast<int>(m_StagesOn.size());
    for (int i = 0; i < last; ++i) {
        const auto place = static_cast<size_t>(i);
        // At stage 3 the first three are lit, the first two ticked and the third enlarged.
        m_StagesOn[place]->SetActive(i < stage);
        m_StagesOff[place]->SetActive(i >= stage);
        m_StagesTick[place]->SetActive(i + 1 < stage);
        m_StagesOn[place]->ScaleTo(i + 1 == stage ? Wanted : 1, seconds);
    }
    m_StageSlider->ValueTo(static_cast<float>(stage - 1) / static_cast<float>(last - 1), seconds);
    // The index counts from 0, so this is the stage after the wanted one, or the last.
    m_StageScrollRect->ShowChild(*m_StagesOn[static_cast<size_t>(std::min(stage, last - 1))], seconds);
}
