#include "game/events/progress/beanstalk/ClimbGirl.h"

#include "engine/core/Random.h"

#include <array>

COMPONENT(ClimbGirl)

namespace {

// Her lines are MidSummer.Tip1.1, Tip1.2 …
struct Lines {
    int group;
    int count;
    const char* clip;
};
constexpr std::array All{Lines{1, 3, "active1"}, Lines{2, 4, "active2"}, Lines{3, 3, "active1"},
                         Lines{4, 3, "active1"}};

} // namespace

void ClimbGirl::Say(Mood mood, float delay)
{
    Rest();
    Start(Speak(mood, delay));
}

void ClimbGirl::Rest()
{
    StopRoutines();
    adapterBox->SetActive(false);
    topGirl->SetClip("000", true);
}

Routine ClimbGirl::Speak(Mood mood, float delay)
{
    constexpr float UntilRead = 2.6f;
    const Lines& lines = All.at(static_cast<size_t>(mood));
    const int line = Random::FromEntropy().Range(1, lines.count + 1);
    co_await Seconds(delay);
    topGirl->PlayThenLoop(lines.clip, "000");
    adapterBox->SetText("MidSummer.Tip" + std::to_string(lines.group) + "." + std::to_string(line));
    adapterBox->SetScale(0);
    adapterBox->SetActive(true);
    co_await adapterBox->ScaleTo(1, 0.25f).Ease(Ease::OutBack);
    co_await Seconds(UntilRead);
    co_await adapterBox->ScaleTo(0, 0.15f);
    adapterBox->SetActive(false);
}
