/*
 * Flies the stars of a won level to their places and lets the ribbon grow. The difficulty picks
 * the child group to show as well as the row of timings, so Prepare has to run before Fly and
 * ShowRibbon.
 */
#include "game/level/won/WinStars.h"

#include "engine/scene/SceneObject.h"

#include <array>

COMPONENT(WinStars)

namespace {

// How one star comes: it grows beyond its size on the way, sinks back, and rests.
struct Flight {
    float delay, peak, seconds, dip, dipSeconds, restSeconds;
};
constexpr Flight First{0, 1.3f, 0.6f, 0.9f, 0.2f, 0.15f};
// The row is the difficulty, the column the star. Places left over in a row are filled with zeros,
// so a group must not hold more stars than its difficulty plus one.
constexpr std::array<std::array<Flight, 3>, 3> Flights{{
    {First},
    {First, {0.06f, 1.15f, 0.5f, 0.9f, 0.2f, 0.15f}},
    {First, {0.07f, 1.1f, 0.5f, 0.95f, 0.2f, 0.15f}, {0.05f, 1.05f, 0.4f, 0.95f, 0.15f, 0.1f}},
}};

Sequence Arrive(SceneObject& star, const Flight& flight)
{
    constexpr float FlightSeconds = 0.6f;
    // Growing, sinking and resting take 0.6 + 0.2 + 0.15 = 0.95 seconds for the first star, while
    // its move and turn end after 0.6: it settles once it has landed.
    Sequence scaling;
    scaling.Append(star.ScaleTo(flight.peak, flight.seconds).Ease(Ease::InOutSine))
        .Append(star.ScaleTo(flight.dip, flight.dipSeconds).Ease(Ease::InOutSine))
        .Append(star.ScaleTo(1, flight.restSeconds).Ease(Ease::InOutSine));
    Sequence arrival;
    arrival.Insert(flight.delay, scaling)
        .Insert(flight.delay, star.LocalMoveTo({}, FlightSeconds).Ease(Ease::OutBack))
        .Insert(flight.delay, star.RotateTo(0, FlightSeconds).Ease(Ease::OutCubic));
    return arrival;
}

} // namespace

void WinStars::Prepare(int newDifficulty, Vec3 start)
{
    // Set before anything else, because Shown looks up the group by it.
    difficulty = newDifficulty;
    for (SceneObject* group : Children())
        group->SetActive(group == &Shown());
    for (SceneObject* place : Shown().Find("Stars")->Children()) {
        // The star is a child of its place, so the flight to local zero brings it home from
        // wherever it was put.
        SceneObject& star = place->Child(0);
        star.KillTweens();
        star.SetWorldPosition(start);
        star.SetRotation(90);
        star.SetScale(0);
    }
    if (SceneObject* ribbon = Shown().Find("Ribbon"))
        ribbon->SetScale(0);
}

Sequence WinStars::Fly()
{
    Sequence flight;
    const std::span places = Shown().Find("Stars")->Children();
    // All are inserted at time 0 and overlap; only their own small delays set them apart.
    for (size_t i = 0; i < places.size(); ++i)
        flight.Insert(0, Arrive(places[i]->Child(0), Flights[difficulty][i]));
    return flight;
}

Tween WinStars::ShowRibbon()
{
    SceneObject* ribbon = Shown().Find("Ribbon");
    // A group without a ribbon gives an empty tween.
    return ribbon ? ribbon->ScaleTo(1, 0.4f).Ease(Ease::OutBack) : Tween();
}
