/*
 * Lets the girl speak: Say stops what she was doing and starts a routine that plays a clip, pops
 * up a random line and hides it again.
 */
#include "game/events/progress/beanstalk/ClimbGirl.h"

#include "engine/core/Random.h"

#include <array>

COMPONENT(ClimbGirl)

namespace {

// Her lines are MidSummer.Tip1.1, Tip1.2 …
struct Lines {
    int count;
    const char* clip;
    float untilMoved = 0; // the beanstalk has grown first
    float untilSaid = 0;  // she has looked for roses before
};
// One entry for each Mood, in the order of that enum, since Speak uses the mood as index.
constexpr std::array All{Lines{.count = 3, .clip = "active1"}, Lines{.count = 4, .clip = "active2", .untilSaid = 4},
                         Lines{.count = 3, .clip = "active1", .untilMoved = 1.4f},
                         Lines{.count = 3, .clip = "active1"}};

} // namespace

void ClimbGirl::Say(Mood mood)
{
    // Stopping the routine before keeps two of them from moving the same box.
    Rest();
    Start(Speak(static_cast<int>(mood)));
}

void ClimbGirl::Rest()
{
    StopRoutines();
    adapterBox->SetActive(false);
    topGirl->SetClip("000", true);
}

Routine ClimbGirl::Speak(int mood)
{
    constexpr float UntilRead = 2.6f;
    const Lines& lines = All.at(static_cast<size_t>(mood));
    const int line = Random::FromEntropy().Range(1, lines.count + 1);
    co_await Seconds(lines.untilMoved);
    topGirl->PlayThenLoop(lines.clip, "000");
    co_await Seconds(lines.untilSaid);
    // Moods count from 0 but texts from 1: NoRoses is 1, so its third line is MidSummer.Tip2.3.
    adapterBox->SetText("MidSummer.Tip" + std::to_string(mood + 1) + "." + std::to_string(line));
    adapterBox->Refresh();
    // Measured only after the new text is set and refreshed, as the place depends on its size.
    const Vec2 size = adapterBox->BoxSize();
    adapterBox->SetPosition({size.x / 2, -size.y / 2}); // the corner beside her stays
    adapterBox->SetScale(0);
    adapterBox->SetActive(true);
    co_await adapterBox->ScaleTo(1, 0.25f).Ease(Ease::OutBack);
    co_await Seconds(UntilRead);
    co_await adapterBox->ScaleTo(0, 0.15f);
    adapterBox->SetActive(false);
}
