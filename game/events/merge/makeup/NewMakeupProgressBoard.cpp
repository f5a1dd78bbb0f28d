#include "game/events/merge/makeup/NewMakeupProgressBoard.h"

#include "engine/scene/SceneObject.h"

COMPONENT(NewMakeupProgressBoard)

void NewMakeupProgressBoard::WhenCreated()
{
    m_ScrollRect->Scrolled.Add([this](Vec2 position) { ShowThoseInView(position.x); });
    ShowThoseInView(m_ScrollRect->NormalizedPosition().x);
}

// At once: what was made flies to its place there. When it arrives, something better may be on its way already.
void NewMakeupProgressBoard::ScrollTo(int stage, float seconds)
{
    newest = seconds > 0 ? std::max(newest, stage) : stage;
    const int last = Stages() - Seen;
    const int first = std::clamp(newest - Seen / 2, 0, last);
    m_ScrollRect->SetNormalizedPosition({static_cast<float>(first) / static_cast<float>(last), 1});
}

void NewMakeupProgressBoard::ShowThoseInView(float position)
{
    constexpr float Margin = 0.02f; // of the whole way
    const auto last = static_cast<float>(Stages() - Seen);
    for (int i = 0; i < Stages(); ++i) {
        const float first = static_cast<float>(i - Seen + 1) / last, end = static_cast<float>(i) / last;
        const bool isSeen = position >= first - Margin && position <= end + Margin;
        Marker(i).SetActive(isSeen);
        Plates[static_cast<size_t>(i)]->SetActive(isSeen);
    }
}
