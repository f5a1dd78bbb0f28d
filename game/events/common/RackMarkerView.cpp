/*
 * Moves the marker and its counter, and keeps the slot that tells whether the marker waits.
 * Begin() comes first and once, then Appear() for each marker. A found one needs Leave() before
 * Leap(), since Leap() doesn't touch the slot; the count changes only in Arrive(), at the end of
 * the leap. FlyOut() gives up the slot by itself.
 */
#include "game/events/common/RackMarkerView.h"

#include "game/framework/sound/SoundExtension.h"

COMPONENT(RackMarkerView)

void RackMarkerView::Begin(int countersBefore)
{
    constexpr float Apart = 214;
    marker->SetActive(false);
    countText->SetNumber(0);
    // Added to the present position, so a second call would move it again. With two counters
    // before it, it stands 428 further on.
    counter->SetPosition(counter->Position() + Vec2{Apart * static_cast<float>(countersBefore), 0});
    if (fliesIn)
        return SlideIn();
    icon->SetScale(0);
    icon->ScaleTo(1, 0.5f).Ease(Ease::OutBack);
}

void RackMarkerView::SlideIn()
{
    constexpr float Tilt = 10, UntilSeen = 1, Outside = -700;
    // Begin() has already made room for other counters, so this is the final place.
    const float place = counter->Position().x;
    counter->SetPosition({Outside, counter->Position().y});
    counter->SetRotation(Tilt);
    counter->MoveXTo(place, 0.3f).Delay(UntilSeen).Ease(Ease::OutBack);
    counter->RotateTo(0, 0.2f).Delay(UntilSeen + 0.1f).Ease(Ease::OutBack);
}

void RackMarkerView::Appear(int newSlot, Vec3 place)
{
    // Set before the flight, so the marker counts as waiting while it is still on its way.
    slot = newSlot;
    marker->KillTweens();
    marker->SetActive(true);
    if (fliesIn)
        return FlyTo(place);
    marker->SetWorldPosition(place);
    // The last leap has left it at 0.8.
    marker->SetScale(1);
    if (puppet)
        puppet->PlayThenLoop("appear", "idle");
}

void RackMarkerView::FlyTo(Vec3 place)
{
    constexpr Vec2 Outside{-700, -730};
    constexpr float Height = 0.12f, Time = 0.6f;
    marker->SetPosition(Outside);
    marker->SetScale(1.2f);
    marker->ScaleTo(1, Time);
    marker->WorldJumpTo(place, Height, 1, Time).Ease(Ease::InOutSine);
}

void RackMarkerView::Leap(int found)
{
    constexpr float Height = 0.15f, Time = 0.4f; // in the world
    marker->ScaleTo(0.8f, Time);
    marker->WorldJumpTo(*icon, Height, Time).OnComplete([this, found] { Arrive(found); });
}

void RackMarkerView::Arrive(int found)
{
    marker->SetActive(false);
    countText->SetNumber(found);
    SoundExtension::PlayAudio(sound);
    effect->Play();
    icon->Pop();
}

// The level is won, and nobody has come for it.
void RackMarkerView::FlyOut()
{
    constexpr float Height = 0.2f, Time = 0.4f, Away = 1.2f;
    slot = -1;
    marker->WorldJumpTo(marker->WorldPosition() + Vec3(Away, 0), Height, 1, Time).OnComplete([this] {
        marker->SetActive(false);
    });
}
