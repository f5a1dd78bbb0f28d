#include "game/events/seasonal/town/TownSpot.h"

#include "engine/render/Image.h"
#include "engine/scene/LayoutLook.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(TownSpot)

void TownSpot::Show(int stage)
{
    ApplyLook(*this, "stage" + std::to_string(stage));
    for (Image* picture : targetSwitchPanel->GetAllBelow<Image>(true)) {
        picture->KillTweens();
        picture->SetAlpha(1);
    }
}

Vec2 TownSpot::Middle() const
{
    constexpr float AboveFoot = 200;
    return Position() + Vec2(0, AboveFoot);
}

Routine TownSpot::Grow(int stage)
{
    constexpr float Fading = 2, Admiring = 1;
    decorateEffects->Play();
    SoundExtension::PlayAudio("SFX_Xmas_Town_Build");
    co_await Seconds(dust);
    if (stage > 1)
        targetSwitchPanel->Child(stage - 2).GetBelow<Image>()->FadeTo(0, Fading);
    SceneObject& next = targetSwitchPanel->Child(stage - 1);
    next.SetActive(true);
    auto* picture = next.GetBelow<Image>();
    picture->SetAlpha(0);
    co_await picture->FadeTo(1, Fading);
    Show(stage);
    completeEffects->Play();
    co_await Seconds(Admiring);
}
