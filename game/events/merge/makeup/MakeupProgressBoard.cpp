/*
 * Keeps the player from scrolling past the pages that are open. OpenPageOf turns a stage into the
 * rightmost allowed position, furthest, and HoldBack returns the view to it when it lies beyond.
 * Reach brings the growing stage into view, lets it grow, and only then opens the page of the next
 * one.
 */
#include "game/events/merge/makeup/MakeupProgressBoard.h"

#include "engine/core/Clock.h"
#include "game/events/merge/makeup/MergeMainMenu_Makeup.h"

COMPONENT(MakeupProgressBoard)

namespace {

constexpr int PageSize = 4;

} // namespace

void MakeupProgressBoard::ShowNextPage()
{
    OpenPageOf(Shown() + 1);
    m_ScrollRect->SetNormalizedPosition({furthest, 1});
}

// Whoever looks at an earlier page goes on doing so.
void MakeupProgressBoard::ScrollTo(int stage, float)
{
    OpenPageOf(stage);
}

// What grows is seen from where it begins.
Routine MakeupProgressBoard::Reach(int stage)
{
    constexpr float TurnTime = 0.1f;
    OpenPageOf(stage);
    const bool seesLast = IsInView(Shown());
    if (!seesLast || !IsInView(stage)) {
        // With the last shown stage in view it turns to the new stage's page, otherwise it goes
        // back to that last one first. The limit keeps HoldBack from undoing the move.
        const float position = PositionOf(seesLast ? PageOf(stage) * PageSize : Shown());
        co_await m_ScrollRect->ScrollTo({std::min(position, furthest), 1}, TurnTime).Ease(Ease::OutCubic);
    }
    co_await Grow(stage);
    OpenPageOf(stage + 1);
}

int MakeupProgressBoard::PageOf(int stage) const
{
    // The clamp lets Stages() itself count as the last page: of 16 stages, 16 becomes 15 and gives
    // page 3, counted from 0.
    return std::clamp(stage, 0, Stages() - 1) / PageSize;
}

float MakeupProgressBoard::PositionOf(int first) const
{
    // With 16 stages the first one in view can be 0 to 12, so stage 4 lies at 4 / 12. At least 1
    // avoids dividing by zero when everything fits on one page.
    const int last = std::max(Stages() - PageSize, 1);
    return static_cast<float>(std::clamp(first, 0, last)) / static_cast<float>(last);
}

bool MakeupProgressBoard::IsInView(int stage) const
{
    const float position = m_ScrollRect->NormalizedPosition().x * static_cast<float>(Stages() - PageSize);
    const int first = static_cast<int>(std::nearbyint(position));
    return stage >= first && stage < first + PageSize;
}

void MakeupProgressBoard::OpenPageOf(int stage)
{
    furthest = PositionOf(PageOf(stage) * PageSize);
    const int page = PageOf(stage) + 1, pages = PageOf(Stages()) + 1;
    stageText->SetParameterValue("0", std::to_string(page) + "/" + std::to_string(pages));
    HoldBack(false);
}

void MakeupProgressBoard::HoldBack(bool tells)
{
    constexpr float Hair = 0.0001f;
    constexpr double Pause = 1; // seconds between two hints
    // The small margin keeps rounding at the limit from counting as scrolling too far.
    if (m_ScrollRect->NormalizedPosition().x <= furthest + Hair)
        return;
    m_ScrollRect->SetNormalizedPosition({furthest, 1});
    const double now = Clock::Get().Time();
    auto* menu = dynamic_cast<MergeMainMenu_Makeup*>(MergeMainMenuBase::Current());
    if (!tells || !menu || now - toldAt <= Pause)
        return;
    toldAt = now;
    menu->ShowStageLockedBubble();
}
