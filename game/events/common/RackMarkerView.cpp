#include "game/events/common/RackMarkerView.h"

#include "game/framework/sound/SoundExtension.h"

COMPONENT(RackMarkerView)

void RackMarkerView::Begin()
{
    marker->SetActive(false);
    countText->SetNumber(0);
    icon->SetScale(0);
    icon->ScaleTo(1, 0.5f).Ease(Ease::OutBack);
}

void RackMarkerView::Appear(int newSlot, Vec3 place)
{
    slot = newSlot;
    marker->KillTweens();
    marker->SetWorldPosition(place);
    marker->SetScale(1);
    marker->SetActive(true);
    puppet->PlayThenLoop("appear", "idle");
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
